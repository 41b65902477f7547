import { clearSplitSelection, selectAllUnpaid } from '../../cart/lines'
import { noPayment, sale, type SaleState } from '../../cart/state'
import type { SaleDiscount, SalePaymentMethod } from '../../records/startData'
import { screen } from '../../screen/state'
import { openPanel } from './panel'

export function chooseMethod(method: SalePaymentMethod): void {
  sale.set({
    paymentMethodCode: method.code,
    ...(!method.is_delivery_platform && { platformSource: null }),
  })
  openPanel(method.is_delivery_platform ? 'platform' : null)
}

export function chooseDiscount(discount: SaleDiscount | null): void {
  sale.set({ selectedDiscount: discount, discountNote: '' })
  openPanel(discount?.note_enabled ? 'discount' : null)
}

/** All of the bill at once, in one way. */
export function payWhole(): void {
  sale.set({ splitMode: false, splitSelection: [], mixedPayment: false, paymentParts: [] })
  openPanel(null)
}

export function paySomeLines(isSplit: boolean): void {
  sale.set({ splitMode: isSplit })
  if (isSplit) selectAllUnpaid()
  else clearSplitSelection()
  openPanel(isSplit ? 'lines' : null)
}

export function payInParts(isMixed: boolean, methods: readonly SalePaymentMethod[]): void {
  const [first = 'card', second = 'cash'] = methods.length > 1 ? methods.map(({ code }) => code) : []
  sale.set({
    mixedPayment: isMixed,
    paymentParts: isMixed ? [first, second].map((method) => ({ method, amount: '' })) : [],
  })
  // the parts stand there by themselves, for as long as there are any
  openPanel(null)
}

export function askForInvoice(isAsked: boolean): void {
  sale.set({ invoiceRequested: isAsked, ...(!isAsked && { invoiceBuyer: null }) })
  openPanel(isAsked ? 'buyer' : null)
}

export const chooseBuyerType = (buyerType: SaleState['buyerType']): void => sale.set({ buyerType, invoiceBuyer: null })

/** What was entered about the sale stays for the next time; how it is paid is asked anew. Not while a payment runs. */
export function closeCheckout({ keepsParts = false } = {}): void {
  if (screen.get().isProcessing) return
  const { mixedPayment, paymentParts, receivedAmount, deliveryMeta, platformSource } = sale.get()
  sale.set({
    ...noPayment,
    receivedAmount,
    // a platform's order stays the platform's
    ...(deliveryMeta && { platformSource }),
    ...(keepsParts && { mixedPayment, paymentParts }),
  })
  screen.set({ checkoutOpen: false })
  openPanel(null)
}
