import type { QueryClient } from '@tanstack/react-query'
import { APP_BUILD_ID } from '@/core/build'
import { isUnreached } from '@/core/queries'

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

const keepForThisRelease = <Data>(key: readonly unknown[], data: Data): Data =>
  keepKnown(key, { build: APP_BUILD_ID, data }).data

interface OfRelease<Data> {
  build: string
  data: Data
}

function knownToThisRelease<Data>(key: readonly unknown[]): Data | undefined {
  const known = lastKnown<OfRelease<Data>>(key)
  return known?.build === APP_BUILD_ID ? known.data : undefined
}

/** A server that does not answer may leave a question open for minutes. */
const PATIENCE_MS = 8000

/**
 * The same for what a release may give another form: then the next answer is waited for. What the release before has kept
 * serves only while no answer comes.
 */
export const startingFromThisRelease = <Data>(queryKey: readonly unknown[], read: () => Promise<Data>) => ({
  queryKey,
  queryFn: async ({ client }: { client: QueryClient }) => {
    const showKnown = () => {
      const known = client.getQueryData(queryKey) === undefined && lastKnown<OfRelease<Data>>(queryKey)
      if (known) client.setQueryData(queryKey, known.data, { updatedAt: 0 })
    }
    const late = setTimeout(showKnown, PATIENCE_MS)
    try {
      return keepForThisRelease(queryKey, await read())
    } catch (error) {
      if (isUnreached(error)) showKnown()
      throw error
    } finally {
      clearTimeout(late)
    }
  },
  initialData: () =>
    knownToThisRelease<Data>(queryKey) ?? (navigator.onLine ? undefined : lastKnown<OfRelease<Data>>(queryKey)?.data),
  initialDataUpdatedAt: 0,
})

/** Changes what is known until the backend can be asked again: something was done here that it has not heard of. */
export function changeKnown<Data>(cache: QueryClient, key: readonly unknown[], change: (data: Data) => Data): void {
  const known = cache.getQueryData<Data>(key) ?? knownToThisRelease<Data>(key)
  if (known !== undefined) cache.setQueryData<Data>(key, keepForThisRelease(key, change(known)))
}

export function forgetLastKnown(): void {
  try {
    for (const name of Object.keys(localStorage)) if (name.startsWith(PREFIX)) localStorage.removeItem(name)
  } catch {
    // nothing was kept
  }
}
