/*
 * Checks the two conversions between a stored product and the form, without rendering anything:
 * which columns a set of entries writes, and which entries a stored row opens with.
 */
import { expect, it } from 'vitest'
import type { Product } from '../../records/records'
import { POS_PRODUCT_FORM_SCHEMA, productFormEntries, type ProductFormValues, productRecord } from './productForm'

/**
 * Fills in all three prices at once, so a null in a result shows that the conversion dropped the
 * amount and not that it was missing. Parsing also applies the schema's own transforms.
 */
const entered = (values: Partial<ProductFormValues>) =>
  POS_PRODUCT_FORM_SCHEMA.parse({
    ...productFormEntries(null),
    name: 'Pierogi',
    sell_price_net: 10,
    sell_price_gross: 12.3,
    price_per_kg: 59,
    ...values,
  })

// Each row lists net, gross, mode and price per kilogram as stored. In the last one the variant
// price wins over the weighed mode: 59 is dropped and the mode goes back to `fixed`.
it.each([
  ['a fixed price', {}, [10, 12.3, 'fixed', null]],
  ['a typed price', { product_type: 'manual_price' }, [null, null, 'fixed', null]],
  ['a price per kilogram', { pricing_mode: 'weight_based' }, [null, null, 'weight_based', 59]],
  ['a price from variants', { priceFromVariant: true, pricing_mode: 'weight_based' }, [null, null, 'fixed', null]],
] as const)('stores %s and no other', (_, values, stored) => {
  const { sell_price_net, sell_price_gross, pricing_mode, price_per_kg } = productRecord(entered(values), [], true)
  expect([sell_price_net, sell_price_gross, pricing_mode, price_per_kg]).toEqual(stored)
})

it('opens a stored product as it was saved', () => {
  const stored = {
    name: 'Bon',
    vat_rate: 0,
    sell_price_gross: null,
    pricing_mode: 'fixed',
    product_type: 'normal',
    description: null,
    kitchen_station_id: 'bar',
    is_active: false,
  } as Product
  // A rate of 0 and an `is_active` of false must survive, as only null and undefined give way to
  // defaults. The missing gross price becomes 0 in its field and turns on the variant switch.
  const entries = productFormEntries(stored)
  expect(entries).toMatchObject({
    name: 'Bon',
    vat_rate: 0,
    priceFromVariant: true,
    description: '',
    sell_price_gross: 0,
    kitchen_station_id: 'bar',
    is_active: false,
  })
  // A missing gross price alone does not mean a variant price: manual and weighed products have
  // none either.
  expect(productFormEntries({ ...stored, product_type: 'manual_price' }).priceFromVariant).toBe(false)
  expect(productFormEntries({ ...stored, pricing_mode: 'weight_based' }).priceFromVariant).toBe(false)
})

it('writes the category with its name, and no station while the kitchen has none', () => {
  const values = entered({ category_id: 'soups', kitchen_station_id: 'bar', description: '' })
  const categories = [{ id: 'soups', name: 'Zupy' }]
  // False says that the branch has no stations, so the chosen one is cleared; an empty description
  // is stored as null.
  expect(productRecord(values, categories, false)).toMatchObject({
    category: 'Zupy',
    kitchen_station_id: null,
    description: null,
  })
  // An empty category clears both the id and the copied name, while true keeps the station.
  expect(productRecord({ ...values, category_id: '' }, categories, true)).toMatchObject({
    category: null,
    category_id: null,
    kitchen_station_id: 'bar',
  })
})
