-- ── Guests at their phones ──────────────────────────────────────────────────────────────────────────────────

-- Each opening of the menu begins a session. Its token is told once and proves everything that the guest does with it.
create function qr_menu_create_session(p_branch_id uuid, p_table_id uuid default null) returns jsonb
language plpgsql security definer set search_path = ''
as $$
declare
  token text := replace(gen_random_uuid()::text || gen_random_uuid()::text, '-', '');
  session uuid;
begin
  insert into public.qr_menu_sessions (token_hash, branch_id, table_id)
    select sha256(convert_to(token, 'UTF8')), config.branch_id,
      (select id from public.pos_tables where id = p_table_id and branch_id = config.branch_id and is_active)
    from access.guest_menu(p_branch_id) config where config.id is not null
    returning id into session;
  if session is null then
    return jsonb_build_object('error', 'To menu jest nieaktywne.');
  end if;
  return jsonb_build_object('session_id', session, 'session_token', token);
end
$$;
-- the guests of a restaurant may all be in its own network
comment on function qr_menu_create_session is 'from one address 300 in 10 minutes at each p_branch_id';

grant execute on function qr_menu_create_session to anon, authenticated;
