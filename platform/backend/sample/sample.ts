import { randomInt, randomUUID } from 'node:crypto'
import { existsSync, readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { terminalSuffix } from '../auth/accounts'
import type { Backend } from '../backend'
import { type Run, service } from '../database/database'
import { writeContent } from '../files/disk'
import { objectsOf } from '../files/store'

/** A restaurant to look at on the first start. Each room adds what it shows, in its backend/sample.ts. */
export interface Sample {
  settings: Backend['settings']
  run: Run
  organization: string
  /** the two branches, the busy one first */
  branches: [string, string]
  /** profiles by the words below, such as people.cashier */
  people: Record<string, string>
  /** adds rows in one statement and says their ids in order */
  insert: (table: string, rows: Record<string, unknown>[]) => Promise<string[]>
  /** puts a file into a bucket; a public one then lies under /storage/v1/object/public/<bucket>/<path> */
  storeFile: (bucket: string, path: string, file: Blob) => Promise<void>
  /** the password that all sample accounts share */
  password: string
  /** with which cashiers sell on a shared till: the digits of the password */
  pin: string
  /** how addresses of shared tills end */
  terminalSuffix: string
}

export interface SampleRoom {
  /** rooms whose sample must stand first, such as "pos/catalog" */
  after?: string[]
  fill: (sample: Sample) => Promise<void>
}

const rooms = import.meta.glob<SampleRoom>('/src/**/backend/sample.ts', { import: 'default' })
const roomOf = (file: string) => file.replace(/^\/src\/|\/backend\/sample\.ts$/g, '')

async function inOrder(): Promise<SampleRoom[]> {
  const loaded = new Map<string, SampleRoom>()
  for (const [file, load] of Object.entries(rooms)) loaded.set(roomOf(file), await load())
  const ordered = new Set<SampleRoom>()
  const visit = (room: SampleRoom | undefined) => {
    if (!room || ordered.has(room)) return
    for (const needed of room.after ?? []) visit(loaded.get(needed))
    ordered.add(room)
  }
  for (const room of loaded.values()) visit(room)
  return [...ordered]
}

const inserter =
  (run: Run): Sample['insert'] =>
  async (table, rows) => {
    if (rows.length === 0) return []
    const columns = [...new Set(rows.flatMap((row) => Object.keys(row)))]
    // a column that a row leaves out takes its default
    const groups = new Map<string, Record<string, unknown>[]>()
    for (const row of rows) {
      const shape = columns.filter((column) => row[column] !== undefined).join(', ')
      groups.set(shape, [...(groups.get(shape) ?? []), row])
    }
    const ids = new Map<Record<string, unknown>, string>()
    for (const [shape, group] of groups) {
      const made = await run<{ id: string }>(
        `insert into ${table} (${shape})
         select ${shape} from json_populate_recordset(null::${table}, $1::json) returning to_jsonb(${table}) ->> 'id' as id`,
        [JSON.stringify(group)],
      )
      made.forEach(({ id }, index) => ids.set(group[index]!, id))
    }
    return rows.map((row) => ids.get(row)!)
  }

const fileStorer =
  (backend: Backend, run: Run): Sample['storeFile'] =>
  async (bucket, path, file) => {
    const content = randomUUID()
    await writeContent(backend.settings, content, file.stream(), file.size)
    await run(
      `insert into ${objectsOf(bucket)} (bucket, path, content, size, type, cache_seconds) values ($1, $2, $3, $4, $5, 3600)`,
      [bucket, path, content, file.size, file.type],
    )
  }

const words = ['piec', 'bazylia', 'rukola', 'oliwka', 'mozzarella', 'kurki', 'kawa', 'lipa', 'czosnek', 'rozmaryn']

/** Made for this installation: a password that everybody knows would open every server that was started once. */
function makePassword(): string {
  const word = () => words[randomInt(words.length)]!
  const first = word()
  return `${first[0]!.toUpperCase()}${first.slice(1)}-${word()}-${word()}-${randomInt(1000, 10000)}`
}

const pinOf = (password: string) => password.slice(-4)

const note = (backend: Backend) => join(backend.settings.dataFolder, 'sample-accounts.txt')

/** Fills an empty database, once, unless SAMPLE is "off". */
export async function fillSample(backend: Backend): Promise<void> {
  if (backend.settings.get('SAMPLE') === 'off') return
  const password = makePassword()
  const accounts = await backend.database.transaction(service, async (run) => {
    // two servers that start at once on one database make one restaurant
    await run(`select pg_advisory_xact_lock(hashtext('sample'))`)
    const [taken] = await run('select 1 from auth.users limit 1')
    if (taken) return null
    const sample: Sample = {
      settings: backend.settings,
      run,
      organization: '',
      branches: ['', ''],
      people: {},
      insert: inserter(run),
      storeFile: fileStorer(backend, run),
      password,
      pin: pinOf(password),
      terminalSuffix: terminalSuffix(backend),
    }
    // the same guests come to every sample restaurant that opens at the same hour
    await run('select setseed(0.5)')
    for (const room of await inOrder()) await room.fill(sample)
    return run<{ email: string; role: string }>(
      `select email, concat_ws(', ', coalesce(position, (select 'partner' from partners where user_id = people.id), 'kasa'), (
         select string_agg(name, ' i ' order by name) from employee_branches join branches branch on branch.id = branch_id
         where user_id = people.id)) as role
       from profiles join unnest($1::uuid[]) with ordinality people (id, place) using (id) order by place`,
      [Object.values(sample.people)],
    )
  })
  if (!accounts) return
  const lines = accounts.map(({ email, role }) => `  ${email.padEnd(34)} ${role}`)
  writeFileSync(
    note(backend),
    `${lines.join('\n')}\n  password for all: ${password}\n  PIN of the cashiers: ${pinOf(password)}\n`,
    { mode: 0o600 },
  )
}

/** The accounts of the sample restaurant while it stands. */
export const sampleAccounts = (backend: Backend): string =>
  existsSync(note(backend)) ? `Sample accounts:\n${readFileSync(note(backend), 'utf8')}` : ''
