import { DELIVERY_PLATFORMS, SOURCE_TO_PLATFORM } from '@/core/constants'
import { NOT_SUBJECT, round2 } from '@/core/money'
import { toQuantity } from '../records/quantity'
import { type CartLine, lineTotal, unitPriceOf } from '../records/cartLine'
import { computeDeposits, computePackagingFees } from '../records/charges'
import {
  type DeliveryOrderMeta,
  finishSale,
  noLines,
  noPayment,
  sale,
  type SaleLine,
  saleRules,
  type SaleState,
} from './state'

let lastId = 0

/** Lines that were on the bill before keep their numbers. */
function numbered(lines: readonly (CartLine | SaleLine)[]): SaleLine[] {
  lastId = sale.get().cart.reduce((highest, { lineId }) => Math.max(highest, lineId), lastId)
  return lines.map((line) => ('lineId' in line ? line : { ...line, lineId: ++lastId }))
}

/** Lines on which something is charged for what they hold now, with the sum to match. */
function charged<Line extends CartLine>(line: Line): Line {
  const { charges } = saleRules.get()
  const { product_id, variant_id, quantity, vat_rate, declined_sup } = line
  const fees = computePackagingFees(charges, product_id, variant_id, quantity, declined_sup, vat_rate)
  const deposits = computeDeposits(charges, product_id, variant_id, quantity)
  const next = {
    ...line,
    sup_items: fees.items.length ? fees.items : undefined,
    sup_total: fees.total || undefined,
    deposit_items: deposits.items.length ? deposits.items : undefined,
    deposit_total: deposits.total || undefined,
  }
  return { ...next, total_price: lineTotal(next) }
}

/** The place of new lines in table service. */
function currentRound({ sections, activeSection }: SaleState): Pick<CartLine, 'section_number' | 'section_name'> {
  if (!saleRules.get().tableService) return {}
  const name = sections.find(({ number }) => number === activeSection)?.name ?? null
  return { section_number: activeSection, section_name: name }
}

function append(line: CartLine): void {
  const isNoSale = line.vat_rate === NOT_SUBJECT
  const added = numbered([{ ...line, ...(isNoSale && { exclude_from_fiscal: true }), ...currentRound(sale.get()) }])
  sale.set(({ cart }) => ({ cart: [...cart, ...added] }))
}

/** Adds a line with its packaging fees and deposits. */
export const addCartLine = (line: CartLine): void => append(charged(line))

/** A set costs what it costs: it carries no packaging fees and no deposits. */
export const addSetToCart = (line: CartLine): void => append(line)

/** Stored or paid lines stay as they are. */
export const isFixed = ({ isSentToKitchen, isPaid }: CartLine): boolean => Boolean(isSentToKitchen || isPaid)

function changeLine(lineId: number, change: (line: SaleLine) => SaleLine): void {
  sale.set(({ cart }) => ({
    cart: cart.map((line) => (line.lineId === lineId && !isFixed(line) ? change(line) : line)),
  }))
}

export const setLineQuantity = (lineId: number, quantity: number): void =>
  changeLine(lineId, (line) => charged({ ...line, quantity: toQuantity(quantity) }))

export const setLinePrice = (lineId: number, price: number): void =>
  changeLine(lineId, (line) => {
    const next = { ...line, custom_price: Math.max(price, 0), original_price: line.original_price ?? line.total_price }
    return { ...next, custom_price: unitPriceOf(next), total_price: lineTotal(next) }
  })

export const toggleDeclinedFee = (lineId: number, packagingId: string): void =>
  changeLine(lineId, (line) => {
    const declined = line.declined_sup ?? []
    const next = declined.includes(packagingId)
      ? declined.filter((id) => id !== packagingId)
      : [...declined, packagingId]
    return charged({ ...line, declined_sup: next.length ? next : undefined })
  })

export const setLineNotes = (lineId: number, notes: string): void =>
  changeLine(lineId, (line) => ({ ...line, notes: notes.trim() || undefined }))

export function removeCartLine(lineId: number): void {
  sale.set(({ cart, splitSelection }) => ({
    cart: cart.filter((line) => line.lineId !== lineId || isFixed(line)),
    splitSelection: splitSelection.filter((id) => id !== lineId),
  }))
}

export const clearCart = (): void => sale.set({ ...noLines, key: crypto.randomUUID() })

/** Puts lines in place of the whole cart as they are: a platform's order, or a stored one that goes on. */
export const replaceCart = (lines: readonly CartLine[]): void => sale.set({ cart: numbered(lines), splitSelection: [] })

/** What a platform took off its guest's price, as a discount of the whole bill. */
const promotionOf = (value: number, source: string): Pick<SaleState, 'selectedDiscount'> =>
  value === 0
    ? { selectedDiscount: null }
    : {
        selectedDiscount: {
          id: null,
          name: `Promocja ${DELIVERY_PLATFORMS.find((platform) => platform.source === source)?.name ?? source}`,
          discount_type: 'fixed',
          value,
          note_enabled: false,
          note_required: false,
        },
      }

/** A platform's guest has nothing to do with the table or the discount of whoever was served before. */
export function loadDeliveryIntoCart(
  lines: readonly CartLine[],
  rowId: string,
  meta: DeliveryOrderMeta,
  promotion = 0,
): void {
  const cart = numbered(lines)
  finishSale()
  // it also pays, unless somebody says otherwise
  const platformSource = SOURCE_TO_PLATFORM[meta.source] ? meta.source : 'other'
  sale.set({
    cart,
    deliveryOrderRowId: rowId,
    deliveryMeta: meta,
    platformSource,
    ...promotionOf(promotion, meta.source),
  })
}

/** What is left of a bill once some of its lines are paid: the order holds them now, each under the id that it got there. */
export function restOfBill(
  paid: ReadonlyMap<number, string | undefined>,
  amount: number,
): (state: SaleState) => SaleState {
  const key = crypto.randomUUID()
  return (state) => ({
    ...state,
    ...noPayment,
    cart: state.cart.map((line) =>
      paid.has(line.lineId)
        ? { ...line, isPaid: true, isSentToKitchen: true, orderItemId: line.orderItemId ?? paid.get(line.lineId) }
        : line,
    ),
    collected: round2(state.collected + amount),
    chargedPayments: [],
    // who pays the first part of a platform's order pays the rest
    platformSource: state.deliveryMeta && state.platformSource,
    key,
  })
}

export function toggleSplitLine(lineId: number): void {
  sale.set(({ cart, splitSelection }) => {
    if (cart.find((line) => line.lineId === lineId)?.isPaid) return {}
    return {
      splitSelection: splitSelection.includes(lineId)
        ? splitSelection.filter((id) => id !== lineId)
        : [...splitSelection, lineId],
    }
  })
}

export const selectAllUnpaid = (): void =>
  sale.set(({ cart }) => ({ splitSelection: cart.filter(({ isPaid }) => !isPaid).map(({ lineId }) => lineId) }))

export const clearSplitSelection = (): void => sale.set({ splitSelection: [] })
