import { tillName } from '@/core/tillName'
import { printsHere } from '../../effects/checkUnprintedReceipts'
import type { OrderDetails } from '../../records/orderPayload'
import { screen } from '../../screen/state'

/** Has no other till ask for the receipt that this one is going to print. */
export const withPrinting = async (details: OrderDetails): Promise<OrderDetails> =>
  screen.get().autoPrint && printsHere() ? { ...details, printing: { till: await tillName() } } : details
