-- ── Upselling ───────────────────────────────────────────────────────────────────────────────────────────────────────

-- The conditions of a configuration, also as they were stored once: in a plain list, whose first one is the main one.
create function access.upsell_conditions(groups jsonb)
returns table (section text, place integer, categories uuid[], products uuid[], is_uncategorized boolean)
language sql immutable set search_path = ''
as $$
  select section, place, access.ids_in(condition -> 'category_ids') as categories,
    access.ids_in(condition -> 'product_ids') as products,
    coalesce(condition -> 'category_ids' ? '__uncategorized__', false)
  from (
    select part as section, condition, (row_number() over (partition by part order by ordinality))::integer as place
    from unnest(array['main', 'upsell', 'auto_pass']) part,
      jsonb_path_query(groups -> part, '$[*]') with ordinality listed (condition, ordinality)
    where jsonb_typeof(groups) = 'object' and groups ->> 'main' is not null
    union all
    select case ordinality when 1 then 'main' else 'upsell' end, condition, greatest(ordinality - 1, 1)::integer
    from jsonb_path_query(groups, '$[*]') with ordinality listed (condition, ordinality)
    where jsonb_typeof(groups) = 'array'
  ) conditions
$$;

create function access.ids_in(list jsonb) returns uuid[]
language sql immutable set search_path = ''
return array(
  select (id #>> '{}')::uuid from jsonb_path_query(list, '$[*]') id
  where id #>> '{}' ~* '^[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$');

-- Which conditions each product and set of the menu meets, one bit for each. A category holds what stands in those below it.
create function access.upsell_items(config uuid)
returns table (item_id uuid, main bit varying, upsell bit varying, is_auto_pass boolean)
language sql stable rows 1000 set search_path = ''
as $$
  with recursive own as materialized (
    select organization_id, main_groups from public.pos_upsell_configs where id = config
  ), condition as materialized (
    select condition.* from own, access.upsell_conditions(main_groups) condition
  ), category as (
    select section, place, id from condition cross join unnest(categories) id
    union
    select section, place, below.id from category
    join public.pos_product_categories below on below.parent_category_id = category.id
  ), item as materialized (
    select id, branch_id, category_id from public.pos_products where organization_id = (select organization_id from own)
    union all
    select id, branch_id, category_id from public.pos_product_sets where organization_id = (select organization_id from own)
  ), listed as (
    select section, place, item.id from category join item on item.category_id = category.id
    union all
    select section, place, id from condition cross join unnest(products) id
    union all
    select section, place, item.id from condition cross join item
    where is_uncategorized and not exists (
      select from public.pos_product_categories known
      where known.id = item.category_id and known.branch_id = item.branch_id and known.is_active)
  ), met as materialized (
    select section, place, set_bit(repeat('0', (count(*) over (partition by section))::integer)::bit varying, place - 1, 1) as own_bit
    from condition
  )
  select listed.id, bit_or(own_bit) filter (where section = 'main') as main,
    bit_or(own_bit) filter (where section = 'upsell') as upsell,
    bool_or(section = 'auto_pass')
  from listed join met using (section, place) group by listed.id
$$;

-- Those of some orders to which an upsell belongs: they meet every main condition, or hold a product that is an upsell by itself.
-- They are upsold when they meet the others, too. A section without conditions is never met.
create function access.judge_upselling(config uuid, orders uuid[]) returns table (
  order_id uuid,
  matched_main integer,
  matched_upsell integer,
  has_full_upsell boolean,
  is_auto_pass boolean
)
language sql stable rows 1000 set search_path = '' set plan_cache_mode = force_custom_plan
as $$
  select order_id, coalesce(bit_count(main), 0)::integer as matched_main,
    coalesce(bit_count(upsell), 0)::integer as matched_upsell,
    coalesce(bit_count(upsell) = length(upsell), false) as has_full_upsell, is_auto_pass
  from (
    select line.order_id, bit_or(item.main) as main, bit_or(item.upsell) as upsell, bool_or(item.is_auto_pass) as is_auto_pass
    from unnest(orders) sold (id)
    join public.pos_order_items line on line.order_id = sold.id
    join access.upsell_items(config) item on item.item_id = coalesce(line.set_id, line.pos_product_id)
    group by line.order_id
  ) found where bit_count(main) = length(main) or is_auto_pass
$$;

-- Counts what is not yet counted of some days, or was before a sale, the conditions or the menu changed: the newest first, and no
-- more orders than a till may wait for. Says how many days are left.
create function access.count_upselling_days(config uuid, branches uuid[], first_day date, last_day date, most integer default null)
returns integer
language sql set search_path = '' set plan_cache_mode = force_custom_plan
as $$
  with due as materialized (
    select daily.branch_id, daily.day, daily.changed_at, own.conditions_at,
      coalesce(sum(daily.order_count) over (order by daily.day desc, daily.branch_id) - daily.order_count < most, true) as is_next
    from public.pos_daily_sales daily
    join public.pos_upsell_configs own on own.id = config
    left join public.pos_upsell_days known on known.config_id = config and known.branch_id = daily.branch_id
      and known.day = daily.day and known.sales_at = daily.changed_at and known.conditions_at = own.conditions_at
    where daily.branch_id = any (branches) and daily.day between first_day and last_day and known.day is null
  ), sale as materialized (
    select id, branch_id, day, created_by from due cross join lateral (
      select id, created_by from public.pos_orders sold
      where sold.branch_id = due.branch_id and access.is_sold(sold)
        and sold.created_at >= access.warsaw_midnight(day) and sold.created_at < access.warsaw_midnight(day + 1)
      -- each day by its own part of the index: the planner would rather read all orders once
      offset 0
    ) sold
    where is_next
  ), seller as (
    select branch_id, day, created_by, count(*)::integer as main,
      (count(*) filter (where has_full_upsell or is_auto_pass))::integer as upsold
    from access.judge_upselling(config, array(select id from sale)) judged join sale on sale.id = judged.order_id
    group by branch_id, day, created_by
  ), counted as (
    insert into public.pos_upsell_days (config_id, branch_id, day, sales_at, conditions_at, employees, main, upsold)
      select config, branch_id, day, changed_at, conditions_at, coalesce(array_agg(created_by) filter (where main > 0), '{}'),
        coalesce(array_agg(main) filter (where main > 0), '{}'), coalesce(array_agg(upsold) filter (where main > 0), '{}')
      from due left join seller using (branch_id, day) where is_next
      group by branch_id, day, changed_at, conditions_at order by branch_id, day
      on conflict (config_id, branch_id, day) do update set sales_at = excluded.sales_at, conditions_at = excluded.conditions_at,
        employees = excluded.employees, main = excluded.main, upsold = excluded.upsold
  )
  select (count(*) filter (where not is_next))::integer from due
$$;

-- The branches of which the caller may see how they upsell: his record says it apart from the other reports.
create function access.upselling_branches(organization uuid, config uuid, branch uuid) returns uuid[]
language plpgsql stable security definer set search_path = ''
as $$
declare
  open uuid[];
begin
  perform access.require(organization, 'reports', 'reports_can_access_upselling');
  open := array(
    select id from public.branches place
    where organization_id = organization and deleted_at is null and id = coalesce(branch, id) and (
      organization = any (access.admin_orgs())
      or exists (select from public.user_permissions where user_id = access.me() and organization_id = organization
        and module_name = 'reports' and reports_upselling_scope = 'all')
      or exists (select from public.employee_branches where user_id = access.me() and branch_id = place.id)));
  if branch is not null and open = '{}'
    or not exists (select from public.pos_upsell_configs where id = config and organization_id = organization)
  then
    perform access.refuse();
  end if;
  return open;
end
$$;

-- Counts a part of what a report of these days needs, and says how many of them are left.
create function prepare_upselling_report(
  p_organization_id uuid,
  p_config_id uuid,
  p_date_from date,
  p_date_to date,
  p_branch_id uuid
) returns integer
language plpgsql security definer set search_path = ''
as $$
begin
  return access.count_upselling_days(p_config_id, access.upselling_branches(p_organization_id, p_config_id, p_branch_id),
    p_date_from, p_date_to, 2000);
end
$$;

-- How often each employee upsold in each branch, both days included; a null branch is all of them.
create function get_pos_upselling_report(
  p_organization_id uuid,
  p_config_id uuid,
  p_date_from date,
  p_date_to date,
  p_branch_id uuid
) returns table (
  employee_id uuid, -- or null
  employee_name text,
  branch_id uuid,
  branch_name text,
  total_main_orders integer,
  orders_with_upsell integer,
  upsell_pct numeric
)
language plpgsql security definer set search_path = ''
as $$
#variable_conflict use_column
declare
  branches uuid[] := access.upselling_branches(p_organization_id, p_config_id, p_branch_id);
begin
  perform access.count_upselling_days(p_config_id, branches, p_date_from, p_date_to);
  return query
    select counted.employee as employee_id,
      coalesce(nullif(said.full_name, ''), nullif(person.full_name, ''), 'Nieznany') as employee_name,
      branch.id as branch_id, branch.name as branch_name, orders as total_main_orders, upsold as orders_with_upsell,
      round(100.0 * upsold / orders, 1)
    from (
      select branch_id, employee, sum(sold.main)::integer as orders, sum(sold.upsold)::integer as upsold
      from public.pos_upsell_days days cross join unnest(days.employees, days.main, days.upsold) sold (employee, main, upsold)
      where config_id = p_config_id and branch_id = any (branches) and day between p_date_from and p_date_to
      group by branch_id, employee
    ) counted
    join public.branches branch on branch.id = counted.branch_id
    left join staff.employments said on said.user_id = counted.employee and said.organization_id = p_organization_id
    left join staff.people person on person.id = counted.employee
    order by 2, branch.name, branch.id, counted.employee;
end
$$;

-- The orders behind one row of the report, the newest first.
create function get_pos_upselling_orders_detail(
  p_organization_id uuid,
  p_config_id uuid,
  p_employee_id uuid,
  p_branch_id uuid,
  p_date_from date,
  p_date_to date
) returns table (
  order_id uuid,
  order_number integer,
  created_at timestamptz,
  total_amount numeric,
  matched_main integer,
  total_main integer,
  matched_upsell integer,
  total_upsell integer,
  items_summary text,
  has_full_upsell boolean,
  is_auto_pass boolean
)
language plpgsql stable security definer set search_path = ''
as $$
#variable_conflict use_column
declare
  branches uuid[] := access.upselling_branches(p_organization_id, p_config_id, p_branch_id);
begin
  return query
    select sale.id, sale.order_number, sale.created_at, sale.total_amount, found.matched_main, conditions.main as total_main,
      found.matched_upsell, conditions.upsell as total_upsell, items.summary, found.has_full_upsell, found.is_auto_pass
    from access.judge_upselling(p_config_id, array(
      select id from public.pos_orders sold
      where created_by = p_employee_id and branch_id = any (branches) and access.is_sold(sold)
        and created_at >= access.warsaw_midnight(p_date_from) and created_at < access.warsaw_midnight(p_date_to + 1))) found
    join public.pos_orders sale on sale.id = found.order_id
    cross join (
      select (count(*) filter (where section = 'main'))::integer as main,
        (count(*) filter (where section = 'upsell'))::integer as upsell
      from public.pos_upsell_configs, access.upsell_conditions(main_groups) where id = p_config_id) conditions
    cross join lateral (
      select string_agg(product_name || case when quantity <> 1 then ' x' || trim_scale(quantity) else '' end, ', ' order by id)
        as summary
      from public.pos_order_items where order_id = sale.id and not is_fee) items
    order by sale.created_at desc, sale.id;
end
$$;

-- ── On the home dashboard ───────────────────────────────────────────────────────────────────────────────────────────

-- How often the caller himself upsold today, and in the last 7 and 30 days with today; a null branch is all of them.
create function get_pos_upselling_dashboard_stats(
  p_organization_id uuid,
  p_config_id uuid,
  p_employee_id uuid,
  p_branch_id uuid,
  out threshold_pct numeric,
  out main_today integer,
  out upsell_today integer,
  out main_7d integer,
  out upsell_7d integer,
  out main_30d integer,
  out upsell_30d integer
) returns setof record
language plpgsql stable security definer set search_path = ''
as $$
#variable_conflict use_column
declare
  today date := access.warsaw_day(now());
begin
  perform access.require_member(p_organization_id);
  perform access.require_self(p_employee_id);
  return query
    select config.threshold_pct, (count(*) filter (where day = today))::integer, (count(*) filter (where day = today and upsold))::integer,
      (count(*) filter (where day > today - 7))::integer, (count(*) filter (where day > today - 7 and upsold))::integer,
      count(day)::integer, (count(*) filter (where upsold))::integer
    from public.pos_upsell_configs config
    left join (
      select access.warsaw_day(created_at) as day, has_full_upsell or is_auto_pass as upsold
      from access.judge_upselling(p_config_id, array(
        select id from public.pos_orders sold
        where created_by = p_employee_id and organization_id = p_organization_id and branch_id = coalesce(p_branch_id, branch_id)
          and created_at >= access.warsaw_midnight(today - 29) and access.is_sold(sold)))
      join public.pos_orders on id = order_id) sold on true
    where config.id = p_config_id and config.organization_id = p_organization_id
    group by config.id;
end
$$;

-- What the home dashboard says of upselling, for each configuration: of everybody to those who see all branches there, to others
-- how they did themselves. Whoever works in one branch alone is counted in that one.
create function get_upselling_by_configuration(p_organization_id uuid) returns table (
  config_id uuid,
  name text,
  threshold_pct numeric,
  is_counted boolean,
  team jsonb, -- or null
  own jsonb -- or null
)
language plpgsql stable security definer set search_path = ''
as $$
#variable_conflict use_column
declare
  branches uuid[] := access.dashboard_branches(p_organization_id);
begin
  perform access.require_member(p_organization_id);
  return query
    select config.id, config.name, config.threshold_pct, config.counted_at is not null,
      case when branches is null then access.upselling_team(config.id) end as team,
      case when branches is not null then (
        select to_jsonb(stats) from public.get_pos_upselling_dashboard_stats(p_organization_id, config.id, access.uid(),
          case cardinality(branches) when 1 then branches[1] end) stats) end as own
    from public.pos_upsell_configs config
    where config.organization_id = p_organization_id and config.is_active
    order by config.name, config.id;
end
$$;

-- Everybody who sold something to which an upsell belongs in the last 7 days or, if nobody did, in the last 30: in the branch
-- where he sold the most, the best first.
create function access.upselling_team(config uuid) returns jsonb
language sql stable set search_path = ''
as $$
  with seller as (
    select employee_id, sum(main_7d) as main_7d, sum(upsell_7d) as upsell_7d, sum(main_30d) as main_30d,
      sum(upsell_30d) as upsell_30d, (array_agg(branch.name order by main_30d desc, branch.name))[1] as branch_name
    from public.pos_upsell_dashboard_cache counted join public.branches branch on branch.id = counted.branch_id
    where config_id = config and employee_id is not null and branch.deleted_at is null
    group by employee_id
  )
  select coalesce(jsonb_agg(jsonb_build_object('employee_id', employee_id, 'branch_name', branch_name,
      'employee_name', coalesce(nullif(said.full_name, ''), nullif(person.full_name, ''), 'Nieznany'),
      'main_7d', main_7d, 'upsell_7d', upsell_7d, 'main_30d', main_30d, 'upsell_30d', upsell_30d)
      order by upsell_7d::numeric / nullif(main_7d, 0) desc nulls last, person.full_name, employee_id), '[]')
  from seller
  join staff.people person on person.id = employee_id
  join public.pos_upsell_configs own on own.id = config
  left join staff.employments said on said.user_id = employee_id and said.organization_id = own.organization_id
  where main_7d > 0 or main_30d > 0 and not exists (select from seller where main_7d > 0)
$$;

-- Tells the dashboard how everybody upsold in the 7 and the 30 days before today.
create function access.sum_up_upselling(config uuid) returns void
language sql set search_path = ''
as $$
  delete from public.pos_upsell_dashboard_cache where config_id = config;
  insert into public.pos_upsell_dashboard_cache
      (org_id, config_id, employee_id, branch_id, main_7d, upsell_7d, main_30d, upsell_30d)
    select organization_id, config, employee, branch_id, coalesce(sum(sold.main) filter (where is_recent), 0),
      coalesce(sum(sold.upsold) filter (where is_recent), 0), sum(sold.main), sum(sold.upsold)
    from public.pos_upsell_days days
    cross join unnest(days.employees, days.main, days.upsold) sold (employee, main, upsold)
    cross join (select access.warsaw_day(now()) as today) clock
    cross join lateral (select day >= today - 7 as is_recent) recent
    join public.pos_upsell_configs own on own.id = config_id
    where config_id = config and day >= today - 30 and day < today and employee is not null
    group by organization_id, branch_id, employee;
  update public.pos_upsell_configs set counted_at = now() where id = config;
$$;

grant execute on function prepare_upselling_report, get_pos_upselling_report, get_pos_upselling_orders_detail,
  get_pos_upselling_dashboard_stats, get_upselling_by_configuration to authenticated;
