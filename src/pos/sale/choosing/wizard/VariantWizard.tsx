/*
 * Draws the wizard for a product with a single level of variants and holds its state; the rules
 * are in the functions of wizard.ts. On each render the kept state is settled first, and
 * everything shown comes from the settled one. Each tap builds a new wizard from what is shown and
 * stores it, which leads to the next render. The line is built and handed to the caller only at
 * the last step.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, formatMoney } from '@/core/ui'
import { QuantityField } from '../../controls/QuantityField'
import { StepMarkers } from '../../controls/StepMarkers'
import { useShownFromTop } from '../../controls/useShownFromTop'
import type { CartLine } from '../../records/cartLine'
import type { SaleProduct } from '../../records/startData'
import { AddonCards } from '../addons/AddonCards'
import type { SaleVariant } from '../menu'
import { OptionCard } from '../OptionCard'
import { choose, isAnswered, isReady, lineOf, move, newWizard, settle, stepsOf, summaryOf, type Wizard } from './wizard'

/**
 * Titles head the open step, the shorter names below label the markers. Both need an entry for
 * each WizardStep.
 */
const titles = { variant: 'till.chooseVariant', addons: 'till.chooseAddons', quantity: 'till.chooseQuantity' } as const
const names = { variant: 'till.variant', addons: 'till.addons', quantity: 'till.howMany' } as const

/**
 * Amounts are for all pieces, so they change with the quantity as well as with the add-ons.
 */
function Summary({ of }: { of: Wizard }) {
  const { t } = useLanguage()
  const { entries, total } = summaryOf(of)
  return (
    <div className="k-summary">
      <div>
        <div>
          {entries.map(({ id, text, price }) => (
            <p key={id}>
              <span>{text}</span> <span>{formatMoney(price)}</span>
            </p>
          ))}
        </div>
      </div>
      <p className="k-total">
        {t('till.together')} <b>{formatMoney(total)}</b>
      </p>
    </div>
  )
}

/** Sells a product whose variants stand side by side: which one, what goes with it, how many. */
export function VariantWizard({
  product,
  variants,
  onAddToCart,
  onCancel,
}: {
  product: Pick<SaleProduct, 'id' | 'name'>
  variants: readonly SaleVariant[]
  onAddToCart: (line: CartLine) => void
  onCancel: () => void
}) {
  const { t } = useLanguage()
  const [kept, setWizard] = useState(newWizard)
  // Settling happens while rendering and is not stored by itself. With a single variant the kept
  // state still says 'variant' while the screen already asks for the quantity. The handlers must
  // therefore start from `wizard` and not from `kept`, or they would lose the variant chosen here.
  const wizard = settle(variants, kept)
  const { step, variant, addons, quantity } = wizard
  // The steps depend on the variant: there are two until one with add-ons is chosen, then three.
  const steps = stepsOf(wizard)
  // Steps before this position are marked as done. At 0 there is nothing to go back to, so the
  // footer offers cancel in place of back.
  const position = steps.indexOf(step)
  const body = useShownFromTop<HTMLDivElement>(step)

  // The add-ons step can assume a variant, since stepsOf offers that step only for a variant that
  // has add-ons. Next asks isAnswered about the open step; the last button asks isReady about the
  // whole choice.
  return (
    <div className="k-choosing">
      <StepMarkers
        steps={steps.map((id, index) => ({ id, name: t(names[id]), isDone: index < position }))}
        current={position}
      />
      <h3>{t(titles[step])}</h3>
      <div ref={body}>
        {step === 'variant' && (
          <div className="k-options">
            {variants.map((option) => (
              <OptionCard
                key={option.id}
                name={option.name}
                isChosen={option.id === variant?.id}
                onChoose={() => setWizard(choose(wizard, option))}
              >
                <span>{formatMoney(option.sell_price_gross ?? 0)}</span>
              </OptionCard>
            ))}
          </div>
        )}
        {step === 'addons' && (
          <AddonCards
            addons={variant!.pos_variant_addons}
            chosen={addons}
            onChange={(addons) => setWizard({ ...wizard, addons })}
          />
        )}
        {step === 'quantity' && (
          <QuantityField value={quantity} onChange={(quantity) => setWizard({ ...wizard, quantity })} />
        )}
      </div>
      <footer className="k-actions">
        {variant && <Summary of={wizard} />}
        {position ? (
          <Button onClick={() => setWizard(move(wizard, -1))}>{t('common.back')}</Button>
        ) : (
          <Button onClick={onCancel}>{t('common.cancel')}</Button>
        )}
        {position < steps.length - 1 ? (
          <Button variant="primary" disabled={!isAnswered(wizard)} onClick={() => setWizard(move(wizard, 1))}>
            {t('common.next')}
          </Button>
        ) : (
          <Button
            variant="primary"
            disabled={!isReady(wizard)}
            onClick={() => variant && onAddToCart(lineOf(product, variant, wizard))}
          >
            {t('till.toBill')}
          </Button>
        )}
      </footer>
    </div>
  )
}
