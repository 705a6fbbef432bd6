import { clock } from '../clock'
import type { Feature } from '../feature'
import { attributes } from './attributes'
import { clientData } from './clientData'
import { coins } from './coins'
import { debugConsole } from './debugConsole'
import { equipment } from './equipment'
import { giftCode } from './giftCode'
import { mail } from './mail'
import { quest } from './quest'
import { rename } from './rename'
import { role } from './role'
import { stage } from './stage'
import { stageAbility } from './stageAbility'
import { unlock } from './unlock'

/**
 * Every feature, in the order in which a client that logs in gets their state. The client reads earlier ones
 * while it takes in later ones; `login.test.ts` knows which.
 */
export const features: readonly Feature[] = [
  clock,
  role,
  unlock,
  // Before the client's notes: the summoning circle, servitors, treasure.
  clientData,
  equipment,
  coins,
  stage,
  stageAbility,
  attributes,
  quest,
  rename,
  mail,
  giftCode,
  debugConsole,
]
