/*
 * Shows the variant configurator for a product picked in a set step, narrowed to what the set
 * allows. The configurator reports its current step label into the shared choosing state, from
 * where it is read back for the line above it. Quantity and price summary are switched off here.
 */
import { ChevronLeft } from 'lucide-react'
import { Button } from '@/core/ui'
import type { SaleSetStep } from '../../records/startData'
import { choosing, useChoosing } from '../choice'
import type { VariantConfiguratorResult } from '../configurator/result'
import { VariantConfigurator } from '../configurator/VariantConfigurator'
import type { PendingSetVariant } from './selections'

const showLabel = (setStepLabel: string) => choosing.set({ setStepLabel })

/** The variant of a step's product, as far as the set allows it. */
export function SetVariantView({
  step,
  pending: { productId, productName },
  onComplete,
  onCancel,
}: {
  step: SaleSetStep
  pending: PendingSetVariant
  onComplete: (variant: VariantConfiguratorResult) => void
  onCancel: () => void
}) {
  const label = useChoosing((state) => state.setStepLabel)
  // The first category of the step that restricts this product counts. With none, both lists of
  // allowed ids are passed as undefined.
  const restriction = step.categories.find(({ variant_restrictions }) => variant_restrictions?.[productId])
    ?.variant_restrictions?.[productId]
  return (
    <>
      <p className="k-back">
        <Button variant="plain" icon={ChevronLeft} onClick={onCancel}>
          {productName}
        </Button>
        {label}
      </p>
      <VariantConfigurator
        key={productId}
        productId={productId}
        skipQuantity
        hidePriceSummary
        allowedVariantIds={restriction?.variant_ids}
        allowedAddonIds={restriction?.addon_ids}
        onStepLabelChange={showLabel}
        onComplete={onComplete}
        onCancel={onCancel}
      />
    </>
  )
}
