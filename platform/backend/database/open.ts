import { join } from 'node:path'
import type { Log } from '../backend'
import type { Settings } from '../settings'
import type { Database } from './database'
import { openEmbedded } from './embedded'

const statementSeconds = 30

/** The database of this server: a PostgreSQL server's when the settings name one, else one in the data folder. */
export function openDatabase(settings: Settings, log: Log): Promise<Database> {
  return openEmbedded({ folder: join(settings.dataFolder, 'database'), statementSeconds, syncs: true }, log)
}
