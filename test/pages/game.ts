/*
 * Starts the whole game by importing its main module, then puts the core objects on window, where
 * tests reach them through page.evaluate with the types of GamePage.
 */
import '../../src/app/main'
import { GData } from '../../src/core/GData'
import { GEvent } from '../../src/core/GEvent'
import { GFun } from '../../src/core/GFun'
import { GModule } from '../../src/core/GModule'
import { GServer } from '../../src/core/GServer'
import { GTime } from '../../src/core/GTime'
import { GView } from '../../src/core/GView'
import { Handler } from '../../src/core/Handler'
import { clock } from '../../src/engine/clock'
import { activities } from '../../src/hud/activity/activities'
import { GRedPoint } from '../../src/hud/GRedPoint'

const page = { activities, clock, GData, GEvent, GFun, GModule, GRedPoint, GServer, GTime, GView, Handler }
export type GamePage = typeof page

Object.assign(window, page)
