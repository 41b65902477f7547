/*
 * Writes packing marks to the backend and shows them in the cached order before the answer comes.
 * The mutation first stops running fetches, remembers the old marks and sets the new ones. If the
 * write fails, the old marks return and the order is fetched again.
 */
import { useMutation, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { failureText, fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { orderKey, type TradeLine, type TradeOrder } from '../records/useTradeOrder'

/** Ticks off a line, or all of them. The mark stands at once and goes again when it could not be kept. */
export function usePacking(orderId: string) {
  const { t } = useLanguage()
  const cache = useQueryClient()
  // Lines whose mark doesn't change keep their object, which lets memoized rows skip drawing.
  // Without a cached order nothing is written.
  const mark = (isPackedNow: (line: TradeLine) => boolean) =>
    cache.setQueryData<TradeOrder>(
      orderKey(orderId),
      (order) =>
        order && {
          ...order,
          lines: order.lines.map((line) =>
            line.is_packed === isPackedNow(line) ? line : { ...line, is_packed: isPackedNow(line) },
          ),
        },
    )
  const { mutate } = useMutation({
    mutationFn: ({ lineId, isPacked }: { lineId?: string; isPacked: boolean }) => {
      const marked = backendClient.from('inter_org_order_items').update({ is_packed: isPacked }).eq('order_id', orderId)
      return fetchData(lineId ? marked.eq('id', lineId) : marked)
    },
    onMutate: async ({ lineId, isPacked }) => {
      // A fetch already under way could otherwise put the old marks back over the new ones.
      await cache.cancelQueries({ queryKey: orderKey(orderId) })
      const before = cache.getQueryData<TradeOrder>(orderKey(orderId))?.lines ?? []
      mark((line) => (lineId && lineId !== line.id ? line.is_packed : isPacked))
      // Holds only the lines this call touches, so undoing it leaves ticks made on other lines
      // meanwhile alone.
      return new Map(before.filter(({ id }) => !lineId || id === lineId).map((line) => [line.id, line.is_packed]))
    },
    onError: (error, _, before) => {
      notify.error(`${t('common.error')}: ${failureText(error)}`)
      mark((line) => before?.get(line.id) ?? line.is_packed)
      return cache.invalidateQueries({ queryKey: orderKey(orderId) })
    },
  })
  return mutate
}
