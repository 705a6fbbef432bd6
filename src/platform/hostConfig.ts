import { GLog } from '../core/GLog'
import { GStage } from '../core/GStage'
import { GTime } from '../core/GTime'
import { GamePlatChannel, GPlatform } from './GPlatform'

/** The fields of the host's configuration that the client reads. Flags are on when "1". */
type GameConfig = Partial<
  Record<
    | 'app_isLatest'
    | 'appid'
    | 'ad_id'
    | 'operation_plat'
    | 'operation_channel'
    | 'app_version'
    | 'phone_info'
    | 'os_version'
    | 'api_url'
    | 'report_url'
    | 'is_open200',
    string
  >
>

/** Milliseconds between requests while the host is not ready. */
const retryDelay = 2000

/**
 * Requests the host's configuration until it answers. If the app is outdated, the host says so itself, and the game
 * stops here.
 */
export async function askHostConfig(onKnown: () => void) {
  const text = await GPlatform.toNativeCall('getGameConfig').catch(error => {
    GLog.logE('宿主尚未就绪', error)
    return ''
  })
  if (!text) {
    GLog.logW('未获取到配置，2秒后重试')
    GTime.once(retryDelay, GPlatform, askHostConfig, [onKnown])
    return
  }
  let config: GameConfig
  try {
    config = JSON.parse(text)
  } catch (error) {
    GLog.logE('游戏配置无法解析', error)
    return
  }
  if (config.app_isLatest !== '1') {
    GLog.logSDK('客户端需要更新')
    return
  }
  take(config)
  onKnown()
}

function take(config: GameConfig) {
  GPlatform.operation_plat = config.operation_plat ?? GPlatform.operation_plat
  GPlatform.operation_channel = config.operation_channel ?? GPlatform.operation_channel
  GPlatform.appid = config.appid ?? ''
  GPlatform.adid = config.ad_id ?? ''
  GPlatform.nativeVersionName = config.app_version ?? GPlatform.nativeVersionName
  GPlatform.phone_info = config.phone_info ?? ''
  GPlatform.os_version = config.os_version ?? ''
  GPlatform.phpApiUrl = config.api_url || GPlatform.phpApiUrl
  GPlatform.reportUrl = config.report_url || GPlatform.reportUrl
  GPlatform.isZelpoSDK = GPlatform.operation_plat === GamePlatChannel.ZELPO
  GStage.needsUpdate = config.is_open200 === '1'
}
