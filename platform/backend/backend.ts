import type { Database } from './database/database'
import type { Settings } from './settings'

/** What every part of the server is given. */
export interface Backend {
  database: Database
  settings: Settings
  log: Log
}

export type Log = (level: 'info' | 'warning' | 'error', text: string, details?: Record<string, unknown>) => void
