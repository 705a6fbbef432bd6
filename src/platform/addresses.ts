const env = import.meta.env
const contracts = env.VITE_CONTRACTS ?? './api/contract'

/** Services outside the game, each address with its last slash. A publisher's build names its own. */
export const addresses = {
  /** Accounts, servers, announcements. The server that serves the page answers it unless told otherwise. */
  accounts: env.VITE_ACCOUNTS ?? './',
  /** The same for the mini-game, released and in trial. */
  miniGameAccounts: env.VITE_MINIGAME_ACCOUNTS ?? './',
  miniGameTrialAccounts: env.VITE_MINIGAME_TRIAL_ACCOUNTS ?? './',
  analytics: env.VITE_ANALYTICS ?? '',
  errors: env.VITE_ERRORS ?? '',
  qrCodes: env.VITE_QR_CODES ?? '',
  /** The publisher's page in a social network; builds without one do not offer it. */
  socialPage: env.VITE_SOCIAL_PAGE ?? '',
  userAgreement: `${contracts}?id=1167`,
  privacyPolicy: `${contracts}?id=1166`,
  /** Whose works the game uses, served beside it. */
  notice: './NOTICE.txt',
  siteRecord: 'https://beian.miit.gov.cn/',
}

/** What services know this client by. None of it belongs into the code. */
export const keys = {
  analyticsApp: env.VITE_ANALYTICS_APP ?? '',
  /** Lets a developer log in without the account service. */
  debugToken: env.VITE_DEBUG_TOKEN ?? '',
}

/** Shown on the login screen of a trial build. */
export const branch = env.VITE_BRANCH ?? ''

/** Beside the game: a page for the player to read. */
export const openPage = (address: string) => open(address, '_blank', 'noopener')
