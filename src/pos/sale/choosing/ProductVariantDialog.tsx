import { EmptyState, SkeletonLines } from '@/core/ui'
import { addCartLine } from '../cart/lines'
import type { SaleProduct } from '../records/startData'
import { closeChoice } from './choice'
import { ChoiceDialog } from './ChoiceDialog'
import type { VariantConfiguratorResult } from './configuration'
import { useMenu } from './menu'
import { VariantConfigurator } from './VariantConfigurator'

/** Sells a product that comes in several ways, each with what can go with it. */
export function ProductVariantDialog({ product }: { product: SaleProduct }) {
  const { menu, isLoading } = useMenu()
  const add = (chosen: VariantConfiguratorResult[]) => {
    for (const one of chosen)
      addCartLine({ ...one, product_id: product.id, product_name: product.name, course_number: 1 })
    closeChoice()
  }
  return (
    <ChoiceDialog title={product.name} size="large" closeOnEscape={false}>
      {menu.has(product.id) ? (
        <VariantConfigurator
          key={product.id}
          offer={{ productId: product.id, menu }}
          onComplete={add}
          onCancel={closeChoice}
        />
      ) : isLoading ? (
        <SkeletonLines lines={4} />
      ) : (
        <EmptyState title="Brak wariantów do wyboru.">
          Produkt nie ma wariantów albo wszystkie są wyłączone — przytrzymaj kafelek produktu, aby włączyć je z
          powrotem.
        </EmptyState>
      )}
    </ChoiceDialog>
  )
}
