-- ── How long the orders of the delivery platforms waited ────────────────────────────────────────────────────────────────

create function access.minutes_between(since timestamptz, until timestamptz) returns integer
language sql immutable set search_path = ''
as $$ select round(extract(epoch from until - since) / 60)::integer $$;

-- Whoever answers the platforms' orders sees how long they waited, unless the reports keep that from him.
create function access.require_delivery_report(organization uuid, branch uuid) returns void
language plpgsql stable set search_path = ''
as $$
begin
  perform access.require(organization, 'pos', 'pos_can_access_kitchen', branch);
  if exists (select from public.user_permissions
    where user_id = access.uid() and organization_id = organization and module_name = 'reports' and not reports_can_access_delivery)
    and not organization = any (access.admin_orgs())
  then
    perform access.refuse();
  end if;
end
$$;

-- The orders that came through the aggregator on these days.
create function access.delivery_orders_of(organization uuid, branch uuid, first_day date, last_day date, wanted text)
returns table (id uuid, arrived timestamptz, accepted_by uuid)
language sql stable set search_path = ''
as $$
  select placed.id, placed.created_at, placed.accepted_by
  from public.hubrise_orders placed
  where placed.organization_id = organization
    and placed.branch_id = any (case when branch is null then access.branches('pos') else array[branch] end)
    and placed.created_at >= coalesce(first_day::timestamp at time zone 'Europe/Warsaw', '-infinity')
    and placed.created_at < coalesce((last_day + 1)::timestamp at time zone 'Europe/Warsaw', 'infinity')
    and (wanted is null or placed.platform = case wanted when 'bolt' then 'bolt_food' else wanted end)
$$;

-- Their times, and who accepted them. What an order does not say itself is told by the receipt that was made of it, or else by
-- the cashier's shift that was open.
create function access.delivery_times(orders uuid[])
returns table (
  id uuid, seconds integer, promised integer, took integer, extensions integer, extended integer, person uuid, name text,
  source text
)
language sql stable set search_path = ''
as $$
  select placed.id,
    extract(epoch from placed.accepted_at - placed.created_at)::integer as seconds,
    access.minutes_between(placed.created_at,
      coalesce(placed.confirmed_time - make_interval(mins => acts.extended), placed.expected_time)) as promised,
    access.minutes_between(placed.created_at, coalesce(placed.picked_up_at, acts.ready_at)) as took,
    acts.extensions, acts.extended, known.id as person,
    case when acts.by_itself then 'Auto-akceptacja' else coalesce(nullif(trim(known.full_name), ''), known.email) end
      as name,
    case when acts.by_itself or known.id = placed.accepted_by then 'app' when known.id = sale.created_by then 'receipt'
      when known.id is not null then 'shift' end as source
  from public.hubrise_orders placed
  cross join lateral (
    select count(*) filter (where act = 'time' and added_minutes > 0)::integer as extensions,
      coalesce(sum(added_minutes) filter (where act = 'time'), 0)::integer as extended,
      min(created_at) filter (where act = 'ready') as ready_at,
      coalesce(bool_or(act = 'accept' and person_id is null), false) and placed.accepted_by is null as by_itself
    from public.delivery_acts where order_id = placed.id and outcome = 'taken'
  ) acts
  left join public.pos_orders sale on sale.id = placed.pos_order_id
  left join lateral (
    select user_id from public.pos_cashier_shifts
    where placed.accepted_by is null and sale.created_by is null and branch_id = placed.branch_id
      and opened_at <= placed.accepted_at and coalesce(closed_at, 'infinity') >= placed.accepted_at
    order by opened_at desc limit 1
  ) shift on true
  left join public.profiles known on placed.accepted_at is not null and not acts.by_itself
    and known.id = coalesce(placed.accepted_by, sale.created_by, shift.user_id)
  where placed.id = any (orders)
$$;

-- One page of these orders, the newest first.
create function get_delivery_times_report(
  p_organization_id uuid,
  p_branch_id uuid,
  p_date_from date,
  p_date_to date,
  p_platform text,
  p_accepted_by uuid,
  p_limit integer,
  p_offset integer
) returns table (
  order_id uuid,
  hubrise_order_id text,
  platform text, -- or null
  placed_at timestamptz,
  sekundy_do_akceptacji integer, -- or null
  minuty_obiecane integer, -- or null
  minuty_realizacji integer, -- or null
  wydluzen integer,
  minuty_wydluzenia integer,
  przyjal text, -- or null
  zrodlo_przyjal text, -- or null
  total_amount numeric,
  total_count integer
)
language plpgsql stable security definer set search_path = ''
as $$
begin
  perform access.require_delivery_report(p_organization_id, p_branch_id);
  return query
    with page as materialized (
      select found.id, count(*) over ()::integer as total
      from access.delivery_orders_of(p_organization_id, p_branch_id, p_date_from, p_date_to, p_platform) found
      where p_accepted_by is null or found.accepted_by = p_accepted_by
      order by found.arrived desc, found.id desc
      limit p_limit offset p_offset
    )
    select placed.id, placed.hubrise_order_id, placed.platform, placed.created_at, times.seconds as sekundy_do_akceptacji,
      times.promised as minuty_obiecane, times.took as minuty_realizacji,
      times.extensions as wydluzen, times.extended as minuty_wydluzenia, times.name as przyjal,
      times.source as zrodlo_przyjal, placed.total_amount, page.total as total_count
    from page
    join public.hubrise_orders placed using (id)
    join access.delivery_times(array(select page.id from page)) times using (id)
    order by placed.created_at desc, placed.id desc;
end
$$;

-- The same orders in a few figures, as a whole and for each person.
create function get_delivery_times_summary(
  p_organization_id uuid,
  p_branch_id uuid,
  p_date_from date,
  p_date_to date,
  p_platform text
) returns jsonb
language plpgsql stable security definer set search_path = ''
as $$
begin
  perform access.require_delivery_report(p_organization_id, p_branch_id);
  return (
    with times as materialized (
      select * from access.delivery_times(array(
        select id from access.delivery_orders_of(p_organization_id, p_branch_id, p_date_from, p_date_to, p_platform)))
    ), people as (
      -- two people may bear one name
      select case when count(*) over (partition by name) > 1 then name || ' (' || row_number() over (
          partition by name order by person) || ')' else name end as osoba,
        zrodlo, przyjetych, przyjecie, realizacja, wydluzanych
      from (
        select person, name, count(*)::integer as przyjetych, round(avg(seconds))::integer as przyjecie,
          round(avg(took))::integer as realizacja, sum(extensions)::integer as wydluzanych,
          -- no surer than the least sure of them
          case when bool_or(source = 'shift') then 'shift' when bool_or(source = 'receipt') then 'receipt' else 'app' end
            as zrodlo
        from times where name is not null group by person, name
      ) counted
    )
    select jsonb_build_object(
      'zamowien', count(*),
      'przyjetych', count(seconds),
      'sredni_czas_przyjecia_sek', round(avg(seconds)),
      'mediana_przyjecia_sek', round(percentile_cont(0.5) within group (order by seconds)),
      'najdluzsze_przyjecie_sek', max(seconds),
      'sredni_czas_realizacji_min', round(avg(took)),
      'z_pomiarem_realizacji', count(took),
      'pracownicy', (
        select coalesce(jsonb_agg(jsonb_build_object(
          'osoba', osoba, 'zrodlo', zrodlo, 'przyjetych', przyjetych, 'sredni_czas_przyjecia_sek', przyjecie,
          'sredni_czas_realizacji_min', realizacja, 'wydluzanych', wydluzanych) order by przyjetych desc, osoba), '[]')
        from people)
    ) from times
  );
end
$$;

-- When the branch took no orders or was slow, the newest first. A pause lasted until the next change.
create function get_delivery_pauses_report(
  p_organization_id uuid,
  p_branch_id uuid,
  p_date_from date,
  p_date_to date,
  p_limit integer,
  p_offset integer
) returns table (
  log_id uuid,
  started_at timestamptz,
  branch_name text,
  action text,
  performed_by_name text, -- or null
  source text,
  faktyczny_czas_minut integer, -- or null
  duration_minutes integer, -- or null
  reason text, -- or null
  total_count integer
)
language plpgsql stable security definer set search_path = ''
as $$
begin
  perform access.require_delivery_report(p_organization_id, p_branch_id);
  return query
    with page as materialized (
      select log.*, count(*) over ()::integer as total
      from public.hubrise_status_log log
      where log.organization_id = p_organization_id
        and log.branch_id = any (case when p_branch_id is null then access.branches('pos') else array[p_branch_id] end)
        and log.created_at >= coalesce(p_date_from::timestamp at time zone 'Europe/Warsaw', '-infinity')
        and log.created_at < coalesce((p_date_to + 1)::timestamp at time zone 'Europe/Warsaw', 'infinity')
      order by log.created_at desc, log.id desc
      limit p_limit offset p_offset
    )
    select page.id, page.created_at, branch.name as branch_name,
      case page.action when 'busy_cleared' then 'normal' else page.action end,
      page.performed_by_name, page.source, case when page.action in ('paused', 'busy') then (
        select access.minutes_between(page.created_at, min(later.created_at))
        from public.hubrise_status_log later
        where later.hubrise_connection_id = page.hubrise_connection_id and later.created_at > page.created_at
          and (later.action = page.action
            or later.action = case page.action when 'paused' then 'resumed' else 'busy_cleared' end)
      ) end as faktyczny_czas_minut, page.duration_minutes, page.reason, page.total as total_count
    from page
    join public.branches branch on branch.id = page.branch_id
    order by page.created_at desc, page.id desc;
end
$$;
grant execute on function get_delivery_times_report, get_delivery_times_summary, get_delivery_pauses_report
  to authenticated;
