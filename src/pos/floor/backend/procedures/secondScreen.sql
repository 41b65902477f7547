-- Opens the guests' second screen of a branch without sign-in, and stands in the link to it. Another text in
-- broadcast_secret makes another one: the links that were given out before then open nothing.
create function access.display_secret(branch uuid) returns uuid
language sql stable security definer set search_path = ''
as $$
  select encode(substring(sha256(key || sha256(key || uuid_send(branch) || convert_to('second screen' || coalesce((
    select broadcast_secret from public.customer_display_config where branch_id = branch), ''), 'UTF8'))) for 16),
    'hex')::uuid
  from auth.branch_key
$$;

-- For the tills of the branch and for whoever opens the screen there.
create function get_display_secret(p_branch_id uuid) returns text
language plpgsql stable security definer set search_path = ''
as $$
begin
  perform access.require(organization_id, 'pos', 'access', id) from public.branches where id = p_branch_id;
  if not found then
    perform access.refuse();
  end if;
  return access.display_secret(p_branch_id);
end
$$;
grant execute on function get_display_secret to authenticated;

-- How the second screen of the branch is dressed, with its pictures and videos in their order.
create function get_customer_display(p_branch_id uuid, p_secret text) returns jsonb -- or null
language plpgsql stable security definer set search_path = ''
as $$
begin
  if access.display_secret(p_branch_id)::text is distinct from lower(p_secret) then
    perform access.refuse();
  end if;
  return (
    select to_jsonb(config) - 'broadcast_secret' || jsonb_build_object('media', (
      select coalesce(jsonb_agg(to_jsonb(media) order by display_order, id), '[]')
      from public.customer_display_media media where config_id = config.id))
    from public.customer_display_config config where branch_id = p_branch_id);
end
$$;
grant execute on function get_customer_display to anon, authenticated;
