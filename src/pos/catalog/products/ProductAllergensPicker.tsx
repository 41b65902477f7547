/*
 * Draws the allergens as a grid of toggle buttons for one product. The picker takes the list, the
 * assigned ids and the toggle from useAllergens, and each button wraps its toggle in a mutation of
 * its own. So a press locks just that button while it is being stored, and the others can still be
 * pressed.
 */
import { useMutation } from '@tanstack/react-query'
import { failureText } from '@/core/queries'
import { Button, cx, notify, SkeletonLines } from '@/core/ui'
import { useAllergens } from './useAllergens'

/** What a dish contains; each press is stored at once. */
export function ProductAllergensPicker({ productId }: { productId: string }) {
  const { allergens, assigned, toggle } = useAllergens(productId)
  // Until the assigned ids are there, each button would look unpressed, because missing data
  // counts as not assigned.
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
    // A failed toggle is only reported here; whether the button looks pressed still comes from the
    // assigned ids.
    onError: (error) => notify.error(`Błąd: ${failureText(error)}`),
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
