import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { useEffect, useRef } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { addOnce, failureText, fetchRows } from '@/core/queries'
import { useSignedIn } from '@/core/signedIn'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { orderKey, type TradeOrder } from '../records/useTradeOrder'

const READ_AGAIN_MS = 15_000

const messagesKey = (orderId: string) => ['order-messages', orderId]

/** What stands in an order besides its lines: read every 15 seconds, and with it whether the order itself has changed. */
async function fetchTalk(orderId: string) {
  const [order] = await fetchRows(
    backendClient
      .from('inter_org_orders')
      .select([
        'updated_at',
        {
          'messages:inter_org_order_messages': [
            'id',
            'sender_user_id',
            'sender_org_id',
            'sender_name',
            'message',
            'created_at',
          ],
        },
      ])
      .eq('id', orderId),
  )
  return {
    updatedAt: order?.updated_at,
    messages: (order?.messages ?? []).toSorted((one, other) => one.created_at.localeCompare(other.created_at)),
  }
}

/** The conversation of an order. While the page is open, what others do with the order shows up, too. */
export function useMessages({ id, updated_at }: TradeOrder) {
  const me = useSignedIn().user?.id
  const cache = useQueryClient()
  const { data } = useQuery({
    queryKey: messagesKey(id),
    queryFn: () => fetchTalk(id),
    refetchInterval: READ_AGAIN_MS,
  })
  const updatedAt = data?.updatedAt
  useEffect(() => {
    if (updatedAt && updatedAt > updated_at) void cache.invalidateQueries({ queryKey: orderKey(id) })
  }, [updatedAt, updated_at, cache, id])

  const count = data?.messages.length
  useEffect(() => {
    if (!me || count === undefined) return
    void backendClient
      .from('inter_org_order_message_reads')
      .upsert(
        { order_id: id, user_id: me, last_read_at: new Date().toISOString() },
        { onConflict: ['order_id', 'user_id'] },
      )
      .then(({ error }) => {
        if (!error) void cache.invalidateQueries({ queryKey: ['b2b-unread-messages'] })
      })
  }, [me, id, count, updated_at, cache])
  return data?.messages ?? []
}

export type OrderMessage = ReturnType<typeof useMessages>[number]

export function useSendMessage(orderId: string, onSent: () => void) {
  const { t } = useLanguage()
  const cache = useQueryClient()
  const me = useSignedIn().user?.id
  const organizationId = useOrganization().currentOrganization?.id
  // sent again after a lost answer, it is the same message
  const id = useRef(crypto.randomUUID())
  const { mutate, isPending } = useMutation({
    mutationFn: async (message: string) => {
      const row = {
        id: id.current,
        order_id: orderId,
        sender_user_id: me!,
        sender_org_id: organizationId!,
        message,
      }
      const add = backendClient.from('inter_org_order_messages').insert(row)
      // a message is never changed: what was written anew meanwhile is one more
      await addOnce(
        add,
        () => backendClient.from('inter_org_order_messages').insert({ ...row, id: crypto.randomUUID() }),
        row,
      )
    },
    onSuccess: () => {
      id.current = crypto.randomUUID()
      onSent()
      return cache.invalidateQueries({ queryKey: messagesKey(orderId) })
    },
    onError: (error) => notify.error(failureText(error) || t('b2b.searchError')),
  })
  return { send: mutate, isSending: isPending }
}
