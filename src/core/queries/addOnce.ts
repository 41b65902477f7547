import type { Answer } from '@/core/client/connection'
import { fetchData } from './fetch'

/** The row that was sent last; without text once its tries differ, for nobody knows which one arrived. */
let sent: { id: string; text?: string } | undefined

/**
 * Adds a row whose id the screen has chosen. When its first try did arrive, but the answer got lost, the next one changes
 * that row to what stands in the form now. With `row`, one that is sent again as it was needs no change: who may add may not
 * always change.
 */
export async function addOnce(
  add: PromiseLike<Answer<null>>,
  change: () => PromiseLike<Answer<null>>,
  row?: { id: string },
): Promise<void> {
  const text = row && JSON.stringify(row)
  const isAgain = row !== undefined && row.id === sent?.id
  const isSame = isAgain && text === sent?.text
  sent = row && { id: row.id, text: !isAgain || isSame ? text : undefined }
  const { error } = await add
  // another unique key, such as a name's, speaks of somebody else's row
  if (error?.code !== '23505' || !error.message.includes('_pkey')) {
    if (error) throw error
  } else if (!isSame) await fetchData(change())
}
