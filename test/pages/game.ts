import '../../src/app/main'
import { GData } from '../../src/core/GData'
import { GEvent } from '../../src/core/GEvent'
import { GModule } from '../../src/core/GModule'
import { GServer } from '../../src/core/GServer'
import { clock } from '../../src/engine/clock'
import { GRedPoint } from '../../src/hud/GRedPoint'

const page = { clock, GData, GEvent, GModule, GRedPoint, GServer }
export type GamePage = typeof page

Object.assign(window, page)
