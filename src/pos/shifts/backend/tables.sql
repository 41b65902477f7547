-- ── Who sells ───────────────────────────────────────────────────────────────────────────────────────────────

-- A shared till signs in with an account of its own; the person selling is its active cashier. Each device with that account
-- has a session and a cashier of its own.
create table pos_active_cashiers (
  session_id uuid primary key,
  terminal_user_id uuid not null references staff.people on delete cascade,
  cashier_id uuid not null references staff.people on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  since timestamptz not null default now()
);
select access.rules('pos_active_cashiers');

-- Whom the caller's sales and shifts belong to; nobody while a shared till has no active cashier.
create function access.cashier() returns uuid
language sql stable security definer set search_path = ''
as $$
  select case
    when exists (select from staff.employments where user_id = me and is_pos_terminal)
      then (select cashier_id from public.pos_active_cashiers where session_id = access.sid() and terminal_user_id = me)
    else me end
  from access.me() me
$$;

-- The rule for whoever is at work: not for a shared till on which nobody has typed a PIN.
create function access.at_work(target regclass, rule text) returns text
language sql stable set search_path = ''
as $$ select '((' || access.rule(target, rule) || ') and (select access.cashier()) is not null)' $$;

-- A manager's PIN lets the caller void one order of the branch, for a short while.
create table pos_void_approvals (
  user_id uuid not null references staff.people on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  approved_by uuid references staff.people on delete set null,
  expires_at timestamptz not null,
  primary key (user_id, branch_id)
);
select access.rules('pos_void_approvals');

-- ── Shifts ──────────────────────────────────────────────────────────────────────────────────────────────────

-- Procedures open, settle and close shifts. What stands below closed_at is written when a shift closes.
create table pos_cashier_shifts (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  user_id uuid not null references staff.people,
  cash_register_id uuid references cash_registers,
  terminal_id uuid references pos_terminals on delete set null,
  status text not null default 'open' check (status in ('open', 'closed', 'verified')),
  opened_at timestamptz not null default now(),
  opening_cash numeric(12, 2) not null default 0,
  notes_open text,
  cash_confirmed_at timestamptz,
  closed_at timestamptz,

  closing_cash numeric(12, 2),
  expected_cash numeric(12, 2),
  cash_difference numeric(12, 2),
  cash_out numeric(12, 2),
  direct_register_in numeric(12, 2),
  direct_register_out numeric(12, 2),
  terminal_card_amount numeric(12, 2),
  pos_card_total numeric(12, 2),
  card_difference numeric(12, 2),
  declared_delivery_amount numeric(12, 2),
  pos_delivery_total numeric(12, 2),
  delivery_difference numeric(12, 2),
  delivery_sales jsonb,
  declared_transfer_amount numeric(12, 2),
  pos_transfer_total numeric(12, 2),
  transfer_difference numeric(12, 2),
  notes_close text,

  orders_count integer,
  total_sales numeric(12, 2),
  total_cash_sales numeric(12, 2),
  total_card_sales numeric(12, 2),
  total_delivery_sales numeric(12, 2),
  total_transfer_sales numeric(12, 2),
  total_other_sales numeric(12, 2),
  cash_orders_count integer,
  card_orders_count integer,
  delivery_orders_count integer,
  transfer_orders_count integer,
  voided_count integer,
  voided_amount numeric(12, 2),
  voided_cash_sales numeric(12, 2),
  voided_card_sales numeric(12, 2),
  voided_delivery_sales numeric(12, 2),
  voided_transfer_sales numeric(12, 2),

  attachments jsonb,
  verified_at timestamptz,
  created_at timestamptz not null default now(),
  -- when something that the figures count was corrected after they had been verified
  corrected_at timestamptz,
  -- what pos_card_total holds beside the sales, and what terminals gave back of sales that stand
  card_tips numeric(12, 2),
  card_cashback numeric(12, 2),
  card_refunds numeric(12, 2)
);
create unique index idx_one_open_shift_per_user_branch on pos_cashier_shifts (user_id, branch_id) where status = 'open';
create unique index idx_one_shift_per_register on pos_cashier_shifts (cash_register_id)
  where status = 'open' and cash_confirmed_at is null;
create index on pos_cashier_shifts (branch_id, opened_at);
-- Cashiers see their own shifts, managers those of their branches, the cashiers report the open ones of its branches.
select access.rules('pos_cashier_shifts',
  see => 'pos_cash_scope:all pos in branch or (user_id = (select access.cashier()))
    or (status = ''open'' and organization_id = any ((select access.orgs_with(''reports'', ''reports_can_access_cashiers''))::uuid[])
      and branch_id in (select unnest(access.branches(''reports''))))',
  mark => '(user_id = (select access.cashier()) and status = ''closed'')', marks => '{attachments}');

-- What a shift has taken, by the way it was paid and in all, sales that were voided since included: its live figures take as
-- long after a thousand sales as after one.
create table pos_shift_takings (
  shift_id uuid not null references pos_cashier_shifts on delete cascade,
  kind text not null check (kind in ('cash', 'card', 'delivery', 'transfer', 'other', 'all')),
  amount numeric(12, 2) not null,
  orders_count integer not null,
  primary key (shift_id, kind)
);
select access.rules('pos_shift_takings');

create table pos_shift_cash_operations (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  shift_id uuid not null references pos_cashier_shifts on delete cascade,
  operation_type text not null check (operation_type in ('cash_in', 'cash_out')),
  amount numeric(12, 2) not null check (amount > 0),
  reason text,
  created_by uuid default access.uid() references staff.people on delete set null,
  created_at timestamptz not null default now()
);
select access.rules('pos_shift_cash_operations', see => 'with shift_id',
  add => '(created_by = (select access.cashier()) and access.own_drawer(shift_id) and organization_id = any ((
    select access.orgs_with(''pos'', ''pos_can_access_sales'') || access.orgs_with(''pos'', ''pos_can_access_cashier_shifts''))::uuid[]))',
  locked => '{created_at}');

-- On a shared till, whoever sells there.
create function access.name_cashier() returns trigger
language plpgsql set search_path = ''
as $$
begin
  new.created_by := access.cashier();
  return new;
end
$$;
create trigger name_cashier before insert on pos_shift_cash_operations for each row
  when (current_user = 'authenticated') execute function access.name_cashier();

create table pos_shift_denominations (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  shift_id uuid not null references pos_cashier_shifts on delete cascade,
  count_type text not null check (count_type in ('opening', 'closing')),
  denomination numeric(6, 2) not null check (denomination > 0),
  quantity integer not null check (quantity > 0),
  total_value numeric(12, 2) not null,
  created_at timestamptz not null default now()
);
select access.rules('pos_shift_denominations', see => 'with shift_id');

-- Whether the caller still has the drawer; its count waits for what is written meanwhile.
create function access.own_drawer(shift uuid) returns boolean
language sql volatile security definer set search_path = ''
as $$
  select exists (
    select from public.pos_cashier_shifts
    where id = shift and status = 'open' and cash_confirmed_at is null and user_id = access.cashier() for share)
$$;

create table reprint_requests (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  order_id uuid not null references pos_orders on delete cascade,
  status text not null default 'pending' check (status in ('pending', 'approved', 'rejected', 'printed')),
  requested_by uuid references staff.people on delete set null,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now()
);
select access.inherit('reprint_requests', 'order_id', 'pos_orders', 'organization_id', 'branch_id');
select access.rules('reprint_requests', see => 'access pos in branch');
