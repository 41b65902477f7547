/*
 * Lists a product's variants and add-ons with a checkbox each, ticked when the set allows them.
 * The items come from useRestrictable, the choice from the caller's restriction. A press changes
 * nothing here: it is handed up, and the checkbox follows when a new restriction comes back down.
 * Both groups are drawn by Allowed.
 */
import { useLanguage } from '@/core/texts'
import { Badge, Checkbox, cx } from '@/core/ui'
import type { VariantRestriction } from '../records/records'
import { formatPln } from '../records/values'
import { useRestrictable } from './useRestrictable'

/** Which of a product's variants and add-ons a set allows; the caller keeps the choice. */
export function VariantRestrictionPicker({
  productId,
  restriction,
  onToggleVariant,
  onToggleAddon,
}: {
  productId: string
  /** a missing list allows everything */
  restriction?: VariantRestriction | null
  /**
   * Gets all ids as well, since a missing list names none: to forbid b out of a, b and c, the
   * caller needs them to arrive at a and c.
   */
  onToggleVariant: (variantId: string, allVariantIds: string[]) => void
  onToggleAddon: (addonId: string, allAddonIds: string[]) => void
}) {
  const { t } = useLanguage()
  const { variants, addons } = useRestrictable(productId)
  // Waits for both, so that the second group does not push in later.
  if (variants.isLoading || addons.isLoading)
    return <output className="text-sm text-soft">{t('posConfig.products.loadingVariants')}</output>
  if (!variants.data?.length && !addons.data?.length)
    return <p className="text-sm text-soft">{t('posConfig.products.nothing')}</p>
  return (
    <div className="grid gap-3 rounded-md border border-line p-3">
      <Allowed
        title={t('posConfig.products.variants')}
        items={variants.data}
        allowed={restriction?.variant_ids}
        onToggle={onToggleVariant}
      />
      <Allowed
        title={t('posConfig.products.addons')}
        items={addons.data}
        allowed={restriction?.addon_ids}
        onToggle={onToggleAddon}
      />
    </div>
  )
}

function Allowed({
  title,
  items = [],
  allowed,
  onToggle,
}: {
  title: string
  /**
   * A missing price is shown as 0.
   */
  items: { id: string; name: string; sell_price_gross: number | null }[] | undefined
  allowed: string[] | undefined
  onToggle: (id: string, all: string[]) => void
}) {
  const { t } = useLanguage()
  // A product with variants but no add-ons shows just the one group, without an empty heading.
  if (items.length === 0) return null
  const all = items.map(({ id }) => id)
  return (
    <section className="not-first:border-t not-first:border-line not-first:pt-3">
      <h4 className="flex items-center justify-between text-sm font-semibold">
        {title}
        <Badge>{allowed ? `${allowed.length}/${items.length}` : t('posConfig.products.all')}</Badge>
      </h4>
      {items.map(({ id, name, sell_price_gross }) => {
        // A missing list allows everything, an empty one nothing. With 2 of 5 ids in the list the
        // badge reads 2/5; without a list it says that all are allowed.
        const isAllowed = !allowed || allowed.includes(id)
        return (
          <div key={id} className={cx('flex items-center justify-between gap-3 text-sm', !isAllowed && 'text-soft')}>
            <Checkbox value={isAllowed} onValueChange={() => onToggle(id, all)} label={name} />
            <span className="k-money">{formatPln(sell_price_gross ?? 0)}</span>
          </div>
        )
      })}
    </section>
  )
}
