/*
 * Checks what the delivery schema accepts and tidies, and that a stored control without products
 * opens with a line to fill.
 */
import { expect, it } from 'vitest'
import { deliverySchema, emptyDelivery, enteredFrom, newProduct } from './deliveryForm'

it('wants a supplier, but lets one stay who is no contractor any more', () => {
  // Each case adds to the blank delivery, so the supplier alone decides the outcome.
  const accepts = (entries: object) => deliverySchema.safeParse({ ...emptyDelivery, ...entries }).success
  expect([accepts({}), accepts({ contractor_id: 'a' }), accepts({ supplier_name: 'Latteria' })]).toEqual([
    false,
    true,
    true,
  ])
})

it('drops products without a name, and offers an empty line where none is left', () => {
  // A name of spaces counts as none, and a quantity may be words.
  const products = [
    { ...newProduct, name: ' ' },
    { ...newProduct, name: 'Ser', quantity: 'ok. 3' },
  ]
  const control = deliverySchema.parse({ ...emptyDelivery, supplier_name: 'Latteria', products })
  expect(control.products).toEqual([products[1]])
  expect(enteredFrom({ ...control, products: [] }).products).toEqual([newProduct])
})
