import { groupBy } from '@/core/groupBy'
import type { PendingMessage } from './useWaPendingMessages'

/** Messages that say the same to people of one shift, so that the words are read once. */
export const batchesOf = (messages: PendingMessage[]): PendingMessage[][] => [
  ...groupBy(messages, ({ notification_id, branch_name, shift_type, content }) =>
    JSON.stringify([notification_id, branch_name, shift_type, content]),
  ).values(),
]
