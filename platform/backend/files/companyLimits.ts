import type { Backend } from '../backend'
import { service } from '../database/database'
import { Refusal } from '../refusal'

export const GIGABYTE = 2 ** 30
const MEGABYTE = 2 ** 20

/** Of gigabytes: anybody can found a company; one that lasts is seldom there to fill the disk. */
export const MOST_AT_FIRST = 1
export const mostOf = ({ settings }: Backend) => Number(settings.get('COMPANY_GIGABYTES')) || 20

/** What people have sent to be kept in tables since the last full megabyte that was counted. */
const uncounted = new WeakMap<Backend, Map<string, number>>()

/** Refuses what somebody sends to be kept when his company has sent far more than any restaurant writes. */
export async function countSent(backend: Backend, person: string, bytes: number): Promise<void> {
  const known = uncounted.get(backend) ?? new Map<string, number>()
  uncounted.set(backend, known)
  const sent = (known.get(person) ?? 0) + bytes
  known.set(person, sent)
  if (sent < MEGABYTE) return
  const [answer] = await backend.database.run<{ allowed: boolean }>(
    service,
    'select files.may_send($1, $2, $3, $4) as allowed',
    [person, Math.floor(sent / MEGABYTE), mostOf(backend) * 1024, MOST_AT_FIRST * 1024],
  )
  // who is over the limit is asked again with the next byte
  if (!answer!.allowed) throw new Refusal(413, '54000', 'Firma zapisała zbyt dużo danych. Napisz do nas.')
  known.set(person, sent % MEGABYTE)
}
