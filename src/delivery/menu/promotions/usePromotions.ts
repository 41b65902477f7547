/*
 * Reads the promotions of one connection and offers the three ways to change them. Each mutation
 * writes to the same table and then invalidates the query, whether it succeeded or failed, so the
 * list is taken from the backend and not patched locally. Failures are told to the user here, so
 * callers need not do it.
 */
import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Insert } from '@/core/client/tables'
import { addOnce, failureText, fetchData, fetchRows } from '@/core/queries'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'

const fetchPromotions = (connectionId: string) =>
  fetchRows(
    backendClient
      .from('hubrise_delivery_promotions')
      .select()
      .eq('hubrise_connection_id', connectionId)
      .order('sort_order')
      .order('id'),
  )
export type Promotion = Awaited<ReturnType<typeof fetchPromotions>>[number]

/** The discounts that guests of the platforms see. */
export function usePromotions(connectionId: string) {
  const queryClient = useQueryClient()
  // Holds the connection id, so each connection has its own cached list. The query and reread must
  // use the same key.
  const queryKey = ['hubrise-promotions', connectionId]
  const query = useQuery({ queryKey, queryFn: () => fetchPromotions(connectionId) })
  const promotions = () => backendClient.from('hubrise_delivery_promotions')
  // The promise is returned to onSettled, so a mutation stays pending until the list has been
  // refetched.
  const reread = () => queryClient.invalidateQueries({ queryKey })
  const tell = (error: unknown) => notify.error(failureText(error))
  return {
    query,
    add: useMutation({
      // The id has to come from the caller: the insert and the update given to addOnce must aim at
      // the same row when a promotion is sent a second time.
      mutationFn: (promotion: Insert<'hubrise_delivery_promotions'> & { id: string }) =>
        addOnce(promotions().insert(promotion), () => promotions().update(promotion).eq('id', promotion.id), promotion),
      onSuccess: () => notify.success(translate('deliveryMenu.promotions.added')),
      onError: tell,
      onSettled: reread,
    }),
    turn: useMutation({
      mutationFn: ({ id, is_active }: Pick<Promotion, 'id' | 'is_active'>) =>
        fetchData(promotions().update({ is_active }).eq('id', id).select(['id']).single()),
      onError: tell,
      onSettled: reread,
    }),
    remove: useMutation({
      mutationFn: (id: string) => fetchData(promotions().delete().eq('id', id)),
      onSuccess: () => notify.success(translate('deliveryMenu.promotions.deleted')),
      onError: tell,
      onSettled: reread,
    }),
  }
}
