import { type DBSchema, type IDBPDatabase, openDB } from 'idb'
import type { Before } from '../printer'

/** What is said of a receipt that nobody saw come out when it is asked for again. */
export type Doubt =
  | (Before & {
      /** The cashier was asked to look when it could no longer come out. */
      hasLooked?: boolean
    })
  | { cameOutAs: number | undefined }
  /** The printer cannot tell any more, and the cashier does not know it yet. */
  | { hasToLook: true }

interface KeptDoubts extends DBSchema {
  doubts: { key: string; value: { sale: string; doubt: Doubt; time: number } }
}

/** By then somebody has settled it. */
const REACH_MS = 72 * 3_600_000

let opening: Promise<IDBPDatabase<KeptDoubts>> | undefined

const database = () =>
  (opening ??= openDB<KeptDoubts>('kelmo_receipt_doubts_db', 1, {
    upgrade: (made) => void made.createObjectStore('doubts', { keyPath: 'sale' }),
    terminated: () => (opening = undefined),
  }))

/** Has a doubt outlast a power cut; without one, forgets it. */
export async function keepDoubt(sale: unknown, doubt: Doubt | null): Promise<void> {
  if (typeof sale !== 'string') return
  try {
    const change = (await database()).transaction('doubts', 'readwrite', {
      durability: doubt && 'numberBefore' in doubt ? 'strict' : 'relaxed',
    })
    await (doubt ? change.store.put({ sale, doubt, time: Date.now() }) : change.store.delete(sale))
    await change.done
  } catch (failure) {
    // the receipt is printed all the same
    console.warn('[FiscalPrinter] The device keeps no doubts:', failure)
  }
}

export async function readDoubts(): Promise<[sale: string, doubt: Doubt][]> {
  try {
    const kept = await (await database()).getAll('doubts')
    const isOver = ({ time }: { time: number }) => time < Date.now() - REACH_MS
    for (const { sale } of kept.filter(isOver)) void keepDoubt(sale, null)
    return kept.filter((one) => !isOver(one)).map(({ sale, doubt }) => [sale, doubt])
  } catch {
    return []
  }
}
