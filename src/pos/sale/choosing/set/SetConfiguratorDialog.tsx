import { Check, ChevronLeft } from 'lucide-react'
import { useState } from 'react'
import { Badge, Button, formatMoney } from '@/core/ui'
import { addSetToCart } from '../../cart/lines'
import type { SaleProduct, SaleSet, SaleSetStep } from '../../records/startData'
import { useTill } from '../../screen/TillProvider'
import { closeChoice } from '../choice'
import { ChoiceDialog } from '../ChoiceDialog'
import type { VariantConfiguratorResult } from '../configuration'
import { useMenu } from '../menu'
import { useShownFromTop } from '../useShownFromTop'
import { VariantConfigurator } from '../VariantConfigurator'
import { isComplete, priceOfSet, type SetSelections, type SetStepSelection, setLine, surchargeOf } from './selections'
import { SetStepView } from './SetStepView'

/** What a step of the set allows of a product that comes in several ways. */
const restrictionOf = (step: SaleSetStep, productId: string) =>
  step.categories.find(({ variant_restrictions }) => variant_restrictions?.[productId])?.variant_restrictions?.[
    productId
  ]

/** Puts a set together, one product for each of its steps. */
export function SetConfiguratorDialog({ set }: { set: SaleSet }) {
  const { products } = useTill().startData
  const { menu } = useMenu()
  const [position, setPosition] = useState(0)
  const [selections, setSelections] = useState<SetSelections>(new Map())
  /** the product whose variant is being chosen */
  const [pending, setPending] = useState<SaleProduct | null>(null)
  const step = set.steps[position]
  const isLast = position >= set.steps.length - 1
  const body = useShownFromTop<HTMLDivElement>(position)

  const show = (next: number) => {
    setPosition(next)
    setPending(null)
  }
  const select = (product: SaleProduct, variant: Partial<SetStepSelection> = {}) => {
    if (!step) return
    setSelections(
      new Map(selections).set(step.id, {
        stepId: step.id,
        productId: product.id,
        productName: product.name,
        extraPrice: surchargeOf(step, product.id),
        ...variant,
      }),
    )
    setPending(null)
  }
  const takeVariant = (product: SaleProduct, [chosen]: VariantConfiguratorResult[]) =>
    chosen
      ? select(product, {
          variantId: chosen.variant_id,
          variantName: chosen.variant_name || chosen.variant_path_names,
          variantAddons: chosen.addons,
        })
      : setPending(null)
  const add = () => {
    addSetToCart(setLine(set, selections))
    closeChoice()
  }

  const isSkipped = step?.is_required === false && !selections.has(step.id)
  const restriction = step && pending && restrictionOf(step, pending.id)
  return (
    <ChoiceDialog title={set.name} size="large">
      {set.steps.length > 1 && (
        <ol className="k-steps">
          {set.steps.map(({ id, name }, index) => (
            <li key={id}>
              <button
                type="button"
                aria-label={`${index + 1}. ${name}`}
                aria-current={index === position ? 'step' : undefined}
                data-done={selections.has(id) ? '' : undefined}
                onClick={() => show(index)}
              >
                {selections.has(id) ? <Check aria-hidden /> : index + 1}
              </button>
            </li>
          ))}
        </ol>
      )}
      {step && pending ? (
        <>
          <Button variant="plain" icon={ChevronLeft} onClick={() => setPending(null)}>
            {pending.name}
          </Button>
          <VariantConfigurator
            key={pending.id}
            offer={{
              productId: pending.id,
              menu,
              skipQuantity: true,
              allowedVariantIds: restriction?.variant_ids,
              allowedAddonIds: restriction?.addon_ids,
            }}
            hidePriceSummary
            onComplete={(chosen) => takeVariant(pending, chosen)}
            onCancel={() => setPending(null)}
          />
        </>
      ) : (
        <div ref={body} className="k-choosing">
          {step ? (
            <>
              <h3>
                {step.name} {step.is_required === false && <Badge>Opcjonalny</Badge>}
              </h3>
              <SetStepView
                step={step}
                products={products}
                selection={selections.get(step.id)}
                onChoose={(product) => (product.has_variants ? setPending(product) : select(product))}
              />
            </>
          ) : (
            <p>Ten zestaw nie ma skonfigurowanych kroków</p>
          )}
          <footer className="k-actions">
            {step && (
              <p className="k-choosing__sum">
                RAZEM: <b>{formatMoney(priceOfSet(set, selections))}</b>
              </p>
            )}
            {position > 0 && <Button onClick={() => show(position - 1)}>Wstecz</Button>}
            <Button onClick={closeChoice}>Anuluj</Button>
            {step && !isLast ? (
              <Button
                variant={isSkipped ? 'quiet' : 'primary'}
                disabled={step.is_required && !selections.has(step.id)}
                onClick={() => show(position + 1)}
              >
                {isSkipped ? 'Pomiń' : 'Dalej'}
              </Button>
            ) : (
              <Button variant="primary" disabled={!isComplete(set, selections)} onClick={add}>
                Dodaj do koszyka
              </Button>
            )}
          </footer>
        </div>
      )}
    </ChoiceDialog>
  )
}
