/*
 * Checks the rules behind trade orders: which steps and prices a reader gets, why an order is
 * hidden, how quantities and totals are rounded, how recorded changes are read back, and which
 * quantity is proposed to the buyer. The cases on rights share one sent purchase order and one
 * reader on the buyer's side, and override only the fields they are about.
 */
import { expect, it } from 'vitest'
import { tidyQuantity } from '../shared/quantities'
import { changesIn, createEditing } from './editing/editing'
import { totalsOf } from './lines/amounts'
import { formerValues, readChange } from './lines/changes'
import { groupsOf } from './lines/groups'
import { type Reader, seesPrices, stepsOf, whyHidden } from './records/steps'
import type { TradeLine } from './records/useTradeOrder'

/**
 * Has access and works in the delivery branch, but may neither order, sell nor take in; a case
 * grants the right it is about.
 */
const reader: Reader = {
  organizationId: 'buyer',
  isAdministrator: false,
  canAccess: true,
  canOrder: false,
  canSell: false,
  canReceive: false,
  seesPartnerOrders: true,
  branches: ['b'],
}
const order = {
  status: 'sent',
  order_type: 'purchase_order',
  seller_org_id: 'seller',
  buyer_org_id: 'buyer',
  source_branch_id: null,
  delivery_branch_id: 'b',
} as const
const seller = { ...reader, organizationId: 'seller' }
const note = { order_type: 'delivery_note' } as const

// Each row holds a name, the changes to the order, the reader and the expected steps. In the
// second, the buyer works in branch b and so is on the maker's side, which allows cancel; without
// canOrder, editDraft and send stay out, while remove depends on the status alone.
it.each([
  [
    'a draft by the buyer who orders',
    { status: 'draft' },
    { ...reader, canOrder: true },
    'editDraft send cancel remove',
  ],
  ['a draft by who only takes in', { status: 'draft' }, { ...reader, canReceive: true }, 'cancel remove'],
  ['a delivery note that waits for nobody', note, { ...seller, canSell: true }, 'pack ship change cancel'],
  ['a sent order by its seller', {}, { ...seller, canSell: true }, 'confirm pack change cancel'],
  ['a confirmed order by its seller', { status: 'confirmed' }, { ...seller, canSell: true }, 'pack ship change'],
  ['a confirmed order by who only packs', { status: 'confirmed' }, seller, 'pack'],
  ['a confirmed order by its buyer', { status: 'confirmed' }, { ...reader, canOrder: true }, ''],
  ['goods on the road by who takes in', { status: 'shipped' }, { ...reader, canReceive: true }, 'receive'],
  ['goods on the road by their seller', { status: 'shipped' }, { ...seller, canSell: true }, 'change'],
  ['goods that are there by their seller', { status: 'completed' }, { ...seller, canSell: true }, 'correct'],
  [
    'goods on the road between own branches',
    { status: 'shipped', seller_org_id: 'buyer' },
    { ...reader, canSell: true, canOrder: true },
    'receive change',
  ],
  [
    'what a branch has ordered from another by who works in the first',
    { seller_org_id: 'buyer', source_branch_id: 'x' },
    { ...reader, canSell: true, canOrder: true },
    'pack cancel',
  ],
  [
    'a draft to another branch by who works where the goods would come from',
    { status: 'draft', seller_org_id: 'buyer', source_branch_id: 'b', delivery_branch_id: 'x' },
    { ...reader, canSell: true, canOrder: true },
    'remove',
  ],
] as const)('offers for %s only what may be done', (_, change, who, steps) => {
  // Object.entries keeps the order in which stepsOf lists its steps, so moving a step there breaks
  // these strings even if the rights stay the same.
  const offered = Object.entries(stepsOf({ ...order, ...change }, who))
  expect(offered.flatMap(([step, is]) => (is ? [step] : [])).join(' ')).toBe(steps)
})

// Each row holds the changes to the order, those to the reader, and the reason. A null branch
// shuts nobody out, so a reader without branches still sees an order with no delivery branch. An
// internal order from b to x is shown to who works in b, although the goods go elsewhere.
it.each([
  [{}, {}, null],
  [{}, { canAccess: false }, 'noRight'],
  [{}, { organizationId: 'other', canReceive: true }, 'noRight'],
  [{}, { branches: [] }, 'otherBranch'],
  [{ delivery_branch_id: null }, { branches: [] }, null],
  [{ source_branch_id: 'x' }, { organizationId: 'seller' }, 'otherBranch'],
  [{}, { organizationId: 'seller', seesPartnerOrders: false }, 'partnersOnly'],
  [{ seller_org_id: 'buyer', source_branch_id: 'b', delivery_branch_id: 'x' }, { seesPartnerOrders: false }, null],
  [{}, { isAdministrator: true, canAccess: false, branches: [] }, null],
])('hides %j from %j: %s', (change, who, why) => {
  expect(whyHidden({ ...order, ...change }, { ...reader, ...who })).toBe(why)
})

it('shows prices to who sells or orders on his own side only', () => {
  const who = [{ canOrder: true }, { canReceive: true }, { canSell: true }]
  // The two sides are different companies here, so canSell does nothing for the buyer and canOrder
  // nothing for the seller.
  expect(who.map((rights) => seesPrices(order, { ...reader, ...rights }))).toEqual([true, false, false])
  expect(who.map((rights) => seesPrices(order, { ...seller, ...rights }))).toEqual([false, false, true])
})

it('counts quantities as people write them, not as binary fractions', () => {
  // Pieces become whole, 2.5 to 3 and 0.4 to 0; kilograms keep their fraction even when the unit
  // is in capitals, and null becomes 0.
  expect([
    tidyQuantity(2.5, 'szt'),
    tidyQuantity(2.5, 'KG'),
    tidyQuantity(0.4, 'szt'),
    tidyQuantity(null, 'kg'),
  ]).toEqual([3, 2.5, 0, 0])
  const line = { quantity: 1, unit_price: 2.5 }
  // A null rate still bears tax: 23% of 2.5 is 0.575, which must round up to 0.58. A rate of 0
  // bears none, so the two must not be treated alike.
  expect(totalsOf([{ ...line, vat_rate: null }])).toEqual({ net: 2.5, vat: 0.58, gross: 3.08 })
  expect(totalsOf([{ ...line, vat_rate: 0 }])).toEqual({ net: 2.5, vat: 0, gross: 2.5 })
})

it('shows what stood in a line before the first change, under its category', () => {
  const change = { id: '', item_id: 'a', new_value: null, change_note: null }
  // Only the first colon parts the field from the product, since a product name may contain one
  // itself.
  expect(readChange({ field_name: 'quantity:Mąka: typ 500' })).toEqual({ kind: 'quantity', product: 'Mąka: typ 500' })
  // The newer change is listed first on purpose: the older one must win by created_at, because 24
  // kg stood there before anything was changed and 18 kg did not.
  const former = formerValues([
    { ...change, field_name: 'quantity:x', old_value: '18 kg', created_at: '2' },
    { ...change, field_name: 'quantity:x', old_value: '24 kg', created_at: '1' },
  ])
  expect(former.get('a')).toEqual({ quantity: '24 kg' })
  const lines = [
    { product_name: 'Żur', category: 'Zupy' },
    { product_name: 'Worek', category: null },
    { product_name: 'Barszcz', category: 'Zupy' },
    { product_name: 'Ćwikła', category: 'Dodatki' },
  ]
  // Groups come by category and their lines by name; the lines without a category come last.
  expect(groupsOf(lines).map((group) => [group.category, group.lines.map((line) => line.product_name)])).toEqual([
    ['Dodatki', ['Ćwikła']],
    ['Zupy', ['Barszcz', 'Żur']],
    [null, ['Worek']],
  ])
})

it('proposes what differs from what the buyer has counted, or from what waits for his answer', () => {
  const line = {
    id: 'a',
    ordered_quantity: 20,
    shipped_quantity: 20,
    received_quantity: 200,
    unit_price: 5,
  } as TradeLine
  // Here proposed is what already waits for the buyer's answer, counted is what he has taken in,
  // and typed is what is entered now; undefined means that no quantity is proposed. The 200 of the
  // line above is replaced by counted. With nothing waiting or typed the field stands at 20, so a
  // count of 200 leads to a proposal of 20.
  const quantityOf = (proposed: Record<string, number> | null, counted: number, typed?: number) => {
    const editing = createEditing(proposed)
    if (typed !== undefined) editing.set({ quantities: { a: typed } })
    return changesIn(editing.get(), [{ ...line, received_quantity: counted }])[0]?.quantity
  }
  // the buyer typed a zero too many
  expect(quantityOf({}, 200)).toBe(20)
  // The count agrees with the 20 in the field, so there is nothing to propose.
  expect(quantityOf({}, 20)).toBeUndefined()
  // two were missing on the way
  expect(quantityOf({}, 18, 18)).toBe(18)
  // The 18 that waits is not proposed a second time.
  expect(quantityOf({ a: 18 }, 20)).toBeUndefined()
  // Going back to 20 is a change against the waiting 18, although it equals the count.
  expect(quantityOf({ a: 18 }, 20, 20)).toBe(20)
  // With null the count of 0 plays no part: 20 is what the line already says, so nothing changes.
  expect(quantityOf(null, 0, 20)).toBeUndefined()
})
