-- What an entry earns, to the grosz.
create function access.wage(minutes integer, hourly_rate numeric, bonus numeric) returns numeric
language sql immutable
return round(coalesce(minutes * hourly_rate / 60, 0), 2) + coalesce(bonus, 0);

-- A wage paid in cash leaves the register on the day when it is entered, and follows its entry from then on. It goes with
-- the entry when that is deleted.
create function access.pay_wage() returns trigger
language plpgsql security definer set search_path = ''
as $$
declare
  in_cash boolean := coalesce(new.payment_method in ('cash', 'gotówka') and new.cash_register_id is not null, false);
  paid numeric;
  what text;
begin
  if not in_cash then
    delete from public.cash_transactions where timesheet_id = new.id;
    return null;
  end if;
  if not exists (
    select from public.cash_registers
    where id = new.cash_register_id and branch_id = new.branch_id
      -- a register that has closed since keeps what it paid
      and (is_active and available_for_wages or id = old.cash_register_id))
  then
    raise exception 'Wybrana kasa nie należy do wybranego lokalu. Wybierz kasę ponownie.' using errcode = '23514';
  end if;
  paid := access.wage(new.worked_minutes, new.hourly_rate, new.bonus_amount);
  what := 'Wynagrodzenie za ' || new.clock_in::date
    || case when new.clock_out::date <> new.clock_in::date then ' - ' || new.clock_out::date else '' end
    || ' - ' || coalesce((
      select full_name from staff.employments
      where user_id = new.user_id and organization_id = new.organization_id), '');
  insert into public.cash_transactions as known (organization_id, branch_id, cash_register_id, transaction_type, amount,
      transaction_date, description, notes, timesheet_id, created_by, updated_by)
    values (new.organization_id, new.branch_id, new.cash_register_id, 'payment', paid,
      (now() at time zone 'Europe/Warsaw')::date, what, coalesce(new.notes, ''), new.id, new.user_id, new.user_id)
    on conflict (timesheet_id) do update set cash_register_id = excluded.cash_register_id, amount = excluded.amount,
      description = excluded.description, notes = excluded.notes, updated_by = excluded.updated_by;
  return null;
end
$$;
create trigger pay_wage after insert or update of branch_id, user_id, clock_in, clock_out, hourly_rate_id, bonus_amount,
  payment_method, cash_register_id, notes on timesheets for each row execute function access.pay_wage();

-- Nobody grants himself a bonus, pays himself from a register or raises what one has paid him, unless he looks after
-- others' time or that register.
create function access.keep_own_pay() returns trigger
language plpgsql security definer set search_path = ''
as $$
declare
  before public.timesheets := case when old.user_id = access.me() then old end;
  was_in_cash boolean := coalesce(before.payment_method in ('cash', 'gotówka') and before.cash_register_id is not null, false);
begin
  if coalesce(new.user_id, old.user_id) <> access.me()
    or coalesce(new.organization_id, old.organization_id) = any (access.orgs_with_others('work_hours'))
    or coalesce(new.organization_id, old.organization_id) = any (access.orgs_with('cash_registers', 'manage'))
      and coalesce(new.branch_id, old.branch_id) = any (access.branches('cash_registers'))
  then
    return null;
  end if;
  if tg_op <> 'DELETE' and coalesce(new.bonus_amount, 0) > coalesce(before.bonus_amount, 0) then
    raise exception 'Premii nikt nie wpisuje sobie sam' using errcode = '23514';
  elsif not was_in_cash and new.payment_method in ('cash', 'gotówka') then
    raise exception 'Wypłaty gotówką nikt nie wpisuje sobie sam' using errcode = '23514';
  elsif was_in_cash and (tg_op = 'DELETE'
    or (new.payment_method, new.cash_register_id) is distinct from (before.payment_method, before.cash_register_id)
    or access.wage(new.worked_minutes, new.hourly_rate, new.bonus_amount)
      > access.wage(before.worked_minutes, before.hourly_rate, before.bonus_amount))
  then
    raise exception 'Za ten czas wypłacono już gotówkę. Poprawi go osoba, która prowadzi czas pracy.'
      using errcode = '23514';
  end if;
  return null;
end
$$;
create trigger keep_own_pay after insert or update or delete on timesheets
  for each row when (current_user = 'authenticated') execute function access.keep_own_pay();

select access.keep_payments_for('timesheet_id', 'To wypłata wynagrodzenia. Popraw ją we wpisie czasu pracy.');

-- Whether the caller records somebody's work time, his own included, and that of who has worked in his branches.
create function access.records_time_of(person uuid, organization uuid) returns boolean
language plpgsql stable security definer set search_path = ''
as $$
begin
  if not organization = any (access.orgs()) then return false; end if;
  return person = access.me() or organization = any (access.orgs_with_others('work_hours', true)) or (
    organization = any (access.orgs_with_others('work_hours')) and (exists (
      select from public.employee_branches works
      where works.user_id = person and works.organization_id = organization
        and works.branch_id = any (access.branches('work_hours')))
    or exists (
      select from staff.employments said
      where said.user_id = person and said.organization_id = organization
        and said.last_branches && access.branches('work_hours'))
    or exists (
      select from public.timesheets worked
      where worked.user_id = person and worked.organization_id = organization
        and worked.branch_id = any (access.branches('work_hours')))));
end
$$;

-- Who has left the company since this day, on which he still worked in the branch: what he forgot to enter is entered late.
create function get_former_branch_employees(p_branch_id uuid, p_date date) returns table (
  user_id uuid,
  full_name text, -- or null
  payment_type text -- or null
)
language sql stable security definer set search_path = ''
as $$
  select said.user_id, said.full_name,
    coalesce((access.contract_on(p_date, said.user_id, said.organization_id)).payment_type, said.payment_type)
      as payment_type
  from staff.employments said join public.branches branch on branch.organization_id = said.organization_id
  where branch.id = p_branch_id and branch.id = any (access.branches('work_hours'))
    and branch.organization_id = any (access.orgs_with_others('work_hours'))
    and branch.id = any (said.last_branches) and said.left_on >= p_date and not said.is_pos_terminal
    and not exists (
      select from public.organization_members member
      where member.user_id = said.user_id and member.organization_id = said.organization_id)
  order by said.full_name collate "unicode", said.user_id
$$;
grant execute on function get_former_branch_employees to authenticated;

-- The rates at which somebody is paid on a day, or now: work that is entered late is worth what the contract of its day
-- says. Where none was in force yet, the present one counts.
create function get_user_hourly_rates(p_user_id uuid, p_organization_id uuid, p_date date default null)
returns table (id uuid, rate_name text, hourly_rate numeric)
language plpgsql stable security definer set search_path = ''
as $$
#variable_conflict use_column
declare
  today date := (now() at time zone 'Europe/Warsaw')::date;
  day date;
begin
  if not access.records_time_of(p_user_id, p_organization_id) then perform access.refuse(); end if;
  foreach day in array array[coalesce(p_date, today), today] loop
    return query
      select rate.id, rate.rate_name, rate.hourly_rate from access.rates_on(day, p_user_id, p_organization_id) rate
      order by rate.rate_name, rate.id;
    exit when found;
  end loop;
end
$$;

-- One rate, also when nobody is offered it any more: entries keep theirs. For an entry, with the amount that it was made
-- with.
create function get_hourly_rate_by_id(
  p_rate_id uuid,
  p_organization_id uuid,
  p_timesheet_id uuid default null
) returns jsonb
language sql stable security definer set search_path = ''
as $$
  select jsonb_build_object('id', rate.id, 'rate_name', rate.rate_name,
    'hourly_rate', coalesce(entry.hourly_rate, rate.hourly_rate))
  from public.contract_hourly_rates rate
  left join public.timesheets entry on entry.id = p_timesheet_id and entry.hourly_rate_id = rate.id
  where rate.id = p_rate_id and rate.organization_id = p_organization_id
    and access.records_time_of(rate.user_id, rate.organization_id)
$$;

grant execute on function get_user_hourly_rates, get_hourly_rate_by_id to authenticated;
