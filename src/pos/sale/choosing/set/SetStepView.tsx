/*
 * Draws the products of one set step as cards, grouped by category, and reports a tap to its
 * parent. It keeps no state: the chosen card, its variant and its add-ons come from the selection
 * passed in, and the surcharge is worked out from the step. Whether a tap completes the choice or
 * opens the variants is decided by the caller.
 */
import { Check, ChevronRight } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { Dot, formatMoney } from '@/core/ui'
import type { SaleProduct, SaleSetStep, SaleStartData } from '../../records/startData'
import { OptionCard } from '../OptionCard'
import { addonNames, offeredIn, type SetStepSelection, surchargeOf } from './selections'

/** The products of one step of a set, of which the guest takes one. */
export function SetStepView({
  step,
  menu,
  selection,
  onChoose,
}: {
  step: SaleSetStep
  menu: Pick<SaleStartData, 'categories' | 'products'>
  selection: SetStepSelection | undefined
  onChoose: (product: SaleProduct) => void
}) {
  const { t } = useLanguage()
  const categories = offeredIn(step, menu)
  if (!categories.length) return <p className="k-soft">{t('till.nothingInStep')}</p>
  // A category title is drawn only when there are several to tell apart. Upper case follows Polish
  // rules whatever the language of the device.
  return categories.map((category) => (
    <section key={category.id}>
      {categories.length > 1 && (
        <h4 className="k-options__title">
          {category.color && <Dot colour={category.color} />} {category.name.toLocaleUpperCase('pl')}
        </h4>
      )}
      <div className="k-options">
        {category.products.map((product) => {
          // The selection holds one product for the step, so the other cards get undefined and
          // show no variant or add-ons.
          const chosen = selection?.productId === product.id ? selection : undefined
          // The card shows it only where the step is not included in the price of the set; zero
          // then reads as free of charge.
          const surcharge = surchargeOf(step, product.id)
          return (
            <OptionCard
              key={product.id}
              name={
                <>
                  {chosen && <Check aria-hidden />} {product.name}
                  {product.has_variants && (
                    <>
                      &nbsp;
                      <ChevronRight aria-hidden />
                    </>
                  )}
                </>
              }
              isChosen={Boolean(chosen)}
              onChoose={() => onChoose(product)}
            >
              {chosen?.variantName && <span>{chosen.variantName}</span>}
              {chosen?.variantAddons?.length ? <span>+ {addonNames(chosen)}</span> : null}
              {!step.is_included_in_price && <span>{surcharge ? `+${formatMoney(surcharge)}` : t('till.gratis')}</span>}
            </OptionCard>
          )
        })}
      </div>
    </section>
  ))
}
