import type { Run } from '#backend/database/database'
import type { OfferedCategory, OfferedProduct } from '../../serverFunctions'

interface Place {
  id: string
  organization_id: string
  link: { id: string } | null
}

const ofBranch = `organization_id = $1 and (branch_id = $2 or branch_id is null)`

/** The till's categories with what each holds itself, for who chooses what the platforms shall show. */
export const listPosCategories = (run: Run, { id, organization_id, link }: Place) =>
  run<OfferedCategory>(
    `select id, name, parent_category_id as parent_id, (
         select count(*) from pos_products where category_id = category.id and product_type = 'normal' and ${ofBranch}
       ) as product_count,
       exists (select from hubrise_catalog_categories
         where pos_category_id = category.id and hubrise_connection_id = $3) as already_imported
     from pos_product_categories category where ${ofBranch} order by display_order, name, id`,
    [organization_id, id, link?.id ?? null],
  )

/** The till's products with the price from which they are sold; what is sold out at the moment stands among them. */
export const listPosProducts = (run: Run, { id, organization_id, link }: Place) =>
  run<OfferedProduct>(
    `select id, name, category_id, coalesce(nullif(sell_price_gross, 0), (
         select min(sell_price_gross) from pos_product_variants
         where pos_product_id = product.id and parent_variant_id is null and sell_price_gross > 0)) as price,
       image_url is not null as has_image,
       exists (select from hubrise_catalog_items
         where pos_product_id = product.id and item_type = 'product' and hubrise_connection_id = $3) as already_imported
     from pos_products product where product_type = 'normal' and ${ofBranch} order by display_order, name, id`,
    [organization_id, id, link?.id ?? null],
  )
