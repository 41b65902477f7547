import { Check, GripVertical, Layers } from 'lucide-react'
import { memo } from 'react'
import { Badge } from '@/core/ui'
import type { ListedProduct } from '../useProducts'

/** A product in the list. It hands its presses to the list around it, so that a long list has one listener for all. */
export const SortableProductRow = memo(function SortableProductRow({
  product: { id, name, is_active, category, description, variants_count },
  place,
  isSelected,
  isTicked,
  isLifted,
}: {
  product: ListedProduct
  place: number
  isSelected: boolean
  /** undefined while rows are moved and not ticked */
  isTicked: boolean | undefined
  isLifted: boolean
}) {
  const about = [category, description?.split('\n')[0]].filter(Boolean).join(' · ')
  return (
    <div
      className="flex h-full items-stretch border-b border-line data-selected:bg-ink data-selected:text-sheet data-lifted:rounded-md data-lifted:bg-sheet data-lifted:shadow-float data-ticked:bg-paper"
      data-selected={isSelected || undefined}
      data-ticked={isTicked || undefined}
      data-lifted={isLifted || undefined}
    >
      {isTicked === undefined && (
        <button
          type="button"
          data-handle={place}
          aria-label={`Przenieś: ${name}`}
          aria-pressed={isLifted}
          aria-describedby="pos-products-moving"
          className="grid w-11 flex-none cursor-grab touch-none place-items-center text-soft in-data-selected:text-sheet"
        >
          <GripVertical aria-hidden className="size-5" />
        </button>
      )}
      <button
        type="button"
        data-product={id}
        role={isTicked === undefined ? undefined : 'checkbox'}
        aria-checked={isTicked}
        aria-current={isSelected || undefined}
        className="flex min-w-0 flex-1 items-center gap-3 pr-2 text-left"
      >
        {isTicked !== undefined && (
          <span className="k-box ml-2" data-checked={isTicked ? '' : undefined}>
            {isTicked && <Check aria-hidden />}
          </span>
        )}
        <span className="min-w-0 flex-1 text-sm">
          <span className="block truncate font-semibold">{name}</span>
          {about && <span className="block truncate text-xs text-soft in-data-selected:text-sheet">{about}</span>}
        </span>
        {!is_active && <Badge>Nieaktywny</Badge>}
        {variants_count > 0 && (
          <span className="flex items-center gap-1 text-xs text-soft in-data-selected:text-sheet">
            <Layers aria-hidden className="size-4" />
            {variants_count}
          </span>
        )}
      </button>
    </div>
  )
})
