/*
 * Adds a reward to loyalty_rewards, or changes or deletes one by its id.
 */
import { backendClient } from '@/core/client/backendClient'
import { addOnce, fetchData } from '@/core/queries'
import type { RewardEntries } from './reward'

export async function addReward(program_id: string, id: string, entries: RewardEntries): Promise<void> {
  const row = { ...entries, id, program_id }
  const table = backendClient.from('loyalty_rewards')
  // The id comes from the caller, so the update handed over beside the insert aims at the same
  // row. It carries the entries alone and leaves program_id as it is.
  await addOnce(table.insert(row), () => table.update(entries).eq('id', id), row)
}

export const changeReward = (id: string, changes: Partial<RewardEntries>) =>
  fetchData(backendClient.from('loyalty_rewards').update(changes).eq('id', id))

export const deleteReward = (id: string) => fetchData(backendClient.from('loyalty_rewards').delete().eq('id', id))
