import type { ServerResponse } from 'node:http'

/** The terms that players accept before they log in, by the number that the login screen requests. */
const contracts: Record<string, { title: string; text: string[] }> = {
  1167: {
    title: '用户协议',
    text: [
      '欢迎来到星环。登录即表示您同意以下约定。',
      '账号由您自行保管。请勿使用外挂程序，也请勿冒充他人或发布不当言论。',
      '游戏内的道具只能在游戏中使用，不能兑换现金。',
      '违反约定的账号可能会被暂停使用。',
    ],
  },
  1166: {
    title: '隐私政策',
    text: [
      '我们只保存游戏所需的内容：账号名、角色名和游戏进度。',
      '这些内容保存在您所连接的服务器上，不会提供给第三方。',
      '登录界面的选择（账号名、上次的服务器）只保存在您的设备上。',
    ],
  },
}

/** Sends a contract as a page. Returns false if there is none with this id. */
export function sendContract(response: ServerResponse, id: string): boolean {
  const contract = Object.hasOwn(contracts, id) ? contracts[id] : undefined
  if (!contract) return false
  const { title, text } = contract
  response.writeHead(200, { 'Content-Type': 'text/html; charset=utf-8' }).end(`<!doctype html>
<html lang="zh-CN">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${title}</title>
<style>
  body { max-width: 36em; margin: auto; padding: 2em 1.5em; background: #fbf1db; color: #2b2119; font: 18px/1.8 "Kaiti SC", KaiTi, sans-serif }
  h1 { color: #7b2b22 }
</style>
<h1>${title}</h1>
${text.map(line => `<p>${line}</p>`).join('\n')}
<p><a href="../NOTICE.txt">游戏所用的他人作品及其许可</a></p>
`)
  return true
}
