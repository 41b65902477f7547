-- ── Guests at their phones ──────────────────────────────────────────────────────────────────────────────────

-- Each opening of the menu begins a session. Its token is told once and proves everything that the guest does with it. It says
-- itself for which branch it is and until when it holds, and nothing is stored before he orders: so there is nothing to use up,
-- and a phone that asks without end takes nothing from the others in the restaurant's network.
create function qr_menu_create_session(p_branch_id uuid, p_table_id uuid default null) returns jsonb
language plpgsql stable security definer set search_path = ''
as $$
declare
  token text := format('%s.%s.%s%s', p_branch_id, floor(extract(epoch from now() + interval '12 hours')), gen_random_uuid(),
    gen_random_uuid());
begin
  if (access.guest_menu(p_branch_id)).id is null then
    return jsonb_build_object('error', 'To menu jest nieaktywne.');
  end if;
  return jsonb_build_object('session_id', md5(token)::uuid, 'session_token', token);
end
$$;

grant execute on function qr_menu_create_session to anon, authenticated;
