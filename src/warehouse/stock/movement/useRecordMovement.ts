import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { failureText, fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { askWhetherCounted } from '../../deliveries/askWhetherCounted'
import { useRenewStock } from '../../shared/useRenewStock'
import type { StockRow } from '../list/useStockList'

export type MovementType = 'receipt' | 'issue'

interface MovementEntries {
  quantity: number
  unit_price: number | null
  movement_date: string
  contractor_id: string | null
  invoice_number: string | null
  reason: string | null
  notes: string | null
}

/**
 * Records the movement that a form is about, under an id of its own: sent again after a lost answer, it is the same movement.
 * What comes back is wrong with the entries; false when somebody went back to them.
 */
export function useRecordMovement(product: StockRow, type: MovementType, id: string) {
  const { t } = useLanguage()
  const renew = useRenewStock()
  const organizationId = useOrganization().currentOrganization?.id ?? null
  return async (entries: MovementEntries): Promise<{ quantity?: string; form?: string } | undefined | false> => {
    try {
      const wasCounted =
        type === 'receipt' && organizationId
          ? await askWhetherCounted(organizationId, [product.product_id], entries.movement_date)
          : false
      if (wasCounted === null) return false
      await fetchData(
        backendClient.call('record_warehouse_movement', {
          p_movement_id: id,
          p_product_id: product.product_id,
          p_organization_id: organizationId,
          p_branch_id: product.branch_id,
          p_movement_type: type,
          p_quantity: entries.quantity,
          p_unit_price: entries.unit_price,
          p_contractor_id: entries.contractor_id,
          p_reason: entries.reason,
          p_notes: entries.notes,
          p_movement_date: entries.movement_date,
          p_invoice_number: entries.invoice_number,
          p_was_counted: wasCounted,
        }),
      )
    } catch (error) {
      // the backend names the stock of this moment, which the list may not know yet
      const [, available] = /INSUFFICIENT_STOCK: (.*)/.exec((error as Error).message) ?? []
      if (available) {
        const key = parseFloat(available) > 0 ? 'warehouse.insufficientStock' : 'warehouse.noneInStock'
        return { quantity: t(key, { available: available.replace('.', ',') }) }
      }
      return { form: `${t('warehouse.errorOccurred')}: ${failureText(error)}` }
    }
    notify.success(t(type === 'receipt' ? 'warehouse.receiptRegistered' : 'warehouse.issueRegistered'))
    await renew()
  }
}
