-- ── All that a till needs to sell, in one answer ────────────────────────────────────────────────────────────

-- Every list stands in the order in which the till shows it. What is sold out comes along: the till shows it dimmed.
create function get_pos_sale_init(p_branch_id uuid) returns json
language plpgsql stable security definer set search_path = ''
as $$
declare
  organization uuid := (select organization_id from public.branches where id = p_branch_id);
begin
  perform access.require(organization, 'pos', 'access', p_branch_id);
  return json_build_object(
    'categories', (
      select coalesce(json_agg(entry), '[]') from (
        select id, name, parent_category_id, color from public.pos_product_categories
        where organization_id = organization and (branch_id = p_branch_id or branch_id is null) and is_active
        order by display_order, name, id) entry),
    'products', (
      with menu as materialized (
        select * from public.pos_products
        where organization_id = organization and (branch_id = p_branch_id or branch_id is null)
      ), variants as (
        select pos_product_id, count(*) as total, count(*) filter (where is_active) as active,
          bool_or(is_active and parent_variant_id is null) as offered
        from public.pos_product_variants where pos_product_id in (select id from menu) group by pos_product_id
      ), stock as (
        select distinct on (product_id) product_id, inventory_product_id, deduction_qty
        from public.pos_product_inventory_links where product_id in (select id from menu) order by product_id, id
      ), delivered as (
        select distinct pos_product_id from public.hubrise_catalog_items
        where branch_id = p_branch_id and pos_product_id is not null
      )
      select coalesce(json_agg(entry), '[]') from (
        select menu.id, menu.name, image_url, category_id, is_active, product_type, sell_price_gross, vat_rate, pricing_mode,
          price_per_kg, coalesce(offered, false) as has_variants, total is not null as has_any_variants,
          coalesce(total, 0) as variants_total, coalesce(active, 0) as variants_active,
          stock.inventory_product_id, stock.deduction_qty as inventory_deduction_qty,
          delivered.pos_product_id is not null as in_delivery_menu
        from menu
        left join variants on variants.pos_product_id = menu.id
        left join stock on stock.product_id = menu.id
        left join delivered on delivered.pos_product_id = menu.id
        order by display_order, name, id) entry),
    'sets', (
      select coalesce(json_agg(entry), '[]') from (
        select id, name, description, category_id, sell_price_gross, vat_rate, (
          select coalesce(json_agg(step), '[]') from (
            select id, name, step_number, is_included_in_price, is_required, (
              select coalesce(json_agg(offer), '[]') from (
                select category_id, selected_product_ids, variant_restrictions,
                  json_build_object('name', name, 'color', color) as pos_product_categories
                from public.pos_set_step_categories offered
                join public.pos_product_categories category on category.id = offered.category_id
                where offered.step_id = steps.id order by display_order, name, offered.id) offer) as categories, (
              select coalesce(json_agg(extra), '[]') from (
                select product_id, extra_price from public.pos_set_step_products where step_id = steps.id) extra) as products
            from public.pos_set_steps steps where set_id = sets.id order by step_number, display_order, id) step) as steps
        from public.pos_product_sets sets where branch_id = p_branch_id and is_active
        order by display_order, name, id) entry),
    'discounts', (
      select coalesce(json_agg(entry), '[]') from (
        select id, name, discount_type, value, note_enabled, note_required from public.pos_discounts
        where branch_id = p_branch_id and is_active order by display_order, name, id) entry),
    'payment_methods', (
      select coalesce(json_agg(entry), '[]') from (
        select id, code, name, icon, is_cash_based, requires_terminal, is_delivery_platform, delivery_platform_required,
          opens_cash_drawer
        from public.pos_payment_methods where branch_id = p_branch_id and is_active
        order by display_order, name, id) entry),
    'terminals', (
      select coalesce(json_agg(entry), '[]') from (
        select * from public.pos_terminals where branch_id = p_branch_id order by name, id) entry),
    'sup_product_links', (
      select coalesce(json_agg(entry), '[]') from (
        select product_id, sup_packaging_id, quantity, is_optional, include_in_price,
          json_build_object('name', name, 'sell_price_gross', sell_price_gross) as pos_sup_packaging_types
        from public.pos_product_sup_links link join public.pos_sup_packaging_types type on type.id = sup_packaging_id
        where link.organization_id = organization and (branch_id = p_branch_id or branch_id is null) and is_active
        order by sort_order, name) entry),
    'sup_variant_links', (
      select coalesce(json_agg(entry), '[]') from (
        select variant_id, sup_packaging_id, quantity, is_optional, include_in_price,
          json_build_object('name', name, 'sell_price_gross', sell_price_gross) as pos_sup_packaging_types
        from public.pos_variant_sup_links link join public.pos_sup_packaging_types type on type.id = sup_packaging_id
        where link.organization_id = organization and (branch_id = p_branch_id or branch_id is null) and is_active
        order by sort_order, name) entry),
    'deposit_product_links', (
      select coalesce(json_agg(entry), '[]') from (
        select product_id, deposit_type_id, json_build_object('name', name, 'amount', amount) as pos_deposit_types
        from public.pos_product_deposit_links link join public.pos_deposit_types type on type.id = deposit_type_id
        where link.organization_id = organization and (branch_id = p_branch_id or branch_id is null) and is_active
        order by sort_order, name) entry),
    'deposit_variant_links', (
      select coalesce(json_agg(entry), '[]') from (
        select variant_id, deposit_type_id, json_build_object('name', name, 'amount', amount) as pos_deposit_types
        from public.pos_variant_deposit_links link join public.pos_deposit_types type on type.id = deposit_type_id
        where link.organization_id = organization and (branch_id = p_branch_id or branch_id is null) and is_active
        order by sort_order, name) entry));
end
$$;

-- Cashiers move a station to its printer's new address; they may change nothing else of it.
create function update_terminal_printer_connection(
  p_terminal_id uuid, p_ip text, p_port integer, p_model text, p_mac text default null
) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  station public.pos_terminals;
begin
  select * into station from public.pos_terminals where id = p_terminal_id;
  perform access.require(station.organization_id, 'pos', 'pos_can_access_sales', station.branch_id);
  if coalesce(trim(p_ip), '') = '' or not coalesce(p_port between 1 and 65535, true) then
    raise exception 'Podaj adres drukarki i port od 1 do 65535' using errcode = '22023';
  end if;
  update public.pos_terminals set printer_ip = trim(p_ip), printer_port = p_port, printer_model = p_model,
      printer_mac = coalesce(nullif(trim(p_mac), ''), printer_mac)
    where id = p_terminal_id;
end
$$;

grant execute on function get_pos_sale_init, update_terminal_printer_connection to authenticated;
