-- What hangs on a product hangs on its variant from now on, whatever is kept of it.
create function access.move_links(kind text, product uuid, variant uuid) returns void
language plpgsql set search_path = ''
as $$
declare
  columns text := (
    select string_agg(quote_ident(attname), ', ') from pg_catalog.pg_attribute
    where attrelid = to_regclass(format('public.pos_product_%s_links', kind)) and attnum > 0 and not attisdropped
      and attname not in ('id', 'product_id'));
begin
  execute format('
    with moved as (delete from public.pos_product_%1$s_links where product_id = $1 returning *)
    insert into public.pos_variant_%1$s_links (variant_id, %2$s) select $2, %2$s from moved', kind, columns)
    using product, variant;
end
$$;

-- Adds an add-on to a product that is sold without variants: the product's price and all that hangs on it move to a
-- variant of its own, which carries the add-on. Where somebody has just made one, that one carries it.
create function add_first_pos_addon(p_product_id uuid) returns uuid
language plpgsql security definer set search_path = ''
as $$
declare
  product public.pos_products;
  variant uuid;
  addon uuid;
begin
  perform access.require_products(array[p_product_id]);
  select * into product from public.pos_products where id = p_product_id for update;
  if product.id is null then
    raise exception 'There is no such product' using errcode = 'P0002';
  end if;
  select id into variant from public.pos_product_variants
    where pos_product_id = p_product_id and parent_variant_id is null order by display_order, name limit 1;
  if variant is null then
    insert into public.pos_product_variants (organization_id, pos_product_id, name, sell_price_net, sell_price_gross,
        vat_rate, pricing_mode, price_per_kg, price_type)
      values (product.organization_id, p_product_id, 'Standard', coalesce(product.sell_price_net, 0),
        coalesce(product.sell_price_gross, 0), product.vat_rate, product.pricing_mode, product.price_per_kg, 'replacement')
      returning id into variant;
    update public.pos_products set sell_price_net = null, sell_price_gross = null, price_per_kg = null, pricing_mode = 'fixed'
      where id = p_product_id;

    perform access.move_links(kind, p_product_id, variant) from unnest('{inventory, sup, deposit}'::text[]) kind;
  end if;
  insert into public.pos_variant_addons (organization_id, variant_id, name, vat_rate)
    select organization_id, id, 'Nowy dodatek', vat_rate from public.pos_product_variants where id = variant
    returning id into addon;
  return addon;
end
$$;

grant execute on function add_first_pos_addon to authenticated;
