/*
 * Finds the variants of a product in the menu and picks the way to ask about them. Products with
 * weighed or nested variants go through the configurator, which may give several results at once;
 * flat ones go through the wizard, which gives a finished line. Either way the lines go to
 * onAddToCart and the dialog closes after that.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { EmptyState, Spinner } from '@/core/ui'
import { ChoiceDialog } from '../controls/ChoiceDialog'
import type { CartLine } from '../records/cartLine'
import type { SaleProduct } from '../records/startData'
import { lineOf, type VariantConfiguratorResult } from './configurator/result'
import { VariantConfigurator } from './configurator/VariantConfigurator'
import { isWeighed, useMenu } from './menu'
import { VariantWizard } from './wizard/VariantWizard'

/** Sells a product that comes in several ways. */
export function ProductVariantDialog({
  product,
  onAddToCart,
  onOpenChange,
}: {
  product: Pick<SaleProduct, 'id' | 'name'>
  onAddToCart: (line: CartLine) => void
  onOpenChange: (open: false) => void
}) {
  const { t } = useLanguage()
  const { menu, isLoading } = useMenu()
  const [stepLabel, setStepLabel] = useState('')
  // Empty both while the menu loads and when the product has no variants; isLoading tells the two
  // apart further down. Variants already known are shown without waiting for the loading to end.
  const variants = menu.get(product.id) ?? []
  // The menu is keyed by parent, so a variant whose own id is a key has further options below it.
  // One such variant, or one that is weighed, is enough.
  const isTree = variants.some((variant) => isWeighed(variant) || menu.has(variant.id))
  const close = () => onOpenChange(false)
  const add = (results: VariantConfiguratorResult[]) => {
    for (const result of results) onAddToCart(lineOf(product, result))
    close()
  }
  return (
    <ChoiceDialog
      title={isTree && stepLabel ? `${product.name} — ${stepLabel}` : product.name}
      size="large"
      closeOnEscape={false}
      onClose={close}
    >
      {isTree ? (
        <VariantConfigurator
          productId={product.id}
          onComplete={(result) => add([result])}
          onMultiComplete={add}
          onCancel={close}
          onStepLabelChange={setStepLabel}
        />
      ) : variants.length ? (
        <VariantWizard
          product={product}
          variants={variants}
          onAddToCart={(line) => (onAddToCart(line), close())}
          onCancel={close}
        />
      ) : isLoading ? (
        <Spinner />
      ) : (
        <EmptyState title={t('till.noVariants')}>{t('till.noVariantsText')}</EmptyState>
      )}
    </ChoiceDialog>
  )
}
