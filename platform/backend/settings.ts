import { randomBytes } from 'node:crypto'
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { join, resolve } from 'node:path'

export interface Settings {
  /** address at which people open the application, without a slash at its end */
  publicUrl: string
  host: string
  port: number
  /** holds the embedded database, the files and the e-mails that were not sent */
  dataFolder: string
  /** a PostgreSQL server; null: the embedded database */
  databaseUrl: string | null
  smtpUrl: string | null
  /** signs access tokens and file addresses */
  secret: string
  /** every setting that a single adapter reads by its own name */
  get: (name: string) => string | null
}

/** A setting that cannot be used, said in one line. */
export class SettingError extends Error {}

export function readSettings(env: Record<string, string | undefined> = process.env): Settings {
  const get = (name: string) => env[name]?.trim() || null
  const port = Number(get('PORT') ?? 4700)
  if (!Number.isInteger(port) || port < 1 || port > 65535)
    throw new SettingError(`PORT must be a number from 1 to 65535, not "${env.PORT}"`)
  const databaseUrl = get('DATABASE_URL')
  if (databaseUrl && !/^postgres(ql)?:\/\//.test(databaseUrl))
    throw new SettingError('DATABASE_URL must begin with postgres://')
  const publicUrl = (get('PUBLIC_URL') ?? `http://localhost:${port}`).replace(/\/+$/, '')
  if (!URL.canParse(publicUrl)) throw new SettingError(`PUBLIC_URL must be an address, not "${publicUrl}"`)

  const dataFolder = resolve(get('DATA_FOLDER') ?? 'data')
  try {
    mkdirSync(dataFolder, { recursive: true })
  } catch (error) {
    throw new SettingError(`DATA_FOLDER ${dataFolder} cannot be made: ${(error as NodeJS.ErrnoException).code}`)
  }
  return {
    publicUrl,
    host: get('HOST') ?? '0.0.0.0',
    port,
    dataFolder,
    databaseUrl,
    smtpUrl: get('SMTP_URL'),
    secret: get('SECRET') ?? keptSecret(dataFolder),
    get,
  }
}

/** Made once and kept with the data, so that people stay signed in over a restart. */
function keptSecret(dataFolder: string): string {
  const file = join(dataFolder, 'secret')
  if (existsSync(file)) return readFileSync(file, 'utf8').trim()
  const secret = randomBytes(32).toString('base64url')
  writeFileSync(file, secret, { mode: 0o600 })
  return secret
}
