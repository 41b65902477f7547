/*
 * Reads a branch's sets from the till and works out which dishes and variants each step lets a
 * guest choose. readSets fetches everything as one JSON value and narrows it in memory with
 * offerOfStep and the variant restrictions. describeSets then takes that result and compares it
 * with the delivery items, to show how much of each set is on the menu.
 */
import type { Run } from '#backend/database/database'
import { offerOfStep } from '@/pos/catalog/backend/offerOfStep'
import type { DeliverySet } from '../../serverFunctions'
import type { MenuItem } from './content'
import type { MenuLink } from './menuOf'

/**
 * A missing or empty list restricts nothing.
 */
interface Restriction {
  variant_ids?: string[]
}

/**
 * A set as the query gives it, with its steps still described by categories and not yet by dishes.
 */
interface KeptSet {
  pos_set_id: string
  name: string
  pos_price: number
  /** the till sells it */
  is_active: boolean
  /**
   * Null, like version, when the set has no row in hubrise_catalog_sets for this connection, since
   * that table is left-joined.
   */
  cfg: DeliverySet['cfg']
  /** changes with every change of its settings */
  version: string | null
  steps: {
    id: string
    name: string
    /**
     * Zero for a step that isn't required, whatever minimum the till keeps for it.
     */
    min_selections: number
    max_selections: number
    included_in_price: boolean
    categories: {
      category_id: string
      selected_product_ids: string[] | null
      variant_restrictions: Record<string, Restriction> | null
    }[]
    /**
     * Keyed by product id; a dish that isn't listed costs nothing extra.
     */
    extra_prices: Record<string, number>
  }[]
}

interface TillMenu {
  sets: KeptSet[]
  categories: { id: string; parent_category_id: string | null }[]
  products: { id: string; name: string; category_id: string | null; variants: Choice[] }[]
}

interface Choice {
  id: string
  name: string
  /**
   * The ids by which a restriction can reach this variant: naming any one of them is enough.
   */
  lineage: string[]
}

export interface OfferedSet extends Omit<KeptSet, 'steps'> {
  steps: (Omit<KeptSet['steps'][number], 'categories' | 'extra_prices'> & {
    products: { id: string; name: string; extra: number; variants: Choice[] }[]
  })[]
}

/** The branch's sets with what guests choose from in each step, as the till offers it. */
export async function readSets(run: Run, { id, branch_id, organization_id }: MenuLink): Promise<OfferedSet[]> {
  // Dishes count when they are active or already have an item under this connection, and those
  // with no branch belong to the whole organisation. Inactive sets are read too and carry their
  // flag. The coalesce around each aggregate matters: json_agg over no rows gives null, and the
  // code below maps over these lists without checking. version is the row's xmin, which PostgreSQL
  // changes on each update, so markSent can tell whether the settings were touched after this
  // read.
  const [read] = await run<{ menu: TillMenu }>(
    `with offered as materialized (
       select id, name, category_id, display_order from pos_products
       where organization_id = $3 and (branch_id = $2 or branch_id is null) and (is_active or id in (
         select pos_product_id from hubrise_catalog_items where hubrise_connection_id = $1))
     ), choices as (
       select product_id, json_agg(json_build_object('id', variant_id, 'name', full_name, 'lineage', lineage) order by way)
         as variants
       from delivery_variants(array(select id from offered)) group by product_id
     )
     select json_build_object(
       'categories', (select coalesce(json_agg(json_build_object('id', id, 'parent_category_id', parent_category_id)), '[]')
         from pos_product_categories where organization_id = $3),
       'products', (select coalesce(json_agg(json_build_object('id', id, 'name', name, 'category_id', category_id,
           'variants', coalesce(variants, '[]')) order by display_order, name, id), '[]')
         from offered left join choices on product_id = id),
       'sets', (
         select coalesce(json_agg(json_build_object('pos_set_id', sets.id, 'name', sets.name,
           'pos_price', sets.sell_price_gross, 'is_active', sets.is_active, 'cfg', cfg, 'version', cfg.xmin::text, 'steps', (
             select coalesce(json_agg(json_build_object('id', step.id, 'name', name,
               'min_selections', case when is_required then min_selections else 0 end, 'max_selections', max_selections,
               'included_in_price', is_included_in_price, 'categories', (
                 select coalesce(json_agg(json_build_object('category_id', category_id,
                   'selected_product_ids', selected_product_ids, 'variant_restrictions', variant_restrictions)
                   order by category.display_order, category.name, place.id), '[]')
                 from pos_set_step_categories place join pos_product_categories category on category.id = category_id
                 where step_id = step.id), 'extra_prices', (
                 select coalesce(json_object_agg(product_id, extra_price), '{}')
                 from pos_set_step_products where step_id = step.id))
               order by step_number, step.display_order, step.id), '[]')
             from pos_set_steps step where set_id = sets.id))
           order by sets.display_order, sets.name, sets.id), '[]')
         from pos_product_sets sets
         left join hubrise_catalog_sets cfg on cfg.pos_set_id = sets.id and cfg.hubrise_connection_id = $1
         where sets.branch_id = $2)) as menu`,
    [id, branch_id, organization_id],
  )
  // The outer select has no from clause, so it gives exactly one row even for a branch without
  // sets.
  const { sets, categories } = read!.menu
  // offerOfStep receives the dishes with this flag added; the flag is dropped again when the
  // result is built below.
  const products = read!.menu.products.map((product) => ({ ...product, has_variants: product.variants.length > 0 }))
  return sets.map((set) => ({
    ...set,
    steps: set.steps.map(({ categories: places, extra_prices, ...step }) => ({
      ...step,
      products: offerOfStep(places, categories, products).flatMap(({ place, products: offered }) =>
        offered.map((product) => {
          // With allowed holding only a, a variant of lineage a, b stays and one of lineage c
          // goes. With nothing allowed explicitly, all variants stay.
          const allowed = place.variant_restrictions?.[product.id]?.variant_ids ?? []
          return {
            id: product.id,
            name: product.name,
            // what a set includes costs nothing more, whatever stands beside the dish
            extra: step.included_in_price ? 0 : (extra_prices[product.id] ?? 0),
            variants: product.variants.filter(
              ({ lineage }) => allowed.length === 0 || lineage.some((one) => allowed.includes(one)),
            ),
          }
        }),
      ),
    })),
  }))
}

/** The sets as the delivery menu shows them: with what of each step is in it. */
export function describeSets(sets: readonly OfferedSet[], items: readonly MenuItem[]): DeliverySet[] {
  // Product and variant ids share one set, so a dish counts as in delivery as soon as any item
  // carries its product_id, even an item for just one of its variants.
  const known = new Set(items.flatMap(({ product_id, variant_id }) => [product_id, variant_id]))
  return sets.map((set) => {
    // Counts a dish once however many steps offer it: steps with A, B and B, C give a total of 3,
    // and if only B is on the menu, in_delivery is 1.
    const offered = new Set(set.steps.flatMap((step) => step.products.map(({ id }) => id)))
    return {
      ...set,
      coverage: { total: offered.size, in_delivery: [...offered].filter((id) => known.has(id)).length },
      steps: set.steps.map((step) => ({
        ...step,
        products: step.products.map(({ id, name, variants }) => ({
          id,
          name,
          in_delivery: known.has(id),
          variants: variants.map((variant) => ({ name: variant.name, in_delivery: known.has(variant.id) })),
        })),
      })),
    }
  })
}
