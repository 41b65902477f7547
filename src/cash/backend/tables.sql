create table cash_registers (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  name text not null,
  description text,
  is_active boolean not null default true,
  is_safe boolean not null default false,
  initial_balance numeric(12, 2) check (initial_balance <> 'NaN'),
  current_balance numeric(12, 2) not null default 0,
  available_for_pos boolean not null default true,
  available_for_wages boolean not null default false,
  include_in_daily_report boolean not null default true,
  max_cash_for_report numeric(12, 2),
  always_show_safe_transfer boolean not null default false,
  created_by uuid default access.uid() references staff.people on delete set null,
  updated_by uuid default access.uid() references staff.people on delete set null,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now(),
  -- null in registers from before it was counted
  transaction_count integer,
  -- since the shift that had counted it was deleted: its balance says nothing of what is in it
  is_uncounted boolean not null default false,
  check (is_safe or not always_show_safe_transfer)
);
create index on cash_registers (branch_id, name);
select access.rules('cash_registers',
  see => 'view cash_registers in branch or access daily_reports,expenses,work_hours,reports in branch '
    'or pos_can_access_sales pos in branch or pos_can_access_cashier_shifts pos in branch '
    'or pos_can_access_cashier_reports pos in branch or pos_can_access_config pos in branch '
    'or pos_cash_scope:all pos in branch or dashboard_show_cash dashboard in branch',
  add => 'create cash_registers in branch or manage cash_registers in branch',
  change => 'manage cash_registers in branch',
  remove => 'manage cash_registers in branch',
  mark => 'edit cash_registers in branch', marks => '{is_active,updated_by}',
  fixed => '{organization_id,branch_id,initial_balance,current_balance}', locked => '{transaction_count,is_uncounted}');

-- The branches in which the caller learns what lies in the registers. Who only pays from one knows its name.
create function access.cash_branches() returns uuid[]
language plpgsql stable security definer set search_path = ''
as $$
begin
  return (
    select coalesce(array_agg(distinct branch.id), '{}')
    from (values ('cash_registers', 'view'), ('daily_reports', 'access'), ('pos', 'pos_can_access_sales'),
      ('pos', 'pos_can_access_cashier_shifts'), ('pos', 'pos_can_access_cashier_reports'), ('pos', 'pos_cash_scope:all'),
      ('dashboard', 'dashboard_show_cash')) counting (module, action)
    join public.branches branch on branch.id = any (access.branches(module))
    where branch.organization_id = any (access.orgs_with(module, action))
  );
end
$$;
select access.columns('cash_registers', '{initial_balance,current_balance}',
  see => '(branch_id = any ((select access.cash_branches())::uuid[]))');

create function access.open_cash_register() returns trigger
language plpgsql set search_path = ''
as $$
begin
  new.current_balance := coalesce(new.initial_balance, 0);
  new.transaction_count := 0;
  return new;
end
$$;
create trigger open before insert on cash_registers for each row execute function access.open_cash_register();

-- A movement that only brings the balance up to date is no change of the register.
create trigger touch before update on cash_registers for each row
  when ((old.current_balance, old.transaction_count) is not distinct from (new.current_balance, new.transaction_count))
  execute function access.touch();

-- Cash on its way to another branch: out of the source register when sent, into one of the destination's when confirmed,
-- or back. While it is in transit it stands here and in no register.
create table cash_branch_transfers (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  source_cash_register_id uuid references cash_registers on delete set null,
  destination_branch_id uuid not null references branches on delete cascade,
  destination_cash_register_id uuid references cash_registers on delete cascade,
  amount numeric(12, 2) not null check (amount > 0),
  transaction_date date not null,
  notes text,
  status text not null default 'in_transit' check (status in ('in_transit', 'confirmed', 'cancelled')),
  initiated_by uuid references staff.people on delete set null,
  initiated_at timestamptz not null default now(),
  closed_by uuid references staff.people on delete set null,
  closed_at timestamptz,
  cancel_reason text,
  -- a branch that closes may send its cash and be deleted before it arrives
  source_branch_name text not null default '',
  source_register_name text not null default '',
  check ((status = 'confirmed') = (destination_cash_register_id is not null))
);
create index on cash_branch_transfers (destination_branch_id) where status = 'in_transit';
select access.rules('cash_branch_transfers');

-- A movement of cash: a receipt (KP, money in) or a payment (KW, money out). The amount of a corrected expense may be
-- negative. A movement goes with the expense, wage, report or shift that it was booked for.
create table cash_transactions (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  cash_register_id uuid not null references cash_registers,
  transaction_type text not null check (transaction_type in ('receipt', 'payment', 'income', 'expense')),
  amount numeric(12, 2) not null check (amount <> 'NaN'),
  transaction_date date not null check (isfinite(transaction_date)),
  description text,
  category text,
  notes text,
  is_verified boolean not null default false,
  expense_id uuid unique references expenses on delete cascade,
  timesheet_id uuid unique references timesheets on delete cascade,
  daily_report_id uuid references daily_reports on delete cascade,
  shift_id uuid references pos_cashier_shifts on delete cascade,
  related_transaction_id uuid references cash_transactions on delete cascade,
  created_by uuid default access.uid() references staff.people on delete set null,
  updated_by uuid default access.uid() references staff.people on delete set null,
  created_at timestamptz not null default access.instant(),
  updated_at timestamptz not null default now(),
  branch_transfer_id uuid references cash_branch_transfers on delete set null
);
create index on cash_transactions (cash_register_id, transaction_date, created_at, id);
select access.inherit('cash_transactions', 'cash_register_id', 'cash_registers', 'organization_id', 'branch_id');
select access.rules('cash_transactions',
  see => 'view cash_registers in branch by created_by since transaction_date or pos_cash_scope:all pos in branch '
    'or access pos with shift_id or access pos in branch signed created_by or access expenses with expense_id '
    'or view work_hours with timesheet_id in branch by user_id',
  add => 'create cash_registers in branch', change => 'edit cash_registers in branch by created_by',
  remove => 'delete cash_registers in branch by created_by',
  mark => 'view cash_registers in branch by created_by', marks => '{is_verified}',
  locked => '{expense_id,timesheet_id,daily_report_id,shift_id,related_transaction_id,branch_transfer_id,created_at}');

create function access.refuse_movement() returns trigger
language plpgsql set search_path = ''
as $$
begin
  raise exception '%', tg_argv[0] using errcode = '23514';
end
$$;

-- What a movement pays for is named in a column. In the register alone it is then neither corrected nor deleted: the next change of
-- what it pays for would bring it back.
create function access.keep_payments_for(paid text, refusal text) returns void
language plpgsql set search_path = ''
as $$
declare
  guarded text := format('on public.cash_transactions for each row when (current_user = ''authenticated'' and old.%I is not null', paid);
begin
  execute format('create trigger %I before delete %s) execute function access.refuse_movement(%L)', 'keep_' || paid, guarded, refusal);
  execute format('create trigger %I before update %s
      and (old.cash_register_id, old.transaction_type, old.amount, old.transaction_date)
        is distinct from (new.cash_register_id, new.transaction_type, new.amount, new.transaction_date))
    execute function access.refuse_movement(%L)', 'keep_as_paid_' || paid, guarded, refusal);
end
$$;

-- What moved in a register on a day. The balance after a movement is what the register holds now, less what moved later:
-- so a movement of last year is booked as quickly as one of today, and changes no other.
create table cash_register_days (
  cash_register_id uuid not null references cash_registers on delete cascade,
  day date not null,
  moved numeric not null,
  primary key (cash_register_id, day)
);
select access.rules('cash_register_days');

create function access.cash_in(transaction_type text, amount numeric) returns numeric
language sql immutable
as $$ select case when transaction_type in ('receipt', 'income') then amount else -amount end $$;

-- One writer at a time settles a register. (A lock against changes of its key as well would wait for other writers'
-- movements, and they for it.)
create function access.settle_cash_register(register uuid, on_day date, cash numeric, more bigint) returns void
language sql security definer set search_path = ''
as $$
  update public.cash_registers
    set current_balance = current_balance + cash, transaction_count = transaction_count + more
    where id = register;
  insert into public.cash_register_days as known (cash_register_id, day, moved)
    select id, on_day, cash from public.cash_registers where id = register
    on conflict (cash_register_id, day) do update set moved = known.moved + excluded.moved;
$$;

create function access.cash_moved() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  if tg_op = 'INSERT' then
    perform access.settle_cash_register(
        cash_register_id, transaction_date, sum(access.cash_in(transaction_type, amount)), count(*))
      from new_rows group by cash_register_id, transaction_date order by cash_register_id, transaction_date;
  elsif tg_op = 'DELETE' then
    perform access.settle_cash_register(
        cash_register_id, transaction_date, -sum(access.cash_in(transaction_type, amount)), -count(*))
      from old_rows group by cash_register_id, transaction_date order by cash_register_id, transaction_date;
  else
    perform access.settle_cash_register(register, day, sum(cash), sum(more)::bigint)
      from (
        select cash_register_id, transaction_date, -access.cash_in(transaction_type, amount), -1 from old_rows
        union all
        select cash_register_id, transaction_date, access.cash_in(transaction_type, amount), 1 from new_rows
      ) moved (register, day, cash, more)
      group by register, day having sum(cash) <> 0 or sum(more) <> 0 order by register, day;
  end if;
  return null;
end
$$;
create trigger added after insert on cash_transactions referencing new table as new_rows
  for each statement execute function access.cash_moved();
create trigger changed after update on cash_transactions referencing old table as old_rows new table as new_rows
  for each statement execute function access.cash_moved();
create trigger removed after delete on cash_transactions referencing old table as old_rows
  for each statement execute function access.cash_moved();

-- What a register held before a day.
create function access.cash_before(register uuid, day date) returns numeric
language sql stable set search_path = ''
as $$
  select current_balance - coalesce((
      select sum(moved) from public.cash_register_days later where cash_register_id = register and later.day >= $2), 0)
  from public.cash_registers where id = register
$$;

-- A transfer between two registers is one thing in two places: its halves refer to each other, so that one is deleted with
-- the other, and its amount and day change in both.
create function access.change_other_half() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  if (new.cash_register_id, new.transaction_type) is distinct from (old.cash_register_id, old.transaction_type) then
    raise exception 'Przeniesienia nie można odwrócić. Usuń je i przenieś gotówkę jeszcze raz.';
  end if;
  update public.cash_transactions
    set amount = new.amount, transaction_date = new.transaction_date, updated_by = new.updated_by
    where id = new.related_transaction_id
      and (amount, transaction_date) is distinct from (new.amount, new.transaction_date);
  return null;
end
$$;
-- Both registers are held in one order, whichever half somebody corrects or deletes.
create function access.hold_both_registers() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  perform from public.cash_registers
    where id = old.cash_register_id
      or id = (select cash_register_id from public.cash_transactions where id = old.related_transaction_id)
    order by id for no key update;
  return case tg_op when 'DELETE' then old else new end;
end
$$;
create trigger hold_both before delete on cash_transactions for each row
  when (old.related_transaction_id is not null) execute function access.hold_both_registers();
create trigger hold_both_changed before update on cash_transactions for each row
  when (old.related_transaction_id is not null
    and (old.amount, old.transaction_date) is distinct from (new.amount, new.transaction_date))
  execute function access.hold_both_registers();
create trigger other_half after update on cash_transactions for each row
  when (old.related_transaction_id is not null
    and (old.cash_register_id, old.transaction_type, old.amount, old.transaction_date)
      is distinct from (new.cash_register_id, new.transaction_type, new.amount, new.transaction_date))
  execute function access.change_other_half();

-- What went to another branch, or came from one, is corrected by sending cash again.
create function access.keep_branch_transfer() returns trigger
language plpgsql set search_path = ''
as $$
begin
  if current_user = 'authenticated' and (tg_op = 'DELETE'
    or (old.cash_register_id, old.transaction_type, old.amount, old.transaction_date)
      is distinct from (new.cash_register_id, new.transaction_type, new.amount, new.transaction_date))
  then
    raise exception 'Tę gotówkę przesłano między lokalami. Jeśli kwota się nie zgadza, prześlij różnicę.';
  end if;
  return case tg_op when 'DELETE' then old else new end;
end
$$;
create trigger keep_transfer before update or delete on cash_transactions for each row
  when (old.branch_transfer_id is not null) execute function access.keep_branch_transfer();

-- The close-of-day report of a branch or, where it keeps them, of one of its stations. Amounts have no scale: the log of
-- corrections compares them as they were sent.
create table daily_reports (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  report_date date not null,
  station_id text,
  station_name text,
  cash_register_id uuid references cash_registers on delete set null,
  status text not null default 'draft' check (status in ('draft', 'submitted', 'approved', 'rejected')),
  fiscal_report_amount numeric not null default 0,
  cancelled_receipts_count integer not null default 0,
  cancelled_receipts_amount numeric not null default 0,
  cancelled_receipts_reason text,
  card_terminal_amount numeric not null default 0,
  opening_balance numeric not null default 0,
  counted_cash numeric not null default 0,
  total_delivery_sales numeric not null default 0,
  total_cash_deposits numeric not null default 0,
  total_cash_expenses numeric not null default 0,
  total_cash_salaries numeric not null default 0,
  expected_cash numeric not null default 0,
  cash_difference numeric not null default 0,
  pos_sales_amount numeric,
  pos_fiscal_match boolean,
  notes text,
  created_by uuid default access.uid() references staff.people on delete set null,
  updated_by uuid default access.uid() references staff.people on delete set null,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now(),
  -- returnable packaging: in the drawer and on the card terminal, but not in the fiscal report
  packaging_deposits_amount numeric not null default 0,
  -- transfers, vouchers and whatever else is in the fiscal report, but in no drawer
  other_payments_amount numeric not null default 0,
  -- of total_cash_expenses, what went to a safe
  safe_transfer_amount numeric not null default 0,
  -- when it was first filed
  filed_at timestamptz,
  -- also when the register was found empty
  is_counted boolean not null default true,
  unique nulls not distinct (branch_id, report_date, station_id)
);
create index on daily_reports (organization_id, report_date);
-- save_daily_report and delete_daily_report write reports and what was counted in them.
select access.rules('daily_reports', see => 'view daily_reports in branch by created_by since report_date');

create table daily_report_attachments (
  id uuid primary key default gen_random_uuid(),
  daily_report_id uuid not null references daily_reports on delete cascade,
  organization_id uuid not null references organizations on delete cascade,
  attachment_type text not null check (attachment_type in ('fiscal_report', 'card_terminal', 'delivery_uber', 'delivery_bolt', 'delivery_wolt', 'delivery_glovo', 'delivery_pyszne', 'delivery_other')),
  file_name text not null,
  file_path text not null,
  file_size bigint,
  mime_type text,
  uploaded_by uuid default access.uid() references staff.people on delete set null,
  created_at timestamptz not null default access.instant()
);

create table daily_report_delivery_sales (
  id uuid primary key default gen_random_uuid(),
  daily_report_id uuid not null references daily_reports on delete cascade,
  organization_id uuid not null references organizations on delete cascade,
  platform text not null check (platform in ('uber', 'bolt', 'wolt', 'glovo', 'pyszne', 'other')),
  platform_name text,
  amount numeric not null check (amount > 0),
  unique (daily_report_id, platform)
);

create table daily_report_denominations (
  id uuid primary key default gen_random_uuid(),
  daily_report_id uuid not null references daily_reports on delete cascade,
  organization_id uuid not null references organizations on delete cascade,
  denomination numeric not null check (denomination > 0),
  quantity integer not null check (quantity > 0),
  total_value numeric not null,
  unique (daily_report_id, denomination)
);

select access.inherit(part, 'daily_report_id', 'daily_reports')
from unnest('{daily_report_attachments,daily_report_delivery_sales,daily_report_denominations}'::regclass[]) part;
select access.rules('daily_report_delivery_sales', see => 'with daily_report_id');
select access.rules('daily_report_denominations', see => 'with daily_report_id');
-- Scans are stored one by one, by whoever may correct the report and by its author.
select access.rules('daily_report_attachments', see => 'with daily_report_id',
  write => 'edit daily_reports with daily_report_id or create daily_reports with own daily_report_id',
  remove => 'edit daily_reports with daily_report_id or create daily_reports with own daily_report_id '
    'or delete daily_reports with daily_report_id');

-- Corrections of filed reports.
create table daily_report_logs (
  id uuid primary key default gen_random_uuid(),
  daily_report_id uuid not null references daily_reports on delete cascade,
  organization_id uuid not null references organizations on delete cascade,
  changed_by uuid default access.uid() references staff.people on delete set null,
  changes jsonb not null,
  impact_description text,
  previous_difference numeric,
  new_difference numeric,
  created_at timestamptz not null default now()
);
select access.inherit('daily_report_logs', 'daily_report_id', 'daily_reports');
select access.rules('daily_report_logs', see => 'with daily_report_id');

-- The fiscal printer's daily report of one register, confirmed by a cashier and compared with the sales of that day.
create table pos_fiscal_report_confirmations (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  cash_register_id uuid not null references cash_registers,
  report_date date not null,
  fiscal_amount numeric(12, 2) not null,
  pos_calculated_amount numeric(12, 2) not null,
  discrepancy numeric(12, 2) not null generated always as (fiscal_amount - pos_calculated_amount) stored,
  has_discrepancy boolean not null generated always as (abs(fiscal_amount - pos_calculated_amount) > 0.01) stored,
  discrepancy_reason text,
  photo_url text,
  photo_urls text[] not null default '{}',
  confirmed_by uuid references staff.people on delete set null,
  confirmed_at timestamptz not null default now(),
  unique (cash_register_id, report_date)
);
create index on pos_fiscal_report_confirmations (branch_id, report_date);
select access.rules('pos_fiscal_report_confirmations', see => 'access pos in branch or reports_can_access_cashiers reports in branch');

-- One field of a closed shift that was corrected afterwards.
create table pos_shift_edit_logs (
  id uuid primary key default gen_random_uuid(),
  shift_id uuid not null references pos_cashier_shifts on delete cascade,
  field_name text not null check (field_name in ('opening_cash', 'closing_cash', 'terminal_card_amount', 'declared_delivery_amount', 'declared_transfer_amount', 'delivery_sales', 'notes_close', 'cash_in', 'cash_out', 'attachments', 'verified_at')),
  old_value text,
  new_value text,
  edited_by uuid references staff.people on delete set null,
  edited_at timestamptz not null default now()
);
select access.rules('pos_shift_edit_logs', see => 'with shift_id');
