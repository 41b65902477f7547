import { isUnreached } from '@/core/queries'

const KEY = 'kelmora_training'

interface Kept {
  /** whose training it is, and which */
  of?: string
  parts: { [part: string]: unknown }
}

function kept(of: string): Kept {
  try {
    const known = JSON.parse(localStorage.getItem(KEY) ?? 'null') as Kept | null
    if (known?.of === of) return known
  } catch (error) {
    console.warn('[trainings]', error)
  }
  return { of, parts: {} }
}

/** The training opened last can be read on without a network, also when the phone loads the page anew. */
export async function orLastKnown<Data>(of: string, part: string, read: () => Promise<Data>): Promise<Data> {
  try {
    const data = await read()
    try {
      localStorage.setItem(KEY, JSON.stringify({ of, parts: { ...kept(of).parts, [part]: data } } satisfies Kept))
    } catch {
      // larger than what the browser keeps: an older state would mislead
      localStorage.removeItem(KEY)
    }
    return data
  } catch (error) {
    const { parts } = kept(of)
    if (!isUnreached(error) || !(part in parts)) throw error
    return parts[part] as Data
  }
}
