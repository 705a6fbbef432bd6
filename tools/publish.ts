import { createHash } from 'node:crypto'
import { existsSync, readdirSync, readFileSync, rmdirSync, rmSync, writeFileSync } from 'node:fs'
import { dirname, join, relative } from 'node:path'
import type { Plugin, Rolldown } from 'vite'
import { filesBelow } from './generate/files.ts'

const generated = 'generated/public'
/** Folders with files that the client loads at runtime. */
const folders = ['anim', 'config', 'media', 'pictures', 'ui']

const hashOf = (content: string | Buffer) =>
  createHash('sha256').update(content).digest('base64url').slice(0, 8)

/**
 * Browsers keep everything in `assets/` for good. So files that the client loads at runtime get addresses there that
 * change with their content. The page lists these addresses for `src/engine/files.ts`.
 */
export function loadedFiles(): Plugin {
  const hashes: Record<string, string> = {}
  return {
    name: 'loaded-files',
    apply: 'build',
    buildStart() {
      // Copied as it is, so that no browser is too old for it.
      this.emitFile({ type: 'asset', fileName: 'too-old.html', source: readFileSync('too-old.html') })
      this.emitFile({ type: 'asset', fileName: 'NOTICE.txt', source: readFileSync('NOTICE') })
      for (const path of filesBelow(generated, '')) {
        const file = relative(generated, path)
        const source = readFileSync(path)
        const isLoaded = folders.includes(file.split('/')[0]!)
        if (isLoaded) hashes[file] = hashOf(source)
        this.emitFile({ type: 'asset', fileName: isLoaded ? `assets/${hashes[file]}/${file}` : file, source })
      }
    },
    transformIndexHtml: {
      order: 'post',
      handler: (_, { bundle = {} }) => [
        {
          tag: 'script',
          attrs: {
            type: 'application/json',
            id: 'files',
            'data-version': hashOf(Object.keys(bundle).join()),
          },
          children: JSON.stringify(hashes),
          injectTo: 'body',
        },
      ],
    },
  }
}

/** Lets each `import()` load its files through `src/engine/scripts.ts`, in place of Vite's own function. */
export const wholeScripts = (): Plugin => ({
  name: 'whole-scripts',
  apply: 'build',
  enforce: 'pre',
  load: {
    filter: { id: /vite\/preload-helper/ },
    handler: () => "export { importWhole as __vitePreload } from '/src/engine/scripts.ts'",
  },
  // Vite names no files for a script that needs no others.
  config: () => ({
    build: {
      modulePreload: {
        resolveDependencies: (file, needs, { hostType }) =>
          hostType === 'js' && !needs.length ? [file] : needs,
      },
    },
  }),
})

interface Need {
  modules: string[]
  files: string[]
  font: string
}

/** Everything that players need until the login, in the order of its use. */
const login: Need = {
  modules: [
    'src/platform/loading/Loading.ts',
    'src/common/Common.ts',
    'src/features/debug/panels.ts',
    'src/platform/login/Login.ts',
    'src/hud/guide/Guide.ts',
  ],
  font: 'login',
  files: [
    'ui/Loading.html',
    'anim/uieffect/jindutiao.html',
    'anim/uieffect/jindudian.html',
    'anim/uieffect/jiazai.html',
    'config/gamedata.json',
    'config/MaskWords.json',
    'ui/Common.html',
    'ui/Login.html',
    'pictures/Scene.json',
    'pictures/IconCommon.json',
    'ui/Guide.html',
  ],
}

/** Everything else that the home screen needs. It loads while the player types his account. */
const home: Need = {
  modules: [
    'src/hud/home/MainHUD.ts',
    'src/features/moFaZhen/MoFaZhen.ts',
    'src/features/moFaZhen/panels.ts',
  ],
  font: 'home',
  files: [
    'ui/MainHUD.html',
    'ui/MoFaZhen.html',
    'pictures/MainHUD.json',
    'pictures/Common.json',
    'pictures/MoFaZhen.json',
    'pictures/Portrait.json',
    'anim/uieffect/weijihuochuansongmeng.html',
    'anim/uieffect/jihuochuanshongmeng.html',
    'anim/unit/skin1.html',
    'anim/unit/weapon1.html',
    'anim/unit/dun1.html',
    'pictures/IconEquip.json',
    'pictures/IconItemSmall.json',
    'pictures/IconItemBig.json',
  ],
}

/** The addresses of all files that are needed. */
function filesFor({ modules, files, font }: Need, bundle: Rolldown.OutputBundle) {
  const names = Object.keys(bundle)
  const find = (what: string, is: (name: string) => boolean | undefined) => {
    const name = names.find(is)
    if (!name) throw new Error(`The build has no ${what}`)
    return name
  }
  const found = new Set<string>()
  const add = (name: string) => {
    const chunk = bundle[name]
    if (chunk?.type !== 'chunk' || chunk.isEntry || found.has(name)) return
    for (const file of [name, ...(chunk.viteMetadata?.importedCss ?? [])]) found.add(file)
    chunk.imports.forEach(add)
  }
  for (const module of modules)
    add(
      find(module, name => {
        const chunk = bundle[name]!
        return chunk.type === 'chunk' && chunk.facadeModuleId?.endsWith(module)
      }),
    )
  found.add(find(font, name => name.startsWith(`assets/${font}-`) && name.endsWith('.woff2')))
  for (const file of files)
    found.add(find(file, name => name.startsWith('assets/') && name.slice('assets/'.length + 9) === file))
  return [...found]
}

/** How the page announces a file for preloading. */
const announced = (name: string) =>
  name.endsWith('.woff2') ? { as: 'font', type: 'font/woff2' } : { as: 'fetch' }

const sizeOf = (file: Rolldown.OutputBundle[string]) =>
  Buffer.byteLength(file.type === 'chunk' ? file.code : file.source)

/** Lets the page announce all files that it needs, so that none has to wait until another one asks for it. */
export function announcements(loadsAhead: boolean): Plugin {
  return {
    name: 'announcements',
    apply: 'build',
    transformIndexHtml: {
      order: 'post',
      handler(_, { path, bundle = {} }) {
        if (path !== '/index.html') return
        const first = filesFor(login, bundle)
        const next = filesFor(home, bundle).filter(name => loadsAhead && !first.includes(name))
        const needed = Object.values(bundle).filter(
          file => first.includes(file.fileName) || (file.type === 'chunk' && file.isEntry),
        )
        const size = needed.reduce((sum, file) => sum + sizeOf(file), 0)
        return [
          { tag: 'meta', attrs: { name: 'announced', content: String(size) }, injectTo: 'head' },
          ...first.map(name => ({
            tag: 'link',
            attrs: {
              rel: 'preload',
              ...announced(name),
              crossorigin: true,
              href: name,
            },
            injectTo: 'head' as const,
          })),
          {
            tag: 'script',
            attrs: { type: 'application/json', id: 'next' },
            children: JSON.stringify(next),
            injectTo: 'body',
          },
        ]
      },
    },
  }
}

/**
 * Lets the first bytes of the page show the start picture and its messages: all that a build adds comes after them. The
 * game's first style sheets stand in the page itself. As files of their own they could hang or fail, and browsers show
 * nothing until they are there.
 */
export const pictureFirst = (): Plugin => ({
  name: 'picture-first',
  apply: 'build',
  transformIndexHtml: {
    order: 'post',
    handler: (html, { path, bundle = {} }) =>
      path === '/index.html'
        ? html
            .replace(/<link rel="stylesheet".* href="\.\/(.*)">/g, (_, name: string) => {
              const sheet = bundle[name] as Rolldown.OutputAsset
              return `<style>${String(sheet.source).replaceAll('url(./', 'url(./assets/')}</style>`
            })
            .replace(/(\s*<script type="module".*)(<\/head>.*?<\/script>)/s, '$2$1')
        : html,
  },
})

/** How long somebody may keep the game open after an update, in milliseconds. */
const longestVisit = 7 * 24 * 3600 * 1000

/** Keeps files of earlier versions for a while, as players who had the game open during an update still load them. */
export function earlierFiles(): Plugin {
  return {
    name: 'earlier-files',
    apply: 'build',
    writeBundle({ dir }, bundle) {
      const list = join(dir!, 'replaced.json')
      const replaced: Record<string, number> = existsSync(list) ? JSON.parse(readFileSync(list, 'utf8')) : {}
      const still: typeof replaced = {}
      for (const path of filesBelow(dir!, '')) {
        const file = relative(dir!, path)
        if (file in bundle || path === list) continue
        const since = replaced[file] ?? Date.now()
        if (since > Date.now() - longestVisit) still[file] = since
        else remove(path)
      }
      writeFileSync(list, JSON.stringify(still))
    },
  }
}

function remove(path: string) {
  rmSync(path)
  for (let folder = dirname(path); !readdirSync(folder).length; folder = dirname(folder)) rmdirSync(folder)
}
