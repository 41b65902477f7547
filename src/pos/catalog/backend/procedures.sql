-- ── Products with all that belongs to them ──────────────────────────────────────────────────────────────────

-- Adds a row, or changes the one with its id: the columns that are named, and no others.
create function access.write_row(target regclass, entry jsonb) returns uuid
language plpgsql set search_path = ''
as $$
declare
  -- what names nothing but its id is looked for all the same
  columns text := (select coalesce(string_agg(quote_ident(key), ', '), 'id') from jsonb_object_keys(entry - 'id') key);
  written uuid;
begin
  if entry ->> 'id' is null then
    execute format('insert into %1$s (%2$s) select %2$s from jsonb_populate_record(null::%1$s, $1) returning id',
      target, columns) into written using entry;
    return written;
  end if;
  execute format('update %1$s set (%2$s) = (select %2$s from jsonb_populate_record(null::%1$s, $1))
      where id = ($1 ->> ''id'')::uuid returning id', target, columns) into written using entry;
  if written is null then
    execute format('select id from %s where id = ($1 ->> ''id'')::uuid', target) into written using entry;
    if written is not null then
      perform access.refuse();
    end if;
    raise exception 'This row of % is gone', target using errcode = 'P0002';
  end if;
  return written;
end
$$;

-- What hangs on a product, a variant or an add-on besides its price: each list that is named takes the old one's place.
create function access.write_links(kind text, owner uuid, organization uuid, entry jsonb) returns void
language plpgsql set search_path = ''
as $$
declare
  list text;
  target text;
begin
  foreach list in array array['inventory_links', 'sup_links', 'deposit_links'] loop
    continue when not entry ? list;
    target := format('public.pos_%s_%s', kind, list);
    execute format('delete from %s where %I = $1', target, kind || '_id') using owner;
    perform access.write_row(target::regclass,
        link - 'id' || jsonb_build_object(kind || '_id', owner, 'organization_id', organization))
      from jsonb_array_elements(entry -> list) link;
  end loop;
end
$$;

-- Writes the variants below a parent and gives the ids of all that the tree now holds.
create function access.write_variants(product public.pos_products, parent uuid, variants jsonb) returns uuid[]
language plpgsql set search_path = ''
as $$
declare
  lists text[] := '{variants, addons, inventory_links, sup_links, deposit_links}';
  entry jsonb;
  place integer;
  variant uuid;
  addon jsonb;
  addons uuid[];
  kept uuid[] := '{}';
begin
  for entry, place in select value, ordinality - 1 from jsonb_array_elements(variants) with ordinality loop
    variant := access.write_row('public.pos_product_variants',
      jsonb_build_object('display_order', place) || entry - lists || jsonb_build_object(
        'organization_id', product.organization_id, 'pos_product_id', product.id, 'parent_variant_id', parent));
    perform access.write_links('variant', variant, product.organization_id, entry);
    if entry ? 'addons' then
      addons := '{}';
      for addon, place in select value, ordinality - 1 from jsonb_array_elements(entry -> 'addons') with ordinality loop
        addons := addons || access.write_row('public.pos_variant_addons', jsonb_build_object('display_order', place)
          || addon - lists || jsonb_build_object('organization_id', product.organization_id, 'variant_id', variant));
        perform access.write_links('addon', addons[cardinality(addons)], product.organization_id, addon);
      end loop;
      delete from public.pos_variant_addons where variant_id = variant and id <> all (addons);
    end if;
    kept := kept || variant || access.write_variants(product, variant, coalesce(entry -> 'variants', '[]'));
  end loop;
  return kept;
end
$$;

-- Saves a product, wholly or not at all, with the caller's own rights:
--
--   { …columns of pos_products, allergens: [7], inventory_links: […], sup_links: […], deposit_links: […],
--     variants: [{ …columns, variants: […], addons: [{ …columns, inventory_links: […] }], inventory_links: […], … }] }
--
-- What has an id is changed, what has none is added. A column or list that is not named stays as it is; a list that is
-- named is complete, so what is missing in it is deleted.
create function save_pos_product(p_product jsonb) returns uuid
language plpgsql set search_path = ''
as $$
declare
  product public.pos_products;
  kept uuid[];
begin
  product.id := access.write_row('public.pos_products',
    p_product - '{variants, allergens, inventory_links, sup_links, deposit_links}'::text[]);
  select * into strict product from public.pos_products where id = product.id;
  -- row rules skip in silence what a caller may not delete
  if current_user = 'authenticated' then
    perform access.require(product.organization_id, 'pos', 'pos_can_access_config', product.branch_id);
  end if;
  perform access.write_links('product', product.id, product.organization_id, p_product);
  if p_product ? 'allergens' then
    delete from public.product_allergens where product_id = product.id;
    insert into public.product_allergens (product_id, allergen_id)
      select product.id, value::integer from jsonb_array_elements_text(p_product -> 'allergens');
  end if;
  if p_product ? 'variants' then
    kept := access.write_variants(product, null, p_product -> 'variants');
    delete from public.pos_product_variants where pos_product_id = product.id and id <> all (kept);
  end if;
  return product.id;
end
$$;

-- ── Several products at once ────────────────────────────────────────────────────────────────────────────────

-- The caller must be allowed to configure the till wherever these products are sold.
create function access.require_products(products uuid[]) returns void
language plpgsql stable set search_path = ''
as $$
begin
  perform access.require(organization_id, 'pos', 'pos_can_access_config', branch_id)
    from (select distinct organization_id, branch_id from public.pos_products where id = any (products)) places;
end
$$;

create function reorder_pos_products(p_products jsonb, p_organization_id uuid) returns void
language plpgsql security definer set search_path = ''
as $$
begin
  perform access.require_products(array(select (value ->> 'id')::uuid from jsonb_array_elements(p_products)));
  update public.pos_products product set display_order = place.display_order
    from jsonb_to_recordset(p_products) place (id uuid, display_order integer)
    where product.id = place.id and organization_id = p_organization_id
      and product.display_order <> place.display_order;
end
$$;

-- What was sold keeps its name and price; it only no longer leads to the product.
create function bulk_delete_pos_products(p_product_ids uuid[]) returns integer
language plpgsql security definer set search_path = ''
as $$
declare
  deleted integer;
begin
  perform access.require_products(p_product_ids);
  delete from public.pos_products where id = any (p_product_ids);
  get diagnostics deleted = row_count;
  return deleted;
end
$$;

create function access.reprice(
  gross numeric, vat_rate integer, mode text, change numeric, out new_gross numeric, out new_net numeric
)
language sql immutable set search_path = ''
as $$
  select price, round(price * 100 / (100 + greatest(vat_rate, 0)), 2) from (
    select round(case mode when 'percentage' then gross * greatest(100 + change, 0) / 100 else greatest(gross + change, 0) end, 2)
  ) changed (price)
$$;

-- Raises or lowers the prices of products and of all their variants, by per cents or by an amount. An amount is added once to
-- what a guest pays: a variant that only adds to the price of the one above it stays as it is.
create function change_pos_prices(p_product_ids uuid[], p_mode text, p_change numeric)
returns table (products integer, variants integer, subvariants integer)
language plpgsql security definer set search_path = ''
as $$
begin
  if p_mode not in ('percentage', 'fixed') or p_change is null then
    raise exception 'Prices change by a percentage or by a fixed amount' using errcode = '22023';
  end if;
  perform access.require_products(p_product_ids);
  update public.pos_products set (sell_price_gross, sell_price_net) =
      (select new_gross, new_net from access.reprice(sell_price_gross, vat_rate, p_mode, p_change))
    where id = any (p_product_ids) and sell_price_gross > 0;
  get diagnostics products = row_count;

  with recursive tree as (
    select id, sell_price_gross as price, true as is_top, true as is_base, coalesce(sell_price_gross, 0) > 0 as has_base
    from public.pos_product_variants where pos_product_id = any (p_product_ids) and parent_variant_id is null
    union all
    select below.id, sell_price_gross, false, price_type = 'replacement' or not has_base,
      coalesce(sell_price_gross, 0) > 0 or price_type = 'additive' and has_base
    from tree join public.pos_product_variants below on parent_variant_id = tree.id
  ), repriced as (
    update public.pos_product_variants variant set (sell_price_gross, sell_price_net) =
        (select new_gross, new_net from access.reprice(sell_price_gross, vat_rate, p_mode, p_change))
      from tree
      where tree.id = variant.id and case p_mode when 'percentage' then price <> 0 else price > 0 and is_base end
      returning is_top)
  select count(*) filter (where is_top), count(*) filter (where not is_top) into variants, subvariants from repriced;
  return next;
end
$$;

grant execute on function save_pos_product, reorder_pos_products, bulk_delete_pos_products, change_pos_prices
  to authenticated;
