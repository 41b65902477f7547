/*
 * Plays the handling of stock in the branches whose tills are open and keeps the books in step
 * with it. A write-off and a count each send their change to the server and then move the same
 * quantity in the books, so the next count knows what to expect. The write-off has to come before
 * the count of the same evening, or the pieces thrown away would be on the shelf in the books. A
 * late delivery is the exception: it reaches the server but not the books.
 */
import { randomUUID } from 'node:crypto'
import type { Agenda } from '../agenda'
import { today } from '../clock'
import type { Branch } from '../company/branches'
import { type Good, goods } from '../company/menu'
import { given } from '../person'
import { openTills } from '../rota'
import type { World } from '../world'

/** What nobody bought is written off in the evening. */
async function writeOff({ people, books, company, throws }: World, branch: Branch): Promise<void> {
  const { client } = await people.jan!.comesIn()
  const good: Good = 'Drożdżówka'
  // Capped by what the books still hold: with a throw of 4 and 2 pieces left, min(5, 2) writes off
  // 2.
  const quantity = Math.min(1 + throws(6), books.inStock(branch.id, good))
  if (quantity <= 0) return
  await given(
    client.call('record_warehouse_movement', {
      p_movement_id: randomUUID(),
      p_product_id: branch.stock.get(good)!,
      p_organization_id: company.organization,
      p_branch_id: branch.id,
      p_movement_type: 'issue',
      p_quantity: quantity,
      p_unit_price: null,
      p_contractor_id: null,
      p_reason: 'Strata',
      p_notes: null,
      p_movement_date: today(),
      p_invoice_number: null,
    }),
  )
  // The server gets a positive quantity with the type 'issue'; the books want the same change with
  // its sign.
  books.moveStock(branch.id, good, -quantity)
}

/** The shelves are counted, and now and then a piece is missing: from then on the stock is what was found. */
async function count({ people, books, throws }: World, branch: Branch): Promise<void> {
  const { client } = await people.jan!.comesIn()
  const id = await given(client.call('start_inventory_count', { p_branch_id: branch.id, p_name: `Spis ${today()}` }))
  const items = await given(
    client
      .from('inventory_count_items')
      .select(['id', { product_id: ['name'] }])
      .eq('count_id', id),
  )
  let missing = 0
  for (const item of items) {
    const good = item.product_id!.name as Good
    const lacks = throws(3) === 0 ? 1 : 0
    const found = books.inStock(branch.id, good) - lacks
    // With 0 in the books and one lacking, found would be -1. Such a good is skipped before
    // missing grows, so no correction is expected for it.
    if (found < 0) continue
    missing += lacks
    const counted = { p_item_id: item.id, p_quantity: found, p_seconds_ago: 0 }
    const [saved] = await given(client.call('save_counted_quantity', counted))
    // The difference is found minus expected: 12 in the books and 11 on the shelf must come back
    // as -1.
    books.compare(
      `${branch.name}, ${good} counted on ${today()}`,
      ['saved', -lacks],
      [saved!.outcome, saved!.difference],
    )
    books.moveStock(branch.id, good, -lacks)
  }
  books.counted.set(branch.id, Date.now())
  const { movements_created } = await given(client.call('finish_inventory_count', { p_count_id: id }))
  // A good lacks one piece at most, so the number of missing pieces is also the number of goods
  // that need a correcting movement.
  books.compare(`${branch.name}, corrections of the count of ${today()}`, missing, movements_created)
}

/** A delivery of yesterday is written down only now. It stood on the shelf when that was counted, so the count holds. */
async function enterLate({ people, company }: World, { stock }: Branch, day: string): Promise<void> {
  const { client } = await people.manager!.comesIn()
  const good: Good = 'Woda 0,5 l'
  const [quantity, { price }] = [6, goods[good]]
  const bottles = { product_id: stock.get(good)!, quantity, unit_price: price, price: quantity * price, notes: good }
  // With p_was_counted set, no books.moveStock follows: the count already included these bottles,
  // and adding them would count them twice.
  await given(
    client.call('receive_stock', {
      p_organization_id: company.organization,
      p_batch_id: randomUUID(),
      p_lines: [{ id: randomUUID(), ...bottles }],
      p_movement_date: day,
      p_contractor_id: null,
      p_invoice_number: null,
      p_was_counted: true,
    }),
  )
}

export function planCounts(world: World, agenda: Agenda): void {
  for (const { branch } of openTills(world, agenda.number)) {
    agenda.at('20:15', () => writeOff(world, branch))
    if (agenda.number % 7 === 0) agenda.at('20:30', () => count(world, branch))
    // Day 1 also leaves the remainder 1 but has no count behind it. Day 8 enters a delivery dated
    // day 7, when the shelves were counted.
    if (agenda.number % 7 === 1 && agenda.number > 1)
      agenda.at('08:00', () => enterLate(world, branch, agenda.dayNumber(agenda.number - 1)))
  }
}
