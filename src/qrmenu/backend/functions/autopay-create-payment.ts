/*
 * Binds the shared way of creating payments to 'autopay' and beginAutopay.
 */
import { beginAutopay } from '../payments/autopay'
import { createPayment } from '../payments/createPayment'

export default createPayment('autopay', beginAutopay)
