const env = import.meta.env
const contracts = env.VITE_CONTRACTS ?? './api/contract'

/** Addresses of services outside the game, each with its final slash. A publisher's build sets its own. */
export const addresses = {
  /** Accounts, servers, announcements. By default the server of the page. */
  accounts: env.VITE_ACCOUNTS ?? './',
  /** The same for the mini-game, released and in trial. */
  miniGameAccounts: env.VITE_MINIGAME_ACCOUNTS ?? './',
  miniGameTrialAccounts: env.VITE_MINIGAME_TRIAL_ACCOUNTS ?? './',
  analytics: env.VITE_ANALYTICS ?? '',
  errors: env.VITE_ERRORS ?? '',
  qrCodes: env.VITE_QR_CODES ?? '',
  /** The publisher's page in a social network. Builds without one don't offer it. */
  socialPage: env.VITE_SOCIAL_PAGE ?? '',
  userAgreement: `${contracts}?id=1167`,
  privacyPolicy: `${contracts}?id=1166`,
  /** Credits and licences, served beside the game. */
  notice: './NOTICE.txt',
  siteRecord: 'https://beian.miit.gov.cn/',
}

/** Keys of the services, set at build time so that none is in the code. */
export const keys = {
  analyticsApp: env.VITE_ANALYTICS_APP ?? '',
  /** Lets a developer log in without the account service. */
  debugToken: env.VITE_DEBUG_TOKEN ?? '',
}

/** Shown on the login screen of a trial build. */
export const branch = env.VITE_BRANCH ?? ''

/** Opens a web page in a new tab. */
export const openPage = (address: string) => open(address, '_blank', 'noopener')
