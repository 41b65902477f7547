-- ── What guests can order ───────────────────────────────────────────────────────────────────────────────────

-- The settings of a menu that is open to guests. A branch or a company that has closed has none.
create function access.guest_menu(branch uuid) returns public.qr_menu_configs
language sql stable set search_path = ''
as $$
  select config from public.qr_menu_configs config join public.branches place on place.id = branch_id
  where branch_id = branch and config.is_active and place.status = 'active' and place.deleted_at is null
    and access.is_open(place.organization_id)
$$;

-- Orders of a restaurant that wants to know the table come by the code of one, and no code of a table that is gone counts.
create function access.guest_table(config public.qr_menu_configs, asked uuid, out id uuid, out is_refused boolean)
language plpgsql stable set search_path = ''
as $$
begin
  id := (select known.id from public.pos_tables known
    where known.id = asked and known.branch_id = config.branch_id and known.is_active);
  is_refused := id is null and (config.require_table_for_order or asked is not null);
end
$$;

-- The categories that the restaurant has chosen for its guests; nothing while it shows all. One that was deleted since does not
-- count.
create function access.chosen_categories(branch uuid) returns uuid[]
language sql stable set search_path = ''
as $$
  select nullif(array(select id from public.pos_product_categories where id = any (visible_category_ids)), '{}')
  from public.qr_menu_configs where branch_id = branch
$$;

-- The categories on a branch's public menu: those that are sold, as far as the restaurant shows them.
create function access.guest_categories(branch uuid) returns setof public.pos_product_categories
language sql stable set search_path = ''
as $$
  with recursive sold (entry) as (
    select top from public.pos_product_categories top, public.branches place
    where place.id = branch and top.organization_id = place.organization_id and coalesce(top.branch_id, branch) = branch
      and top.parent_category_id is null and top.is_active
    union all
    select below from sold join public.pos_product_categories below on below.parent_category_id = (sold.entry).id
      and below.is_active and coalesce(below.branch_id, branch) = branch
  )
  select (entry).* from sold, (select access.chosen_categories(branch) as ids) chosen
  where ids is null or (entry).id = any (ids)
$$;

-- What is sold without a cashier: a price that stands, and nothing to weigh.
create function access.guest_products(branch uuid) returns setof public.pos_products
language sql stable set search_path = ''
as $$
  select product.* from public.branches place
  join public.pos_products product on product.organization_id = place.organization_id
    and coalesce(product.branch_id, branch) = branch
  where place.id = branch and product.is_active and product.product_type = 'normal' and product.pricing_mode = 'fixed'
    and case when product.category_id is null
      then access.chosen_categories(branch) is null
      else product.category_id in (select id from access.guest_categories(branch)) end
    -- what its variants would cost, nobody has said yet
    and (product.sell_price_gross is not null
      or exists (select from public.pos_product_variants where pos_product_id = product.id))
$$;

-- The choices of products down to the last question that a till would ask, each with its whole name and price.
create function access.guest_variants(products uuid[])
returns table (id uuid, product_id uuid, name text, price numeric, vat_rate integer, place integer[])
language sql stable set search_path = ''
as $$
  with recursive tree as (
    select id, pos_product_id, name, coalesce(sell_price_gross, 0) as price, vat_rate, pricing_mode,
      array[display_order, row_number() over (order by created_at, id)::integer] as place
    from public.pos_product_variants where pos_product_id = any (products) and parent_variant_id is null and is_active
    union all
    select below.id, below.pos_product_id, tree.name || ' / ' || below.name,
      coalesce(below.sell_price_gross, 0) + case below.price_type when 'replacement' then 0 else tree.price end,
      below.vat_rate, below.pricing_mode,
      tree.place || below.display_order || row_number() over (order by created_at, below.id)::integer
    from tree join public.pos_product_variants below on below.parent_variant_id = tree.id and below.is_active
  )
  select id, pos_product_id as product_id, name, greatest(price, 0), vat_rate, place from tree
  where pricing_mode = 'fixed' and not exists (
    select from public.pos_product_variants below where below.parent_variant_id = tree.id)
$$;

-- The small picture beside a dish's own; nothing where there is none.
create function access.small_picture(address text) returns text
language sql stable set search_path = ''
as $$
  select substring(address from '^[^?]*/') || 'small' || coalesce(substring(address from '\?.*'), '')
  from files.objects
  where bucket = 'product-media' and path = substring(address from '/object/public/product-media/([^?]*/)') || 'small'
$$;

-- Everything in it can be ordered.
create function qr_menu_get_menu(p_branch_id uuid, p_table_id uuid default null) returns json
language plpgsql stable security definer set search_path = ''
as $$
declare
  config public.qr_menu_configs := access.guest_menu(p_branch_id);
  branch public.branches;
  categories public.pos_product_categories[];
  products public.pos_products[];
begin
  if config.id is null then
    return json_build_object('error', 'To menu jest nieaktywne.');
  end if;
  select * into branch from public.branches where id = p_branch_id;
  categories := array(select category from access.guest_categories(p_branch_id) category);
  products := array(select product from access.guest_products(p_branch_id) product);
  return json_build_object(
    'config', json_build_object(
      'restaurant_name', coalesce(nullif(trim(config.restaurant_name), ''), branch.name),
      'restaurant_description', config.restaurant_description,
      'logo_url', coalesce(nullif(config.logo_url, ''), branch.logo_url),
      'cover_image_url', nullif(config.cover_image_url, ''),
      'primary_color', config.primary_color,
      'background_color', config.background_color,
      'opening_hours', config.opening_hours,
      'show_product_images', config.show_product_images,
      'show_product_descriptions', config.show_product_descriptions,
      'show_prices', config.show_prices,
      'show_allergens', config.show_allergens,
      'show_product_videos', config.show_product_videos,
      'orders_enabled', config.orders_enabled and not (access.guest_table(config, p_table_id)).is_refused,
      'order_notes_enabled', config.order_notes_enabled,
      'payment_online_enabled', config.payment_online_enabled,
      'payment_at_table_enabled', config.payment_at_table_enabled,
      'payment_provider', config.payment_provider),
    'branch', json_build_object(
      'address', nullif(concat_ws(', ', nullif(branch.address_street, ''), nullif(branch.address_city, '')), ''),
      'phone', nullif(branch.phone, '')),
    'table', (
      select json_build_object('name', nullif(name, ''), 'number', table_number) from public.pos_tables
      where id = p_table_id and branch_id = p_branch_id and is_active),
    'categories', (
      with recursive holding (id, parent) as (
        select id, parent_category_id from unnest(categories) where id in (select category_id from unnest(products))
        union
        select above.id, parent_category_id from holding join unnest(categories) above on above.id = parent
      )
      select coalesce(json_agg(json_build_object('id', id, 'name', name,
        'parent_category_id', (select id from unnest(categories) above where above.id = category.parent_category_id),
        'color', color, 'icon', null, 'display_order', display_order) order by depth, display_order, name), '[]')
      from unnest(categories) category
      -- a chip that leads nowhere helps nobody
      where id in (select id from holding)),
    'products', (
      with offered as (
        select product_id, json_agg(json_build_object('id', id, 'name', name, 'sell_price_gross', price,
          'is_default', first, 'parent_variant_id', null, 'addons', (
            select coalesce(json_agg(extra), '[]') from (
              select addon.id, addon.name, sell_price_gross, free_quantity, max_quantity, is_required
              from public.pos_variant_addons addon
              where variant_id = variant.id and is_active and pricing_mode = 'fixed'
              order by display_order, addon.name, addon.id) extra)) order by place) as variants
        from (
          select *, row_number() over (partition by product_id order by place) = 1 as first
          from access.guest_variants(array(select id from unnest(products)))) variant
        group by product_id
      ), warned as (
        select product_id, json_agg(json_build_object('code', code, 'icon', icon, 'name_pl', name_pl)
          order by allergen_id) as allergens
        from public.product_allergens join public.allergens on allergens.id = allergen_id
        where config.show_allergens and organization_id = branch.organization_id
        group by product_id
      )
      select coalesce(json_agg(entry), '[]') from (
        select id, name, case when config.show_product_descriptions then description end as description,
          case when config.show_product_images then image_url end as image_url,
          case when config.show_product_images then access.small_picture(image_url) end as thumbnail_url,
          case when config.show_product_videos then video_url end as video_url, sell_price_gross, category_id,
          coalesce(allergens, '[]') as allergens, coalesce(variants, '[]') as variants
        from unnest(products) product
        left join offered on offered.product_id = product.id
        left join warned on warned.product_id = product.id
        -- else it is sold out in all its sizes
        where variants is not null or not exists (select from public.pos_product_variants where pos_product_id = product.id)
        order by display_order, name, id) entry));
end
$$;
comment on function qr_menu_get_menu is 'from one address 1500 in 10 minutes at each p_branch_id';

grant execute on function qr_menu_get_menu to anon, authenticated;
