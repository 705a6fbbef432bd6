import { GLanguage } from '../../core/GLanguage'

/** The public notice of a legion as players see it: with bad words masked, or a default text if it is empty. */
export const shownNotice = (notice: string) => GLanguage.replaceMaskWords(notice) || '团长还没有写公告'
