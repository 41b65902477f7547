/*
 * Puts the product of an open entry into the cart with what the cashier entered. The functions
 * read product and value from the choosing store and do nothing without a product. The entry
 * closes after the line is added, so a refused value stays there to be corrected.
 */
import { round2 } from '@/core/money'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { addCartLine } from '../../cart/lines'
import { moneyIn, weightIn } from '../../controls/decimals'
import { MAX_QUANTITY } from '../../records/quantity'
import { choosing, closeChoice, productLine } from '../choice'

const HEAVIEST = 999

export function confirmManualPrice(): void {
  const { manualPriceProduct: product, manualPriceText } = choosing.get()
  if (!product) return
  const price = moneyIn(manualPriceText)
  // Negated so that NaN is refused along with 0 and less; a plain price <= 0 would let NaN
  // through.
  if (!(price > 0)) {
    notify.error(translate('till.wrongPrice'))
    return
  }
  const variant_name = `${price.toFixed(2).replace('.', ',')} PLN`
  addCartLine(productLine(product, { variant_name, variant_price: price }))
  closeChoice()
}

export function confirmQuantity(): void {
  const { quantityProduct: product, quantityValue: quantity } = choosing.get()
  if (!product) return
  if (!(quantity > 0)) notify.error(translate('till.wrongQuantity'))
  else if (quantity > MAX_QUANTITY) notify.error(translate('till.mostQuantity', { most: MAX_QUANTITY }))
  else {
    const price = product.sell_price_gross ?? 0
    addCartLine(productLine(product, { variant_name: 'Standard', variant_price: price, quantity }))
    closeChoice()
  }
}

export function confirmWeight(): void {
  const { weightProduct: product, weightText } = choosing.get()
  if (!product) return
  const weight = weightIn(weightText)
  if (!(weight > 0)) notify.error(translate('till.wrongWeight'))
  else if (weight > HEAVIEST) notify.error(translate('till.mostWeight', { most: HEAVIEST }))
  else {
    // The price covers the whole weight: 19.99 × 0.333 is 6.65667, rounded to 6.66. The same
    // weight is passed on as the quantity to deduct.
    addCartLine(
      productLine(product, {
        variant_name: `${weight.toFixed(3)} kg`,
        variant_price: round2((product.price_per_kg ?? 0) * weight),
        weight,
        inventory_deduction_qty: weight,
      }),
    )
    closeChoice()
  }
}
