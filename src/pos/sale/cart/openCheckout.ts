/*
 * Opens the checkout in place of the mobile cart. A sale with delivery data first gets the first
 * method flagged for platforms, if there is one.
 */
import type { SalePaymentMethod } from '../records/startData'
import { screen } from '../screen/state'
import { sale } from './state'

/** A delivery platform's order is paid by the platform. */
export function openCheckout(methods: readonly SalePaymentMethod[]): void {
  const platformMethod = sale.get().deliveryMeta && methods.find((method) => method.is_delivery_platform)
  if (platformMethod) sale.set({ paymentMethodCode: platformMethod.code })
  screen.set({ mobileCartOpen: false, checkoutOpen: true })
}
