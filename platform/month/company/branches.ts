/*
 * Opens a branch and collects the ids that selling in it needs. openBranch renames the first
 * branch of a company or inserts another one, fills it with goods, and adds payment, printer,
 * safe, tables and tag before a till account signs in. readMenu comes last, as it turns the
 * finished products and sets into ids for each dish. Goods, dishes and discounts are found again
 * by their names, so a name changed in one place has to change wherever it is looked up.
 */
import { given, Person } from '../person'
import type { Site } from '../letters'
import { addGoods, addMenu, type DishName, dishes, dishOf, type Good } from './menu'
import type { Company } from './signUp'

export interface Branch {
  id: string
  organization: string
  name: string
  /** the NIP of the company that it has become */
  seller?: string
  /** the account that the shared till is signed in with */
  till: Person
  /**
   * Two different devices: station is a row of pos_terminals, cardTerminal one of
   * payment_terminals.
   */
  station: string
  cardTerminal: string
  /**
   * Both are rows of cash_registers; what sets the safe apart is is_safe.
   */
  drawer: string
  safe: string
  tables: string[]
  /**
   * Ids of the goods in this branch; a copied branch has its own for the same names.
   */
  stock: Map<Good, string>
  /** the product and variant of each dish in this branch, its add-on, and the steps of a set */
  menu: Record<DishName, { product: string; variant: string | null; addon: string | null; steps: string[] }>
  /** what is charged beside a dish */
  bottle: string
  cup: string
  /** at the door, for the time clock */
  tag: string
  /** a tenth off for regular guests, a fifth for those who come early, and a voucher over 5 zł */
  discounts: Record<Discount, string>
}

/** What a cashier can take off a bill. */
export type Discount = 'regular' | 'early' | 'voucher'
/**
 * Written when the first branch is opened and searched for in each branch, so the names must match
 * to the letter.
 */
const discountNames: Record<Discount, string> = {
  regular: 'Stały gość',
  early: 'Wczesny obiad',
  voucher: 'Bon 5 zł',
}

/**
 * Reads products and sets of the branch once and matches them to dishes in memory. It needs a
 * finished menu: the exclamation marks check nothing at run time, so a dish without its product
 * fails when the id is read.
 */
async function readMenu({ owner }: Company, branch: string): Promise<Branch['menu']> {
  const products = await given(
    owner.client
      .from('pos_products')
      .select(['id', 'name', { pos_product_variants: ['id', 'name', { pos_variant_addons: ['id'] }] }])
      .eq('branch_id', branch),
  )
  const sets = await given(
    owner.client
      .from('pos_product_sets')
      .select(['id', 'name', { pos_set_steps: ['id', 'step_number'] }])
      .eq('branch_id', branch),
  )
  const places = Object.keys(dishes).map((name): [string, Branch['menu'][DishName]] => {
    const dish = dishOf(name as DishName)
    // Undefined for a dish without parts, which then goes on to the products below.
    const set = dish.parts && sets.find((known) => known.name === dish.product)!
    if (set) {
      // Rows inside a row come in no promised order, so they are sorted by number. For breakfast
      // the first step is then the food and the second the drink, in the order of its parts.
      const steps = set.pos_set_steps.toSorted((one, other) => one.step_number - other.step_number)
      return [name, { product: set.id, variant: null, addon: null, steps: steps.map(({ id }) => id) }]
    }
    const product = products.find((known) => known.name === dish.product)!
    // Three dishes share the product Kawa and differ here: smallCoffee finds mała, the other two
    // find duża. Bread names no variant, so nothing matches and it gets null.
    const variant = product.pos_product_variants.find((known) => known.name === dish.variant)
    // The first add-on is the right one only as long as addMenu gives a variant no more than one.
    const addon = dish.addon ? variant!.pos_variant_addons[0]!.id : null
    return [name, { product: product.id, variant: variant?.id ?? null, addon, steps: [] }]
  })
  return Object.fromEntries(places) as Branch['menu']
}

/**
 * A branch that can sell: the first one gets goods and menu by hand, another one copies them. Then its till with printer and
 * card terminal, its safe, and tables for guests.
 */
export async function openBranch(
  server: Site,
  company: Company,
  name: string,
  { like, tables: tableCount = 0, cash }: { like?: Branch; tables?: number; cash: number },
): Promise<Branch> {
  const { owner, organization } = company
  const { client } = owner
  const entries = { name, address_city: 'Kraków' }
  const branches = client.from('branches')
  // Sign-up has already made one branch, so the first call only renames it; with like a new row is
  // inserted. Both ways end in the id of one row.
  const written = like
    ? branches.insert({ ...entries, organization_id: organization, status: 'active' })
    : branches.update(entries).eq('id', company.firstBranch)
  const { id } = await given(written.select(['id']).single())
  const place = { organization_id: organization, branch_id: id }

  let stock: Map<Good, string>
  if (like) {
    // Every good of the source branch is copied, under the ids that it has there.
    const assignments = [...like.stock.values()].map((product_id) => ({ product_id }))
    const targets = { p_source_branch_id: like.id, p_target_branch_id: id, p_assignments: assignments }
    await given(client.call('copy_inventory_products_between_branches', targets))
    // The copies have ids of their own, so they are read back by branch and keyed by name.
    const copied = await given(client.from('inventory_products').select(['id', 'name']).eq('branch_id', id))
    stock = new Map(copied.map((good) => [good.name as Good, good.id]))
  } else {
    // Goods go first, because the products of the menu link to their ids.
    stock = await addGoods(company, id)
    await addMenu(company, id, stock)
    // A percentage is a plain number, while the fixed voucher is in złoty: 5, not 500.
    const offered = [
      { ...place, name: discountNames.regular, discount_type: 'percentage' as const, value: 10 },
      { ...place, name: discountNames.early, discount_type: 'percentage' as const, value: 20 },
      { ...place, name: discountNames.voucher, discount_type: 'fixed' as const, value: 5 },
    ]
    await given(client.from('pos_discounts').insert(offered).select(['id']))
  }
  // Comes after goods and menu. The first branch passes null, as its menu was entered above;
  // another one names the branch whose menu it takes.
  await given(client.call('prepare_branch_for_sale', { p_branch_id: id, p_menu_from: like?.id ?? null }))
  const platforms = { code: 'delivery', name: 'Dostawcy', is_delivery_platform: true, display_order: 3 }
  await given(
    client
      .from('pos_payment_methods')
      .insert({ ...place, ...platforms })
      .select(['id']),
  )

  // Expects exactly one terminal in the branch at this point.
  const station = await given(client.from('pos_terminals').select(['id']).eq('branch_id', id).single())
  const printer = { printer_ip: '192.168.1.40', printer_port: 6666, printer_model: 'posnet' }
  await given(client.from('pos_terminals').update(printer).eq('id', station.id))
  const card = { name: 'Terminal', provider: 'eservice', connection_type: 'lan', terminal_ip: '192.168.1.41' } as const
  const cardTerminal = await given(
    client
      .from('payment_terminals')
      .insert({ ...place, ...card })
      .select(['id'])
      .single(),
  )
  // Has to be read before the safe is inserted: both are in cash_registers, and single() fails on
  // two rows.
  const drawer = await given(client.from('cash_registers').select(['id']).eq('branch_id', id).single())
  const safe = await given(
    client
      .from('cash_registers')
      .insert({
        ...place,
        name: 'Sejf',
        is_safe: true,
        available_for_pos: false,
        available_for_wages: true,
        initial_balance: cash,
      })
      .select(['id'])
      .single(),
  )

  const settings = client.from('pos_branch_settings').update({ allow_price_editing: true })
  await given(settings.eq('branch_id', id).select(['id']))

  const tables: string[] = []
  // Without tables there is no floor plan either, and the branch keeps an empty list, as Dworzec
  // does.
  if (tableCount > 0) {
    const plan = await given(
      client
        .from('pos_floor_plans')
        .insert({ ...place, name: 'Sala' })
        .select(['id'])
        .single(),
    )
    // One after the other, so that the ids stand in the order of the numbers: tables[0] is table
    // 1.
    for (let number = 1; number <= tableCount; number++) {
      const table = { ...place, floor_plan_id: plan.id, table_number: String(number) }
      tables.push((await given(client.from('pos_tables').insert(table).select(['id']).single())).id)
    }
  }

  // The ending tells the first branch from a copied one, which is enough for two.
  const tag = `04:A2:3B:${like ? '1D' : '1C'}`
  await given(
    client
      .from('branch_nfc_tags')
      .insert({ ...place, tag_id: tag, description: 'Wejście' })
      .select(['id']),
  )

  const account = { organizationId: organization, branchId: id }
  // The function makes the account of the till and returns its e-mail and password, with which the
  // till signs in.
  const { email, password } = await given(client.invoke('create-pos-terminal', { body: account }))
  const till = await new Person(server, `Kasa ${name}`, email, password).signsIn()
  const made = { id, organization, name, till, station: station.id, cardTerminal: cardTerminal.id }
  // Asked by the till itself, not by the owner, and only after products and discounts are in.
  const start = await given(till.client.call('get_pos_sale_init', { p_branch_id: id }))
  // addMenu enters one type of deposit and one of packaging, so the first link of each leads to
  // it.
  const bottle = start.deposit_product_links[0]!.deposit_type_id
  const cup = start.sup_variant_links[0]!.sup_packaging_id
  const discountOf = (kind: Discount) => start.discounts.find(({ name }) => name === discountNames[kind])!.id
  const discounts = { regular: discountOf('regular'), early: discountOf('early'), voucher: discountOf('voucher') }
  const menu = await readMenu(company, id)
  return { ...made, drawer: drawer.id, safe: safe.id, tables, stock, menu, bottle, cup, discounts, tag }
}
