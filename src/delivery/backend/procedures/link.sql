-- Whether orders of any delivery platform can come to a branch, by the aggregator or from the platform itself.
create function is_delivery_linked(p_branch_id uuid) returns boolean
language plpgsql stable security definer set search_path = ''
as $$
begin
  perform access.require((select organization_id from public.branches where id = p_branch_id), 'pos', 'access', p_branch_id);
  return exists (select from public.hubrise_connections where branch_id = p_branch_id and connection_status = 'connected')
    or exists (select from public.delivery_accounts where branch_id = p_branch_id and is_active);
end
$$;

grant execute on function is_delivery_linked to authenticated;
