-- Devices that belong to a branch: whoever signs in on one needs no code. Only administrators decide it.

create function admin_register_trusted_device(p_org_id uuid, p_branch_id uuid, p_device_token text, p_device_name text)
returns void
language plpgsql security definer set search_path = ''
as $$
begin
  perform access.require_admin(p_org_id);
  if not exists (select from public.branches where id = p_branch_id and organization_id = p_org_id) then
    perform access.refuse();
  end if;
  if coalesce(p_device_token, '') = '' or length(p_device_token) > 100 then
    raise exception 'A device needs a token' using errcode = '22023';
  end if;
  insert into public.registered_devices as known
    (organization_id, branch_id, device_token, device_name, registered_by)
    values (p_org_id, p_branch_id, p_device_token, left(p_device_name, 200), access.uid())
  on conflict (organization_id, device_token) do update set
    branch_id = excluded.branch_id, device_name = excluded.device_name, registered_by = excluded.registered_by,
    registered_at = now(), is_active = true;
end
$$;

create function admin_remove_trusted_device(p_org_id uuid, p_device_id uuid) returns void
language plpgsql security definer set search_path = ''
as $$
begin
  perform access.require_admin(p_org_id);
  update public.registered_devices set is_active = false where id = p_device_id and organization_id = p_org_id;
end
$$;

grant execute on function admin_register_trusted_device, admin_remove_trusted_device to authenticated;
