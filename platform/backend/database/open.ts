import { join } from 'node:path'
import type { Log } from '../backend'
import type { Settings } from '../settings'
import type { Database } from './database'
import { openEmbedded } from './embedded'
import { openPostgres } from './postgres'

const statementSeconds = 30

/** The database of a PostgreSQL server when the settings name one, else the one in the data folder. */
export function openDatabase({ databaseUrl, dataFolder, get }: Settings, log: Log): Promise<Database> {
  if (!databaseUrl) return openEmbedded({ folder: join(dataFolder, 'database'), statementSeconds, syncs: true }, log)
  const connections = Number(get('DATABASE_CONNECTIONS') ?? 16)
  return openPostgres({ url: databaseUrl, connections, statementSeconds }, log)
}
