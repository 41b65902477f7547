-- How far the companies' branches are linked to the delivery platforms; those that have begun stand first.
create function get_delivery_companies(p_search text default null, p_limit integer default 50, p_offset integer default 0)
returns table (id uuid, name text, branch_count integer, connected_count integer, total_count integer)
language sql stable security definer set search_path = ''
as $$
  select company.id, company.name, count(*)::integer as branch_count,
    (count(*) filter (where connection_status = 'connected'))::integer as connected_count,
    (count(*) over ())::integer as total_count
  from public.organizations company
  join public.branches branch on branch.organization_id = company.id and branch.deleted_at is null
  left join public.hubrise_connections link on link.branch_id = branch.id
  where access.operator() and company.deleted_at is null
    and access.plain(company.name) like all ((select access.each_word(p_search))::text[])
  group by company.id
  order by count(*) filter (where connection_status = 'connected') = 0, company.name, company.id
  limit p_limit offset p_offset
$$;

create function get_delivery_branches(p_org_id uuid) returns table (
  id uuid,
  name text,
  is_connected boolean,
  -- else no order of a platform arrives
  has_callback boolean,
  last_failed_at timestamptz, -- or null
  hubrise_location_name text, -- or null
  hubrise_location_id text, -- or null
  last_webhook_received_at timestamptz, -- or null
  menu_items integer
)
language sql stable security definer set search_path = ''
as $$
  select branch.id, branch.name, coalesce(connection_status = 'connected', false) as is_connected,
    coalesce(callback_url, '') <> '' as has_callback,
    last_failed_at, hubrise_location_name, hubrise_location_id, last_webhook_received_at,
    (select count(*)::integer from public.hubrise_catalog_items where hubrise_connection_id = link.id)
  from public.branches branch left join public.hubrise_connections link on link.branch_id = branch.id
  where access.operator() and branch.organization_id = p_org_id and branch.deleted_at is null
  order by branch.display_order, branch.name, branch.id
$$;
grant execute on function get_delivery_companies, get_delivery_branches to authenticated;
