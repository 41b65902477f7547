import { type IDBPDatabase, type IDBPObjectStore, openDB } from 'idb'
import { useSyncExternalStore } from 'react'
import { useSignedIn } from '@/core/signedIn'

const ENTRIES = 'entries'
const KEPT_MS = 7 * 24 * 3_600_000

interface Entry {
  value: unknown
  at: number
}

const unsent = new Map<string, unknown>()
const listeners = new Set<() => void>()
const tell = () => {
  for (const listener of listeners) listener()
}
const subscribe = (listener: () => void) => {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

let opening: Promise<IDBPDatabase> | undefined

/** Where the browser stores nothing, an entry lives as long as the page. */
async function withStore(work: (database: IDBPDatabase) => Promise<unknown>): Promise<void> {
  try {
    opening ??= openDB('kelmora_unsent', 1, {
      upgrade: (database) => void database.createObjectStore(ENTRIES),
      terminated: () => (opening = undefined),
    })
    await work(await opening)
  } catch (failure) {
    console.warn('[unsent]', failure)
  }
}

/** Committed at once: a page that is left with an unfinished write would keep the next one from opening. */
const change = (work: (entries: IDBPObjectStore<unknown, ['entries'], 'entries', 'readwrite'>) => Promise<unknown>) =>
  withStore(async (database) => {
    const write = database.transaction(ENTRIES, 'readwrite')
    const written = work(write.store)
    write.commit()
    await Promise.all([written, write.done])
  })

let isRead = false

void withStore(async (database) => {
  const [keys, entries] = await Promise.all([database.getAllKeys(ENTRIES), database.getAll(ENTRIES)])
  for (const [place, { value, at }] of (entries as Entry[]).entries()) {
    const key = keys[place] as string
    if (Date.now() - at > KEPT_MS) await change((entries) => entries.delete(key))
    else if (!unsent.has(key)) unsent.set(key, value)
  }
}).then(() => {
  isRead = true
  tell()
})

/** Whether it is known what has waited since the page was loaded: for forms that begin with it. */
export const useUnsentIsRead = () => useSyncExternalStore(subscribe, () => isRead)

/**
 * What the user has typed or photographed for something and what is not sent yet. It waits while he looks at something else,
 * and on this device also when the page is loaded anew. Keeping undefined forgets it.
 */
export function useUnsent<Value>(subject: string): [Value | undefined, (value: Value | undefined) => void] {
  const key = `${useSignedIn().user?.id} ${subject}`
  const known = useSyncExternalStore(subscribe, () => unsent.get(key)) as Value | undefined
  const keep = (value: Value | undefined) => {
    if (value === undefined) unsent.delete(key)
    else unsent.set(key, value)
    tell()
    void change((entries) =>
      value === undefined ? entries.delete(key) : entries.put({ value, at: Date.now() } satisfies Entry, key),
    )
  }
  return [known, keep]
}

/** Whether something waits for a subject that begins like one of these. */
export function useHasUnsent(beginnings: readonly string[]): boolean {
  const me = useSignedIn().user?.id
  return useSyncExternalStore(subscribe, () =>
    [...unsent.keys()].some((key) => beginnings.some((beginning) => key.startsWith(`${me} ${beginning}`))),
  )
}
