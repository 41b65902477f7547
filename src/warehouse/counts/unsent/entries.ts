import { backendClient } from '@/core/client/backendClient'
import type { Procedures } from '@/core/client/schema'
import { failureText, isUnheard } from '@/core/queries'
import { createStore } from '@/core/store'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { formatStock } from '../../shared/units'
import { type Entry, forgetEntry, isKept, keepEntry, readEntries } from './database'
import { noteEntry, readNotes, tearNote } from './notes'

const AGAIN_MS = 10_000
/** A lost connection may hold a request for long. The next try finds out whether it arrived. */
const ATTEMPT_MS = 20_000

/** What was counted on this device and is not in its stocktaking yet, by product; it outlasts a reload of the page. */
export const unsent = createStore<{ entries: ReadonlyMap<string, Entry> }>({ entries: new Map() })

export type Counted = Procedures['save_counted_quantity']['rows']['row']
/** Told what stands in the count once an entry has arrived. */
export const whenSaved = new Set<(itemId: string, counted: Counted) => void>()

const put = (entry: Entry) => unsent.set(({ entries }) => ({ entries: new Map(entries).set(entry.itemId, entry) }))

/** A newer entry of the same product stays. */
function remove(entry: Entry): void {
  if (unsent.get().entries.get(entry.itemId) !== entry) return
  unsent.set(({ entries }) => ({ entries: new Map([...entries].filter(([, other]) => other !== entry)) }))
  tearNote(entry)
  void forgetEntry(entry.itemId)
}

function refuse(entry: Entry, refusal: string): void {
  if (unsent.get().entries.get(entry.itemId) !== entry) return
  const refused = { ...entry, refusal }
  put(refused)
  void keepEntry(refused)
  notify.error(translate('stocktaking.notInCount', { product: entry.product }), {
    id: 'stocktaking-refused',
    description: translate('stocktaking.notInCountWhere'),
    duration: Infinity,
  })
}

/** False when the next one would fare no better. */
async function send(entry: Entry): Promise<boolean> {
  // another page of this browser has sent it
  if ((await isKept(entry)) === false) {
    remove(entry)
    return true
  }
  const { data, error } = await backendClient
    .call('save_counted_quantity', {
      p_item_id: entry.itemId,
      p_quantity: entry.quantity,
      p_seconds_ago: Math.max(0, Date.now() - entry.typedAt) / 1000,
    })
    .signal(AbortSignal.timeout(ATTEMPT_MS))
  if (error) {
    if (isUnheard(error.status)) return false
    refuse(entry, failureText(error))
    return true
  }
  const [counted] = data
  if (!counted || counted.outcome === 'too late') {
    refuse(entry, translate('stocktaking.tooLate'))
    return true
  }
  if (counted.outcome === 'overtaken' && counted.counted_quantity !== entry.quantity)
    notify.info(
      translate('stocktaking.overtaken', {
        product: entry.product,
        quantity: formatStock(counted.counted_quantity ?? 0, entry.unit),
      }),
      { duration: 5000 },
    )
  for (const tell of whenSaved) tell(entry.itemId, counted)
  remove(entry)
  return true
}

let isSending = false

/** Sends what waits, oldest first. Only whoever has counted it does. */
export async function sendEntries(): Promise<void> {
  const { entries } = unsent.get()
  if (isSending || !navigator.onLine || [...entries.values()].every(({ refusal }) => refusal)) return
  isSending = true
  try {
    const me = (await backendClient.auth.getSession()).data?.user.id
    const next = () => [...unsent.get().entries.values()].find(({ userId, refusal }) => userId === me && !refusal)
    for (let entry = next(); entry; entry = next()) if (!(await send(entry))) break
  } finally {
    isSending = false
  }
}

export async function enter(entry: Entry): Promise<void> {
  put(entry)
  noteEntry(entry)
  if (await keepEntry(entry)) tearNote(entry)
  await sendEntries()
}

/** Somebody has read why these are in no count. */
export function dismissRefused(): void {
  for (const entry of unsent.get().entries.values()) if (entry.refusal) remove(entry)
  notify.dismiss('stocktaking-refused')
}

let beginning: Promise<void> | undefined

/**
 * From now on what waits is sent: at once, when the network comes back, and every few seconds. Done once it is known what the
 * device has kept.
 */
export const keepSendingEntries = (): Promise<void> => (beginning ??= begin())

async function begin(): Promise<void> {
  const trySending = () => void sendEntries()
  window.addEventListener('online', trySending)
  backendClient.connection.whenReached.add(trySending)
  setInterval(trySending, AGAIN_MS)
  for (const entry of readNotes()) if (await keepEntry(entry)) tearNote(entry)
  const kept = (await readEntries()) ?? readNotes()
  const known = unsent.get().entries
  unsent.set({ entries: new Map([...kept.map((entry) => [entry.itemId, entry] as const), ...known]) })
  trySending()
}
