/*
 * Decides after a stored sale whether an invoice is issued at once. A company's invoice replaces
 * the receipt, and only its success returns true, on which the caller leaves the receipt out. A
 * private buyer's invoice comes besides the receipt, so that path returns false. Failures are
 * shown and not passed on, which lets the receipt be printed after all.
 */
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import {
  createInvoiceFromPosOrder,
  findInvoiceOfOrder,
  type InvoiceRequest,
  type IssuedInvoiceReport,
} from '../../invoice/createInvoiceFromPosOrder'
import type { CreatePosOrderResult } from '../../records/orderPayload'
import { type IssuedInvoice, screen } from '../../screen/state'
import type { Till } from '../context'
import type { SaleToStore } from '../order/saleToStore'
import { needsInvoice } from './companyInvoice'

/**
 * Anything thrown that is no Error, or has an empty message, gets the general text.
 */
const messageOf = (failure: unknown) => (failure instanceof Error && failure.message) || translate('till.someError')

async function issue(
  { hasKsef }: Till,
  sale: SaleToStore,
  order: CreatePosOrderResult,
  mode: IssuedInvoice['mode'],
  request: InvoiceRequest,
): Promise<void> {
  // An invoice that the order already has is shown again instead of issuing a second one.
  const known = await findInvoiceOfOrder(order.order_id)
  if (known) console.warn('[POS] The order has an invoice already:', order.order_id)
  const { invoiceId, invoiceNumber }: IssuedInvoiceReport = known ?? (await createInvoiceFromPosOrder(request))
  const orderNumber = order.order_number || 0
  const totalAmount = sale.amounts.amount
  // Shows the result, and also makes the end of the sale wait with the tables until the invoice is
  // dealt with.
  screen.set({ issuedInvoice: { invoiceNumber, orderNumber, totalAmount, mode, invoiceId, hasKsef } })
}

/** Issues the invoice that the buyer is owed. True when it stands in place of the fiscal receipt. */
export async function issueInvoices(till: Till, sale: SaleToStore, order: CreatePosOrderResult): Promise<boolean> {
  const { buyer, amounts, isPartial, state } = sale
  const request = {
    posOrderId: order.order_id,
    organizationId: till.organizationId,
    branchId: till.branchId,
    userId: till.userId,
  }

  // parts that were paid before have receipts of their own, which an invoice of the whole bill would tell once more
  const isPart = isPartial || state.cart.some(({ isPaid }) => isPaid)
  if (amounts.fiscal > 0 && needsInvoice(buyer.nip, amounts.amount)) {
    if (isPart) notify.warning(translate('till.invoiceByHandLater'), { duration: 10_000 })
    else if (order.duplicate) return false
    else if (!till.hasKsef) notify.warning(translate('till.invoiceDue'), { duration: 12_000 })
    else if (buyer.id)
      try {
        await issue(till, sale, order, 'replacement', { ...request, contractorId: buyer.id })
        // Reached only when `issue` did not throw: the receipt is withheld only if an invoice
        // exists.
        return true
      } catch (failure) {
        console.error('[POS] Auto-invoice failed:', failure)
        notify.error(translate('till.invoiceFailed', { reason: messageOf(failure) }), {
          duration: 10_000,
        })
      }
  }

  const isForPrivateBuyer = state.invoiceRequested && state.buyerType === 'private'
  // Without a fiscal amount there is no receipt for this invoice to go with, so a bill of 0 gets
  // none.
  if (isForPrivateBuyer && !isPartial && !order.duplicate && amounts.fiscal > 0)
    try {
      const { fullName, street, postalCode, city } = state.privateBuyer
      await issue(till, sale, order, 'do-paragonu', {
        ...request,
        buyer: { name: fullName.trim(), address: street.trim(), postalCode: postalCode.trim(), city: city.trim() },
        fp: true,
      })
    } catch (failure) {
      console.error('[POS] Faktura do paragonu failed:', failure)
      notify.error(translate('till.receiptInvoiceFailed', { reason: messageOf(failure) }), { duration: 12_000 })
    }
  return false
}
