import type { Answer } from '@/core/client/connection'
import { fetchData } from './fetch'

/**
 * Adds a row whose id the screen has chosen. When its first try did arrive, but the answer got lost, the next one changes
 * that row to what stands in the form now.
 */
export async function addOnce(add: PromiseLike<Answer<null>>, change: () => PromiseLike<Answer<null>>): Promise<void> {
  const { error } = await add
  if (error?.code === '23505') await fetchData(change())
  else if (error) throw error
}
