/*
 * Lint rules that keep the parts of the source tree apart. A file's path gives its side
 * (application, backend or tools) and its room, and the text of an import is first turned into
 * such a path. The walls rule judges each import alone by those two places. The circles rule needs
 * the whole tree: it gathers which rooms use which, then searches for a way back. The other two
 * rules compare names, with files on disk or with one forbidden import.
 */
import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { dirname, relative, resolve, sep } from 'node:path'
import { fileURLToPath } from 'node:url'

const root = fileURLToPath(new URL('../..', import.meta.url))
/**
 * Folders whose subfolders are rooms of their own: src/pos/a/x.ts belongs to room pos/a, but
 * src/pos/x.ts to pos. A file directly in src has no room.
 */
const nested = new Set(['pos', 'staff'])

const isTest = (file) => /\.test\.tsx?$/.test(file)

/** Where a file lives: its room, and on which side of the wall between application and backend. */
function place(file) {
  const parts = relative(root, file).split(sep).join('/').split('/')
  if (parts[0] === 'platform') return { side: parts[1] === 'backend' ? 'backend' : 'tools', room: null, parts }
  if (parts[0] !== 'src') return { side: 'tools', room: null, parts }
  const room = nested.has(parts[1]) && parts.length > 3 ? `${parts[1]}/${parts[2]}` : parts.length > 2 ? parts[1] : null
  return { side: parts.includes('backend') ? 'backend' : 'application', room, parts }
}

/** Says what is wrong with an import from one file to another, or nothing. */
function complaint(from, to, isType) {
  const here = place(from)
  const there = place(to)
  if (isTest(from) || here.side === 'tools') return null
  // An import declared as type leaves nothing to run, so it may cross here and still meets the
  // room rules below. A path with native as its second part, such as platform/native, is open to
  // values too.
  if (here.side === 'application' && there.side !== 'application' && !isType && there.parts[1] !== 'native')
    return 'the application reaches the backend only through backendClient'
  if (here.side === 'backend' && there.side === 'application' && there.parts.some((part) => part.endsWith('.tsx')))
    return 'the backend uses no screens'
  if (here.room === null || there.room === null || here.room === there.room) return null
  if (here.room === 'core') {
    if (here.parts[2] === 'ui') return 'core/ui uses no room'
    // the application is put together there, with the sign-in around its screens
    if (here.parts[2] === 'app' && there.parts.slice(1).join('/') === 'auth/index.ts') return null
    if (there.room === 'auth') return 'core uses no room; who is signed in stands in core/signedIn'
    return `core uses no room; ${there.room} offers its routes and texts by folder`
  }
  if (there.room === 'core') return null
  // The path within the room, with two folders cut for a nested one: src/auth/index.ts leaves
  // index.ts and passes, src/auth/entry/index.ts leaves entry/index.ts and is refused.
  const inside = there.parts.slice(1 + there.room.split('/').length).join('/')
  if (/^index\.tsx?$/.test(inside) || there.side === 'backend') return null
  return `another room is used through src/${there.room}/index.ts alone`
}

/**
 * Gives null for a package, which has no place in the tree, so a caller that may meet one must
 * test before it asks place().
 */
function target(from, source) {
  const path = source.startsWith('@/')
    ? resolve(root, 'src', source.slice(2))
    : source.startsWith('#backend/')
      ? resolve(root, 'platform/backend', source.slice(9))
      : source.startsWith('.')
        ? resolve(dirname(from), source)
        : null
  if (!path) return null
  const clean = path.replace(/\?.*$/, '')
  // The bare path counts only with an ending, so an existing folder is not taken for a file but
  // goes on to its index. When nothing fits, the path itself still tells side and room.
  for (const ending of ['', '.ts', '.tsx', '/index.ts', '/index.tsx'])
    if (existsSync(clean + ending) && /\.\w+$/.test(clean + ending)) return clean + ending
  return clean
}

const isScreenSide = (file) => /\.tsx?$/.test(file) && !isTest(file) && place(file).side === 'application'

/** Which rooms each room uses in the application. */
function readUses() {
  const uses = new Map()
  const files = readdirSync(resolve(root, 'src'), { recursive: true }).map((file) => resolve(root, 'src', file))
  for (const file of files.filter(isScreenSide)) {
    const { room } = place(file)
    if (room === null || room === 'core') continue
    if (!uses.has(room)) uses.set(room, new Set())
    // Searches the text without parsing it: single-quoted '@/' paths after from or import(, those
    // of types included. Relative paths are not gathered.
    for (const [, source] of readFileSync(file, 'utf8').matchAll(/\b(?:from|import\()\s*'(@\/[^']+)'/g)) {
      const there = place(target(file, source)).room
      if (there !== null && there !== room && there !== 'core') uses.get(room).add(there)
    }
  }
  return uses
}

/**
 * Filled at the first question and then kept, since reading all sources for each import would be
 * slow; imports changed later are not seen until the module is loaded anew.
 */
let uses
/** The rooms from one to another, each using the next; nothing when there is no such way. */
function way(from, to, seen = new Set()) {
  uses ??= readUses()
  if (from === to) return [to]
  seen.add(from)
  for (const next of uses.get(from) ?? []) {
    // All branches share seen, which ends the walk in a circle and spares rooms that already led
    // nowhere. If a uses b and b uses c, way(a, c) gives [a, b, c].
    const rest = seen.has(next) ? null : way(next, to, seen)
    if (rest) return [from, ...rest]
  }
  return null
}

/** Two rooms that hold each other can only be understood, tried and changed together. */
const circles = {
  create(context) {
    const from = context.filename ?? context.getFilename()
    if (!isScreenSide(from)) return {}
    const { room } = place(from)
    const check = (node) => {
      const to = typeof node.source?.value === 'string' && target(from, node.source.value)
      const there = to ? place(to).room : null
      if (room === null || there === null || there === room || room === 'core' || there === 'core') return
      // The import at hand is the first step, so only the way back is sought: a file of room a
      // imports b, b uses a, and the message says a → b → a.
      const back = way(there, room)
      if (back)
        context.report({
          node: node.source,
          message: `rooms use each other in a circle: ${[room, ...back].join(' → ')}`,
        })
    }
    return {
      ImportDeclaration: check,
      ExportNamedDeclaration: check,
      ExportAllDeclaration: check,
      ImportExpression: check,
    }
  },
}

const walls = {
  create(context) {
    const from = context.filename ?? context.getFilename()
    const isBrowsers = place(from).side === 'application' && !isTest(from)
    const check = (node) => {
      const source = node.source?.value
      if (typeof source !== 'string') return
      const isType = node.type === 'TSImportType' || node.importKind === 'type' || node.exportKind === 'type'
      const to = target(from, source)
      const message = to
        ? complaint(from, to, isType)
        : isBrowsers && !isType && source.startsWith('node:') && 'the application runs in a browser'
      if (message) context.report({ node: node.source, message })
    }
    return {
      ImportDeclaration: check,
      ExportNamedDeclaration: check,
      ExportAllDeclaration: check,
      ImportExpression: check,
      TSImportType: check,
    }
  },
}

/** A server function that is declared can be called. */
const functions = {
  create(context) {
    const file = context.filename ?? context.getFilename()
    if (!file.endsWith('/serverFunctions.ts')) return {}
    return {
      TSInterfaceDeclaration({ id, body }) {
        if (id.name !== 'ServerFunctions') return
        for (const { key } of body.body) {
          const name = key.value ?? key.name
          if (!existsSync(resolve(dirname(file), `backend/functions/${name}.ts`)))
            context.report({ node: key, message: `backend/functions/${name}.ts is missing` })
        }
      },
    }
  },
}

/** What a screen shows and how it is read and written are two subjects. */
const hooks = {
  create(context) {
    const file = context.filename ?? context.getFilename()
    if (!file.endsWith('.tsx') || isTest(file)) return {}
    return {
      ImportSpecifier(node) {
        // This is the name in the module it comes from, so renaming it with "as" makes no
        // difference.
        if (node.imported.name === 'backendClient')
          context.report({ node, message: 'a screen reads and writes by a hook or function in a file of its own' })
      },
    }
  },
}

export default { meta: { name: 'house' }, rules: { walls, circles, functions, hooks } }
