/*
 * Opens a drawer in which products from the warehouse are picked as lines for a document. The
 * search text lives here and drives the query for products; each product found is turned into a
 * line with a note and its stock, and LineChoice does the picking. Cancelling and adding both end
 * in onOpenChange(false), and adding hands over the lines first.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Drawer, DrawerContent, formatMoney, formatNumber } from '@/core/ui'
import { formatStock } from '../../shared/units'
import { LineChoice } from './LineChoice'
import { lineOf, type PickedLine } from './pickedLine'
import { type OfferedProduct, SHORTEST_SEARCH, useProductsForInvoice } from './useProductsForInvoice'

interface Props {
  open: boolean
  onOpenChange: (open: boolean) => void
  /** Offers the products of this branch alone. */
  branchId?: string
  /** For goods that are bought: they begin with what they cost, not with what they are sold for. */
  isPurchase?: boolean
  /** Gets the lines in the order in which they were picked, at least one. */
  onProductsSelected: (lines: PickedLine[]) => void
}

/**
 * The caller holds the open state; this only reports what is wanted.
 */
export function WarehouseProductPicker({ open, onOpenChange, ...rest }: Props) {
  const { t } = useLanguage()
  return (
    <Drawer open={open} onOpenChange={onOpenChange}>
      <DrawerContent
        size="large"
        title={t('invoiceForm.selectFromWarehouse')}
        description={t('invoiceForm.selectProductsToAdd')}
      >
        <Choice {...rest} onDone={() => onOpenChange(false)} />
      </DrawerContent>
    </Drawer>
  )
}

/**
 * Kept apart from the drawer, so that the search and its query belong to the content and not to
 * the frame around it.
 */
function Choice({
  branchId,
  isPurchase,
  ...rest
}: Pick<Props, 'branchId' | 'isPurchase' | 'onProductsSelected'> & { onDone: () => void }) {
  const { t } = useLanguage()
  const [search, setSearch] = useState('')
  // Trimmed for the query alone. The field keeps the text as typed, otherwise a space between two
  // words would vanish as soon as it was entered.
  const found = useProductsForInvoice(branchId, search.trim())
  // The query result is passed on with only its data replaced, so loading and failure still reach
  // LineChoice. An empty list has two messages: a text shorter than SHORTEST_SEARCH asks for more
  // typing, a longer one says that nothing was found.
  return (
    <LineChoice
      {...rest}
      label={t('invoiceForm.selectFromWarehouse')}
      placeholder={t('invoiceForm.searchProducts')}
      search={search}
      onSearch={setSearch}
      offered={{
        ...found,
        data: found.data?.map((product) => ({
          note: <About product={product} />,
          side: formatStock(product.current_quantity, product.unit),
          line: lineOf(product, isPurchase),
        })),
      }}
      nothingFound={t(
        search.trim().length >= SHORTEST_SEARCH ? 'invoiceForm.noProductsFound' : 'invoiceForm.typeToSearch',
      )}
    />
  )
}

/**
 * Parts that are null are dropped, so no separator is left hanging. A price or a rate of 0 is
 * compared with null and therefore still shown.
 */
function About({ product }: { product: OfferedProduct }) {
  const { t } = useLanguage()
  const { inventory_categories, vat_rate, sell_price_net, last_purchase_price } = product
  return [
    inventory_categories?.name,
    vat_rate !== null && `VAT: ${formatNumber(vat_rate)}%`,
    sell_price_net !== null && t('warehouse.soldFor', { price: formatMoney(sell_price_net) }),
    last_purchase_price !== null && t('warehouse.lastBoughtFor', { price: formatMoney(last_purchase_price) }),
  ]
    .filter(Boolean)
    .join(' | ')
}
