/*
 * Wires the login into the app: its lazily loaded module, its server pool and the hub's callbacks,
 * while importing it also gives GNet its way to reconnect.
 */
import type { Feature } from '../../app/Feature'
import { GNet } from '../../net/GNet'
import { loginHub } from '../../net/loginHub'
import { reqSaveUserServerRole } from '../accountService'
import { reportPlayer } from '../publisher'
import { LoginProxy } from './LoginProxy'
import { MyLoginInfoPool } from './MyLoginInfoPool'

declare module '../../core/GData' {
  interface PlayerPools {
    myLoginInfoPool: MyLoginInfoPool
  }
}

// LoginProxy imports GNet, so an import back would form a cycle.
GNet.reqReconnect = () => LoginProxy.reqReconnect()

export const login: Feature = {
  modules: { Login: () => import('./Login') },
  pools: { myLoginInfoPool: new MyLoginInfoPool() },
  hub: loginHub({
    stopWaiting: () => LoginProxy.stopWaiting(),
    reportPlayer,
    saveServerRole: reqSaveUserServerRole,
  }),
}
