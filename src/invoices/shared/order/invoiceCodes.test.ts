/*
 * Checks the VAT codes that catalogue rates turn into, and which items of an order yield a deposit
 * line.
 */
import { expect, test } from 'vitest'
import { buildDepositInvoiceLines, toInvoiceVatCode } from './invoiceCodes'

test('a rate of nothing is not an exemption', () => {
  expect([0, -1, -2, 23].map(toInvoiceVatCode)).toEqual(['0', 'zw', 'np', '23'])
})

test('deposits of an order become lines of the invoice', () => {
  // Woda's 0.004 rounds to 0 and drops out, as does Pizza's null. Kubek counts its whole price of
  // 10 as a deposit, while the voucher and the fee add nothing, though they too are kept off the
  // receipt.
  const pos_order_items = [
    { product_name: 'Cola', deposit_total: 1 },
    { product_name: 'Woda', deposit_total: 0.004 },
    { product_name: '', deposit_total: 2.5 },
    { product_name: 'Pizza', deposit_total: null },
    { product_name: 'Kubek', deposit_total: 0, total_price: 10, exclude_from_fiscal: true },
    { product_name: 'Bon podarunkowy', total_price: 100, vat_rate: -2, exclude_from_fiscal: true },
    { product_name: 'Napiwek', deposit_total: 0, total_price: 5, exclude_from_fiscal: true, is_fee: true },
  ]
  expect(buildDepositInvoiceLines({ pos_order_items })).toEqual([
    { description: 'Kaucja za opakowania zwrotne — Cola', amount: 1 },
    { description: 'Kaucja za opakowania zwrotne — produkt', amount: 2.5 },
    { description: 'Kaucja za opakowania zwrotne — Kubek', amount: 10 },
  ])
})
