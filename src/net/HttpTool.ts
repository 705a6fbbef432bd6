import { GLog } from '../core/GLog'
import type { Handler } from '../core/Handler'
import { fetchInTime, longestConnect } from '../engine/inTime'
import { HtmlTool, type QueryValues } from './HtmlTool'

const json = 'application/json'
const form = 'application/x-www-form-urlencoded'

/**
 * HTTP requests. `success` receives the text, `failure` the status, or 0 without an answer. Exactly one of them runs,
 * once. Logs leave out queries and bodies, which contain accounts and tokens.
 */
export class HttpTool {
  /** Values are not escaped: callers escape players' texts. */
  static GET(address: string, parameters?: QueryValues, success?: Handler, failure?: Handler) {
    const query = parameters && HtmlTool.obj2query(parameters)
    const mark = address.includes('?') ? '' : '?'
    return callNet('GET', query ? address + mark + query : address, form, undefined, success, failure)
  }

  static POST(address: string, data?: object, success?: Handler, failure?: Handler) {
    const body = data && JSON.stringify(data)
    return callNet('POST', address, body ? json : form, body, success, failure)
  }

  /** Sends a text as it is, and a record as JSON. */
  static POSTDirectory(address: string, data: object | string, success?: Handler, failure?: Handler) {
    if (typeof data !== 'string') return HttpTool.POST(address, data, success, failure)
    return callNet('POST', address, form, data, success, failure)
  }

  /** Like `POSTDirectory`. The last two parameters compute the address and the body when the request is sent. */
  static POST_TEXT(
    address: string,
    data: object | string,
    success?: Handler,
    failure?: Handler,
    makeAddress = () => address,
    makeBody = () => data,
  ) {
    return HttpTool.POSTDirectory(makeAddress(), makeBody(), success, failure)
  }
}

async function callNet(
  method: 'GET' | 'POST',
  address: string,
  type: string,
  body?: string,
  success?: Handler,
  failure?: Handler,
) {
  GLog.logD(`请求${method} url:${address.split('?')[0]}`)
  const headers = { 'Content-Type': type }
  // A hotel's login page may ask to be cached, and would then come instead of each later answer.
  const { status, text } = await answerOf(address, { method, body, headers, cache: 'no-store' })
  if (status === 200) success?.runWith(text)
  else failure?.runWith(status)
}

async function answerOf(address: string, request: RequestInit) {
  try {
    const answer = await fetchInTime(address, request, longestConnect)
    return { status: answer.status, text: await answer.text() }
  } catch {
    GLog.logE('连接失败')
    return { status: 0, text: '' }
  }
}
