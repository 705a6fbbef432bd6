export enum SettingGE {
  /** These two carry the server's answer. */
  EVENT_RENAME_RESULT = 'EVENT_RENAME_RESULT',
  EVENT_GIFT_CODE_RESULT = 'EVENT_GIFT_CODE_RESULT',
  /** Carries the privacy policy. */
  EVENT_USER_PROTOCOL = 'EVENT_USER_PROTOCOL',
}
