import { readdirSync } from 'node:fs'
import { join } from 'node:path'
import type { Plugin } from 'vite'

const allTexts = `'/src/**/texts.ts'`
const firstTexts = `'/src/{core,auth}/**/texts.ts'`
const prefix = 'texts:'

/** The room of a file that may show texts; core and auth, which every page starts with, need none brought to them. */
const roomOf = (id: string) => /\/src\/(?!core\/|auth\/)(\w+)\/(?!.*\/?backend\/).*\.tsx?$/.exec(id)?.[1]

/** A file may show texts of a room that it takes something from. */
const otherRooms = /^import (?!type\b)[^']*? from '@\/(?!core\b|auth\b)(\w+)/gm

/**
 * Sends a room's Polish texts together with its screens, so that the first page does not grow with every room. While one
 * develops, and in tests, the texts of all rooms are there from the start.
 */
export function placeTexts(): Plugin {
  let root = ''
  return {
    name: 'place-texts',
    apply: 'build',
    enforce: 'pre',
    configResolved: (config) => void ({ root } = config),
    resolveId: (id) => (id.startsWith(prefix) ? `\0${id}` : undefined),
    load(id) {
      if (!id.startsWith(`\0${prefix}`)) return
      const room = id.slice(prefix.length + 1)
      const files = readdirSync(join(root, 'src', room), { recursive: true, encoding: 'utf8' })
        .filter((file) => /(^|[\\/])texts\.ts$/.test(file))
        .toSorted()
      const imports = files.map(
        (file, place) => `import texts${place} from '/src/${room}/${file.replaceAll('\\', '/')}'`,
      )
      return {
        code: [
          `import { addTexts } from '/src/core/texts/translations.ts'`,
          ...imports,
          `addTexts([${files.map((_, place) => `texts${place}`).join(', ')}])`,
        ].join('\n'),
        moduleSideEffects: true,
      }
    },
    transform(code, id) {
      if (id.endsWith('/src/core/texts/translations.ts')) {
        if (!code.includes(allTexts)) this.error('The Polish texts are collected in another way now')
        return { code: code.replace(allTexts, firstTexts), map: null }
      }
      const room = roomOf(id)
      if (!room || !/\b(useLanguage|translate)\b/.test(code) || /\/(texts|routes|index)\.ts$/.test(id)) return
      const rooms = new Set([room, ...[...code.matchAll(otherRooms)].map(([, other]) => other!)])
      // all in the first line: what stands below keeps its place
      return { code: [...rooms].map((name) => `import '${prefix}${name}';`).join('') + code, map: null }
    },
  }
}
