/*
 * Draws one row for each product that the step offers at the moment, with its own price and a
 * field for the extra charge. What is typed goes out through onChange as a new productPrices map
 * that copies the old one, so the charges of the other products survive. The field asks with `in`
 * whether a charge was entered: a product without one shows 0, while a stored null stays null
 * instead of turning back into 0.
 */
import { useLanguage } from '@/core/texts'
import { MoneyInput } from '@/core/ui'
import { LongList } from '../../products/list/LongList'
import { formatPln } from '../../records/values'
import { offeredProducts } from '../stepForm'
import type { OfferProps } from './offer'

/** What each offered product costs on top of the set. */
export function StepPrices({ offer, categories, products, onChange }: OfferProps) {
  const { t } = useLanguage()
  // The rows follow the order of the products, not that of the ticked categories. A category whose
  // choice is still an empty list counts as whole here, so its products are listed.
  const offered = offeredProducts(offer, categories, products)
  return (
    <section>
      <h3>{t('posConfig.offer.charges')}</h3>
      <p className="mb-2 text-sm text-soft">{t('posConfig.offer.chargesNote')}</p>
      {offered.length > 0 ? (
        <div className="max-h-96 overflow-y-auto border-y border-line">
          <LongList items={offered} rowHeight={56} rowClassName="flex h-full items-center gap-3 px-1">
            {({ id, name, sell_price_gross }) => (
              <>
                <span className="min-w-0 flex-1 truncate text-sm leading-5">
                  {name}
                  <span className="block text-xs text-soft">{formatPln(sell_price_gross ?? 0)}</span>
                </span>
                +
                <MoneyInput
                  aria-label={t('posConfig.offer.chargeOf', { name })}
                  className="w-28"
                  placeholder="0.00"
                  value={id in offer.productPrices ? offer.productPrices[id]! : 0}
                  onValueChange={(price) => onChange({ productPrices: { ...offer.productPrices, [id]: price } })}
                />
              </>
            )}
          </LongList>
        </div>
      ) : (
        <p className="k-empty text-soft">{t('posConfig.offer.noProducts')}</p>
      )}
    </section>
  )
}
