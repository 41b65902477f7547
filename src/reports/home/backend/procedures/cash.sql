-- What lies in the registers of the branches that the dashboard shows the caller.
create function get_cash_balances(p_organization_id uuid) returns table (
  register_id uuid,
  name text,
  branch_id uuid, -- or null
  branch_name text, -- or null
  current_balance numeric
)
language plpgsql stable set search_path = ''
as $$
#variable_conflict use_column
begin
  perform access.require(p_organization_id, 'dashboard', 'dashboard_show_cash');
  return query
    select register.id as register_id, register.name, register.branch_id, branch.name as branch_name,
      coalesce(register.current_balance, 0)
    from public.get_cash_registers_for_dashboard(p_organization_id, access.dashboard_branches(p_organization_id)) register
    left join public.branches branch on branch.id = register.branch_id and branch.status = 'active'
    order by branch.display_order, branch.name, register.branch_id, register.name, register.id;
end
$$;

grant execute on function get_cash_balances to authenticated;
