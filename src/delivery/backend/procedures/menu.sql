-- ── The delivery menu ───────────────────────────────────────────────────────────────────────────────────────

-- The last choices of products with variants: what a guest orders. A variant below another one carries the names of both
-- and the price of both.
create function delivery_variants(p_product_ids uuid[])
returns table (variant_id uuid, product_id uuid, full_name text, full_price numeric, is_below boolean, is_sold boolean, way text[],
  lineage uuid[])
language sql stable set search_path = ''
as $$
  with recursive choice as (
    select id, pos_product_id, name, sell_price_gross::numeric as price, false as is_below, is_active,
      array[to_char(display_order, 'FM0000000000') || name] as way, array[id] as lineage
    from public.pos_product_variants where pos_product_id = any (p_product_ids) and parent_variant_id is null
    union all
    select lower.id, lower.pos_product_id, choice.name || ' / ' || lower.name,
      case lower.price_type when 'replacement' then lower.sell_price_gross::numeric
        else coalesce(choice.price, 0) + coalesce(lower.sell_price_gross, 0) end,
      true, choice.is_active and lower.is_active,
      choice.way || (to_char(lower.display_order, 'FM0000000000') || lower.name), choice.lineage || lower.id
    from choice join public.pos_product_variants lower on lower.parent_variant_id = choice.id
  )
  select id as variant_id, pos_product_id as product_id, name, price, is_below, is_active as is_sold, way, lineage from choice
  where not exists (select from public.pos_product_variants where parent_variant_id = choice.id)
$$;

-- Add-ons of the till that the variants of a delivery menu lack, those of the variants above them included.
create function missing_delivery_addons(p_connection_id uuid, p_product_ids uuid[])
returns table (item_id uuid, addon public.pos_variant_addons)
language sql stable set search_path = ''
as $$
  with recursive lineage as (
    select id as item_id, pos_variant_id as variant_id from public.hubrise_catalog_items
    where hubrise_connection_id = p_connection_id and pos_product_id = any (p_product_ids) and pos_variant_id is not null
    union all
    select item_id, parent_variant_id from lineage join public.pos_product_variants on id = variant_id
    where parent_variant_id is not null
  ), offered as (
    select hubrise_catalog_item_id as item_id, pos_variant_addon_id as addon_id
    from public.hubrise_catalog_addons kept
    join public.hubrise_catalog_addon_groups holder on holder.id = hubrise_addon_group_id
    where kept.hubrise_connection_id = p_connection_id
  )
  select lineage.item_id, addon from lineage join public.pos_variant_addons addon using (variant_id)
  where not exists (select from offered where offered.item_id = lineage.item_id and addon_id = addon.id)
$$;

-- Takes products of the till into a delivery menu, with their variants and add-ons, and the branch's sets. What is there
-- already stays as staff have made it and only gains what it lacks.
create function import_delivery_menu(
  p_connection_id uuid, p_product_ids uuid[], out items_created integer, out categories_created integer
)
language plpgsql security definer set search_path = ''
as $$
declare
  link public.hubrise_connections;
  last_place integer;
  others constant text := 'Pozostałe';
begin
  -- two people who press at the same moment would each add everything
  perform access.take_turn(p_connection_id);
  select * into strict link from public.hubrise_connections where id = p_connection_id;
  p_product_ids := array(
    select id from public.pos_products where id = any (p_product_ids) and organization_id = link.organization_id
      and (branch_id = link.branch_id or branch_id is null) and product_type = 'normal');

  -- a menu that was copied anew has other categories of the same names
  update public.hubrise_catalog_categories kept set pos_category_id = category.id
    from public.pos_product_categories category
    where kept.hubrise_connection_id = link.id and kept.pos_category_id is null and not kept.is_delivery_only
      and category.name = kept.name and category.organization_id = link.organization_id
      and category.id in (select category_id from public.pos_products where id = any (p_product_ids))
      and not exists (select from public.hubrise_catalog_categories other
        where other.hubrise_connection_id = link.id and other.pos_category_id = category.id);

  select coalesce(max(sort_order), 0) into last_place from public.hubrise_catalog_categories
    where hubrise_connection_id = link.id;
  with recursive tree as (
    select id, name, array[to_char(display_order, 'FM0000000000') || name] as way from public.pos_product_categories
    where organization_id = link.organization_id and parent_category_id is null
    union all
    select lower.id, lower.name, way || (to_char(display_order, 'FM0000000000') || lower.name)
    from tree join public.pos_product_categories lower on parent_category_id = tree.id
  ), wanted as (
    select tree.id, coalesce(tree.name, others) as name, min(way) as way
    from public.pos_products product left join tree on tree.id = category_id
    where product.id = any (p_product_ids) group by 1, 2
  )
  insert into public.hubrise_catalog_categories
      (organization_id, branch_id, hubrise_connection_id, pos_category_id, name, sort_order)
    select link.organization_id, link.branch_id, link.id, id, name, last_place + 10 * row_number() over (order by way)
    from wanted where not exists (select from public.hubrise_catalog_categories kept
      where kept.hubrise_connection_id = link.id
        and case when wanted.id is null then kept.pos_category_id is null and kept.name = others
          else kept.pos_category_id = wanted.id end);
  get diagnostics categories_created = row_count;

  select coalesce(max(sort_order), 0) into last_place from public.hubrise_catalog_items where hubrise_connection_id = link.id;
  with known as materialized (
    select hubrise_ref, pos_product_id, item_type from public.hubrise_catalog_items where hubrise_connection_id = link.id
  )
  insert into public.hubrise_catalog_items
      (hubrise_connection_id, hubrise_category_id, hubrise_ref, item_type, pos_product_id, is_active, sort_order)
    select link.id, (
        select id from public.hubrise_catalog_categories kept where hubrise_connection_id = link.id
          and case when category_id is null then pos_category_id is null and kept.name = others
            else pos_category_id = category_id end
        order by sort_order limit 1),
      -- a product that was taken out and comes back is the same one to orders that are on their way
      case when id::text in (select hubrise_ref from known where hubrise_ref is not null) then gen_random_uuid() else id end,
      'product', id, is_active, last_place + 10 * row_number() over (order by display_order, name)
    from public.pos_products product
    where id = any (p_product_ids)
      and id not in (select pos_product_id from known where item_type = 'product' and pos_product_id is not null);
  get diagnostics items_created = row_count;

  with known as materialized (
    select hubrise_ref, pos_variant_id from public.hubrise_catalog_items where hubrise_connection_id = link.id
  )
  insert into public.hubrise_catalog_items
      (hubrise_connection_id, hubrise_category_id, hubrise_ref, item_type, pos_product_id, pos_variant_id, is_active,
       name_override, price_delivery, sort_order)
    select link.id, whole.hubrise_category_id,
      case when variant_id::text in (select hubrise_ref from known where hubrise_ref is not null) then gen_random_uuid()
        else variant_id end,
      'variant', product_id, variant_id, is_sold and product.is_active,
      case when is_below then full_name end, case when is_below then full_price end,
      10 * row_number() over (partition by product_id order by way)
    from public.delivery_variants(p_product_ids)
    join public.pos_products product on product.id = product_id
    join public.hubrise_catalog_items whole on whole.hubrise_connection_id = link.id and whole.pos_product_id = product_id
      and whole.item_type = 'product'
    where variant_id not in (select pos_variant_id from known where pos_variant_id is not null);

  -- what must be taken is a choice of its own; the rest is one list
  insert into public.hubrise_catalog_addon_groups (hubrise_catalog_item_id, name, min_selections, sort_order)
    select item_id, (addon).name, 1, (addon).display_order
    from public.missing_delivery_addons(link.id, p_product_ids) where (addon).is_required;
  insert into public.hubrise_catalog_addon_groups (hubrise_catalog_item_id, name)
    select distinct item_id, 'Dodatki' from public.missing_delivery_addons(link.id, p_product_ids) missing
    where not (addon).is_required and not exists (select from public.hubrise_catalog_addon_groups
      where hubrise_catalog_item_id = item_id and min_selections = 0);
  insert into public.hubrise_catalog_addons
      (hubrise_addon_group_id, pos_variant_addon_id, hubrise_ref, price_delivery, sort_order)
    select holder.id, (addon).id, (addon).id,
      case when (addon).free_quantity > 0 then 0 else (addon).sell_price_gross end, (addon).display_order
    from public.missing_delivery_addons(link.id, p_product_ids) missing
    cross join lateral (
      select id from public.hubrise_catalog_addon_groups
      where hubrise_catalog_item_id = item_id
        and case when (addon).is_required then min_selections = 1 and name = (addon).name else min_selections = 0 end
      order by sort_order limit 1) holder;

  perform public.add_delivery_sets(link.id);
end
$$;

-- Every set of the branch has its settings for the platforms; without a category it is not sent there.
create function add_delivery_sets(p_connection_id uuid) returns void
language sql security definer set search_path = ''
as $$
  insert into public.hubrise_catalog_sets (hubrise_connection_id, pos_set_id, hubrise_ref, is_active, sort_order)
  select link.id, sets.id, sets.id, sets.is_active, sets.display_order
  from public.hubrise_connections link join public.pos_product_sets sets using (branch_id)
  where link.id = p_connection_id
  on conflict do nothing
$$;

-- Numbers categories, items or sets of a delivery menu by their places in the list.
create function reorder_delivery_menu(p_table text, p_ids uuid[]) returns void
language plpgsql security definer set search_path = ''
as $$
begin
  if p_table not in ('hubrise_catalog_categories', 'hubrise_catalog_items', 'hubrise_catalog_sets') then
    raise exception 'There is no order in %', p_table using errcode = '22023';
  end if;
  execute format($sql$
    select access.require(organization_id, 'pos', 'pos_can_access_kitchen', branch_id) from (
      select distinct organization_id, branch_id from public.%I where id = any ($1)) places $sql$, p_table) using p_ids;
  execute format($sql$
    update public.%I sorted set sort_order = place * 10 from unnest($1) with ordinality listed (id, place)
    where sorted.id = listed.id and sort_order <> place * 10 $sql$, p_table) using p_ids;
end
$$;

grant execute on function reorder_delivery_menu to authenticated;

-- What the till takes out of the sale or puts back, delivery menus follow, also when nobody tells them.
create function access.mark_delivery_items() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  if tg_table_name = 'pos_products' then
    update public.hubrise_catalog_items set follows_till = true
      where pos_product_id = new.id and (item_type = 'product' or export_as_product);
  else
    update public.hubrise_catalog_items set follows_till = true
      where pos_variant_id in (
        with recursive below as (
          select new.id
          union
          select variant.id from below join public.pos_product_variants variant on parent_variant_id = below.id
        )
        select id from below);
  end if;
  return null;
end
$$;
create trigger mark_delivery_items after update of is_active on pos_products
  for each row when (old.is_active <> new.is_active) execute function access.mark_delivery_items();
create trigger mark_delivery_items after update of is_active on pos_product_variants
  for each row when (old.is_active <> new.is_active) execute function access.mark_delivery_items();

-- A dish shares its picture with the till: where that replaces or removes it, the delivery menu does not keep the old address.
create function access.share_delivery_picture() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  update public.hubrise_catalog_items set image_url_override = new.image_url, sync_status = 'modified'
    where pos_product_id = new.id and item_type = 'product' and image_url_override = old.image_url;
  return null;
end
$$;
create trigger share_delivery_picture after update of image_url on pos_products
  for each row when (old.image_url <> coalesce(new.image_url, '')) execute function access.share_delivery_picture();
