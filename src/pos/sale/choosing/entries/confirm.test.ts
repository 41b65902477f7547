/*
 * Checks the three confirming functions against the real stores: a case selects a product, enters
 * a value and confirms. An outcome given as a list is the line that must be sold, while a string
 * is the message that must appear, with the cart still empty and the entry still holding its
 * value.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { notify } from '@/core/ui'
import { emptySale, sale } from '../../cart/state'
import type { SaleProduct } from '../../records/startData'
import { choosing, type ChoosingState, closeChoice, selectProduct } from '../choice'
import { confirmManualPrice, confirmQuantity, confirmWeight } from './confirm'

const product = (more: Partial<SaleProduct>) => ({ id: 'p', name: 'P', is_active: true, ...more }) as SaleProduct
/**
 * Its VAT rate of 0 has to reach the line as 0; ham and dish have no rate and are expected at 23.
 */
const water = product({ sell_price_gross: 9.99, vat_rate: 0 })
const ham = product({ pricing_mode: 'weight_based', price_per_kg: 19.99 })
const dish = product({ product_type: 'manual_price' })

// Both stores outlast a test, so without this a line or an open entry would carry over to the next
// case.
beforeEach(() => {
  sale.set(emptySale)
  closeChoice()
})

const sold = () => sale.get().cart.map((line) => [line.variant_name, line.quantity, line.total_price, line.vat_rate])

const entries = { quantity: confirmQuantity, weight: confirmWeight, price: confirmManualPrice }

it.each<[keyof typeof entries, SaleProduct, Partial<ChoosingState>, unknown[] | string]>([
  ['quantity', water, { quantityValue: 3 }, ['Standard', 3, 29.97, 0]],
  ['quantity', water, { quantityValue: 0 }, 'Podaj poprawną ilość'],
  ['quantity', water, { quantityValue: 10_000 }, 'Maksymalna ilość to 9999'],
  ['weight', ham, { weightText: '0,333' }, ['0.333 kg', 1, 6.66, 23]],
  ['weight', ham, { weightText: 'pół' }, 'Podaj poprawną wagę'],
  ['weight', ham, { weightText: '1000' }, 'Maksymalna waga to 999 kg'],
  ['price', dish, { manualPriceText: '7.5' }, ['7,50 PLN', 1, 7.5, 23]],
  ['price', dish, { manualPriceText: '0' }, 'Podaj poprawną cenę'],
])('takes a %s only when it can be sold: %#', (entry, tapped, entered, outcome) => {
  const error = vi.spyOn(notify, 'error').mockReturnValue('')
  selectProduct(tapped)
  expect(sale.get().cart).toEqual([])
  choosing.set(entered)
  entries[entry]()
  if (typeof outcome === 'string') {
    expect(error).toHaveBeenLastCalledWith(outcome)
    expect([sold(), choosing.get()]).toEqual([[], expect.objectContaining(entered)])
  } else {
    expect(sold()).toEqual([outcome])
    expect(
      choosing.get().quantityProduct ?? choosing.get().weightProduct ?? choosing.get().manualPriceProduct,
    ).toBeNull()
  }
  error.mockRestore()
})
