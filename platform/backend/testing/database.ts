import {
  cpSync,
  existsSync,
  mkdirSync,
  mkdtempSync,
  readdirSync,
  rmSync,
  statfsSync,
  statSync,
  utimesSync,
} from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { fileURLToPath } from 'node:url'
import type { Database } from '../database/database'
import { openEmbedded } from '../database/embedded'
import { makeDatabase } from '../database/engine'
import { lockFolder } from '../database/lock'
import { statementsWithVersion } from '../database/version'
import { schemaVersion } from '../schema/schema'
import { splitStatements } from '../schema/statements'

const kept = fileURLToPath(new URL('../../../node_modules/.cache/kelmora-databases', import.meta.url))

const copies = 'kelmora-database-'

/** Memory that looks like a folder, where the system has enough of it: a database there opens twice as quickly. */
export function quickFolder(): string {
  const shared = '/dev/shm'
  if (!existsSync(shared)) return tmpdir()
  const { bavail, bsize } = statfsSync(shared)
  return bavail * bsize > 2 ** 31 ? shared : tmpdir()
}

export interface TestDatabase extends Database {
  /** Runs any statements with the rights of the database's owner. */
  exec: (sql: string) => Promise<void>
}

/** A folder with a database of its own for a test: the whole schema and nothing else. */
export async function databaseFolder(): Promise<string> {
  const folder = mkdtempSync(join(quickFolder(), copies))
  cpSync(await preparedDatabase(), folder, { recursive: true })
  return folder
}

/** The same, opened. */
export async function testDatabase({ statementSeconds = 120 } = {}): Promise<TestDatabase> {
  const folder = await databaseFolder()
  const settings = { folder, statementSeconds, syncs: false, configuration: ['shared_buffers=32MB'] }
  const database = await openEmbedded(settings, () => {})
  return {
    run: (...statement) => database.run(...statement),
    transaction: (claims, work) => database.transaction(claims, work),
    listen: (...channel) => database.listen(...channel),
    async exec(sql) {
      for (const statement of splitStatements(sql)) await database.ask(statement)
    },
    async close() {
      await database.close()
      rmSync(folder, { recursive: true, force: true })
    },
  }
}

/** The folder from which tests copy: made once for each text of the schema, whoever comes first. */
export async function preparedDatabase(): Promise<string> {
  const folder = join(kept, schemaVersion())
  mkdirSync(kept, { recursive: true })
  while (!existsSync(folder)) {
    const release = await lockFolder(folder)
    if (!release) {
      await new Promise((resolve) => setTimeout(resolve, 100))
      continue
    }
    try {
      if (existsSync(folder)) break
      removeUnused(kept)
      // tests that were killed have left theirs in memory
      removeUnused(quickFolder(), copies)
      await makeDatabase(folder, statementsWithVersion())
    } finally {
      await release()
    }
  }
  utimesSync(folder, new Date(), new Date())
  return folder
}

function removeUnused(folder: string, beginning = ''): void {
  const anHourAgo = Date.now() - 3_600_000
  for (const name of readdirSync(folder)) {
    if (!name.startsWith(beginning)) continue
    const path = join(folder, name)
    // another process may remove it at the same time
    const changed = statSync(path, { throwIfNoEntry: false })?.mtimeMs ?? anHourAgo
    if (changed < anHourAgo) rmSync(path, { recursive: true, force: true })
  }
}
