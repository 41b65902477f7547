-- Makes these the positions that somebody can fill in the organisation, and no others.
create function set_employee_positions(p_org uuid, p_user uuid, p_position_ids uuid[]) returns void
language plpgsql security definer set search_path = ''
as $$
begin
  if access.right_to_edit(p_user, p_org) is null or exists (
    select from unnest(p_position_ids) chosen where not exists (
      select from public.organization_positions where id = chosen and organization_id = p_org))
  then
    perform access.refuse();
  end if;
  delete from public.employee_positions
    where organization_id = p_org and user_id = p_user and position_id <> all (p_position_ids);
  insert into public.employee_positions (organization_id, user_id, position_id)
    select p_org, p_user, chosen from unnest(p_position_ids) chosen
    on conflict do nothing;
end
$$;

grant execute on function set_employee_positions to authenticated;
