/*
 * Leads through the steps of one product and hands out the finished results. One configuration is
 * kept in state; on every render it is settled against the current offer, and the steps, the shown
 * question, the results and the total are all derived from that. The step components hold no
 * answers: they report a change, which is stored and starts the round again. Results leave by the
 * main button, or on their own once the configuration is complete.
 */
import { useEffect, useLayoutEffect, useState } from 'react'
import { round2 } from '@/core/money'
import { type TextKey, useLanguage } from '@/core/texts'
import { Button, formatMoney, Spinner } from '@/core/ui'
import { QuantityField } from '../../controls/QuantityField'
import { useShownFromTop } from '../../controls/useShownFromTop'
import { AddonCards } from '../addons/AddonCards'
import { useMenu } from '../menu'
import {
  choose,
  type Configuration,
  goBack,
  goOn,
  isAnswered,
  newConfiguration,
  type Offer,
  settle,
  type Step,
  stepsOf,
  weightOf,
} from './configuration'
import { MultiSelectStep } from './MultiSelectStep'
import { resultsOf, type VariantConfiguratorResult } from './result'
import { VariantStep } from './VariantStep'
import { WeightStep } from './WeightStep'

const titles = {
  multi_select: 'till.chooseAmounts',
  weight: 'till.enterWeight',
  addons: 'till.chooseAddons',
  quantity: 'till.chooseQuantity',
} as const

/**
 * No step, or the first level, asks for a variant; a deeper level, such as level 1, asks for an
 * option. The other steps have a fixed title.
 */
function titleOf(step: Step | undefined): TextKey {
  if (!step || step.of === 'variant') return step?.level ? 'till.chooseOption' : 'till.chooseVariant'
  return titles[step.of]
}

export interface VariantConfiguratorProps extends Omit<Offer, 'menu'> {
  /**
   * Called once for each result, so several times if the results are several.
   */
  onComplete: (result: VariantConfiguratorResult) => void
  /** takes all options of a level that were counted; without it each is a result of its own */
  onMultiComplete?: (results: VariantConfiguratorResult[]) => void
  /**
   * Called from the back button when there is no earlier step to return to.
   */
  onCancel: () => void
  hidePriceSummary?: boolean
  /** told what the shown step asks for, whenever that changes */
  onStepLabelChange?: (label: string) => void
}

/** Asks for one product's variant, level by level, and then for what belongs to it. */
export function VariantConfigurator({
  onComplete,
  onMultiComplete = (results) => results.forEach(onComplete),
  onCancel,
  hidePriceSummary = false,
  onStepLabelChange,
  ...choices
}: VariantConfiguratorProps) {
  const { t } = useLanguage()
  const { menu, isLoading } = useMenu()
  const offer: Offer = { ...choices, menu }
  // The function is passed, not called, so it runs only on mounting. New props do not reset the
  // state; they only settle it against another offer.
  const [kept, setKept] = useState(newConfiguration)
  // The settled form is not written back by itself. It reaches the state with the next change, so
  // everything below has to read now and not kept.
  const now = settle(offer, kept)
  const steps = stepsOf(offer, now)
  const step = steps[now.position]
  const body = useShownFromTop<HTMLDivElement>(now.position)
  const title = t(titleOf(step))
  // Runs before the browser paints, so the parent's label can change together with the step. It
  // depends on the title alone: a parent that passes a new function on each render would otherwise
  // be told again each time.
  useLayoutEffect(() => onStepLabelChange?.(title), [title]) // eslint-disable-line react/exhaustive-deps -- not for a new function

  const results = resultsOf(offer, now)
  const { isComplete } = now
  // Hands out the results without a press of the button. It depends only on isComplete, so later
  // renders with new arrays or callbacks do not send them again; what goes out is from the render
  // in which it became true.
  useEffect(() => {
    if (!isComplete) return
    // Waits until the effect has ended before calling the parent. Clearing the timer keeps an
    // unmounted or repeated effect from handing out the same results.
    const timer = setTimeout(() => results.forEach(onComplete))
    return () => clearTimeout(timer)
  }, [isComplete]) // eslint-disable-line react/exhaustive-deps -- once

  if (isLoading && !now.chain.length) return <Spinner />

  // Spreads the settled configuration, so that a change to one answer keeps the others.
  const change = (part: Partial<Configuration>) => setKept({ ...now, ...part })
  // Worked out before drawing, as it decides both the text and the action of the button: back to
  // this configuration, or cancel.
  const before = goBack(offer, now)
  // Sums the counts of all options: 2 of one and 1 of another give 3. At zero the add button is
  // disabled.
  const pieces = [...now.counts.values()].reduce((sum, count) => sum + count, 0)

  // The main button depends on the step: counted options go out together through onMultiComplete,
  // a quantity sends each result to onComplete, and any other step only moves on.
  return (
    <div className="k-choosing">
      <div ref={body}>
        {step?.of === 'variant' && (
          <VariantStep step={step} chosen={now.chain[step.level]} onChoose={(option) => setKept(choose(now, option))} />
        )}
        {step?.of === 'multi_select' && (
          <MultiSelectStep
            options={step.options}
            chain={now.chain}
            counts={now.counts}
            onChange={(counts) => change({ counts })}
          />
        )}
        {step?.of === 'weight' && (
          <WeightStep
            pricePerKg={now.chain.at(-1)!.price_per_kg ?? 0}
            text={now.weightText}
            weight={weightOf(now)}
            onChange={(weightText) => change({ weightText })}
          />
        )}
        {step?.of === 'addons' && (
          <AddonCards
            takesWeights
            addons={step.options}
            chosen={now.addons}
            onChange={(addons) => change({ addons })}
          />
        )}
        {step?.of === 'quantity' && (
          <QuantityField value={now.quantity} onChange={(quantity) => change({ quantity })} />
        )}
      </div>
      <footer className="k-actions">
        {!hidePriceSummary && (
          <p className="k-total">
            {t('common.total')}
            {step?.of === 'multi_select' && pieces > 0 && <span>{t('till.pieces', { count: pieces })}</span>}
            <b>{formatMoney(round2(results.reduce((sum, { totalPrice }) => sum + totalPrice, 0)))}</b>
          </p>
        )}
        <Button onClick={() => (before ? setKept(before) : onCancel())}>
          {before ? t('common.back') : t('common.cancel')}
        </Button>
        {step?.of === 'multi_select' ? (
          <Button variant="primary" disabled={!pieces} onClick={() => onMultiComplete(results)}>
            {t('till.addPieces', { count: pieces })}
          </Button>
        ) : step?.of === 'quantity' ? (
          <Button variant="primary" disabled={!isAnswered(step, now)} onClick={() => results.forEach(onComplete)}>
            {t('till.toBill')}
          </Button>
        ) : (
          <Button variant="primary" disabled={!isAnswered(step, now)} onClick={() => setKept(goOn(offer, now))}>
            {t('common.next')}
          </Button>
        )}
      </footer>
    </div>
  )
}
