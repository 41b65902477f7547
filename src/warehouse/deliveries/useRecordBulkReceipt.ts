import { useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { failureText, fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { useRenewStock } from '../shared/useRenewStock'
import { askWhetherCounted } from './askWhetherCounted'
import type { ValidLine } from './lines'

interface Delivery {
  contractor_id: string | null
  invoice_number: string | null
  movement_date: string
  notes: string | null
}

/**
 * Takes a delivery into the stock, whole or not at all. Sent again after a lost answer, it is still one delivery, as it was
 * sent last. What comes back is why it was not taken in; false when somebody went back to the form.
 */
export function useRecordBulkReceipt() {
  const { t, count } = useLanguage()
  const renew = useRenewStock()
  const organizationId = useOrganization().currentOrganization?.id
  const [batchId] = useState(() => crypto.randomUUID())
  return async (delivery: Delivery, lines: ValidLine[]): Promise<{ form: string } | undefined | false> => {
    if (!organizationId) return { form: t('warehouse.noOrganization') }
    try {
      const products = lines.map(({ product }) => product.id)
      const wasCounted = await askWhetherCounted(organizationId, products, delivery.movement_date)
      if (wasCounted === null) return false
      await fetchData(
        backendClient.call('receive_stock', {
          p_organization_id: organizationId,
          p_batch_id: batchId,
          p_movement_date: delivery.movement_date,
          p_contractor_id: delivery.contractor_id,
          p_invoice_number: delivery.invoice_number,
          p_notes: delivery.notes,
          p_was_counted: wasCounted,
          p_lines: lines.map(({ id, product, quantity, unitPrice }) => ({
            id,
            product_id: product.id,
            quantity,
            unit_price: unitPrice,
          })),
        }),
      )
    } catch (error) {
      const isSold = (error as Error).message.includes('INSUFFICIENT_STOCK')
      return {
        form: isSold
          ? t('warehouse.bulkReceipt.soldMeanwhile')
          : `${t('warehouse.errorOccurred')}: ${failureText(error)}`,
      }
    }
    notify.success(count(lines.length, 'warehouse.bulkReceipt.received'))
    await renew()
  }
}
