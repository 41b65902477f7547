import { asService } from '#backend/auth/accounts'
import type { Backend } from '#backend/backend'
import type { Run } from '#backend/database/database'
import { service } from '#backend/database/database'
import { refuse } from '#backend/functions/serverFunction'
import { type Aggregator, aggregatorOf, type Stock } from './aggregator'
import { isSold } from './content'
import type { MenuLink } from './menuOf'
import { follow, heldBy, offered, type Rule, settle } from './rules'

interface Item {
  id: string
  name: string
  is_active: boolean
  is_sold: boolean
  whole_id: string | null
}

/** A size that is no product of its own goes with its dish. */
const isWhole = `item.item_type = 'variant' and not item.export_as_product
  and whole.hubrise_connection_id = item.hubrise_connection_id and whole.item_type = 'product'
  and whole.pos_product_id = item.pos_product_id`

async function readState(run: Run, { id }: MenuLink) {
  // rules see what the one before them has changed
  await run('select access.take_turn($1)', [id])
  const [items, rules] = [
    await run<Item>(
      `select item.id, coalesce(nullif(item.name_override, ''), concat_ws(' ', product.name, variant.name)) as name,
         item.is_active, ${isSold} as is_sold, whole.id as whole_id
       from hubrise_catalog_items item
       left join pos_products product on product.id = item.pos_product_id
       left join pos_product_variants variant on variant.id = item.pos_variant_id
       left join hubrise_catalog_items whole on ${isWhole}
       where item.hubrise_connection_id = $1`,
      [id],
    ),
    await run<Rule & { id: string }>(
      `select rule.id, name, trigger_mode,
         coalesce(array_agg(item_id order by item.id) filter (where role = 'trigger'), '{}') as sources,
         coalesce(array_agg(item_id order by item.id) filter (where role = 'trigger_on'), '{}') as "switchOn",
         coalesce(array_agg(item_id order by item.id) filter (where role = 'target'), '{}') as targets
       from hubrise_availability_rules rule join hubrise_availability_rule_items item on rule_id = rule.id
       where hubrise_connection_id = $1 and is_enabled group by rule.id order by created_at, rule.id`,
      [id],
    ),
  ]
  const byId = new Map(items.map((item) => [item.id, item]))
  return {
    rules,
    byId,
    state: new Map(items.map((item) => [item.id, item.is_active])),
    sold: (one: string) => byId.get(one)?.is_sold ?? false,
    wholeOf: (one: string) => byId.get(one)?.whole_id,
  }
}

const write = (run: Run, changes: ReadonlyMap<string, boolean>) =>
  run(
    `update hubrise_catalog_items item set is_active = changed.is_active, is_told = false, updated_at = now()
     from unnest($1::uuid[], $2::boolean[]) changed (id, is_active) where item.id = changed.id`,
    [[...changes.keys()], [...changes.values()]],
  )

const because = (name: string, { name: rule, trigger_mode, switchOn }: Rule, byId: ReadonlyMap<string, Item>) =>
  trigger_mode === 'event'
    ? `„${name}” włącza tylko ${switchOn.map((id) => `„${byId.get(id)?.name}”`).join(', ')} (reguła „${rule}”)`
    : `„${name}” jest wyłączone przez regułę „${rule}”, dopóki wyłączone są jej źródła`

/**
 * Switches one item for deliveries, and what rules tie to it. What is off at the till or by a rule is not switched on: guests
 * would order what is not there.
 */
export async function switchItem(backend: Backend, link: MenuLink, id: string, is_active: boolean): Promise<void> {
  const changed = await backend.database.transaction(service, async (run) => {
    const { rules, byId, state, sold, wholeOf } = await readState(run, link)
    const item = byId.get(id)
    if (!item) return refuse('Tej pozycji nie ma już w menu delivery')
    if (is_active && !item.is_sold) refuse(`„${item.name}” jest wyłączone na kasie. Włącz je najpierw tam`)
    const holding = is_active && !item.is_active && heldBy(id, offered(state, wholeOf), rules)
    if (holding) refuse(because(item.name, holding, byId))
    const switched = new Map([[id, is_active]])
    const changes = new Map([...switched, ...follow(switched, state, rules, sold, wholeOf)])
    await write(run, changes)
    return [...changes.keys()]
  })
  await tell(backend, link, changed)
}

/** Brings the items in line with what the till sells now; gives why some of them stay off. */
export async function switchWithTill(backend: Backend, link: MenuLink, ids: readonly string[]): Promise<string | null> {
  const { changed, kept } = await backend.database.transaction(service, async (run) => {
    const { rules, byId, state, sold, wholeOf } = await readState(run, link)
    const held: string[] = []
    const switched = new Map<string, boolean>()
    for (const id of ids) {
      const item = byId.get(id)
      if (!item || item.is_active === item.is_sold) continue
      const holding = item.is_sold && heldBy(id, offered(state, wholeOf), rules)
      if (holding) held.push(because(item.name, holding, byId))
      else switched.set(id, item.is_sold)
    }
    const changes = new Map([...switched, ...follow(switched, state, rules, sold, wholeOf)])
    await write(run, changes)
    await run('update hubrise_catalog_items set follows_till = false, is_told = false where id = any ($1::uuid[])', [
      ids,
    ])
    return { changed: [...changes.keys()], kept: held }
  })
  // also when nothing has changed here: an earlier call may not have reached the platforms
  await tell(backend, link, [...new Set([...ids, ...changed])])
  return kept[0] ?? null
}

/** Does what a saved rule asks for as things are, and gives the number of items that it has switched. */
export async function applyRule(backend: Backend, link: MenuLink, ruleId: string): Promise<number> {
  const changed = await backend.database.transaction(service, async (run) => {
    const { rules, state, sold, wholeOf } = await readState(run, link)
    const rule = rules.find(({ id }) => id === ruleId)
    if (!rule) return []
    const switched = settle(rule, state, sold, wholeOf)
    const changes = new Map([...switched, ...follow(switched, state, rules, sold, wholeOf)])
    await write(run, changes)
    return [...changes.keys()]
  })
  await tell(backend, link, changed)
  return changed.length
}

/**
 * What guests can order, by the refs of the menu: a size goes with its product, and everything with the till. Without ids the
 * whole menu.
 */
async function readStock(run: Run, link: MenuLink, ids: readonly string[] | null) {
  const rows = await run<{ ref: string; product: string; is_available: boolean }>(
    `select item.hubrise_ref as ref, coalesce(item.pos_product_id, item.id) as product,
       item.is_active and coalesce(whole.is_active, true) and ${isSold} as is_available
     from hubrise_catalog_items item
     left join pos_products product on product.id = item.pos_product_id
     left join pos_product_variants variant on variant.id = item.pos_variant_id
     left join hubrise_catalog_items whole on ${isWhole}
     where item.hubrise_connection_id = $1 and item.hubrise_ref is not null
       and ($2::uuid[] is null or item.id = any ($2) or whole.id = any ($2))
       and not (item.item_type = 'product' and exists (select from hubrise_catalog_items size
         where size.hubrise_connection_id = $1 and size.item_type = 'variant' and size.pos_product_id = item.pos_product_id))`,
    [link.id, ids],
  )
  return {
    stock: rows.map(({ ref, is_available }): Stock => ({ sku_ref: ref, stock: is_available ? null : '0' })),
    products: new Set(rows.map(({ product }) => product)).size,
    soldOut: new Set(rows.filter((row) => !row.is_available).map(({ product }) => product)).size,
  }
}

/** Sends the availability of the whole menu. */
export async function pushStock(backend: Backend, link: MenuLink, aggregator?: Aggregator) {
  const known = await readStock(asService(backend), link, null)
  await (aggregator ?? (await aggregatorOf(backend, link))).putStock(known.stock, true)
  return known
}

/** Says what guests can order of these items. What the platforms do not hear now, they are told again by the clock. */
export async function tell(backend: Backend, link: MenuLink, ids: readonly string[]): Promise<void> {
  if (ids.length === 0 || !link.is_connected) return
  const run = asService(backend)
  const items = await run<{ id: string; version: string }>(
    'select id, xmin::text as version from hubrise_catalog_items where id = any ($1::uuid[])',
    [ids],
  )
  const { stock } = await readStock(run, link, ids)
  await (await aggregatorOf(backend, link)).putStock(stock, false)
  await run(
    `update hubrise_catalog_items item set is_told = true from unnest($1::uuid[], $2::text[]) sent (id, version)
     where item.id = sent.id and xmin::text = version and not is_told`,
    [items.map(({ id }) => id), items.map(({ version }) => version)],
  )
}
