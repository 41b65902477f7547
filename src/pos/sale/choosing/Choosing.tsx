import { SetConfiguratorDialog } from './set/SetConfiguratorDialog'
import { useChoice } from './choice'
import { ManualPriceDialog } from './ManualPriceDialog'
import { useMenu } from './menu'
import { ProductVariantDialog } from './ProductVariantDialog'
import { VariantAvailabilityDialog } from './VariantAvailabilityDialog'
import { WeightDialog } from './WeightDialog'

/** Whatever the cashier is asked about a product or a set that was tapped. */
export function Choosing() {
  const open = useChoice()
  // what it takes is read before the first tap
  useMenu()
  switch (open?.of) {
    case 'variant':
      return <ProductVariantDialog product={open.product} />
    case 'price':
      return <ManualPriceDialog product={open.product} />
    case 'weight':
      return <WeightDialog product={open.product} />
    case 'availability':
      return <VariantAvailabilityDialog product={open.product} />
    case 'set':
      return <SetConfiguratorDialog set={open.set} />
    default:
      return null
  }
}
