import { join } from 'node:path'
import type { Log } from '../backend'
import type { Settings } from '../settings'
import type { Database } from './database'
import { openEmbedded } from './embedded'
import { openPostgres } from './postgres'

const statementSeconds = 30

export const embeddedFolder = ({ dataFolder }: Settings): string => join(dataFolder, 'database')

/** The database of a PostgreSQL server when the settings name one, else the one in the data folder. */
export function openDatabase(settings: Settings, log: Log): Promise<Database> {
  const { databaseUrl } = settings
  if (!databaseUrl)
    return openEmbedded({ folder: embeddedFolder(settings), statementSeconds, syncs: true, shared: true }, log)
  const connections = Number(settings.get('DATABASE_CONNECTIONS') ?? 16)
  return openPostgres({ url: databaseUrl, connections, statementSeconds }, log)
}
