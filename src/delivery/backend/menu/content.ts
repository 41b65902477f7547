/*
 * Reads the whole delivery menu of one link in a single query and defines the shape in which the
 * other code gets it. Values that staff entered for delivery win over those of the till, and rows
 * that cannot be sold are mostly kept, with flags or a null price, so that buildCatalogue can say
 * why they are missing. The condition isSold is a piece of SQL that expects the names product and
 * variant in the query around it, and choicesOf works on the items once they are read.
 */
import type { Run } from '#backend/database/database'
import type { MenuLink } from './menuOf'

export interface MenuItem {
  id: string
  /** changes with every change of the row */
  version: string
  ref: string
  item_type: 'product' | 'variant'
  /**
   * The product in the till. The row of a dish and the rows of its variants share it, which is how
   * choicesOf brings them together.
   */
  product_id: string | null
  variant_id: string | null
  category_id: string | null
  /**
   * Makes a variant a product of its own, and its name is then put together from the product and
   * the variant, unless staff gave it one.
   */
  export_as_product: boolean
  name: string
  description: string | null
  /** in złote; none: neither the delivery menu nor the till has one */
  price: number | null
  /** in grosze, by platform */
  platform_prices: Record<string, number>
  image_id: string | null
  /** switched on for deliveries */
  is_active: boolean
  /** the till sells it now */
  is_sold: boolean
  sort_order: number
}

export interface AddonGroup {
  id: string
  item_id: string
  name: string
  min_selections: number
  max_selections: number | null
  /**
   * Only addons that are switched on and have a ref are read, so the list can be empty while the
   * group is still there.
   */
  addons: { ref: string; name: string; price: number }[]
}

export interface Promotion {
  id: string
  name: string
  pricing_effect: 'percentage_off' | 'price_off'
  /**
   * Its unit depends on pricing_effect: a percentage, or an amount in złote.
   */
  pricing_value: number
  min_order_amount: number | null
  coupon_code: string | null
  day_of_week: string | null
  start_date: string | null
  end_date: string | null
  /**
   * True only from the second day after end_date: on 5 May a promotion that ended on 3 May is
   * over, and one of 4 May is not yet. Without an end date it is false.
   */
  has_ended: boolean
}

export interface MenuContent {
  categories: { id: string; name: string; is_active: boolean }[]
  items: MenuItem[]
  groups: AddonGroup[]
  promotions: Promotion[]
}

/** The delivery menu of a link as guests would see it now, what the till says put in where staff left a field empty. */
export async function readMenu(run: Run, { id }: MenuLink): Promise<MenuContent> {
  // A till price of 0 counts as no price, while a delivery price of 0 is kept and means free.
  // Texts of nothing but spaces count as not filled in, so the till's text is used. Promotions
  // that are switched off are not read at all, but ended ones are.
  const [menu] = await run<{ menu: MenuContent }>(
    `with prices as materialized (
       select variant_id, full_price from delivery_variants(array(
         select pos_product_id from hubrise_catalog_items where hubrise_connection_id = $1 and item_type = 'variant'))
     )
     select json_build_object(
       'categories', (
         select coalesce(json_agg(category order by sort_order, name, id), '[]') from (
           select id, name, is_active, sort_order from hubrise_catalog_categories where hubrise_connection_id = $1) category),
       'items', (
         select coalesce(json_agg(entry order by sort_order, name, id), '[]') from (
           select item.id, item.xmin::text as version, hubrise_ref as ref, item_type, item.pos_product_id as product_id,
             item.pos_variant_id as variant_id, hubrise_category_id as category_id, export_as_product,
             coalesce(nullif(trim(name_override), ''), case
               when item_type = 'variant' and export_as_product then concat_ws(' ', product.name, variant.name)
               when item_type = 'variant' then variant.name else product.name end, '') as name,
             coalesce(nullif(trim(description_override), ''), product.description) as description,
             coalesce(price_delivery, nullif(
               case item_type when 'variant' then coalesce(choice.full_price, variant.sell_price_gross) else product.sell_price_gross end, 0)) as price,
             platform_prices, hubrise_image_id as image_id, item.is_active, ${isSold} as is_sold, item.sort_order
           from hubrise_catalog_items item
           left join pos_products product on product.id = item.pos_product_id
           left join pos_product_variants variant on variant.id = item.pos_variant_id
           left join prices choice on choice.variant_id = item.pos_variant_id
           where hubrise_connection_id = $1) entry),
       'groups', (
         select coalesce(json_agg(entry order by sort_order, id), '[]') from (
           select id, hubrise_catalog_item_id as item_id, name, min_selections, max_selections, sort_order, (
             select coalesce(json_agg(json_build_object('ref', hubrise_ref,
               'name', coalesce(nullif(trim(name_override), ''), addon.name, 'Dodatek'), 'price', price_delivery)
               order by kept.sort_order, kept.id), '[]')
             from hubrise_catalog_addons kept left join pos_variant_addons addon on addon.id = pos_variant_addon_id
             where hubrise_addon_group_id = holder.id and kept.is_active and coalesce(addon.is_active, true)
               and hubrise_ref is not null) as addons
           from hubrise_catalog_addon_groups holder where hubrise_connection_id = $1) entry),
       'promotions', (
         select coalesce(json_agg(promotion order by sort_order, id), '[]') from (
           select *, coalesce(end_date < current_date - 1, false) as has_ended from hubrise_delivery_promotions
           where hubrise_connection_id = $1 and is_active) promotion)) as menu`,
    [id],
  )
  // The outer select has no table, so there is exactly one row, and a link without any menu gives
  // four empty lists.
  return menu!.menu
}

/** Of an item with its product and variant beside it: whether the till sells it, and every variant above its own. */
export const isSold = `(coalesce(product.is_active, true) and not exists (
  with recursive above as (
    select variant.parent_variant_id as id, variant.is_active
    union all
    select higher.parent_variant_id, higher.is_active
    from above join pos_product_variants higher on higher.id = above.id
  )
  select from above where not above.is_active))`

/** The variants that guests choose between when they order a product; those sold as products of their own are not among them. */
export const choicesOf = (items: readonly MenuItem[]) => {
  // Built once for all items, so that asking about each of them afterwards is a lookup and not
  // another pass through the list.
  const choices = new Map<string, MenuItem[]>()
  for (const item of items)
    if (item.item_type === 'variant' && item.product_id)
      choices.set(item.product_id, [...(choices.get(item.product_id) ?? []), item])
  return (item: MenuItem) => {
    // A variant has no choices of its own, so both lists are empty for it.
    const all = item.item_type === 'product' ? (choices.get(item.product_id ?? '') ?? []) : []
    // Both lists are needed: with two variants that are both exported, all has two and offered
    // none, which differs from a dish that never had variants.
    return { all, offered: all.filter((variant) => !variant.export_as_product) }
  }
}
