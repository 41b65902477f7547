-- ── What the warehouse's pages show ─────────────────────────────────────────────────────────────────────────

create function access.sees_purchase_prices(organization uuid) returns boolean
language sql stable set search_path = ''
as $$ select organization = any (access.orgs_with('inventory', 'inventory_can_see_purchase_prices')) $$;

create function access.sees_sell_prices(organization uuid) returns boolean
language sql stable set search_path = ''
as $$ select organization = any (access.orgs_with('inventory', 'inventory_can_see_sell_prices')) $$;

-- Active products that the caller may see, of one branch or of all that are open to him.
create function access.visible_stock(organization uuid, branch uuid, query text, category uuid)
returns table (id uuid, category_id uuid, words text, to_buy boolean)
language sql stable set search_path = ''
as $$
  select id, category_id, search_text, coalesce(current_quantity <= min_quantity, false)
  from public.inventory_products product
  where organization_id = organization and is_active
    and organization = any (access.orgs_with('inventory', 'view'))
    and (branch is null and branch_id is null or branch_id in (select unnest(access.branches('inventory'))))
    and (branch is null or branch_id = branch) and (category is null or category_id = category)
    and search_text like all ((select access.each_word(query))::text[])
$$;

-- A page of the stock, by categories in their order, then by name. Whoever may not see purchase prices gets none.
create function get_organization_inventory_products_paginated(
  p_organization_id uuid,
  p_limit integer default 100,
  p_offset integer default 0,
  p_search_query text default null,
  p_category_id uuid default null,
  p_view_mode text default 'all',
  p_branch_id uuid default null
) returns table (
  product_id uuid,
  name text,
  sku text, -- or null
  unit text,
  current_quantity numeric,
  min_quantity numeric, -- or null
  max_quantity numeric, -- or null
  last_purchase_price numeric, -- or null
  average_purchase_price numeric, -- or null
  last_purchase_date date, -- or null
  is_active boolean,
  category_id uuid, -- or null
  category_name text, -- or null
  category_color text, -- or null
  default_contractor_id uuid, -- or null
  contractor_name text, -- or null
  notes text, -- or null
  branch_id uuid, -- or null
  needs_to_buy boolean,
  sell_price_net numeric, -- or null
  vat_rate numeric, -- or null
  sell_price_gross numeric, -- or null
  purchase_vat_rate numeric, -- or null
  purchase_price_gross numeric, -- or null
  total_count integer,
  to_buy_count integer,
  ok_count integer
)
language sql stable security definer set search_path = ''
as $$
  with found as materialized (
    select * from access.visible_stock(p_organization_id, p_branch_id, p_search_query, p_category_id)
  ),
  counts as materialized (
    select count(*)::integer as total, (count(*) filter (where to_buy))::integer as to_buy from found
  ),
  page as (
    select found.id, found.to_buy, category.name as category_name, category.color,
      row_number() over (order by category.sort_order nulls last, category.name, category.id, found.words, found.id) as place
    from found left join public.inventory_categories category on category.id = found.category_id
    where p_view_mode = 'all' or found.to_buy = (p_view_mode = 'to-buy')
    order by place limit p_limit offset p_offset
  ),
  -- asked once, not for each price of each row
  seen as materialized (
    select access.sees_purchase_prices(p_organization_id) as buying,
      access.sees_sell_prices(p_organization_id) as selling
  )
  select product.id as product_id, product.name, sku, unit, current_quantity, min_quantity, max_quantity,
    case when buying then last_purchase_price end as last_purchase_price,
    case when buying then average_purchase_price end as average_purchase_price,
    (select max(purchase_date) from public.inventory_price_history bought where bought.product_id = product.id),
    is_active, product.category_id, page.category_name, page.color as category_color, default_contractor_id,
    contractor.company_name as contractor_name,
    product.notes, product.branch_id, page.to_buy as needs_to_buy,
    case when selling then product.sell_price_net end as sell_price_net,
    case when selling then product.vat_rate end as vat_rate,
    case when selling then product.sell_price_gross end as sell_price_gross,
    case when buying then product.purchase_vat_rate end as purchase_vat_rate,
    case when buying then product.purchase_price_gross end as purchase_price_gross,
    counts.total as total_count, counts.to_buy as to_buy_count, counts.total - counts.to_buy as ok_count
  from page join public.inventory_products product using (id) cross join seen
  left join public.contractors contractor on contractor.id = default_contractor_id
  cross join counts
  order by page.place
$$;

-- The same counts where the page has no rows to bring them.
create function count_inventory_products(
  p_organization_id uuid,
  p_search_query text default null,
  p_category_id uuid default null,
  p_branch_id uuid default null
) returns table (total_count integer, to_buy_count integer, ok_count integer)
language sql stable security definer set search_path = ''
as $$
  select count(*)::integer as total_count, (count(*) filter (where to_buy))::integer as to_buy_count,
    (count(*) filter (where not to_buy))::integer as ok_count
  from access.visible_stock(p_organization_id, p_branch_id, p_search_query, p_category_id)
$$;

-- Deliveries of a branch, or of all, the newest first. Their lines are the movements of the same delivery_id.
create function get_stock_deliveries(
  p_organization_id uuid,
  p_limit integer default 20,
  p_offset integer default 0,
  p_branch_id uuid default null
) returns table (
  delivery_id uuid,
  batch_id uuid, -- or null
  movement_date timestamptz,
  created_at timestamptz,
  contractor_name text, -- or null
  invoice_number text, -- or null
  notes text, -- or null
  creator_name text, -- or null
  item_count integer,
  total_value numeric -- or null
)
language sql stable security definer set search_path = ''
as $$
  with page as (
    select * from public.inventory_movements
    where organization_id = p_organization_id and opens_delivery and (p_branch_id is null or branch_id = p_branch_id)
      and (branch_id is null or branch_id in (select unnest(access.branches('inventory'))))
      and p_organization_id = any (access.orgs_with('inventory', 'access'))
    order by created_at desc, id desc limit p_limit offset p_offset
  )
  select page.delivery_id, page.batch_id, page.movement_date, page.created_at, contractor.company_name as contractor_name,
    page.invoice_number,
    page.notes, person.full_name as creator_name, lines.count,
    case when access.sees_purchase_prices(p_organization_id) then lines.value end
  from page
  left join public.contractors contractor on contractor.id = page.contractor_id
  left join staff.people person on person.id = page.created_by
  cross join lateral (
    select count(*)::integer, coalesce(sum(line.total_value), 0) as value from public.inventory_movements line
    where line.delivery_id = page.delivery_id) lines
  order by page.created_at desc, page.id desc
$$;

create function access.views_stock_product(product uuid) returns boolean
language sql stable set search_path = ''
as $$
  select organization_id = any (access.orgs_with('inventory', 'view'))
    and (branch_id is null or branch_id = any (access.branches('inventory')))
  from public.inventory_products where id = product
$$;

-- What changed the stock of a product, the newest first. What the till sold in a day is one line, without an id: its sales are the
-- movements of that day.
create function get_stock_product_movements(
  p_product_id uuid,
  p_from timestamptz default null,
  p_to timestamptz default null,
  p_limit integer default 50,
  p_offset integer default 0
) returns table (
  id uuid, -- or null
  sales integer,
  created_at timestamptz,
  movement_date timestamptz,
  movement_type text,
  reason text, -- or null
  reference_type text, -- or null
  quantity numeric,
  quantity_after numeric,
  unit_price numeric, -- or null
  total_value numeric, -- or null
  revenue numeric, -- or null
  contractor_id uuid, -- or null
  contractor_name text, -- or null
  notes text, -- or null
  document_number text, -- or null
  total_count integer
)
language sql stable security definer set search_path = ''
as $$
  with recursive seen as materialized (
    select access.views_stock_product(id) as stock, access.sees_purchase_prices(organization_id) as buying,
      access.sees_sell_prices(organization_id) as selling,
      coalesce(p_from, '-infinity') as first, coalesce(p_to, 'infinity') as last
    from public.inventory_products where id = p_product_id
  ),
  -- from the last sale of a day to the last one before that day: three years of sales are three years of steps
  days as (
    select (select max(created_at) from public.inventory_movements
      where product_id = p_product_id and reference_type = 'pos_order' and created_at between first and last) as latest
    from seen where stock
    union all
    select (select max(created_at) from public.inventory_movements
      where product_id = p_product_id and reference_type = 'pos_order' and created_at >= first
        and created_at < date_trunc('day', latest, 'Europe/Warsaw'))
    from days cross join seen where latest is not null
  ),
  lines as materialized (
    select id, created_at from public.inventory_movements cross join seen
    where product_id = p_product_id and reference_type is distinct from 'pos_order' and created_at between first and last and stock
    union all select null, latest from days where latest is not null
  ),
  listed as (
    select *, lag(created_at, 1, 'infinity') over (order by created_at desc, id desc) as next
    from (select * from lines order by created_at desc, id desc limit p_limit offset p_offset) newest
  ),
  -- by today's stock, whatever was corrected or cancelled since; nobody knows what was there before it was set by hand
  page as (
    select listed.*, case when stock_set_at is null or listed.created_at >= stock_set_at
      then current_quantity - sum(access.stock_moved(p_product_id, listed.created_at, next))
        over (order by listed.created_at desc, listed.id desc) end as stock
    from listed join public.inventory_products on inventory_products.id = p_product_id
  )
  select page.id, moved.sales, page.created_at, moved.movement_date, moved.movement_type, moved.reason, moved.reference_type,
    moved.quantity, coalesce(page.stock, moved.quantity_after) as quantity_after,
    case when buying then moved.unit_price end as unit_price, case when buying then moved.total_value end as total_value,
    case when selling then moved.revenue end as revenue, moved.contractor_id, contractor.company_name as contractor_name,
    moved.notes, moved.document_number,
    (select count(*)::integer from lines) as total_count
  from page cross join seen
  cross join lateral (
    select 0 as sales, movement_date, movement_type, reason, reference_type, quantity, quantity_after, unit_price, total_value,
      revenue, contractor_id, notes, document_number
    from public.inventory_movements where id = page.id
    union all
    select count(*)::integer, max(movement_date), 'issue', null, 'pos_order', sum(quantity),
      (array_agg(quantity_after order by created_at desc, id desc))[1], null, sum(total_value), sum(revenue), null, null, null
    from public.inventory_movements
    where page.id is null and product_id = p_product_id and reference_type = 'pos_order'
      and created_at >= greatest(first, date_trunc('day', page.created_at, 'Europe/Warsaw')) and created_at <= page.created_at
    having page.id is null) moved
  left join public.contractors contractor on contractor.id = moved.contractor_id
  order by page.created_at desc, page.id desc
$$;

-- What the till sold of a product, sale by sale, the newest first.
create function get_stock_product_sales(p_product_id uuid, p_from timestamptz, p_to timestamptz) returns table (
  id uuid,
  created_at timestamptz,
  quantity numeric,
  quantity_after numeric,
  total_value numeric, -- or null
  revenue numeric, -- or null
  reference_id uuid
)
language sql stable security definer set search_path = ''
as $$
  select moved.id, moved.created_at, quantity,
    case when moved.created_at >= coalesce(stock_set_at, '-infinity') then stock - newer else quantity_after end,
    case when buying then total_value end as total_value, case when selling then revenue end as revenue, reference_id
  from (
    select *, coalesce(sum(case movement_type when 'issue' then -quantity else quantity end)
      -- what moved before the stock was set by hand, and came later, did not change it
      filter (where happened_at >= coalesce(
        (select stock_set_at from public.inventory_products where id = p_product_id), '-infinity'))
      over (order by created_at desc, id desc rows between unbounded preceding and 1 preceding), 0) as newer
    from public.inventory_movements
    where product_id = p_product_id and created_at between p_from and p_to
  ) moved
  -- asked once, not for each sale
  cross join (
    select id, stock_set_at, access.stock_after(id, p_to) as stock,
      access.sees_purchase_prices(organization_id) as buying, access.sees_sell_prices(organization_id) as selling
    from public.inventory_products where id = p_product_id and access.views_stock_product(id) offset 0
  ) product
  where reference_type = 'pos_order'
  order by moved.created_at desc, moved.id desc limit 5000
$$;

-- What a stock product has brought in by sales and what it cost, net, for whoever may see that.
create function get_stock_product_profit(
  p_product_id uuid,
  p_from timestamptz default null,
  p_to timestamptz default null
) returns table (sales integer, quantity numeric, cost_net numeric, revenue numeric)
language sql stable security definer set search_path = ''
as $$
  select count(*)::integer, coalesce(sum(movement.quantity), 0) as quantity, coalesce(sum(abs(total_value)), 0) as cost_net,
    coalesce(sum(movement.revenue), 0) as revenue
  from public.inventory_movements movement
  where product_id = p_product_id and reference_type = 'pos_order'
    and created_at >= coalesce(p_from, '-infinity') and created_at <= coalesce(p_to, 'infinity')
    and (select access.views_stock_product(id) and access.sees_purchase_prices(organization_id)
        and access.sees_sell_prices(organization_id)
      from public.inventory_products where id = p_product_id)
$$;

-- What was paid for a unit in these days. Goods for nothing count as a purchase, but not in the prices.
create function get_purchase_price_summary(
  p_product_id uuid,
  p_from date default null,
  p_to date default null
) returns table (purchases integer, average numeric, lowest numeric, highest numeric)
language sql stable set search_path = ''
as $$
  select count(*)::integer, coalesce(avg(paid), 0) as average, coalesce(min(paid), 0) as lowest,
    coalesce(max(paid), 0) as highest
  from public.inventory_price_history
  cross join lateral (select nullif(coalesce(nullif(unit_price, 0), price), 0) as paid) each_unit
  where product_id = p_product_id and purchase_date >= coalesce(p_from, '-infinity') and purchase_date <= coalesce(p_to, 'infinity')
$$;

grant execute on function get_organization_inventory_products_paginated, count_inventory_products, get_stock_deliveries,
  get_stock_product_movements, get_stock_product_sales, get_stock_product_profit, get_purchase_price_summary to authenticated;
