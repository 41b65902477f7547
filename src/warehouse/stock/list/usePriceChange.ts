/*
 * Reads the three parts of a purchase or sell price from a stock row and writes changed parts back
 * to the product. One table of column names serves both directions, so reading and writing cannot
 * drift apart. After a write the stock data is renewed; a failure is told in a notification.
 */
import { useMutation } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { failureText, fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import type { Price } from '../../shared/prices'
import { useRenewStock } from '../../shared/useRenewStock'
import type { StockRow } from './useStockList'

/**
 * The two kinds do not name their columns alike, so a name cannot be built from the kind. A new
 * kind added here also widens PriceKind.
 */
const columns = {
  purchase: { net: 'last_purchase_price', vat: 'purchase_vat_rate', gross: 'purchase_price_gross' },
  sell: { net: 'sell_price_net', vat: 'vat_rate', gross: 'sell_price_gross' },
} as const

export type PriceKind = keyof typeof columns

export const priceOf = (row: StockRow, kind: PriceKind): Price => {
  const { net, vat, gross } = columns[kind]
  return { net: row[net], vat: row[vat], gross: row[gross] }
}

/** Writes what was changed of a price, and nothing else: a receipt may have set the rest meanwhile. */
export function usePriceChange(productId: string, kind: PriceKind) {
  const { t } = useLanguage()
  const renew = useRenewStock()
  return useMutation({
    mutationFn: async (changed: Partial<Price>) => {
      // Turns parts of a price into columns: { net: 4.5 } of kind 'sell' becomes { sell_price_net:
      // 4.5 }. A null value is kept and empties the column.
      const record = Object.fromEntries(
        Object.entries(changed).map(([name, value]) => [columns[kind][name as keyof Price], value]),
      )
      await fetchData(backendClient.from('inventory_products').update(record).eq('id', productId))
      // Awaited inside the mutation, so it stays pending until the renewal is through and the
      // editor does not fall back to the old price in between.
      await renew()
    },
    onError: (error) => notify.error(`${t('warehouse.priceNotSaved')}: ${failureText(error)}`),
  })
}
