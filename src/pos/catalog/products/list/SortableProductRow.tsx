import { Check } from 'lucide-react'
import { memo, type Ref } from 'react'
import { useLanguage } from '@/core/texts'
import { cx, useKitTexts } from '@/core/ui'
import type { ListedProduct } from '../useProducts'
import { grip } from './grip'

/* Rows come and go while somebody scrolls: each is made of as few elements as it takes. */

const layers = (
  <svg viewBox="0 0 24 24" aria-hidden className="size-3.5 fill-none stroke-current stroke-2">
    <path d="m12 3 9 4.5-9 4.5-9-4.5zM3 12l9 4.5 9-4.5M3 16.5 12 21l9-4.5" />
  </svg>
)

/** A product in the list. Its presses are heard by the list around it. */
export const SortableProductRow = memo(function SortableProductRow({
  product: { id, name, is_active, category, description, variants_count, price },
  within,
  place,
  count,
  top,
  height,
  isSliding,
  isLifted,
  isSelected,
  isTicked,
  ref,
}: {
  product: ListedProduct
  /** the category that the whole list stands in: it needs not be said in every row */
  within: string | undefined
  place: number
  /** rows in the whole list */
  count: number
  top: number
  height: number
  /** makes room for the row that is moved */
  isSliding: boolean
  isLifted: boolean
  isSelected: boolean
  /** undefined while rows are moved and not ticked */
  isTicked: boolean | undefined
  ref?: Ref<HTMLLIElement>
}) {
  const { t } = useLanguage()
  const kit = useKitTexts()
  const about = [category !== within && category, description?.split('\n')[0]].filter(Boolean).join(' · ')
  const isChosen = isSelected && !isLifted && !isTicked
  return (
    <li
      ref={ref}
      aria-setsize={count}
      aria-posinset={place + 1}
      className={cx(
        'absolute inset-x-0 top-0 flex border-b border-line contain-layout contain-size',
        isChosen ? 'bg-ink text-sheet' : 'text-soft',
        isTicked && 'bg-paper',
        isLifted && 'z-1 rounded-md bg-sheet shadow-float',
        isSliding && 'transition-transform duration-150',
      )}
      style={{ height, transform: `translateY(${top}px)` }}
    >
      {isTicked === undefined && (
        <button
          type="button"
          data-handle={place}
          aria-label={kit.fill(kit.moveRow, { name })}
          aria-pressed={isLifted}
          aria-describedby="pos-products-moving"
          className={grip}
        />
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
        {/* two lines: a long name takes both */}
        <span className="max-h-10 min-w-0 flex-1 overflow-hidden text-xs leading-5">
          <b className={cx('block text-sm leading-5 font-semibold', !isChosen && is_active && 'text-ink')}>{name}</b>
          {about && <span className="block truncate">{about}</span>}
        </span>
        <span className="flex flex-none flex-col items-end text-xs leading-5">
          <b className={cx('text-sm font-semibold', !isChosen && is_active && 'text-ink')}>{price}</b>
          {(variants_count > 0 || !is_active) && (
            <span className="flex items-center gap-1">
              {!is_active && t('common.inactive')}
              {variants_count > 0 && layers}
              {variants_count > 0 && variants_count}
            </span>
          )}
        </span>
      </button>
    </li>
  )
})
