-- ── What a seller asks of a partner ─────────────────────────────────────────────────────────────────────────

-- Only who sells keeps prices. Two who change those of one partner wait for each other: each prices by what both have set.
create function access.open_partner_prices(seller uuid, buyer uuid, list uuid) returns void
language plpgsql set search_path = ''
as $$
begin
  perform access.require(seller, 'inventory', 'inventory_b2b_can_sell');
  perform access.require_partners(seller, buyer);
  if list is not null and not exists (
    select from public.b2b_price_list_groups where id = list and organization_id = seller and partner_org_id = buyer)
  then
    perform access.refuse('the price list belongs to somebody else');
  end if;
  perform pg_advisory_xact_lock(hashtextextended(format('prices of %s for %s', seller, buyer), 0));
end
$$;

-- Of the discount on everything and the one on a product's category the larger holds. What was typed by hand stays. Without a
-- list this is about all that the partner is offered. Answers with the number of prices that are others now.
create function access.apply_partner_discounts(seller uuid, buyer uuid, list uuid, only_price uuid default null) returns integer
language plpgsql set search_path = ''
as $$
declare
  changed integer;
begin
  with discounts as materialized (
    select distinct on (category_id) category_id, discount_percent from public.partner_discount_settings
    where organization_id = seller and partner_org_id = buyer and is_active and (list is null or price_list_group_id = list)
    order by category_id, created_at, id
  ), ruled as (
    select price.id, coalesce(nullif(base_price_net, 0), case when price.id = only_price then unit_price end) as base,
      greatest(everything.discount_percent, own.discount_percent, 0) as percent
    from public.partner_price_lists price join public.inventory_products product on product.id = price.product_id
    left join discounts everything on everything.category_id is null
    left join discounts own on own.category_id = product.category_id
    where price.organization_id = seller and partner_org_id = buyer and price.is_active and not is_custom_price
      and (list is null or price_list_group_id = list) and (only_price is null or price.id = only_price)
  )
  update public.partner_price_lists price set unit_price = round(base * (1 - percent / 100), 2), discount_percent = percent
    from ruled where ruled.id = price.id and base is not null
      and (unit_price, price.discount_percent) is distinct from (round(base * (1 - percent / 100), 2), percent);
  get diagnostics changed = row_count;
  return changed;
end
$$;

-- Sets the discount on everything, or on a category, and prices the list by it. Without a percentage the discount goes.
create function set_partner_discount(
  p_organization_id uuid,
  p_partner_org_id uuid,
  p_discount_percent numeric default null,
  p_category_id uuid default null,
  p_price_list_group_id uuid default null -- by default all that the partner is offered
) returns integer -- how many prices are others now
language plpgsql security definer set search_path = ''
as $$
declare
  known uuid;
begin
  perform access.open_partner_prices(p_organization_id, p_partner_org_id, p_price_list_group_id);
  select id into known from public.partner_discount_settings
    where organization_id = p_organization_id and partner_org_id = p_partner_org_id and is_active
      and category_id is not distinct from p_category_id
      and (p_price_list_group_id is null or price_list_group_id = p_price_list_group_id)
    order by created_at, id limit 1;
  if known is not null then
    update public.partner_discount_settings set is_active = p_discount_percent is not null,
        discount_percent = coalesce(p_discount_percent, discount_percent)
      where id = known;
  elsif p_discount_percent is not null then
    if p_category_id is not null and not exists (
      select from public.inventory_categories where id = p_category_id and organization_id = p_organization_id)
    then
      perform access.refuse('the category belongs to somebody else');
    end if;
    insert into public.partner_discount_settings
        (organization_id, partner_org_id, price_list_group_id, discount_type, category_id, discount_percent)
      values (p_organization_id, p_partner_org_id, p_price_list_group_id,
        case when p_category_id is null then 'overall' else 'category' end, p_category_id, p_discount_percent);
  end if;
  return access.apply_partner_discounts(p_organization_id, p_partner_org_id, p_price_list_group_id);
end
$$;

-- A price that was typed by hand follows the discounts again.
create function reset_partner_price(
  p_price_id uuid,
  p_price_list_group_id uuid default null -- whose discounts count; by default all that the partner has
) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  price public.partner_price_lists;
begin
  select * into price from public.partner_price_lists where id = p_price_id;
  perform access.open_partner_prices(price.organization_id, price.partner_org_id, p_price_list_group_id);
  update public.partner_price_lists set is_custom_price = false where id = p_price_id;
  perform access.apply_partner_discounts(price.organization_id, price.partner_org_id, p_price_list_group_id, p_price_id);
end
$$;

-- Puts products on a price list that are not there yet: with the row they had before somebody took them off, else with a new
-- one. Answers with how many.
create function access.add_partner_prices(seller uuid, buyer uuid, list uuid, items jsonb) returns integer
language plpgsql set search_path = ''
as $$
declare
  added integer;
begin
  with wanted as materialized (
    select distinct on (product.id) product.id as product_id, coalesce(price, 0) as price, package_size,
      (select former.id from public.partner_price_lists former
        left join public.b2b_price_list_groups its_list on its_list.id = price_list_group_id
        where former.organization_id = seller and former.partner_org_id = buyer and former.product_id = product.id
          and not former.is_active and (list is null and its_list.is_active is not false or price_list_group_id = list)
        order by former.updated_at desc limit 1) as former
    from jsonb_to_recordset(items) item (product_id uuid, price numeric(14, 2), package_size numeric(12, 3))
    join public.inventory_products product on product.id = item.product_id and product.organization_id = seller
    where coalesce(price, 0) >= 0 and not exists (
      select from public.partner_price_lists offered
      where offered.organization_id = seller and offered.partner_org_id = buyer and offered.product_id = product.id
        and offered.is_active and (list is null or price_list_group_id = list))
  ), back as (
    update public.partner_price_lists price set is_active = true, base_price_net = wanted.price, unit_price = wanted.price,
        discount_percent = 0, is_custom_price = false, package_size = nullif(coalesce(wanted.package_size, price.package_size), 0)
      from wanted where price.id = former returning 1
  ), fresh as (
    insert into public.partner_price_lists
        (organization_id, partner_org_id, price_list_group_id, product_id, base_price_net, unit_price, package_size)
      select seller, buyer, list, product_id, price, price, nullif(package_size, 0) from wanted where former is null returning 1
  )
  select (select count(*) from back) + (select count(*) from fresh) into added;
  return added;
end
$$;

create function add_partner_prices(
  p_organization_id uuid,
  p_partner_org_id uuid,
  p_items jsonb, -- [{product_id, price, package_size: null leaves what the product had, 0 is none}]
  p_price_list_group_id uuid default null
) returns integer -- those that were not on the list
language plpgsql security definer set search_path = ''
as $$
begin
  perform access.open_partner_prices(p_organization_id, p_partner_org_id, p_price_list_group_id);
  return access.add_partner_prices(p_organization_id, p_partner_org_id, p_price_list_group_id, p_items);
end
$$;

-- Fills a price list with the seller's own products at the prices at which they are sold.
create function fill_partner_prices(
  p_organization_id uuid,
  p_partner_org_id uuid,
  p_price_list_group_id uuid default null,
  p_branch_id uuid default null, -- by default the products of all branches
  p_without_price boolean default false -- also those that have no price yet; they stand there with 0
) returns jsonb -- {found, added}
language plpgsql security definer set search_path = ''
as $$
declare
  sees_prices boolean := p_organization_id = any (access.orgs_with('inventory', 'inventory_can_see_sell_prices'));
  items jsonb;
begin
  perform access.open_partner_prices(p_organization_id, p_partner_org_id, p_price_list_group_id);
  select coalesce(jsonb_agg(jsonb_build_object('product_id', id, 'price', case when sees_prices then sell_price_net end) order by name, id), '[]')
    into items from public.inventory_products
    where organization_id = p_organization_id and is_active and (p_without_price or sees_prices and sell_price_net > 0)
      and (branch_id is null or branch_id = any (access.branches('inventory')))
      and (p_branch_id is null or branch_id = p_branch_id);
  return jsonb_build_object('found', jsonb_array_length(items),
    'added', access.add_partner_prices(p_organization_id, p_partner_org_id, p_price_list_group_id, items));
end
$$;

grant execute on function set_partner_discount, reset_partner_price, add_partner_prices, fill_partner_prices to authenticated;
