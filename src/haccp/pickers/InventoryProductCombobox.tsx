/*
 * Offers the products in stock as suggestions for a text field. They are asked for when the
 * suggestions first open, and `asked` is never set back, so later openings keep the same query
 * enabled.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { SuggestInput } from '@/core/ui'
import { useStockProducts, type StockProduct, type SuggestedText } from './suggestions'

/** The name of a product: one of the stock's, or any other. */
export function InventoryProductCombobox({
  onProductSelect,
  ...field
}: SuggestedText & {
  /**
   * Gets the product whose name equals the picked text; of two with the same name, the first in
   * the list.
   */
  onProductSelect?: (product: StockProduct) => void
}) {
  const { t } = useLanguage()
  const [asked, setAsked] = useState(false)
  const { products, loading } = useStockProducts(asked)
  return (
    <SuggestInput
      {...field}
      label={t('haccp.productsFromInventory')}
      nothingFits={field.value ? t('haccp.useAsName', { text: field.value }) : !loading && t('haccp.noResults')}
      suggestions={products.map(({ name, unit }) => ({ text: name, note: unit }))}
      onOpen={() => setAsked(true)}
      onPick={({ text }) => onProductSelect?.(products.find(({ name }) => name === text)!)}
    />
  )
}
