-- ── Products of one branch for another ──────────────────────────────────────────────────────────────────────

-- What copying would do in each branch: where a product's category has its like by name, and which products stand there already.
create function preview_inventory_copy_categories(
  p_source_branch_id uuid,
  p_target_branch_ids uuid[],
  p_product_ids uuid[]
) returns jsonb -- [{branch_id, categories, products}]
language plpgsql stable security definer set search_path = ''
as $$
declare
  organization uuid := (select organization_id from public.branches where id = p_source_branch_id);
  branch uuid;
begin
  foreach branch in array array[p_source_branch_id] || p_target_branch_ids loop
    perform access.require(organization, 'inventory', 'create', branch);
  end loop;
  return (
    select coalesce(jsonb_agg(jsonb_build_object('branch_id', target,
      'categories', (
        select coalesce(jsonb_agg(jsonb_build_object('id', id, 'name', name) order by sort_order, name), '[]')
        from public.inventory_categories where branch_id = target),
      'products', (
        select coalesce(jsonb_agg(jsonb_build_object('source_product_id', product.id, 'source_product_name', product.name,
          'source_category_name', category.name,
          'matched_target_category_id', (
            select id from public.inventory_categories theirs
            where theirs.branch_id = target and lower(theirs.name) = lower(category.name) order by sort_order limit 1),
          'name_collision', exists (
            select from public.inventory_products theirs
            where theirs.branch_id = target and is_active and lower(theirs.name) = lower(product.name))) order by product.name), '[]')
        from public.inventory_products product left join public.inventory_categories category on category.id = category_id
        where product.id = any (p_product_ids) and product.branch_id = p_source_branch_id)) order by place), '[]')
    from unnest(p_target_branch_ids) with ordinality chosen (target, place));
end
$$;

-- Copies products with their prices and limits, and with nothing in stock. p_assignments says where each goes:
-- [{product_id, target_category_id or create_category_name or neither}]
create function copy_inventory_products_between_branches(
  p_source_branch_id uuid,
  p_target_branch_id uuid,
  p_assignments jsonb
) returns jsonb -- {copied, skipped, skipped_names}
language plpgsql security definer set search_path = ''
as $$
declare
  organization uuid := (select organization_id from public.branches where id = p_source_branch_id);
  skipped text[];
  copied integer;
begin
  perform access.require(organization, 'inventory', 'create', p_source_branch_id);
  perform access.require(organization, 'inventory', 'create', p_target_branch_id);
  -- two people who copy into one branch take turns
  perform pg_advisory_xact_lock(hashtextextended('stock products of ' || p_target_branch_id, 0));

  insert into public.inventory_categories (organization_id, branch_id, name, color, sort_order)
    select organization, p_target_branch_id, min(wanted), coalesce(min(source.color), '#6366f1'),
      (select coalesce(max(sort_order) + 1, 0) from public.inventory_categories where branch_id = p_target_branch_id)
        + row_number() over (order by min(source.sort_order), min(wanted)) - 1
    from jsonb_to_recordset(p_assignments) chosen (create_category_name text)
    cross join lateral (select nullif(trim(create_category_name), '') as wanted) named
    left join public.inventory_categories source on source.branch_id = p_source_branch_id and lower(source.name) = lower(wanted)
    where wanted is not null and not exists (select from public.inventory_categories theirs
      where theirs.branch_id = p_target_branch_id and lower(theirs.name) = lower(wanted))
    group by lower(wanted);

  with chosen as (
    select product.*, coalesce(
        (select id from public.inventory_categories where id = target_category_id and branch_id = p_target_branch_id),
        (select id from public.inventory_categories theirs where theirs.branch_id = p_target_branch_id
          and lower(theirs.name) = lower(trim(create_category_name)) order by sort_order limit 1)) as target_category,
      exists (select from public.inventory_products theirs
        where theirs.branch_id = p_target_branch_id and theirs.is_active and lower(theirs.name) = lower(product.name))
        or row_number() over (partition by lower(product.name) order by product.id) > 1 as stands
    from jsonb_to_recordset(p_assignments) wanted (product_id uuid, target_category_id uuid, create_category_name text)
    join public.inventory_products product on product.id = product_id and product.branch_id = p_source_branch_id
  ), written as (
    insert into public.inventory_products (organization_id, branch_id, category_id, name, sku, barcode, unit, min_quantity,
        max_quantity, default_contractor_id, last_purchase_price, purchase_price_gross, purchase_vat_rate, sell_price_net,
        sell_price_gross, vat_rate, notes)
      select organization, p_target_branch_id, target_category, name, sku, barcode, unit, min_quantity, max_quantity,
        default_contractor_id, last_purchase_price, purchase_price_gross, purchase_vat_rate, sell_price_net, sell_price_gross,
        vat_rate, notes
      from chosen where not stands
    returning id
  )
  select (select count(*) from written), (select coalesce(array_agg(name order by name), '{}') from chosen where stands)
    into copied, skipped;
  return jsonb_build_object('copied', copied, 'skipped', cardinality(skipped), 'skipped_names', to_jsonb(skipped));
end
$$;

grant execute on function preview_inventory_copy_categories, copy_inventory_products_between_branches to authenticated;
