-- ── What a till sends of a line, held against the catalogue ─────────────────────────────────────────────────

create type access.sale_addon as (
  addon_id uuid,
  addon_name text,
  quantity numeric,
  unit_price numeric,
  total_price numeric,
  vat_rate integer,
  -- what the catalogue asks for as many
  menu_price numeric
);

-- A packaging fee or a deposit.
create type access.sale_charge as (
  type_id uuid,
  name text,
  quantity numeric,
  unit_price numeric,
  total_price numeric,
  include_in_price boolean
);

create type access.sale_line as (
  place integer,
  id uuid,
  is_stored boolean,
  is_paid boolean,
  product_id uuid,
  set_id uuid,
  variant_id uuid,
  variant_path uuid[],
  product_name text,
  quantity numeric,
  weight numeric,
  unit_price numeric,
  -- what the catalogue asks for one unit, where it knows
  menu_price numeric,
  addons access.sale_addon[],
  addons_price numeric,
  fees access.sale_charge[],
  deposits access.sale_charge[],
  deposit_total numeric,
  total_price numeric,
  vat_rate integer,
  exclude_from_fiscal boolean,
  -- the rest as it was sent
  entry jsonb
);

-- Lines from delivery platforms bring references of their own where the catalogue has ids.
create function access.as_uuid(reference text) returns uuid
language sql immutable
return case when reference ~* '^[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$' then reference::uuid end;

create function access.as_list(value jsonb) returns jsonb
language sql immutable
return case jsonb_typeof(value) when 'array' then value else '[]' end;

-- The rates of Polish VAT; without one an add-on has its line's.
create function access.is_vat_rate(rate integer) returns boolean
language sql immutable
return coalesce(rate in (23, 8, 5, 0, -1, -2), true);

-- A variant with those above it, from the top of the tree down.
create function access.variant_path(leaf uuid) returns uuid[]
language sql stable set search_path = ''
as $$
  with recursive chain as (
    select id, parent_variant_id, 1 as height from public.pos_product_variants where id = leaf
    union all
    select above.id, above.parent_variant_id, height + 1
    from chain join public.pos_product_variants above on above.id = chain.parent_variant_id where height < 50
  )
  select array_agg(id order by height desc) from chain
$$;

-- The price of the chosen variants, from the top of the tree down: each takes the place of the price so far or changes it.
create function access.variant_price(path uuid[], weight numeric, out price numeric)
language plpgsql stable set search_path = ''
as $$
begin
  with chain as (
    select variant.*, place from unnest(path) with ordinality chosen (id, place)
    join public.pos_product_variants variant using (id)
  ), base as (
    select coalesce(max(place) filter (where price_type = 'replacement'), 1) as place, max(place) as leaf from chain
  )
  select case when bool_or(pricing_mode = 'weight_based') filter (where chain.place = leaf)
      then round(max(price_per_kg) filter (where chain.place = leaf) * weight, 2)
      else greatest(sum(coalesce(sell_price_gross, 0)) filter (where chain.place >= base.place), 0) end
    into price from chain, base;
end
$$;

-- A set's price with the surcharges of what was chosen; the add-ons of its parts come on top.
create function access.set_price(set_id uuid, selections jsonb) returns numeric
language sql stable set search_path = ''
as $$
  select sell_price_gross + (
    select coalesce(sum(extra_price), 0)
    from jsonb_to_recordset(selections) chosen (step_id uuid, product_id uuid)
    join public.pos_set_steps step on step.id = chosen.step_id and step.set_id = sets.id and not is_included_in_price
    join public.pos_set_step_products extra on extra.step_id = step.id and extra.product_id = chosen.product_id)
  from public.pos_product_sets sets where id = set_id
$$;

-- The packaging fees of a line: those sent with it, else those that the catalogue links to its variant or product. A price
-- that was asked of the guest stays, whatever the type costs by now.
create function access.line_fees(entry jsonb, organization uuid, product uuid, variant uuid, quantity numeric)
returns access.sale_charge[]
language plpgsql stable set search_path = ''
as $$
declare
  declined text[];
begin
  if entry ? 'sup_items' then
    if access.as_list(entry -> 'sup_items') = '[]' then return '{}'; end if;
    return array(
      select row(type.id, coalesce(type.name, nullif(packaging_name, ''), 'Opakowanie'), given.quantity, price,
        round(given.quantity * price, 2), coalesce(include_in_price, false))::access.sale_charge
      from jsonb_to_recordset(entry -> 'sup_items')
        given (packaging_id text, packaging_name text, quantity numeric, unit_price numeric, include_in_price boolean)
      left join public.pos_sup_packaging_types type
        on type.id = access.as_uuid(packaging_id) and organization_id = organization
      cross join lateral (select coalesce(round(unit_price, 2), sell_price_gross, 0) as price) charged
      where given.quantity > 0);
  end if;
  declined := array(select jsonb_array_elements_text(access.as_list(entry -> 'declined_sup')));
  return array(
    select row(type.id, name, link.quantity * line_fees.quantity, sell_price_gross,
      round(link.quantity * line_fees.quantity * sell_price_gross, 2), include_in_price)::access.sale_charge
    from (
      select sup_packaging_id, links.quantity, is_optional, include_in_price
        from public.pos_variant_sup_links links where variant_id = variant
      union all
      select sup_packaging_id, links.quantity, is_optional, include_in_price
        from public.pos_product_sup_links links where product_id = product
          and not exists (select from public.pos_variant_sup_links where variant_id = variant)
    ) link
    join public.pos_sup_packaging_types type on type.id = sup_packaging_id and is_active
    where not (is_optional and sup_packaging_id::text = any (declined)));
end
$$;

create function access.line_deposits(entry jsonb, organization uuid, product uuid, variant uuid, quantity numeric)
returns access.sale_charge[]
language plpgsql stable set search_path = ''
as $$
begin
  if entry ? 'deposit_items' then
    if access.as_list(entry -> 'deposit_items') = '[]' then return '{}'; end if;
    return array(
      select row(type.id, coalesce(type.name, nullif(deposit_name, ''), 'Kaucja'), given.quantity, price,
        round(given.quantity * price, 2), false)::access.sale_charge
      from jsonb_to_recordset(entry -> 'deposit_items')
        given (deposit_type_id text, deposit_name text, quantity numeric, unit_amount numeric)
      left join public.pos_deposit_types type
        on type.id = access.as_uuid(deposit_type_id) and organization_id = organization
      cross join lateral (select coalesce(round(unit_amount, 2), amount, 0) as price) charged
      where given.quantity > 0);
  end if;
  return array(
    select row(type.id, name, line_deposits.quantity, amount, round(line_deposits.quantity * amount, 2), false)
      ::access.sale_charge
    from (
      select deposit_type_id from public.pos_variant_deposit_links where variant_id = variant
      union all
      select deposit_type_id from public.pos_product_deposit_links where product_id = product
        and not exists (select from public.pos_variant_deposit_links where variant_id = variant)
    ) link
    join public.pos_deposit_types type on type.id = deposit_type_id and is_active);
end
$$;

-- The lines that are not stored yet, priced. Free units of an add-on cost nothing. What is not on the branch's menu has no
-- price there.
create function access.read_sale_lines(items jsonb, organization uuid, branch uuid, stored uuid[])
returns access.sale_line[]
language plpgsql volatile set search_path = ''
as $$
begin
  return array(
    select row(
      place, access.ordered_id(), false, false, product_id, set_id, variant_id, variant_path, product_name, quantity, weight,
      unit_price, menu_price, addons, addons_price, fees, deposits,
      (select coalesce(sum(deposit.total_price), 0) from unnest(deposits) deposit),
      round((unit_price + addons_price) * quantity, 2)
        + (select coalesce(sum(fee.total_price) filter (where not include_in_price), 0) from unnest(fees) fee),
      vat_rate,
      -- a tip or a voucher is no sale
      product_type = 'deposit' or vat_rate = -2,
      entry)::access.sale_line
    from (
      select place::integer, entry, product.id as product_id, sets.id as set_id, variant.id as variant_id,
        coalesce(product.product_type, 'normal') as product_type, path as variant_path,
        coalesce(nullif(entry ->> 'product_name', ''), product.name, sets.name, '?') as product_name,
        quantity, weight, coalesce((entry ->> 'vat_rate')::numeric::integer, 23) as vat_rate,
        round(coalesce((entry ->> 'custom_price')::numeric, menu.price, 0), 2) as unit_price,
        menu.price as menu_price,
        addons, (select coalesce(sum(addon.total_price), 0) from unnest(addons) addon) as addons_price,
        case when sets.id is null then access.line_fees(entry, organization, product.id, variant.id, quantity)
          else '{}' end as fees,
        case when sets.id is null then access.line_deposits(entry, organization, product.id, variant.id, quantity)
          else '{}' end as deposits
      from jsonb_array_elements(items) with ordinality item (entry, place)
      cross join lateral (select coalesce((entry ->> 'quantity')::numeric, 1) as quantity,
        nullif((entry ->> 'weight')::numeric, 0) as weight) amounts
      left join public.pos_products product
        on product.id = access.as_uuid(entry ->> 'product_id') and product.organization_id = organization
          and coalesce(product.branch_id, branch) = branch
      left join public.pos_product_sets sets
        on sets.id = access.as_uuid(entry ->> 'product_id') and sets.branch_id = branch
      left join public.pos_product_variants variant
        on variant.id = access.as_uuid(entry ->> 'variant_id') and variant.pos_product_id = product.id
      cross join lateral (select case
        when variant.parent_variant_id is not null then access.variant_path(variant.id)
        when variant.id is not null then array[variant.id] end as path) chosen
      cross join lateral (select array(
        select row(known.id, coalesce(nullif(given ->> 'addon_name', ''), known.name, '?'), pieces, price,
            coalesce(round((given ->> 'total_price')::numeric, 2), asked, round(price * pieces, 2)),
            (given ->> 'vat_rate')::numeric::integer, asked)::access.sale_addon
        from jsonb_array_elements(access.as_list(entry -> 'addons')) with ordinality addon (given, place)
        left join public.pos_variant_addons known
          on known.id = access.as_uuid(given ->> 'addon_id') and known.organization_id = organization
        cross join lateral (select coalesce((given ->> 'quantity')::numeric, 1) as pieces,
          round(coalesce((given ->> 'unit_price')::numeric, known.sell_price_gross, 0), 2) as price) told
        cross join lateral (select case when known.pricing_mode = 'fixed' then
          round(known.sell_price_gross * greatest(pieces - known.free_quantity, 0), 2) end as asked) menu
        order by addon.place) as addons) extras
      left join lateral (
        select access.variant_price(path, weight) as price where path is not null
        union all
        select access.set_price(sets.id, access.as_list(entry -> 'set_selections')) where sets.id is not null
        union all
        select case when product.product_type = 'manual_price' then round((entry ->> 'custom_price')::numeric, 2)
          when product.pricing_mode = 'weight_based' then round(product.price_per_kg * weight, 2)
          when exists (select from public.pos_product_variants
            where pos_product_id = product.id and parent_variant_id is null and is_active) then null
          else coalesce(product.sell_price_gross, 0) end
        where path is null and product.id is not null
      ) menu on true
      where access.as_uuid(entry ->> 'existing_item_id') is null
        or access.as_uuid(entry ->> 'existing_item_id') <> all (stored)
      order by place
      offset 0
    ) line);
end
$$;

-- Lines of the open order, as far as the bill needs them.
create function access.stored_sale_lines(bill uuid) returns access.sale_line[]
language plpgsql stable set search_path = ''
as $$
begin
  return array(
    select row(0, id, true, paid_at is not null, pos_product_id, set_id, variant_id, variant_path, product_name, quantity,
      weight, unit_price, null, array(
        select row(addon_id, addon_name, addon.quantity, addon.unit_price, addon.total_price, addon.vat_rate, null)
          ::access.sale_addon
        from public.pos_order_item_addons addon where order_item_id = item.id),
      addons_price, null, null, deposit_total, total_price, vat_rate, exclude_from_fiscal, null)::access.sale_line
    from public.pos_order_items item where order_id = bill order by id);
end
$$;

create function access.store_sale_lines(bill uuid, lines access.sale_line[], paid timestamptz, sold timestamptz) returns void
language plpgsql set search_path = ''
as $$
begin
  insert into public.pos_order_items (id, order_id, pos_product_id, set_id, set_selections, variant_id, variant_path,
      variant_path_names, product_name, variant_name, quantity, weight, unit_price, addons_price, total_price, deposit_total,
      vat_rate, exclude_from_fiscal, course_number, section_number, section_name, plate_group, notes, paid_at, is_fee,
      is_prepared, created_at)
    select id, bill, product_id, set_id, case when set_id is not null then access.as_list(entry -> 'set_selections') end,
      variant_id, variant_path, entry ->> 'variant_path_names', product_name, entry ->> 'variant_name', quantity, weight,
      unit_price, addons_price, total_price, deposit_total, vat_rate, exclude_from_fiscal,
      coalesce((entry ->> 'course_number')::integer, 1), coalesce((entry ->> 'section_number')::integer, 1),
      entry ->> 'section_name', (entry ->> 'plate_group')::integer, entry ->> 'notes', paid,
      coalesce((entry ->> 'is_fee')::boolean, false), coalesce((entry ->> 'is_fee')::boolean, false),
      -- guests wait since they ordered, not since the network is back
      case when sold < now() then sold else access.instant() end
    from unnest(lines) line order by place;
  insert into public.pos_order_item_addons (order_item_id, addon_id, addon_name, quantity, unit_price, total_price, vat_rate)
    select line.id, addon_id, addon_name, addon.quantity, addon.unit_price, addon.total_price, addon.vat_rate
    from unnest(lines) line, unnest(line.addons) addon;
  insert into public.pos_order_item_sup_fees
      (order_item_id, sup_packaging_id, packaging_name, quantity, unit_price, total_price, include_in_price)
    select line.id, type_id, name, fee.quantity, fee.unit_price, fee.total_price, include_in_price
    from unnest(lines) line, unnest(line.fees) fee;
  insert into public.pos_order_item_deposits (order_item_id, deposit_type_id, deposit_name, quantity, unit_amount, total_amount)
    select line.id, type_id, name, deposit.quantity, deposit.unit_price, deposit.total_price
    from unnest(lines) line, unnest(line.deposits) deposit;
end
$$;
