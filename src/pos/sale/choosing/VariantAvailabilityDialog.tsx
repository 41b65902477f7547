/*
 * Lists the sellable variants of a product with a switch for each. The hook supplies a flat list
 * in which variants point to their parents; leavesOf turns it into the end points with their full
 * names, and a switch sends the new state back through change.
 */
import { TriangleAlert } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { cx, formatMoney, Loaded, Switch } from '@/core/ui'
import type { SaleProduct } from '../records/startData'
import { ChoiceDialog } from '../controls/ChoiceDialog'
import { closeChoice } from './choice'
import { type ListedVariant, useVariantAvailability } from './useVariantAvailability'

/**
 * Stops the climb at ten names, so parents that point at each other in a circle cannot keep it
 * going forever.
 */
const LONGEST_PATH = 10

/** The variants that can be sold, each with the names on the way to it. */
function leavesOf(variants: readonly ListedVariant[]): (ListedVariant & { path: string })[] {
  // Parents are looked up by id at each step of the climb, and the map spares a search through the
  // list.
  const byId = new Map(variants.map((variant) => [variant.id, variant]))
  // A variant that another one names as its parent is only a group and is left out of the result.
  const parents = new Set(variants.map(({ parent_variant_id }) => parent_variant_id))
  return variants
    .filter(({ id }) => !parents.has(id))
    .map((leaf) => {
      // Climbs from the leaf to the top and puts each name in front. A leaf "Large" under "Latte"
      // gives first "Large", then "Latte", "Large", and so the path "Latte · Large". A parent that
      // is not in the list ends the climb.
      const names: string[] = []
      for (let one: ListedVariant | undefined = leaf; one && names.length < LONGEST_PATH;) {
        names.unshift(one.name)
        one = byId.get(one.parent_variant_id ?? '')
      }
      return { ...leaf, path: names.join(' · ') }
    })
}

/** Takes single variants out of the sale when they have run out, and puts them back. */
export function VariantAvailabilityDialog({ product }: { product: SaleProduct }) {
  const { t } = useLanguage()
  // While one change is pending all the switches are disabled, so changes go out one at a time.
  const { query, change, isPending } = useVariantAvailability(product)
  const leaves = leavesOf(query.data ?? [])
  // Counts leaves only, so groups do not distort the numbers in the help text.
  const available = leaves.filter(({ is_active }) => is_active).length
  return (
    <ChoiceDialog
      onClose={closeChoice}
      title={t('till.availabilityOf', { name: product.name })}
      about={t('till.availabilityHelp', { available, all: leaves.length })}
    >
      <Loaded from={query}>
        {() =>
          leaves.length ? (
            <ul className="max-h-[60dvh] overflow-auto">
              {leaves.map(({ id, path, is_active, sell_price_gross }) => (
                <li key={id} className={cx('border-b border-line', !is_active && 'bg-amber-tint')}>
                  <label className="flex min-h-control items-center gap-3 px-2">
                    {!is_active && <TriangleAlert aria-hidden className="text-amber" />}
                    <span className={cx('flex-1', !is_active && 'text-soft line-through')}>{path}</span>
                    {sell_price_gross !== null && <span className="text-soft">{formatMoney(sell_price_gross)}</span>}
                    <Switch
                      aria-label={path}
                      value={is_active}
                      disabled={isPending}
                      onValueChange={(next) => change({ id, is_active: next })}
                    />
                  </label>
                </li>
              ))}
            </ul>
          ) : (
            <p>{t('till.hasNoVariants')}</p>
          )
        }
      </Loaded>
    </ChoiceDialog>
  )
}
