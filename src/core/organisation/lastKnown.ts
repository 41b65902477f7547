import { APP_BUILD_ID } from '@/core/build'

const PREFIX = 'last_known_'
const nameOf = (key: readonly unknown[]) => PREFIX + key.join('_')

/**
 * The last answers to what every screen asks first, so that a page starts at once and a till also without a network. Each
 * key names the user; the backend's present answer always follows.
 */
export function lastKnown<Data>(key: readonly unknown[]): Data | undefined {
  try {
    const known = localStorage.getItem(nameOf(key))
    // that there is nothing, such as a cashier at a shared till, is an answer too
    return known === null ? undefined : (JSON.parse(known) as Data)
  } catch {
    return undefined
  }
}

export function keepKnown<Data>(key: readonly unknown[], data: Data): Data {
  try {
    localStorage.setItem(nameOf(key), JSON.stringify(data))
  } catch {
    // a full or forbidden storage only makes the next start slower
  }
  return data
}

/** For a query whose answer is kept: shown at once, and asked for anew. */
export const startingFromLastKnown = <Data>(queryKey: readonly unknown[], read: () => Promise<Data>) => ({
  queryKey,
  queryFn: async () => keepKnown(queryKey, await read()),
  initialData: () => lastKnown<Data>(queryKey),
  initialDataUpdatedAt: 0,
})

/** The same for what a release may give another form: then the next answer is waited for. */
export const startingFromThisRelease = <Data>(queryKey: readonly unknown[], read: () => Promise<Data>) => ({
  queryKey,
  queryFn: async () => keepKnown(queryKey, { build: APP_BUILD_ID, data: await read() }).data,
  initialData: () => {
    const known = lastKnown<{ build: string; data: Data }>(queryKey)
    return known?.build === APP_BUILD_ID ? known.data : undefined
  },
  initialDataUpdatedAt: 0,
})

export function forgetLastKnown(): void {
  try {
    for (const name of Object.keys(localStorage)) if (name.startsWith(PREFIX)) localStorage.removeItem(name)
  } catch {
    // nothing was kept
  }
}
