/*
 * Lists the variants of one product and switches single ones on or off for sale. The list changes
 * at once on screen, before the backend has answered, and returns to its former state if the
 * change fails. After a success the cached data the till sells from is marked stale and the
 * delivery side is told.
 */
import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchData, fetchRows } from '@/core/queries'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { tellDeliveryMenu } from '@/delivery'
import type { Variant } from '@/pos/catalog'
import type { SaleProduct } from '../records/startData'
import { useTill } from '../screen/TillProvider'

const columns = ['id', 'name', 'parent_variant_id', 'is_active', 'sell_price_gross'] as const
export type ListedVariant = Pick<Variant, (typeof columns)[number]>

export function useVariantAvailability({ id: productId }: SaleProduct) {
  const queryClient = useQueryClient()
  const { branchId } = useTill()
  const queryKey = ['pos-variant-availability', productId]
  const query = useQuery({
    queryKey,
    // Inactive variants are fetched as well, unlike in the till's menu; otherwise one that was
    // switched off could not be brought back.
    queryFn: () =>
      fetchRows(
        backendClient
          .from('pos_product_variants')
          .select(columns)
          .eq('pos_product_id', productId)
          .order('display_order'),
      ),
  })

  const { mutate, isPending } = useMutation({
    mutationFn: ({ id, is_active }: { id: string; is_active: boolean }) =>
      fetchData(backendClient.from('pos_product_variants').update({ is_active }).eq('id', id)),
    async onMutate({ id, is_active }) {
      // A fetch still under way could bring the old value and overwrite the change made below, so
      // it is cancelled first.
      await queryClient.cancelQueries({ queryKey })
      const before = queryClient.getQueryData<ListedVariant[]>(queryKey)
      queryClient.setQueryData<ListedVariant[]>(queryKey, (variants) =>
        variants?.map((variant) => (variant.id === id ? { ...variant, is_active } : variant)),
      )
      // What is returned here reaches onError as its third argument and serves to undo the change.
      return before
    },
    onSuccess(_, { id, is_active }) {
      // Keys match by their beginning, so ['pos-variants-for-sale'] covers the menus of all
      // branches in the cache. Nothing is awaited: the message below does not wait for the new
      // data.
      for (const changed of [['pos-sale-init', branchId], ['pos-variants-for-sale'], ['pos-child-variants-for-sale']])
        void queryClient.invalidateQueries({ queryKey: changed })
      // the till's menu is changed already; the delivery platforms follow when they can
      void tellDeliveryMenu({ branch_id: branchId, pos_variant_id: id, is_active })
      notify.success(is_active ? translate('till.variantBack') : translate('till.variantGone'))
    },
    onError(_failure, _change, before) {
      queryClient.setQueryData(queryKey, before)
      notify.error(translate('till.variantFailed'))
    },
  })
  return { query, change: mutate, isPending }
}
