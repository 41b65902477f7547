import { createCipheriv, createDecipheriv, createHmac, randomBytes } from 'node:crypto'
import type { Backend } from '../backend'
import type { Table } from '../data/catalogue'
import type { Fields } from '../data/input'
import { service } from '../database/database'
import type { Settings } from '../settings'

const SEALED = 'sealed:'
const METHOD = 'aes-256-gcm'
const NONCE_BYTES = 12
const TAG_BYTES = 16

type Key = Pick<Settings, 'secret'>

const keyOf = ({ secret }: Key) => createHmac('sha256', secret).update('kept secrets').digest()

/** The text as the database keeps it: nobody reads it there without the server's own secret. */
export function seal(settings: Key, text: string): string {
  const nonce = randomBytes(NONCE_BYTES)
  const cipher = createCipheriv(METHOD, keyOf(settings), nonce)
  const sealed = Buffer.concat([cipher.update(text, 'utf8'), cipher.final()])
  return SEALED + Buffer.concat([nonce, cipher.getAuthTag(), sealed]).toString('base64url')
}

export function unseal(settings: Key, kept: string): string {
  if (!kept.startsWith(SEALED)) return kept
  const bytes = Buffer.from(kept.slice(SEALED.length), 'base64url')
  const decipher = createDecipheriv(METHOD, keyOf(settings), bytes.subarray(0, NONCE_BYTES), {
    authTagLength: TAG_BYTES,
  })
  decipher.setAuthTag(bytes.subarray(NONCE_BYTES, NONCE_BYTES + TAG_BYTES))
  return decipher.update(bytes.subarray(NONCE_BYTES + TAG_BYTES), undefined, 'utf8') + decipher.final('utf8')
}

/** What stands behind the mark in a row's secret column; null without one, or when SECRET is no longer the one it was. */
export async function readSecret({ database, settings, log }: Backend, mark: string | null): Promise<string | null> {
  if (!mark) return null
  const [row] = await database.run<{ value: string | null }>(service, 'select access.secret($1) as value', [mark])
  try {
    return row?.value ? unseal(settings, row.value) : null
  } catch {
    log('error', 'A kept secret cannot be read: SECRET has changed since it was written')
    return null
  }
}

/** The request with everything sealed that it writes into secret columns; their marks stay as they are. */
export function sealSecrets(settings: Key, table: Table | undefined, request: Fields): Fields {
  const secrets = [...(table?.columns.values() ?? [])].filter((column) => column.secret).map(({ name }) => name)
  if (secrets.length === 0) return request
  const sealRow = (row: unknown): unknown => {
    if (typeof row !== 'object' || row === null) return row
    const changed: Fields = { ...row }
    for (const name of secrets) {
      const value = changed[name]
      if (typeof value === 'string' && value && !value.startsWith('secret:')) changed[name] = seal(settings, value)
    }
    return changed
  }
  const { rows, values } = request
  return {
    ...request,
    ...(Array.isArray(rows) && { rows: rows.map(sealRow) }),
    ...(values !== undefined && { values: sealRow(values) }),
  }
}
