-- Where a company that has sold nothing yet begins to sell, for whoever may set up its tills.
create function get_branch_before_first_sale(p_organization_id uuid) returns uuid -- or null
language sql stable security definer set search_path = ''
as $$
  select id from public.branches
  where organization_id = p_organization_id and status = 'active' and deleted_at is null
    and organization_id = any ((select access.orgs_with('pos', 'pos_can_access_config'))::uuid[])
    and id = any ((select access.branches('pos'))::uuid[])
    and not exists (
      select from public.pos_orders where organization_id = p_organization_id and status in ('completed', 'paid'))
    -- it may sell without a till
    and not exists (select from public.daily_reports where organization_id = p_organization_id)
  order by display_order, created_at limit 1
$$;
grant execute on function get_branch_before_first_sale to authenticated;
