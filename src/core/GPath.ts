/** Folders of the files that the client loads at run time. Paths have no suffix. */
export class GPath {
  static readonly RES_ROOT = ''
  static readonly RES_EX_ROOT = 'External/'
  static readonly RES_MEDIA = 'media/'
  static readonly RES_MUSIC_BG = 'media/sound/'
  static readonly RES_MUSIC_EFFECT = 'media/sound/'
  static readonly RES_CONFIG_PATH = 'config/'
  static readonly RES_LANGUAGE_PATH = 'config/language/'
  static readonly RES_UI_ROOT = 'ui/'
  static readonly RES_UI_EFFECT = 'anim/uieffect/'
  static readonly RES_SPINE_EFFECT = 'anim/uieffectspine/'
  static readonly RES_UNIT_ANIM = 'anim/unit/'
  static readonly RES_UNIT_SPINE_ANIM = 'anim/unitspine/'
}
