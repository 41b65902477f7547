import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { failureText, fetchData, fetchRows } from '@/core/queries'
import { Button, cx, notify, SkeletonLines } from '@/core/ui'

function useAllergens(productId: string) {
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
    await queryClient.invalidateQueries({ queryKey: assignedKey })
  }
  return { allergens: catalogue.data ?? [], assigned, toggle }
}

/** What a dish contains; each press is stored at once. */
export function ProductAllergensPicker({ productId }: { productId: string }) {
  const { allergens, assigned, toggle } = useAllergens(productId)
  if (assigned.isPending) return <SkeletonLines lines={2} />
  return (
    <div className="grid grid-cols-2 gap-2">
      {allergens.map((allergen) => (
        <AllergenButton
          key={allergen.id}
          icon={allergen.icon}
          name={allergen.name_pl}
          isAssigned={assigned.data?.includes(allergen.id) ?? false}
          onToggle={() => toggle(allergen.id)}
        />
      ))}
    </div>
  )
}

function AllergenButton({
  icon,
  name,
  isAssigned,
  onToggle,
}: {
  icon: string
  name: string
  isAssigned: boolean
  onToggle: () => Promise<void>
}) {
  const { mutate, isPending } = useMutation({
    mutationFn: onToggle,
    onError: (error) => notify.error(`Blad: ${failureText(error)}`),
  })
  return (
    <Button
      aria-pressed={isAssigned}
      disabled={isPending}
      busy={isPending}
      className={cx('justify-start', isAssigned && 'bg-ink text-sheet')}
      onClick={() => mutate()}
    >
      {!isPending && <span aria-hidden>{icon}</span>}
      <span className="whitespace-normal text-left">{name}</span>
    </Button>
  )
}
