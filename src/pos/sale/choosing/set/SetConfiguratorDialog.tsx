/*
 * Leads the cashier through the steps of a set and puts the result on the bill as one line. The
 * position, the selections and a product still waiting for its variant live in the shared choosing
 * state, not in the components. A tap on a simple product is stored at once; one with variants
 * first becomes pending, which swaps the step for the variant view until that is completed or
 * cancelled. The line is built from the selections only when the last button is pressed.
 */
import { useLanguage } from '@/core/texts'
import { Badge, Button, formatMoney } from '@/core/ui'
import { addSetToCart } from '../../cart/lines'
import { ChoiceDialog } from '../../controls/ChoiceDialog'
import { StepMarkers } from '../../controls/StepMarkers'
import { useShownFromTop } from '../../controls/useShownFromTop'
import type { SaleSet, SaleSetStep } from '../../records/startData'
import { useTill } from '../../screen/TillProvider'
import { choosing, closeChoice, useChoosing } from '../choice'
import { isComplete, pendingOf, priceOfSet, selectionOf, setLine, type SetStepSelection } from './selections'
import { SetStepView } from './SetStepView'
import { SetVariantView } from './SetVariantView'

/**
 * Moving to a step also drops a pending product. Called with the current position it therefore
 * works as the cancel of the variant view, and an earlier selection for that step stays.
 */
const show = (setStepIndex: number) => choosing.set({ setStepIndex, pendingSetVariant: null })

/**
 * One selection per step: choosing again replaces the earlier one. The Map is copied, not changed
 * in place, so that those who read it get a new reference. The position stays, and the cashier
 * moves on with the button.
 */
const select = (selection: SetStepSelection) =>
  choosing.set(({ setSelections }) => ({
    setSelections: new Map(setSelections).set(selection.stepId, selection),
    pendingSetVariant: null,
  }))

function SetStep({ set, step }: { set: SaleSet; step: SaleSetStep }) {
  const { t } = useLanguage()
  const { startData } = useTill()
  const selections = useChoosing((state) => state.setSelections)
  return (
    <>
      <h3>
        {step.name} {step.is_required === false && <Badge>{t('till.optionalStep')}</Badge>}
      </h3>
      <SetStepView
        step={step}
        menu={startData}
        selection={selections.get(step.id)}
        onChoose={(product) => {
          const pending = pendingOf(step, product)
          // The label is emptied so that the text of a product configured earlier does not show
          // above this one.
          if (product.has_variants) choosing.set({ pendingSetVariant: pending, setStepLabel: '' })
          else select(selectionOf(pending))
        }}
      />
      <p className="k-total">
        {t('till.sumOf')} <b>{formatMoney(priceOfSet(set, selections))}</b>
      </p>
    </>
  )
}

/** Puts a set together, one product for each of its steps. */
export function SetConfiguratorDialog({ set }: { set: SaleSet }) {
  const { t } = useLanguage()
  const position = useChoosing((state) => state.setStepIndex)
  const selections = useChoosing((state) => state.setSelections)
  const pending = useChoosing((state) => state.pendingSetVariant)
  // The key differs for each step and pending product, for example "1 undefined" before and "1 p7"
  // after a tap on product p7.
  const body = useShownFromTop<HTMLDivElement>(`${position} ${pending?.productId}`)
  const step = set.steps[position]
  // Only an explicit false makes a step skippable. Once something is chosen in it, the button
  // reads as an ordinary next.
  const isSkipped = step?.is_required === false && !selections.has(step.id)
  // The line must be built before the choice is closed, since it is made from the selections of
  // that choice.
  const add = () => {
    addSetToCart(setLine(set, selections))
    closeChoice()
  }

  return (
    <ChoiceDialog title={set.name} size="large" initialFocus={false} onClose={closeChoice}>
      {set.steps.length > 0 && (
        <StepMarkers
          steps={set.steps.map(({ id, name }) => ({ id, name, isDone: selections.has(id) }))}
          current={position}
          onChoose={show}
        />
      )}
      {step && pending ? (
        <SetVariantView
          step={step}
          pending={pending}
          onComplete={(variant) => select(selectionOf(pending, variant))}
          onCancel={() => show(position)}
        />
      ) : (
        <div ref={body} className="k-choosing">
          {step ? <SetStep set={set} step={step} /> : <p>{t('till.noSteps')}</p>}
          <footer className="k-actions">
            {position > 0 && <Button onClick={() => show(position - 1)}>{t('common.back')}</Button>}
            <Button onClick={closeChoice}>{t('common.cancel')}</Button>
            {step && position < set.steps.length - 1 ? (
              <Button
                variant={isSkipped ? 'quiet' : 'primary'}
                disabled={step.is_required && !selections.has(step.id)}
                onClick={() => show(position + 1)}
              >
                {isSkipped ? t('till.skip') : t('common.next')}
              </Button>
            ) : (
              <Button variant="primary" disabled={!isComplete(set, selections)} onClick={add}>
                {t('till.toBill')}
              </Button>
            )}
          </footer>
        </div>
      )}
    </ChoiceDialog>
  )
}
