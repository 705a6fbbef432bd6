/*
 * Starts the development server as a child process on a temporary copy of the project, then checks
 * that edits to sources reach the generated files and the served pages. One table is edited before
 * the server starts, and the first test looks for that edit. All tests share the folder and the
 * server, so an edit stays in place for the tests after it.
 */
import { type ChildProcess, spawn } from 'node:child_process'
import {
  cpSync,
  mkdirSync,
  mkdtempSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  symlinkSync,
  writeFileSync,
} from 'node:fs'
import { tmpdir } from 'node:os'
import { join, resolve } from 'node:path'
import { afterAll, beforeAll, expect, it } from 'vitest'

/** A copy of the project, as the tests change its files. */
const folder = mkdtempSync(join(tmpdir(), 'project-'))
let server: ChildProcess
let address = ''

const table = 'assets/config/tables/Notice/mail.json'
const tables = 'generated/public/config/gamedata.json'
const change = (file: string, from: string, to: string) =>
  readFileSync(join(folder, file), 'utf8').replace(from, to)
/**
 * Polls, because the server waits for a pause in saving and then generates in the background.
 */
const isMade = (file: string, text: string) =>
  expect.poll(() => readFileSync(join(folder, file), 'utf8').includes(text)).toBe(true)

beforeAll(async () => {
  const copied = ['assets', 'generated', 'server', 'src', 'tools']
  for (const name of [...copied, 'package.json', 'tsconfig.json', 'vite.config.ts', 'index.html'])
    cpSync(name, join(folder, name), { recursive: true, filter: path => path !== 'generated/test' })
  // Links the installed packages, but not the hidden folders beside them, where Vite keeps its cache.
  mkdirSync(join(folder, 'node_modules'))
  for (const name of readdirSync('node_modules').filter(name => !name.startsWith('.')))
    symlinkSync(resolve('node_modules', name), join(folder, 'node_modules', name))

  // Has to come before the server starts: no watcher sees this save, so only the work done at
  // startup can bring it into the tables.
  writeFileSync(join(folder, table), change(table, '现在无法领取附件', '重启前保存'))
  // Port 0 lets the system pick a free port, so the address has to be read from the output.
  server = spawn(process.execPath, ['--import', 'tsx', 'server/main.ts', '--dev'], {
    cwd: folder,
    env: { ...process.env, PORT: '0' },
    stdio: ['ignore', 'pipe', 'inherit'],
  })
  address = await new Promise(resolve =>
    server.stdout!.on('data', said => {
      const [, found] = /The game is at (\S+)/.exec(String(said)) ?? []
      if (found) resolve(found)
    }),
  )
}, 120_000)
afterAll(async () => {
  server.kill()
  // The folder is deleted only after the process that uses it has ended.
  await new Promise(resolve => server.once('exit', resolve))
  rmSync(folder, { recursive: true })
})

it('updates generated files whose sources were saved while no server ran', () => isMade(tables, '重启前保存'))

it('notices every replacement of a file', async () => {
  const screen = 'assets/ui/Mail/MailItemComp.html'
  const replace = (file: string, from: string, to: string) => {
    // Renaming a finished file over the old one replaces it instead of writing into it. A watcher
    // tied to the old file would miss what follows.
    writeFileSync(join(folder, 'saved'), change(file, from, to))
    renameSync(join(folder, 'saved'), join(folder, file))
  }
  // A watcher may notice the first replacement and lose the second, hence two rounds. The second
  // searches for what the first wrote: 剩余 becomes 第一次, which becomes 第二次.
  for (const [from, to] of [
    ['剩余', '第一次'],
    ['第一次', '第二次'],
  ] as const) {
    replace(screen, from, to)
    replace(table, from === '剩余' ? '请先领取邮件里的礼物' : from, to)
    await isMade('generated/public/ui/Mail.html', to)
    await isMade(tables, to)
  }
})

it('serves the screens of a new package', async () => {
  // The folder is new as well, so its file may be written before anything watches it, and must
  // still be found.
  mkdirSync(join(folder, 'assets/ui/New'))
  writeFileSync(join(folder, 'assets/ui/New/NewPanel.html'), '<template>新窗口</template>')
  await expect.poll(async () => (await fetch(`${address}ui/New.html`)).text()).toContain('新窗口')
})
