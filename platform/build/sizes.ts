import { readFileSync, statSync } from 'node:fs'
import { dirname, join, relative } from 'node:path'
import type { Plugin, Rolldown } from 'vite'

/** What a browser fetches for the first signed-in page: packed scripts, the Polish texts included. */
const limit = 350_000

/** The application with the frame of the signed-in screens, and the screen that people see first. */
const start = ['src/main.tsx', 'src/core/app/DashboardFrame.tsx']
/** Where people come after the sign-in. */
const firstAddress = '/dashboard'

const kilobytes = (bytes: number) => `${(bytes / 1000).toFixed(1).padStart(7)} kB`

/** The addresses of the screens that a room's routes.ts names, by their files without an ending. */
function addressesIn(routes: string): Map<string, string> {
  const named = readFileSync(routes, 'utf8').matchAll(/path:\s*'([^']+)',[^}]*?import\('([^']+)'\)/g)
  return new Map([...named].map(([, address, file]) => [join(dirname(routes), file!), address!]))
}

/** Which files a browser needs for a module, with all that they import at once. */
function filesOf(bundle: Rolldown.OutputBundle) {
  const home = new Map<string, string>()
  for (const file of Object.values(bundle))
    if (file.type === 'chunk') for (const id of file.moduleIds) home.set(id, file.fileName)
  const follow = (name: string, found: Set<string>): Set<string> => {
    const file = bundle[name]
    if (file?.type !== 'chunk' || found.has(name)) return found
    found.add(name)
    for (const imported of file.imports) follow(imported, found)
    return found
  }
  return { modules: [...home.keys()], needed: (module: string) => [...follow(home.get(module) ?? '', new Set())] }
}

/** Says after a build how much the first page and each screen load, and fails when the first page has grown too large. */
export function sizes(): Plugin {
  let root = ''
  let folder = ''
  let first: string[] = []
  let screens: { name: string; files: string[] }[] = []
  return {
    name: 'sizes',
    apply: 'build',
    configResolved(config) {
      root = config.root
      folder = config.build.outDir
    },
    generateBundle(_, bundle) {
      const { modules, needed } = filesOf(bundle)
      screens = modules
        .filter((id) => id.endsWith('/routes.ts'))
        .flatMap((routes) => {
          const addresses = addressesIn(routes)
          return (this.getModuleInfo(routes)?.dynamicallyImportedIds ?? []).map((id) => ({
            name: addresses.get(id.replace(/\.tsx?$/, '')) ?? relative(root, id),
            files: needed(id),
          }))
        })
      const shown = screens.find(({ name }) => name === firstAddress)
      if (!shown) this.error(`No screen stands at ${firstAddress}: the first page cannot be measured`)
      first = [...shown.files]
      for (const module of start) {
        const files = needed(join(root, module))
        if (files.length === 0) this.error(`${module} is not in the build: the first page cannot be measured`)
        first.push(...files)
      }
    },
    closeBundle: {
      // only now the packed files are there
      order: 'post',
      sequential: true,
      handler() {
        // the build has failed before
        if (first.length === 0) return
        const packed = (files: Iterable<string>) =>
          [...new Set(files)].reduce((sum, file) => sum + statSync(join(folder, `${file}.br`)).size, 0)
        const size = packed(first)
        const lines = screens
          .map(({ name, files }) => ({ name, more: packed(files.filter((file) => !first.includes(file))) }))
          .sort((a, b) => b.more - a.more)
          .map(({ name, more }) => `${kilobytes(more)}  ${name}`)
        console.log([`${kilobytes(size)}  the first signed-in page; to it each screen adds`, ...lines].join('\n'))
        if (size > limit)
          this.error(
            `The first signed-in page loads ${kilobytes(size).trim()} of scripts; ${kilobytes(limit).trim()} is the limit.`,
          )
      },
    },
  }
}
