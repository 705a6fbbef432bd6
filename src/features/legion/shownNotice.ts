import { GLanguage } from '../../core/GLanguage'

/** What a legion says about itself, wherever that can be read. */
export const shownNotice = (notice: string) => GLanguage.replaceMaskWords(notice) || '团长还没有写公告'
