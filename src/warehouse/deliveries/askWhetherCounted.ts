import { backendClient } from '@/core/client/backendClient'
import { formatMoment } from '@/core/dates'
import { fetchRows } from '@/core/queries'
import { translate } from '@/core/texts'
import { ask } from '@/core/ui'

const NAMED = 5

/**
 * Goods that are written down after their products were counted may be in what was found. Whether they are, the one who writes
 * them down knows: null when he goes back to the form.
 */
export async function askWhetherCounted(
  organizationId: string,
  productIds: readonly string[],
  day: string,
): Promise<boolean | null> {
  const counted = await fetchRows(
    backendClient.call('get_products_counted_since', {
      p_organization_id: organizationId,
      p_product_ids: [...productIds],
      p_day: day,
    }),
  )
  if (counted.length === 0) return false
  const products = counted.slice(0, NAMED).map(({ name, counted_at }) => `${name} (${formatMoment(counted_at)})`)
  return ask({
    title: translate('warehouse.countedSince.title'),
    text: translate('warehouse.countedSince.text', {
      products: [...products, ...(counted.length > NAMED ? ['…'] : [])].join(', '),
    }),
    action: translate('warehouse.countedSince.yes'),
    keep: translate('warehouse.countedSince.no'),
    danger: false,
  })
}
