import type { Update } from '@/core/client/tables'

type Links<Table extends LinkTable, Owner extends string> = Omit<Update<Table>, 'id' | 'organization_id' | Owner>[]
type LinkTable =
  | 'pos_product_inventory_links'
  | 'pos_product_sup_links'
  | 'pos_product_deposit_links'
  | 'pos_addon_inventory_links'

interface Carried {
  inventory_links?: Links<'pos_product_inventory_links', 'product_id'>
  sup_links?: Links<'pos_product_sup_links', 'product_id'>
  deposit_links?: Links<'pos_product_deposit_links', 'product_id'>
}

type SavedAddon = Omit<Update<'pos_variant_addons'>, 'variant_id' | 'organization_id'> & {
  inventory_links?: Links<'pos_addon_inventory_links', 'addon_id'>
}

type SavedVariant = Omit<
  Update<'pos_product_variants'>,
  'pos_product_id' | 'parent_variant_id' | 'organization_id' | 'branch_id'
> &
  Carried & { variants?: SavedVariant[]; addons?: SavedAddon[] }

/**
 * A product as `save_pos_product` takes it, with as much of what belongs to it as is to be written. What has an id is
 * changed, what has none is added; a list that is named is complete.
 */
export type SavedProduct = Update<'pos_products'> & Carried & { variants?: SavedVariant[]; allergens?: number[] }

declare module '@/core/client/schema' {
  interface Shapes {
    'save_pos_product.p_product': SavedProduct
    'reorder_pos_products.p_products': { id: string; display_order: number }[]
  }
}
