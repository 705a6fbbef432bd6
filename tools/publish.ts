import { createHash } from 'node:crypto'
import { existsSync, readdirSync, readFileSync, rmdirSync, rmSync, writeFileSync } from 'node:fs'
import { dirname, join, relative } from 'node:path'
import type { Plugin, Rolldown } from 'vite'
import { filesBelow } from './generate/files.ts'

const generated = 'generated/public'
/** What the client loads while it runs. */
const folders = ['anim', 'config', 'media', 'pictures', 'ui']

const hashOf = (content: string | Buffer) =>
  createHash('sha256').update(content).digest('base64url').slice(0, 8)

/**
 * Players' browsers keep whatever lies in `assets/` for good, so the files that the client loads while it runs get
 * addresses there that change with their content. The page says which: `src/engine/files.ts` reads it.
 */
export function loadedFiles(): Plugin {
  const hashes: Record<string, string> = {}
  return {
    name: 'loaded-files',
    apply: 'build',
    buildStart() {
      // As it is written: no browser is too old for it.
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

/** What everybody needs up to the login, in the order in which it is used. */
const first = {
  modules: [
    'src/platform/loading/Loading.ts',
    'src/common/Common.ts',
    'src/features/debug/panels.ts',
    'src/platform/login/Login.ts',
    'src/hud/guide/Guide.ts',
  ],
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

const sizeOf = (names: string[], bundle: Rolldown.OutputBundle) =>
  names.reduce((sum, name) => {
    const file = bundle[name]!
    return sum + Buffer.byteLength(file.type === 'chunk' ? file.code : file.source)
  }, 0)

/** Lets the page announce what it needs, so that nothing waits until something else has found out. */
export function announcements(): Plugin {
  return {
    name: 'announcements',
    apply: 'build',
    transformIndexHtml: {
      order: 'post',
      handler(_, { path, bundle = {} }) {
        if (path !== '/index.html') return
        const chunks = new Set<string>()
        const styles = new Set<string>()
        const add = (name: string) => {
          const chunk = bundle[name]
          if (chunk?.type !== 'chunk' || chunk.isEntry || chunks.has(name)) return
          chunks.add(name)
          for (const style of chunk.viteMetadata?.importedCss ?? []) styles.add(style)
          for (const imported of chunk.imports) add(imported)
        }
        for (const module of first.modules) {
          const found = Object.values(bundle).find(
            file => file.type === 'chunk' && file.facadeModuleId?.endsWith(module),
          )
          if (!found) throw new Error(`No script begins with ${module}`)
          add(found.fileName)
        }
        const files = first.files.map(file => {
          const found = Object.keys(bundle).find(
            name => /^assets\/[^/]+\//.test(name) && name.endsWith(`/${file}`),
          )
          if (!found) throw new Error(`There is no file ${file}`)
          return found
        })
        const font = Object.keys(bundle).find(name => /^assets\/login-[\w-]+\.woff2$/.test(name))!
        const link = (href: string, attrs: Record<string, string>) => ({
          tag: 'link',
          attrs: { ...attrs, crossorigin: true, href },
          injectTo: 'head' as const,
        })
        const entries = Object.values(bundle).filter(file => file.type === 'chunk' && file.isEntry)
        const announced = [...entries.map(({ fileName }) => fileName), ...chunks, ...styles, ...files, font]
        return [
          {
            tag: 'meta',
            attrs: { name: 'announced', content: String(sizeOf(announced, bundle)) },
            injectTo: 'head',
          },
          ...[...chunks].map(name => link(name, { rel: 'modulepreload' })),
          ...[...styles].map(name => link(name, { rel: 'preload', as: 'style' })),
          link(font, { rel: 'preload', as: 'font', type: 'font/woff2' }),
          ...files.map(name => link(name, { rel: 'preload', as: 'fetch' })),
        ]
      },
    },
  }
}

/** Milliseconds for which somebody may have the game open when a new version comes. */
const longestVisit = 7 * 24 * 3600 * 1000

/** Whoever plays while a new version comes still asks for files of his own: they stay for a while. */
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
