/*
 * Finds SQL in source text without running it. Each file is parsed once into a module that records
 * what its names are declared as and where its imports come from; then the arguments of every call
 * are worked out to the list of texts they may be, across files where an import leads there. Two
 * results must be kept apart throughout: a list holds the possible texts, while null means that
 * the text cannot be told and spreads to whatever is built from it.
 */
import { parseSync } from 'vite'

/** Any part of a syntax tree. */
interface Node {
  type: string
  start: number
  [part: string]: unknown
}

export interface Written {
  /** file:line */
  place: string
  sql: string
}

/** What a name may stand for, as far as the text says so. */
type Meanings = Map<string, Node[]>
interface Module {
  text: string
  program: Node
  meanings: Meanings
  /** where an imported name comes from */
  imports: Map<string, { from: string; name: string }>
}

const isNode = (value: unknown): value is Node => typeof value === 'object' && value !== null && 'type' in value
const start = /^\s*(select|insert into|update|delete from|with)\s/
/**
 * An update also needs ` set ` after it, since ordinary wording may begin with that word: 'update
 * the till' is dropped, 'update bills set x = 1' stays.
 */
const isStatement = (text: string) => start.test(text) && (!/^\s*update/.test(text) || /\sset\s/.test(text))
/** More ways to put a statement together than these say nothing new. */
const mostForms = 50

function visit(node: Node, meet: (node: Node) => void): void {
  meet(node)
  for (const part of Object.values(node))
    for (const child of Array.isArray(part) ? part : [part]) if (isNode(child)) visit(child, meet)
}

/**
 * Scopes are not told apart: a name declared twice in a file gathers both values, and later yields
 * the texts of both. Destructured names are passed over, as their target is no plain identifier.
 */
function readModule(file: string, text: string): Module {
  const program = parseSync(file, text).program as unknown as Node
  const meanings: Meanings = new Map()
  const imports: Module['imports'] = new Map()
  const mean = (target: unknown, ...nodes: unknown[]) => {
    if (!isNode(target) || target.type !== 'Identifier') return
    const name = target.name as string
    meanings.set(name, [...(meanings.get(name) ?? []), ...nodes.filter(isNode)])
  }
  visit(program, (node) => {
    if (node.type === 'VariableDeclarator') mean(node.id, node.init)
    if (node.type === 'ForOfStatement' && isNode(node.left) && isNode(node.right)) {
      const [declared] = (node.left.declarations ?? []) as Node[]
      // Each element becomes one meaning of the loop's name, so a statement in the loop is found
      // once per element. Looping over anything but a literal array adds no meaning.
      if (node.right.type === 'ArrayExpression') mean(declared?.id, ...(node.right.elements as Node[]))
    }
    // Keyed by the local name but holding the exported one, so `a as b` is looked up as `a` in its
    // own file. Default and namespace imports are left out.
    if (node.type === 'ImportDeclaration')
      for (const { type, imported, local } of node.specifiers as (Node & { imported: Node; local: Node })[])
        if (type === 'ImportSpecifier')
          imports.set(local.name as string, {
            from: (node.source as Node).value as string,
            name: imported.name as string,
          })
  })
  return { text, program, meanings, imports }
}

/** The file that an import names. */
function resolve(from: string, importer: string): string {
  // The results must match the keys of `files`, which are therefore absolute paths ending in .ts:
  // '@/cash/backend/columns' becomes '/src/cash/backend/columns.ts'.
  if (from.startsWith('@/')) return `/src/${from.slice(2)}.ts`
  if (from.startsWith('#backend/')) return `/platform/backend/${from.slice(9)}.ts`
  return `${new URL(from, `file://${importer}`).pathname}.ts`
}

/**
 * The SQL that stands in the code of the backend: every text that begins like a statement and is given to a function.
 * Constants in it are filled in, all of them where it may be one of several. `composed` counts those that only a run can put
 * together.
 */
export function writtenStatements(files: Record<string, string>): { written: Written[]; composed: number } {
  const modules = new Map(Object.entries(files).map(([file, text]) => [file, readModule(file, text)]))

  /** All texts that the node may be; none when that depends on the run. */
  function textsOf(node: unknown, file: string, known: Record<string, string[] | null>, depth = 0): string[] | null {
    // The depth limit ends constants and functions that refer to themselves; such a text counts as
    // unknown.
    if (!isNode(node) || depth > 20) return null
    const of = (part: unknown) => textsOf(part, file, known, depth + 1)
    // One unknown alternative makes the whole unknown, so a list is never given out as complete
    // when it is not.
    const either = (...parts: unknown[]) => {
      const found = parts.map(of)
      return found.includes(null) ? null : [...new Set(found.flatMap((texts) => texts!))]
    }
    // Pairs every beginning with every continuation: 'delete from ' followed by one of two table
    // names gives two texts. The cut comes after each part, so the list cannot multiply beyond the
    // limit along the way.
    const joined = (parts: (string[] | null)[]) =>
      parts.reduce<string[] | null>(
        (before, next) =>
          before && next && before.flatMap((start) => next.map((end) => start + end)).slice(0, mostForms),
        [''],
      )
    switch (node.type) {
      case 'Literal':
        return typeof node.value === 'string' || typeof node.value === 'number' ? [String(node.value)] : null
      case 'TemplateLiteral': {
        const expressions = node.expressions as Node[]
        const quasis = node.quasis as { value: { cooked: string } }[]
        // A template has one more piece of fixed text than it has expressions, so the last piece
        // is followed by nothing.
        return joined(
          quasis.flatMap(({ value }, place) => [
            [value.cooked],
            ...(expressions[place] ? [of(expressions[place])] : []),
          ]),
        )
      }
      case 'BinaryExpression':
        return node.operator === '+' ? joined([of(node.left), of(node.right)]) : null
      case 'ConditionalExpression':
        return either(node.consequent, node.alternate)
      case 'TSAsExpression':
      case 'TSSatisfiesExpression':
      case 'ParenthesizedExpression':
        return of(node.expression)
      case 'Identifier': {
        const name = node.name as string
        // Parameters come before names of the file. The test is for the key and not the value,
        // because a parameter whose argument is unknown holds null and must not fall through to a
        // constant of the same name.
        if (Object.hasOwn(known, name)) return known[name]!
        const { meanings, imports } = modules.get(file)!
        const source = imports.get(name)
        if (!source) return meanings.has(name) ? either(...meanings.get(name)!) : null
        const origin = resolve(source.from, file)
        const [meaning] = modules.get(origin)?.meanings.get(source.name) ?? []
        // The parameters known here mean nothing in the other file, hence the empty record. A file
        // or name that was not found arrives as undefined and gives null.
        return textsOf(meaning, origin, {}, depth + 1)
      }
      case 'CallExpression': {
        const called = node.callee as Node
        if (called.type !== 'Identifier') return null
        const source = modules.get(file)!.imports.get(called.name as string)
        const origin = source ? resolve(source.from, file) : file
        const [made] = modules.get(origin)?.meanings.get(source?.name ?? (called.name as string)) ?? []
        // Only an arrow function that is a single expression can be filled in; a block would have
        // to be run.
        if (made?.type !== 'ArrowFunctionExpression' || (made.body as Node).type === 'BlockStatement') return null
        // Arguments are worked out in the caller's file, the body in the file that declares it:
        // `rowsOf('tips')` sets `table` to 'tips' and gives 'select * from tips'.
        const given = (made.params as Node[]).map((parameter, place) => [
          parameter.name,
          of((node.arguments as Node[])[place]),
        ])
        return textsOf(made.body, origin, Object.fromEntries(given), depth + 1)
      }
      default:
        return null
    }
  }

  const written: Written[] = []
  let composed = 0
  for (const [file, { text, program }] of modules)
    visit(program, (node) => {
      if (node.type !== 'CallExpression') return
      for (const given of node.arguments as Node[]) {
        const found = textsOf(given, file, {})
        const [first] = (given.quasis ?? []) as { value: { cooked: string } }[]
        // Counts only a template given directly whose fixed opening already looks like a
        // statement. ` set ` is not asked for here, as the rest is unknown.
        if (!found && first && start.test(first.value.cooked)) composed++
        // The number of pieces up to the argument is its line, counted from 1.
        const place = `${file.slice(1)}:${text.slice(0, given.start).split('\n').length}`
        for (const sql of found ?? []) if (isStatement(sql)) written.push({ place, sql })
      }
    })
  return { written, composed }
}
