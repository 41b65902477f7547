import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { fetchData, newestRow } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import type { ProductEntries } from '../shared/product/product'
import { useProductRefusal } from '../shared/product/useProductRefusal'
import { useRenewStock } from '../shared/useRenewStock'
import { useStockRights } from '../shared/useStockRights'
import type { ProductDetail } from './useStockProduct'

const USUAL_VAT = 23

/** What the form shows of a product: a rate that nobody has chosen is the usual one. */
export const entriesOf = (product: Row<'inventory_products'>) => ({
  ...product,
  purchase_vat_rate: product.purchase_vat_rate ?? USUAL_VAT,
  vat_rate: product.vat_rate ?? USUAL_VAT,
})

export const newestProduct = async (id: string) => entriesOf(await newestRow('inventory_products', id))

/** Saves what was changed of a product and nothing else: sales and receipts go on meanwhile. What comes back went wrong. */
export function useSaveProduct({ id, purchase_vat_rate, vat_rate }: ProductDetail) {
  const { t } = useLanguage()
  const renew = useRenewStock()
  const refusalOf = useProductRefusal()
  const { seesPurchasePrices, seesSellPrices } = useStockRights()
  return async (entries: ProductEntries, changes: Partial<ProductEntries>) => {
    // the rates that were only shown so far
    const rates = {
      ...(seesPurchasePrices && purchase_vat_rate === null && { purchase_vat_rate: entries.purchase_vat_rate }),
      ...(seesSellPrices && vat_rate === null && { vat_rate: entries.vat_rate }),
    }
    try {
      await fetchData(
        backendClient
          .from('inventory_products')
          .update({ ...rates, ...changes })
          .eq('id', id),
      )
    } catch (error) {
      return refusalOf(error)
    }
    notify.success(t('warehouse.productUpdated'))
    await renew()
  }
}
