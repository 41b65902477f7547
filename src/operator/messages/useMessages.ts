/*
 * Reads the messages page by page, newest first, and deletes single ones. The page queries share
 * the first part of their key, by which a removal renews them all, since later pages move up by a
 * row.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { failureText, fetchData } from '@/core/queries'
import { useChange } from '@/core/queries/useChange'
import { translate } from '@/core/texts'
import type { MessageField } from './fields'

/**
 * Merged into the schema's Shapes, this types the told column by field name; any field may be
 * missing.
 */
declare module '@/core/client/schema' {
  interface Shapes {
    'operator_messages.told': Partial<Record<MessageField, string>>
  }
}

export const MESSAGES_PAGE_SIZE = 50

const key = 'operator-messages'

async function fetchPage(page: number) {
  // Both ends of the range are included: page 2 is rows 50 to 99. The second order, by id, settles
  // messages of the same moment, which could otherwise turn up on two pages or on none.
  const { data, error, count } = await backendClient
    .from('operator_messages')
    .select(['id', 'kind', 'told', 'talk', 'created_at'])
    .order('created_at', 'desc')
    .order('id')
    .range((page - 1) * MESSAGES_PAGE_SIZE, page * MESSAGES_PAGE_SIZE - 1)
    .count()
  if (error) throw error
  return { messages: data, total: count }
}

export type OperatorMessage = Awaited<ReturnType<typeof fetchPage>>['messages'][number]

export const useMessages = (page: number) =>
  useQuery({ queryKey: [key, page], queryFn: () => fetchPage(page), placeholderData: keepPreviousData })

export const useMessageRemoval = (onRemoved: () => void) =>
  useChange((id: string) => fetchData(backendClient.from('operator_messages').delete().eq('id', id)), {
    renews: [[key]],
    done: onRemoved,
    failed: (error) => `${translate('common.error')}: ${failureText(error)}`,
  })
