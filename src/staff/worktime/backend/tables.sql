-- What somebody can do in any branch. Replaced as a whole by set_employee_positions.
create table employee_positions (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  user_id uuid not null references staff.people on delete cascade,
  position_id uuid not null references organization_positions,
  unique (organization_id, user_id, position_id)
);
select access.rules('employee_positions', see => 'member');

-- When somebody can work: up to four windows a weekday. One that ends before it starts runs past midnight.
create table employee_schedule_preferences (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  user_id uuid not null references staff.people on delete cascade,
  desired_monthly_hours integer,
  additional_notes text,
  monday_start time, monday_end time, monday_start_2 time, monday_end_2 time,
  monday_start_3 time, monday_end_3 time, monday_start_4 time, monday_end_4 time,
  tuesday_start time, tuesday_end time, tuesday_start_2 time, tuesday_end_2 time,
  tuesday_start_3 time, tuesday_end_3 time, tuesday_start_4 time, tuesday_end_4 time,
  wednesday_start time, wednesday_end time, wednesday_start_2 time, wednesday_end_2 time,
  wednesday_start_3 time, wednesday_end_3 time, wednesday_start_4 time, wednesday_end_4 time,
  thursday_start time, thursday_end time, thursday_start_2 time, thursday_end_2 time,
  thursday_start_3 time, thursday_end_3 time, thursday_start_4 time, thursday_end_4 time,
  friday_start time, friday_end time, friday_start_2 time, friday_end_2 time,
  friday_start_3 time, friday_end_3 time, friday_start_4 time, friday_end_4 time,
  saturday_start time, saturday_end time, saturday_start_2 time, saturday_end_2 time,
  saturday_start_3 time, saturday_end_3 time, saturday_start_4 time, saturday_end_4 time,
  sunday_start time, sunday_end time, sunday_start_2 time, sunday_end_2 time,
  sunday_start_3 time, sunday_end_3 time, sunday_start_4 time, sunday_end_4 time,
  unique (organization_id, user_id)
);
select access.rules('employee_schedule_preferences', see => 'own or view schedules or view employees of user_id',
  add => 'own or edit employees of user_id', change => 'own or edit employees of user_id');

-- Shifts, and absences of a day. A shift that ends before it starts runs past midnight.
create table schedules (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  user_id uuid not null references staff.people on delete cascade,
  schedule_type text not null default 'work'
    check (schedule_type in ('work', 'vacation', 'sick_leave', 'child_care', 'other')),
  date date not null,
  start_time time,
  end_time time,
  break_minutes integer not null default 0 check (break_minutes >= 0),
  status text not null default 'scheduled' check (status in ('scheduled', 'confirmed')),
  notes text,
  -- the other half of a night shift that is stored as two rows
  linked_schedule_id uuid references schedules on delete set null,
  -- last day of the range for which the generator made this shift; empty for what people entered
  generated_until date,
  created_by uuid default access.uid(),
  created_at timestamptz not null default access.instant()
);
create index on schedules (organization_id, date);
create index on schedules (branch_id, date);
create index on schedules (user_id, date);
-- Absences follow the rights in the work time. Who took over a shift may say once more that it is his.
select access.rules('schedules',
  see => 'own or view schedules,work_hours or dashboard_show_schedule dashboard
    or dashboard_show_missing_timesheets dashboard',
  add => 'create schedules in branch or (schedule_type <> ''work'' and '
    || access.rule('schedules', 'create work_hours in branch by user_id') || ')',
  change => 'edit schedules in branch or (schedule_type <> ''work'' and '
    || access.rule('schedules', 'edit work_hours in branch by user_id') || ')',
  remove => 'delete schedules in branch or (schedule_type <> ''work'' and '
    || access.rule('schedules', 'delete work_hours in branch by user_id') || ')',
  mark => 'own', marks => '{user_id}', locked => '{generated_until,created_at}', fixed => '{created_by}');
-- That somebody is away is everybody's to know; why, and what was noted about it, is not.
select access.columns('schedules', '{schedule_type,notes}', see =>
  '(schedule_type = ''work'') or own or view work_hours in branch by user_id or edit schedules in branch');

-- What somebody changed or took over of a planned shift is as good as entered by hand: the next plan leaves it alone.
create function access.keep_agreed_shift() returns trigger
language plpgsql set search_path = ''
as $$
begin
  new.generated_until := null;
  return new;
end
$$;
create trigger stays_as_agreed before update on schedules for each row
  when (old.generated_until is not null and old.* is distinct from new.*) execute function access.keep_agreed_shift();

-- A shift that is offered to colleagues. One of them takes it while it is still pending.
create table shift_replacements (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  schedule_id uuid references schedules on delete set null,
  requester_id uuid references staff.people on delete set null,
  replacement_id uuid references staff.people on delete set null,
  shift_date date not null,
  start_time time,
  end_time time,
  reason text,
  status text not null default 'pending' check (status in ('pending', 'accepted')),
  accepted_at timestamptz,
  expires_at timestamptz,
  -- whoever gave the shift away has had an e-mail that somebody took it
  is_requester_told boolean not null default false
);
create index on shift_replacements (organization_id, shift_date) where status = 'pending';
create index on shift_replacements (schedule_id);
create index on shift_replacements (accepted_at) where not is_requester_told;
select access.rules('shift_replacements', see => 'member', add => 'own requester_id or edit schedules in branch',
  locked => '{expires_at,is_requester_told}');

-- What a request says of its shift is what the schedule says. An absence is nobody's to take over.
create function access.describe_offer() returns trigger
language plpgsql set search_path = ''
as $$
begin
  select branch_id, user_id, date, start_time, end_time, 'pending'
    into new.branch_id, new.requester_id, new.shift_date, new.start_time, new.end_time, new.status
    from public.schedules
    where id = new.schedule_id and organization_id = new.organization_id and schedule_type = 'work';
  new.replacement_id := null;
  new.accepted_at := null;
  return new;
end
$$;
create trigger describe_offer before insert on shift_replacements for each row execute function access.describe_offer();

-- Colleagues were asked about this very shift: the next plan leaves it alone.
create function access.keep_offered_shift() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  update public.schedules set generated_until = null where id = new.schedule_id and generated_until is not null;
  return null;
end
$$;
create trigger keep_offered_shift after insert on shift_replacements
  for each row execute function access.keep_offered_shift();

-- An offer is about the shift as it is now.
create function access.follow_shift() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  update public.shift_replacements
    set branch_id = new.branch_id, shift_date = new.date, start_time = new.start_time, end_time = new.end_time
    where schedule_id = new.id and requester_id = new.user_id and status = 'pending';
  return null;
end
$$;
create trigger follow_shift after update on schedules for each row
  when ((old.branch_id, old.date, old.start_time, old.end_time)
    is distinct from (new.branch_id, new.date, new.start_time, new.end_time))
  execute function access.follow_shift();

-- Who may say whether he takes a shift over: colleagues of its branch, and administrators, who often step in.
create function access.answers(request shift_replacements) returns boolean
language plpgsql stable security definer set search_path = ''
as $$
begin
  return request.requester_id is distinct from access.me() and (
    request.organization_id = any (access.admin_orgs())
    or access.me() in (select user_id from public.get_branch_employees_secure(request.branch_id)));
end
$$;
grant update (status, replacement_id, accepted_at) on shift_replacements to authenticated;
create policy take on shift_replacements for update
  using (status = 'pending' and shift_date >= (now() at time zone 'Europe/Warsaw')::date
    and access.answers(shift_replacements))
  with check (status = 'accepted' and replacement_id = (select access.me()));

create function access.move_shift() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  -- whoever is being removed waits for this, or this for the removal
  perform from public.organization_members
    where user_id = new.replacement_id and organization_id = new.organization_id for key share;
  if not found and not new.organization_id = any (access.admin_orgs()) then
    raise exception 'Tej zmiany nie można już przejąć';
  end if;
  update public.schedules set user_id = new.replacement_id
    where id = new.schedule_id and user_id = new.requester_id
      and (date, start_time, end_time) is not distinct from (new.shift_date, new.start_time, new.end_time);
  if not found then
    raise exception 'Tej zmiany nie ma już w grafiku' using errcode = 'P0001';
  end if;
  return null;
end
$$;
create trigger move_shift after update on shift_replacements for each row
  when (old.status = 'pending' and new.status = 'accepted') execute function access.move_shift();

create table shift_replacement_responses (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  replacement_request_id uuid not null references shift_replacements on delete cascade,
  responder_id uuid not null references staff.people on delete cascade,
  response text not null check (response in ('accepted', 'declined')),
  unique (replacement_request_id, responder_id)
);
select access.rules('shift_replacement_responses', see => 'member', add => '(responder_id = (select access.me()) and exists (
  select from public.shift_replacements request where request.id = replacement_request_id
    and request.organization_id = shift_replacement_responses.organization_id and access.answers(request)))');

-- Worked time. Its ends are the wall clock in Poland; the day on which an entry starts is its day.
create table timesheets (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  user_id uuid not null references staff.people,
  clock_in timestamp not null,
  clock_out timestamp,
  total_hours numeric(8, 2),
  hourly_rate_id uuid references contract_hourly_rates,
  bonus_amount numeric(12, 2),
  payment_method text check (payment_method in ('transfer', 'cash', 'przelew', 'gotówka')),
  cash_register_id uuid references cash_registers on delete set null,
  notes text,
  clock_in_method text check (clock_in_method in ('nfc')),
  clock_out_method text check (clock_out_method in ('nfc')),
  clock_in_location text,
  clock_out_location text,
  device_fingerprint_id uuid references device_fingerprints on delete set null,
  device_changed boolean not null default false,
  device_info jsonb,
  -- what became of an entry of the time clock by hand
  manually_edited boolean not null default false,
  edited_by uuid,
  edited_at timestamptz,
  original_clock_in timestamp,
  original_clock_out timestamp,
  -- the moments of the time clock: in the night when an hour comes twice, its wall clock alone does not tell which it was
  clocked_in_at timestamptz,
  clocked_out_at timestamptz,
  -- real time from start to end; pay is reckoned from it, total_hours is what people read
  worked_minutes integer,
  -- what an hour was worth when the entry was made or given its rate; a rate that is changed later leaves it alone
  hourly_rate numeric(10, 2),
  check (worked_minutes >= 0)
);
create index on timesheets (organization_id, clock_in);
create index on timesheets (branch_id, clock_in, id);
create index on timesheets (user_id, clock_in);
-- Coming and going is registered by register_work_time; entries by hand follow the rights in the work time.
select access.rules('timesheets',
  see => 'own or view work_hours in branch by user_id or dashboard_missing_timesheets_scope:all dashboard
    or dashboard_missing_timesheets_scope:assigned dashboard in branch',
  add => 'create work_hours in branch by user_id', change => 'edit work_hours in branch by user_id',
  remove => 'delete work_hours in branch by user_id',
  locked => '{
    clock_in_method, clock_out_method, clock_in_location, clock_out_location, device_fingerprint_id, device_changed,
    device_info, clocked_in_at, clocked_out_at, worked_minutes, hourly_rate
  }',
  -- who looks for missing entries is not told how people are paid
  hidden => '{hourly_rate}');
select access.columns('timesheets',
  '{bonus_amount,hourly_rate_id,payment_method,cash_register_id,notes,clock_in_location,clock_out_location,device_info}',
  see => 'own or view work_hours in branch by user_id');

-- Telephones that confirm by finger or face that their owner holds them, for branches whose time clock asks for it.
create table presence_keys (
  credential_id text primary key,
  user_id uuid not null references staff.people on delete cascade,
  public_key text not null,
  created_at timestamptz not null default now()
);
create index on presence_keys (user_id);
select access.rules('presence_keys');

-- What somebody's telephone is asked to sign, and when it did.
create table presence_checks (
  user_id uuid primary key references staff.people on delete cascade,
  challenge text not null,
  asked_at timestamptz not null default now(),
  confirmed_at timestamptz
);
select access.rules('presence_checks');
