/*
 * Shows a warning to the cashier for each stock problem, taking its own wording first and a
 * translated text with the product's name otherwise.
 */
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import type { InventoryWarning } from '../../records/orderPayload'

export function warnOfStock(warnings: readonly InventoryWarning[] | null | undefined): void {
  for (const warning of warnings ?? [])
    notify.warning(
      typeof warning === 'string'
        ? warning
        : (warning.message ?? translate('till.noStock', { name: warning.product_name })),
    )
}
