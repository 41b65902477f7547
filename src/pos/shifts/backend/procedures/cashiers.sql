-- ── Cashiers of shared tills ────────────────────────────────────────────────────────────────────────────────────

-- A few digits are soon guessed from their hash alone: the backend's key goes with them.
create function access.cashier_pin_hash(organization uuid, person uuid, pin text) returns text
language sql stable security definer set search_path = ''
as $$
  select encode(sha256(key || sha256(key || uuid_send(organization) || uuid_send(person) || convert_to(pin, 'UTF8'))), 'hex')
  from auth.branch_key
$$;

create function access.may_sell(branch uuid, person uuid) returns boolean
language sql stable security definer set search_path = ''
as $$
  select exists (
    select from public.branches place join public.organization_members member using (organization_id)
    join staff.employments said using (organization_id, user_id)
    where place.id = branch and member.user_id = person and said.employment_status = 'active' and (
      exists (
        select from public.user_roles role
        where role.user_id = person and role.organization_id = place.organization_id and role.role <> 'member')
      or exists (
        select from public.user_permissions record
        where record.user_id = person and record.organization_id = place.organization_id and record.module_name = 'pos'
          and access.grants(record, 'pos_can_access_sales')
          and (record.pos_branch_scope = 'all' or exists (
            select from public.employee_branches assigned
            where assigned.user_id = person and assigned.branch_id = branch)))))
$$;

-- Who may sell in the branch under a PIN.
create function access.cashiers(branch uuid) returns table (user_id uuid, organization_id uuid, pin_hash text)
language sql stable security definer set search_path = ''
as $$
  select pin.user_id, pin.organization_id, pin.pin_hash
  from public.branches place
  join public.cashier_pins pin using (organization_id)
  where place.id = branch and access.may_sell(branch, pin.user_id)
$$;

-- Those of them who manage its tills.
create function access.till_managers(branch uuid) returns table (user_id uuid, organization_id uuid, pin_hash text)
language sql stable security definer set search_path = ''
as $$
  select person.* from access.cashiers(branch) person
  where exists (
      select from public.user_roles role
      where role.user_id = person.user_id and role.organization_id = person.organization_id and role.role <> 'member')
    or exists (
      select from public.user_permissions record
      where record.user_id = person.user_id and record.organization_id = person.organization_id
        and record.module_name = 'pos' and access.grants(record, 'pos_can_access_config'))
$$;

-- Why no PIN is looked at now, in words for the till; nothing when it is.
create function access.pin_refusal(procedure text, few integer, subject uuid default null) returns text
language sql stable security definer set search_path = ''
as $$
  select case when auth.may_guess(procedure, few, 50, subject) then null
    when auth.may_guess(procedure, 1000000, 50, subject) then 'Zbyt wiele prób. Odczekaj kilka minut.'
    when subject is null then 'Zbyt wiele błędnych PIN-ów w ciągu doby. Od razu pomoże nowy PIN menedżera: ustawia go na swoim koncie w Ustawienia → Bezpieczeństwo.'
    else 'Zbyt wiele błędnych PIN-ów w ciągu doby. Od razu zadziała nowy PIN: ustaw go na swoim koncie w Ustawienia → Bezpieczeństwo.' end
$$;

create function list_pos_cashiers(p_branch_id uuid) returns table (user_id uuid, full_name text)
language plpgsql stable security definer set search_path = ''
as $$
begin
  -- also where a shared till only shows tables or bookings
  perform access.require(organization_id, 'pos', 'access', id) from public.branches where id = p_branch_id;
  return query
    select profile.id, coalesce(nullif(trim(profile.full_name), ''), profile.email, '')
    from access.cashiers(p_branch_id) cashier join public.profiles profile on profile.id = cashier.user_id
    order by 2;
end
$$;

-- Says nothing when the cashier sells on the calling till from now on, and otherwise why not.
create function set_active_cashier(p_branch_id uuid, p_cashier_id uuid, p_pin text) returns text -- or null
language plpgsql security definer set search_path = ''
as $$
declare
  refusal text;
begin
  -- also where a shared till only shows tables or bookings
  perform access.require(organization_id, 'pos', 'access', id) from public.branches where id = p_branch_id;
  if not exists (
    select from staff.employments said join public.branches branch on branch.organization_id = said.organization_id
    where branch.id = p_branch_id and said.user_id = access.me() and said.is_pos_terminal)
  then
    perform access.refuse();
  end if;
  refusal := access.pin_refusal('set_active_cashier', 5, p_cashier_id);
  if refusal is not null then
    return refusal;
  end if;
  if not exists (
    select from access.cashiers(p_branch_id)
    where user_id = p_cashier_id and pin_hash = access.cashier_pin_hash(organization_id, user_id, p_pin))
  then
    return 'Nieprawidlowy PIN';
  end if;
  perform auth.guessed('set_active_cashier', p_cashier_id);
  insert into public.pos_active_cashiers (session_id, terminal_user_id, cashier_id, branch_id)
    values (access.sid(), access.me(), p_cashier_id, p_branch_id)
    on conflict (session_id) do update
      set cashier_id = excluded.cashier_id, branch_id = excluded.branch_id, since = now();
  return null;
end
$$;
comment on function set_active_cashier is 'guess of p_cashier_id';

-- Another PIN opens the tills on which too many wrong ones were typed; a manager's opens voids and refunds there, too.
create function set_cashier_pin(p_organization_id uuid, p_pin text) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  colleagues uuid[];
begin
  perform access.require_member(p_organization_id);
  if coalesce(p_pin, '') !~ '^[0-9]{4,6}$' then
    raise exception 'PIN ma od 4 do 6 cyfr' using errcode = '22023';
  end if;
  insert into public.cashier_pins (organization_id, user_id, pin_hash)
    values (p_organization_id, access.me(), access.cashier_pin_hash(p_organization_id, access.me(), p_pin))
    on conflict (organization_id, user_id) do update set pin_hash = excluded.pin_hash
      where cashier_pins.pin_hash <> excluded.pin_hash;
  if not found then
    return;
  end if;
  colleagues := array(select user_id from public.organization_members where organization_id = p_organization_id);
  perform auth.forget_guesses('{set_active_cashier}', colleagues, access.me());
  if exists (
    select from public.branches place, access.till_managers(place.id) manager
    where place.organization_id = p_organization_id and manager.user_id = access.me())
  then
    perform auth.forget_guesses('{verify_manager_pin,authorize_terminal_refund}', colleagues);
  end if;
end
$$;

create function has_cashier_pin(p_organization_id uuid) returns boolean
language sql stable security definer set search_path = ''
as $$
  select exists (
    select from public.cashier_pins where organization_id = p_organization_id and user_id = access.me())
$$;

grant execute on function list_pos_cashiers, set_active_cashier, set_cashier_pin, has_cashier_pin to authenticated;
