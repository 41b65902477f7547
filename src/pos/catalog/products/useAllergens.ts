/*
 * Gives a product form the list of allergens, the ids assigned to one product, and a toggle that
 * adds or removes a single link row. The list is cached for an hour under a key without the
 * product, so products share it. The assigned ids have a key of their own.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchData, fetchRows } from '@/core/queries'

export function useAllergens(productId: string) {
  const queryClient = useQueryClient()
  const assignedKey = ['product-allergens', productId]
  const catalogue = useQuery({
    queryKey: ['allergens'],
    queryFn: () => fetchRows(backendClient.from('allergens').select().order('id')),
    staleTime: 60 * 60_000,
  })
  const assigned = useQuery({
    queryKey: assignedKey,
    queryFn: async () => {
      const rows = await fetchRows(
        backendClient.from('product_allergens').select(['allergen_id']).eq('product_id', productId),
      )
      return rows.map(({ allergen_id }) => allergen_id)
    },
  })
  const toggle = async (allergen_id: number) => {
    const table = backendClient.from('product_allergens')
    await fetchData(
      assigned.data?.includes(allergen_id)
        ? table.delete().eq('product_id', productId).eq('allergen_id', allergen_id)
        : table.insert({ product_id: productId, allergen_id }),
    )
    // Waits until the assigned ids on the screen are read again, since the next toggle chooses
    // between insert and delete by them.
    await queryClient.invalidateQueries({ queryKey: assignedKey })
  }
  return { allergens: catalogue.data ?? [], assigned, toggle }
}
