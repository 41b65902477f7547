/*
 * Shows the dialog that fits what was tapped, as the shared choosing state says. A dialog for a
 * variant product, for availability or for a set is mounted only while its field is filled, so
 * what was entered in it is gone once closeChoice has emptied that field. The other three are
 * mounted throughout and get no props.
 */
import { addCartLine } from '../cart/lines'
import { ManualPriceDialog } from './entries/ManualPriceDialog'
import { QuantityDialog } from './entries/QuantityDialog'
import { WeightDialog } from './entries/WeightDialog'
import { useMenu } from './menu'
import { ProductVariantDialog } from './ProductVariantDialog'
import { SetConfiguratorDialog } from './set/SetConfiguratorDialog'
import { closeChoice, useChoosing } from './choice'
import { VariantAvailabilityDialog } from './VariantAvailabilityDialog'

/** Whatever the cashier is asked about a product or a set that was tapped. */
export function Choosing() {
  const variantProduct = useChoosing((state) => state.variantProduct)
  const availabilityProduct = useChoosing((state) => state.availabilityProduct)
  const activeSet = useChoosing((state) => state.activeSet)
  // what it takes is read before the first tap
  useMenu()
  // The key starts the variant dialog afresh when another product follows directly, so no step or
  // answer carries over from the one before.
  return (
    <>
      {variantProduct && (
        <ProductVariantDialog
          key={variantProduct.id}
          product={variantProduct}
          onAddToCart={addCartLine}
          onOpenChange={closeChoice}
        />
      )}
      {availabilityProduct && <VariantAvailabilityDialog product={availabilityProduct} />}
      {activeSet && <SetConfiguratorDialog set={activeSet} />}
      <ManualPriceDialog />
      <QuantityDialog />
      <WeightDialog />
    </>
  )
}
