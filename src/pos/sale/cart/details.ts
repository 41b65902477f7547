import { formatAmount } from '@/core/ui'
import type { CartLine, CartLineAddon } from '../records/cartLine'

/** An add-on and its price stay on one line. */
const addonText = ({ name, quantity, total_price }: CartLineAddon) =>
  `${quantity > 1 ? `${quantity}×\u00a0` : ''}${name}${total_price > 0 ? `\u00a0(+${formatAmount(total_price)})` : ''}`

/** What is said of a line below its name. */
export function detailsOf(
  line: Pick<CartLine, 'variant_path_names' | 'variant_name' | 'addons' | 'sup_total' | 'deposit_total'>,
): string {
  const chosen = line.variant_path_names || line.variant_name
  return [
    // a product that is sold in one way only
    chosen === 'Standard' ? '' : chosen,
    ...line.addons.map(addonText),
    line.sup_total && `SUP +${formatAmount(line.sup_total)}`,
    line.deposit_total && `kaucja +${formatAmount(line.deposit_total)}`,
  ]
    .filter(Boolean)
    .join(', ')
}
