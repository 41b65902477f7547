/*
 * Leads through the questions about a product and gives the finished results to onComplete. All
 * answers and the current position sit in one Configuration, which is replaced as a whole and
 * never changed in place. From it and the offer, stepsOf derives the questions and resultsOf what
 * would be sold. Choosing a variant moves on at once; other answers are stored and wait for a
 * button.
 */
import { useLayoutEffect, useState } from 'react'
import { round2 } from '@/core/money'
import { Button, formatMoney } from '@/core/ui'
import { detailsOf } from '../cart/details'
import { QuantityStepper, UsualQuantities } from '../cart/QuantityStepper'
import { AddonsStep } from './AddonsStep'
import {
  begin,
  choose,
  type Configuration,
  type VariantConfiguratorResult,
  goBack,
  isAnswered,
  type Offer,
  resultsOf,
  type Step,
  stepsOf,
} from './configuration'
import { CountsStep } from './CountsStep'
import { useShownFromTop } from './useShownFromTop'
import { VariantStep } from './VariantStep'
import { WeightStep } from './WeightStep'

/**
 * Titles for all kinds are built before one is picked, so the level has to be tested for even
 * though only variant steps use it. Level 0 asks for the variant, deeper levels for an option.
 */
const titleOf = (step: Step): string =>
  ({
    variant: 'level' in step && step.level ? 'Wybierz opcję' : 'Wybierz wariant',
    counts: 'Wybierz ilości',
    weight: 'Podaj wagę',
    addons: 'Wybierz dodatki',
    quantity: 'Wybierz ilość',
  })[step.of]

/** Asks for everything that has to be known of a product before it can be sold, one thing at a time. */
export function VariantConfigurator({
  offer,
  onComplete,
  onCancel,
  hidePriceSummary = false,
}: {
  offer: Offer
  onComplete: (chosen: VariantConfiguratorResult[]) => void
  onCancel: () => void
  hidePriceSummary?: boolean
}) {
  const [now, setNow] = useState(() => begin(offer))
  // Worked out anew on each render, because the list depends on the answers so far. The position
  // is an index into it, and one past the end means that nothing is left to ask.
  const steps = stepsOf(offer, now)
  const step = steps[now.position]
  const body = useShownFromTop<HTMLDivElement>(now.position)
  const isDone = !step

  // Measured against the steps of the new configuration, since the answer just given can change
  // how many there are. With three steps, position 2 is still shown and position 3 completes. On
  // completion the state is left as it was, so the last step stays in view until the parent closes
  // it.
  const go = (next: Configuration) => {
    if (next.position < stepsOf(offer, next).length) setNow(next)
    else onComplete(resultsOf(offer, next))
  }
  // With no steps at all there is no button that could complete, so this does it, before the
  // browser paints.
  useLayoutEffect(() => {
    // there was nothing to ask
    if (isDone) onComplete(resultsOf(offer, now))
  }, [isDone]) // eslint-disable-line react/exhaustive-deps -- once, when it opens
  if (!step) return null

  // Taken from the answers as they stand, so the sum follows each change and finish hands over
  // exactly what was shown.
  const results = resultsOf(offer, now)
  // Adding decimal prices leaves traces such as 0.1 + 0.2 = 0.30000000000000004, so the sum is
  // rounded once at the end.
  const total = round2(results.reduce((sum, { total_price }) => sum + total_price, 0))
  // Counts of 2 and 3 for two variants show as 5 on the button.
  const pieces = [...now.counts.values()].reduce((sum, count) => sum + count, 0)
  const isReady = isAnswered(step, now)
  // When goBack has nothing earlier to return to, going back means giving up the whole choice.
  const back = () => {
    const before = goBack(offer, now)
    if (before) setNow(before)
    else onCancel()
  }
  const finish = () => onComplete(results)
  const setQuantity = (quantity: number) => setNow({ ...now, quantity })
  const next = () => go({ ...now, position: now.position + 1 })
  const isFirst = now.position === 0
  // If only the quantity would come next, the sale can be finished from the addons with the
  // quantity as it stands. "Dalej" then turns quiet so that one button leads.
  const canFinishNow = step.of === 'addons' && steps[now.position + 1]?.of === 'quantity'

  // A tap on a variant already moves on, so "Dalej" appears there only if the step counts as
  // answered. Counts and quantity have no "Dalej": their button finishes directly.
  return (
    <div className="k-choosing">
      <h3>{titleOf(step)}</h3>
      <div ref={body}>
        {step.of === 'variant' && (
          <VariantStep
            step={step}
            chosen={now.chain[step.level]}
            hasBelow={({ id }) => offer.menu.has(id)}
            onChoose={(option) => go(choose(now, step.level, option))}
          />
        )}
        {step.of === 'counts' && (
          <CountsStep
            options={step.options}
            chain={now.chain}
            counts={now.counts}
            onChange={(counts) => setNow({ ...now, counts })}
          />
        )}
        {step.of === 'weight' && (
          <WeightStep
            pricePerKg={now.chain.at(-1)!.price_per_kg ?? 0}
            weight={now.weight}
            onChange={(weight) => setNow({ ...now, weight })}
          />
        )}
        {step.of === 'addons' && (
          <AddonsStep addons={step.options} chosen={now.addons} onChange={(addons) => setNow({ ...now, addons })} />
        )}
        {step.of === 'quantity' && (
          <div className="grid max-w-100 gap-2">
            <div className="flex gap-2">
              <QuantityStepper quantity={now.quantity} onChange={setQuantity} />
            </div>
            <div className="k-strip">
              <UsualQuantities quantity={now.quantity} onChange={setQuantity} />
            </div>
          </div>
        )}
      </div>
      <footer className="k-actions">
        {!hidePriceSummary && total > 0 && (
          <p className="k-choosing__sum">
            {results.length === 1 && <small>{detailsOf(results[0]!)}</small>}
            Razem: <b>{formatMoney(total)}</b>
          </p>
        )}
        <Button onClick={back}>{isFirst ? 'Anuluj' : 'Wstecz'}</Button>
        {step.of === 'counts' ? (
          <Button variant="primary" disabled={!isReady} onClick={finish}>
            Dodaj ({pieces} szt.)
          </Button>
        ) : step.of === 'quantity' ? (
          <Button variant="primary" disabled={!isReady} onClick={finish}>
            Dodaj do koszyka
          </Button>
        ) : (
          <>
            {(isReady || step.of !== 'variant') && (
              <Button variant={canFinishNow ? 'quiet' : 'primary'} disabled={!isReady} onClick={next}>
                Dalej
              </Button>
            )}
            {canFinishNow && (
              <Button variant="primary" disabled={!isReady} onClick={finish}>
                Dodaj do koszyka
              </Button>
            )}
          </>
        )}
      </footer>
    </div>
  )
}
