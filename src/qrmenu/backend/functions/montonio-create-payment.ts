/*
 * Binds the shared way of creating payments to 'montonio' and beginMontonio.
 */
import { createPayment } from '../payments/createPayment'
import { beginMontonio } from '../payments/montonio'

export default createPayment('montonio', beginMontonio)
