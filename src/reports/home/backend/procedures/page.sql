-- What the dashboard has to know before it draws anything: whom it greets, how he arranged it or, if he never did, how his
-- company has, and for administrators which ways to KSeF end within two weeks or have ended.
create function get_dashboard_page(p_organization_id uuid) returns table (
  full_name text, -- or null
  own_layout jsonb, -- or null
  default_layout jsonb, -- or null
  ending_credentials jsonb
)
language sql stable set search_path = ''
as $$
  select
    (select full_name from public.profiles where id = (select access.me())),
    (select dashboard_layout from public.user_permissions
      where user_id = (select access.me()) and organization_id = p_organization_id and module_name = 'dashboard')
        as own_layout,
    (select layout_config from public.dashboard_layout_templates
      where organization_id = p_organization_id and is_default order by name limit 1) as default_layout,
    (select coalesce(jsonb_agg(jsonb_build_object('id', id, 'name', coalesce(nullif(name, ''), nip),
        'is_production', is_production, 'is_certificate', is_certificate, 'days_until_expiry', days) order by created_at), '[]')
      from public.ksef_credentials
      cross join lateral (select case when auth_method = 'token' then coalesce(token_stored_at, updated_at) + interval '90 days' end as token_end) token
      cross join lateral (select coalesce(certificate_valid_to >= token_end, token_end is null) as is_certificate) which
      cross join lateral (select ceil(extract(epoch from greatest(certificate_valid_to, token_end) - now()) / 86400)::integer
        as days) left_over
      where organization_id = p_organization_id and organization_id = any ((select access.admin_orgs())::uuid[])
        and is_active and days <= 14) as ending_credentials
$$;

-- Keeps how the caller arranged his dashboard. Who has no record of his rights there gets one that says what holds without it.
create function save_user_dashboard_layout(p_organization_id uuid, p_layout jsonb) returns void
language plpgsql security definer set search_path = ''
as $$
begin
  perform access.require_member(p_organization_id);
  if jsonb_typeof(p_layout) is distinct from 'array' or length(p_layout::text) > 20000 then
    raise exception 'a layout is a short list' using errcode = '22023';
  end if;
  insert into public.user_permissions (organization_id, user_id, module_name, has_access, can_view, dashboard_layout)
    values (p_organization_id, access.me(), 'dashboard', true, true, p_layout)
    on conflict (user_id, organization_id, module_name) do update set dashboard_layout = excluded.dashboard_layout;
end
$$;

grant execute on function get_dashboard_page, save_user_dashboard_layout to authenticated;
