/*
 * Moves goods between two branches of one company by the same orders that serve partner companies.
 * On the first day the company becomes its own partner, with a price list at cost; on later days
 * one order is placed, shipped, shortened on the way and received. Each OwnOrder keeps its id and
 * the quantities agreed so far, and its four steps have to run in that sequence. The books follow
 * the stock: it leaves the market when shipped and reaches the station when taken in.
 */
import { randomUUID } from 'node:crypto'
import type { Agenda } from '../agenda'
import { type Good, goods } from '../company/menu'
import { given } from '../person'
import { closing } from '../rota'
import type { World } from '../world'

/**
 * The price list, the order and its quantities are all built from these three, so a good added
 * here has to be in the stock of both branches.
 */
const offered: Good[] = ['Chleb żytni', 'Bułka', 'Mleko']

/** The owner lets the branches order from each other, for what the goods have cost. */
async function allowOwnOrders({ company, tills }: World): Promise<void> {
  const { client } = await company.owner.comesIn()
  const { organization } = company
  // Both sides are the same organization, and the partnership is accepted from the start, so
  // nobody has to answer an invitation.
  const pair = { requester_org_id: organization, target_org_id: organization, status: 'accepted' as const }
  await given(client.from('organization_partnerships').insert(pair).select(['id']))
  const list = { id: randomUUID(), name: 'Własne lokale', partner_org_id: organization, organization_id: organization }
  await given(client.from('b2b_price_list_groups').insert(list).select(['id']))
  // The list is assigned to the station, which buys; the products priced in it are those of the
  // market, which sells.
  const served = { price_list_group_id: list.id, branch_id: tills.station.branch.id }
  await given(client.from('b2b_price_list_branch_assignments').insert(served).select(['id']))
  await given(
    client.call('add_partner_prices', {
      p_organization_id: organization,
      p_partner_org_id: organization,
      p_price_list_group_id: list.id,
      p_items: offered.map((good) => ({
        product_id: tills.market.branch.stock.get(good)!,
        price: goods[good].price,
        package_size: null,
      })),
    }),
  )
}

/** The shop at the station runs short, and gets what it needs from the other one. */
class OwnOrder {
  private readonly id: string = randomUUID()
  /**
   * What is on its way of each good. order fills it, forget lowers it, and ship and takeIn move
   * the stock by what it holds at that moment.
   */
  private readonly sent = new Map<Good, number>()

  constructor(private readonly world: World) {}

  async order(): Promise<void> {
    const { people, company, tills, throws } = this.world
    const { client } = await people.lena!.comesIn()
    // From 2 to 6 of each good, so that forget can leave one loaf behind and there is still one to
    // deliver.
    for (const good of offered) this.sent.set(good, 2 + throws(5))
    const saved = await given(
      client.call('save_inter_org_order', {
        p_order_id: this.id,
        p_order_type: 'purchase_order',
        p_seller_org_id: company.organization,
        p_buyer_org_id: company.organization,
        p_items: offered.map((good) => ({
          seller_product_id: tills.market.branch.stock.get(good)!,
          ordered_quantity: this.sent.get(good)!,
          unit_price: goods[good].price,
          notes: null,
        })),
        p_delivery_branch_id: tills.station.branch.id,
        p_expected_delivery_date: null,
        p_notes: null,
        p_send: true,
      }),
    )
    // p_send saves and sends in one call, hence the status 'sent' straight away and not a draft.
    this.world.books.compare('an order to the own branch', 'sent', saved.status)
  }

  /**
   * The order is confirmed before it is shipped. From here until takeIn the goods are in neither
   * branch's stock in the books.
   */
  async ship(): Promise<void> {
    const { people, tills, books } = this.world
    const { client } = await people.jan!.comesIn()
    const { branch } = tills.market
    await given(client.call('set_inter_org_order_status', { p_order_id: this.id, p_status: 'confirmed' }))
    await given(client.call('process_inter_org_shipment', { p_order_id: this.id, p_source_branch_id: branch.id }))
    for (const [good, quantity] of this.sent) books.moveStock(branch.id, good, -quantity)
  }

  /**
   * The order was saved without ids for its lines, so those the database gave are read back here.
   * Jan's client does the reading, also when takeIn calls it for Lena.
   */
  private lines() {
    const { client } = this.world.people.jan!
    return given(
      client.from('inter_org_order_items').select(['id', 'product_name', 'seller_product_id']).eq('order_id', this.id),
    )
  }

  /** A loaf was left behind: the storekeeper says so while the van is on its way, and the loaf is back on the shelf. */
  async forget(): Promise<void> {
    const { people, tills, books } = this.world
    const { client } = await people.jan!.comesIn()
    const good: Good = 'Chleb żytni'
    // If 5 loaves were shipped, 4 stay on the order and 1 goes back to the market's stock.
    const left = this.sent.get(good)! - 1
    const line = (await this.lines()).find(({ product_name }) => product_name === good)!
    const changed = { p_order_id: this.id, p_items: [{ item_id: line.id, quantity: left, unit_price: null }] }
    await given(client.call('change_inter_org_order', changed))
    // Without this takeIn would report and book the loaf that stayed behind.
    this.sent.set(good, left)
    books.moveStock(tills.market.branch.id, good, 1)
  }

  async takeIn(): Promise<void> {
    const { people, tills, books } = this.world
    const { client } = await people.lena!.comesIn()
    const { branch } = tills.station
    // The product's name is the only link from a line back to the good, so the names in the
    // database have to be the keys of the menu.
    const lines = (await this.lines()).map((line) => ({ ...line, good: line.product_name as Good }))
    await given(
      client.call('process_inter_org_receipt', {
        p_order_id: this.id,
        p_items: lines.map(({ id, good }) => ({
          item_id: id,
          received_quantity: this.sent.get(good)!,
          buyer_product_id: branch.stock.get(good)!,
        })),
        p_mappings: [],
      }),
    )
    for (const [good, quantity] of this.sent) books.moveStock(branch.id, good, quantity)
  }
}

export function planOwnOrders(world: World, agenda: Agenda): void {
  if (agenda.number === 1) agenda.at('05:06', () => allowOwnOrders(world))
  // Days 2, 5, 8 and so on, as long as the station is open; the partnership and the prices are
  // there since day 1.
  if (agenda.number % 3 !== 2 || agenda.number >= closing) return
  // All four steps share this one object, and with it the id and the quantities; each planned day
  // gets a new one.
  const order = new OwnOrder(world)
  agenda.at('09:20', () => order.order())
  agenda.at('09:40', () => order.ship())
  agenda.at('09:50', () => order.forget())
  agenda.at('10:25', () => order.takeIn())
}
