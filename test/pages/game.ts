import '../../src/app/main'
import { GData } from '../../src/core/GData'
import { GModule } from '../../src/core/GModule'

const page = { GData, GModule }
export type GamePage = typeof page

Object.assign(window, page)
