/*
 * Renders the steps of a set as an ordered list, telling for each how many products a guest
 * chooses, whether they are in the price, and which ones there are. A product that is not in
 * delivery is struck through with a note beside it, and a variant that is not gets a ✕ after its
 * name. Nothing is held or changed here; all of it comes from the steps handed in.
 */
import { Fragment } from 'react'
import { useLanguage } from '@/core/texts'
import type { DeliverySet } from '../../serverFunctions'

/**
 * Derived from the server's type, so a change of the steps there shows up here at compile time.
 */
type Step = DeliverySet['steps'][number]

/** "2–3", "2"; nothing where a guest takes one. */
const chosenNumber = ({ min_selections, max_selections }: Step): string | null =>
  max_selections <= 1
    ? null
    : min_selections === max_selections
      ? String(max_selections)
      : `${min_selections}–${max_selections}`

/** What guests choose from in a set, and what of it the platforms cannot show. */
export function SetComposition({ steps }: { steps: readonly Step[] }) {
  const { t } = useLanguage()
  if (steps.length === 0) return <p className="py-2 text-sm text-soft">{t('deliveryMenu.sets.noSteps')}</p>
  return (
    <ol className="grid gap-2 py-2 pl-16 text-sm max-md:pl-0">
      {steps.map((step) => {
        // Null also for a minimum of 0 with a maximum of 1, which then takes the text for one; 1
        // and 4 give "1–4".
        const number = chosenNumber(step)
        return (
          <li key={step.id} className="!block">
            <b className="font-semibold">{step.name}</b> {t('deliveryMenu.sets.chooses')}{' '}
            {number ? t('deliveryMenu.sets.several', { number }) : t('deliveryMenu.sets.one')}{' '}
            {t(step.included_in_price ? 'deliveryMenu.sets.included' : 'deliveryMenu.sets.extra')}
            <p className="text-soft">
              {step.products.map((product, index) => (
                <Fragment key={product.id}>
                  {index > 0 && ' · '}
                  {product.in_delivery ? (
                    product.name
                  ) : (
                    <>
                      <s className="!inline opacity-70">{product.name}</s> {t('deliveryMenu.sets.missing')}
                    </>
                  )}
                  {product.variants.length > 0 &&
                    ` (${product.variants.map(({ name, in_delivery }) => name + (in_delivery ? '' : '✕')).join(', ')})`}
                </Fragment>
              ))}
            </p>
          </li>
        )
      })}
    </ol>
  )
}
