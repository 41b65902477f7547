import type { Ask } from '../../database/version'
import { flat } from './flat'
import sql from './parts.sql?raw'

/** A piece of the schema: a table, a column of it, a function, a right, … */
export interface Part {
  kind: string
  name: string
  /** a name that the piece may change without becoming another one, and the statement that changes it */
  label: string | null
  rename: string | null
  /** the statement that makes it; of a column, what follows "add column" */
  make: string
  /** nothing for what an update leaves where it is */
  remove: string | null
}

export class Parts {
  private readonly byName: Map<string, Part>

  /** They come in an order in which they can be made. */
  constructor(readonly all: Part[]) {
    this.byName = new Map(all.map((part) => [`${part.kind} ${part.name}`, part]))
  }

  get = (kind: string, name: string): Part | undefined => this.byName.get(`${kind} ${name}`)

  of = (...kinds: string[]): Part[] => this.all.filter(({ kind }) => kinds.includes(kind))

  /** Those that the others lack or have in another form. */
  missingIn = (others: Parts): Part[] =>
    this.all.filter((part) => {
      const other = others.get(part.kind, part.name)
      return !other || (part.label === null && part.make !== other.make)
    })
}

const conditional = ['column', 'constraint', 'index', 'trigger', 'policy']

export async function readParts(ask: Ask, schemas: string[]): Promise<Parts> {
  const [before] = await ask<{ path: string }>(`select current_setting('search_path') as path`)
  // then every name is told in full
  await ask(`select set_config('search_path', '', true), set_config('app.schemas', '${schemas.join()}', true)`)
  const parts = (await ask<Part>(sql)).map((part) =>
    conditional.includes(part.kind) ? { ...part, name: flat(part.name), make: flat(part.make) } : part,
  )
  await ask(`select set_config('search_path', '${before!.path.replaceAll(`'`, `''`)}', true)`)
  return new Parts(parts)
}
