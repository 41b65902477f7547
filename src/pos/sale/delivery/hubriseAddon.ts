/*
 * Turns one chosen option into an add-on of a cart line. Price and quantity come from the order,
 * while identity, VAT and stock data come from the catalogue entry found by the option's
 * reference.
 */
import { round2 } from '@/core/money'
import { type Entry, parseLeadingNumber, quantityOf, textOf } from '@/delivery'
import type { CartLineAddon } from '../records/cartLine'
import type { HubriseAddons } from './catalogue'

/** An option that a guest chose at the aggregator, as the till's add-on where it has one. */
export function toHubriseAddon(option: Entry, known: HubriseAddons, lineRate: number): CartLineAddon {
  const mapped = known.get(textOf(option.ref) ?? '')
  const addon = mapped?.pos_variant_addons
  const quantity = quantityOf(option.quantity)
  const unit_price = parseLeadingNumber(option.price)
  // An option without an entry keeps its own name, takes the line's VAT rate and has null stock
  // fields. At 3.00 and quantity 2 its total is 6.
  return {
    addon_id: addon?.id ?? null,
    name: textOf(addon?.name, mapped?.name_override, option.name) ?? 'Dodatek',
    quantity,
    unit_price,
    total_price: round2(unit_price * quantity),
    free_quantity: 0,
    vat_rate: addon?.vat_rate ?? lineRate,
    inventory_product_id: addon?.inventory_product_id ?? null,
    inventory_deduction_qty: addon?.inventory_deduction_qty ?? null,
  }
}
