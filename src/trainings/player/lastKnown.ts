import { isUnreached } from '@/core/queries'

const KEY = 'kelmora_training'

/** The training opened last can be read on without a network, also when the phone loads the page anew. */
export async function orLastKnown<Data>(subject: string, read: () => Promise<Data>): Promise<Data> {
  const kept = () => JSON.parse(localStorage.getItem(KEY) ?? '{}') as { [subject: string]: Data | undefined }
  try {
    const data = await read()
    try {
      const [person] = subject.split(' ', 1)
      const others = Object.entries(kept()).filter(([key]) => key.startsWith(person!))
      localStorage.setItem(KEY, JSON.stringify({ ...Object.fromEntries(others), [subject]: data }))
    } catch {
      localStorage.removeItem(KEY)
    }
    return data
  } catch (error) {
    const known = isUnreached(error) ? kept()[subject] : undefined
    if (known === undefined) throw error
    return known
  }
}
