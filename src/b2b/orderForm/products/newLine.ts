/*
 * Makes an order line from an offer and a quantity, keeping the price and VAT rate of that moment.
 */
import type { OrderFormLine } from '../order/line'
import type { Offer } from './useOffers'

export const newLine = (
  { productId, name, unit, unitPrice, vatRate, categoryId, categoryName, packageSize }: Offer,
  quantity: number,
): OrderFormLine => ({
  productId,
  productName: name,
  unit,
  unitPrice,
  vatRate,
  categoryId,
  categoryName,
  packageSize,
  quantity,
})
