-- ── Categories of the stock ─────────────────────────────────────────────────────────────────────────────────

-- Numbers categories by their places in the list.
create function reorder_inventory_categories(p_category_ids uuid[]) returns void
language plpgsql security definer set search_path = ''
as $$
begin
  perform access.require(organization_id, 'inventory', 'create', branch_id) from (
    select distinct organization_id, branch_id from public.inventory_categories where id = any (p_category_ids)) places;
  update public.inventory_categories category set sort_order = place - 1, updated_at = now()
    from unnest(p_category_ids) with ordinality listed (id, place)
    where category.id = listed.id and sort_order <> place - 1;
end
$$;

-- Gives other branches some categories of one, on request with their products and nothing in stock. What a branch has by the
-- same name stays as it is and takes the products that the branch lacks.
create function copy_inventory_categories(
  p_source_branch_id uuid,
  p_category_ids uuid[],
  p_target_branch_ids uuid[],
  p_with_products boolean default false
) returns table (categories_copied integer, categories_skipped integer, products_copied integer)
language plpgsql security definer set search_path = ''
as $$
#variable_conflict use_column
declare
  organization uuid := (select organization_id from public.branches where id = p_source_branch_id);
  target uuid;
  written integer;
begin
  perform access.require(organization, 'inventory', 'create', p_source_branch_id);
  categories_copied := 0;
  categories_skipped := 0;
  products_copied := 0;
  foreach target in array p_target_branch_ids loop
    perform access.require(organization, 'inventory', 'create', target);
    -- two people who copy into one branch take turns
    perform pg_advisory_xact_lock(hashtextextended('stock products of ' || target, 0));
    with chosen as (
      select distinct on (lower(name)) * from public.inventory_categories
      where branch_id = p_source_branch_id and id = any (p_category_ids) order by lower(name), sort_order
    )
    insert into public.inventory_categories (organization_id, branch_id, name, description, color, sort_order)
      select organization, target, name, description, color,
        (select coalesce(max(sort_order) + 1, 0) from public.inventory_categories where branch_id = target)
          + row_number() over (order by sort_order, name) - 1
      from chosen where not exists (
        select from public.inventory_categories theirs where theirs.branch_id = target and lower(theirs.name) = lower(chosen.name));
    get diagnostics written = row_count;
    categories_copied := categories_copied + written;
    categories_skipped := categories_skipped + (select count(*)::integer from public.inventory_categories
      where branch_id = p_source_branch_id and id = any (p_category_ids)) - written;
    continue when not p_with_products;

    insert into public.inventory_products (organization_id, branch_id, category_id, name, sku, unit, min_quantity, max_quantity,
        barcode, is_active, purchase_price_gross, purchase_vat_rate, sell_price_gross, sell_price_net, vat_rate, notes,
        default_contractor_id, created_by)
      select distinct on (lower(product.name)) organization, target,
        (select id from public.inventory_categories theirs
          where theirs.branch_id = target and lower(theirs.name) = lower(source.name) order by sort_order limit 1),
        product.name, sku, unit, min_quantity, max_quantity, barcode, product.is_active, purchase_price_gross, purchase_vat_rate,
        sell_price_gross, sell_price_net, vat_rate, notes, default_contractor_id, null
      from public.inventory_products product join public.inventory_categories source on source.id = category_id
      where product.branch_id = p_source_branch_id and category_id = any (p_category_ids) and not exists (
        select from public.inventory_products theirs where theirs.branch_id = target and lower(theirs.name) = lower(product.name))
      order by lower(product.name), source.sort_order, product.id;
    get diagnostics written = row_count;
    products_copied := products_copied + written;
  end loop;
  return next;
end
$$;

grant execute on function reorder_inventory_categories, copy_inventory_categories to authenticated;
