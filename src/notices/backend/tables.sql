-- WhatsApp notices. The operator's staff sets them up for an organisation; a runner sends them through the gateway.

create table wa_notifications (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  name text not null,
  notification_type text not null default 'quality_standards'
    check (notification_type in ('quality_standards', 'delivery', 'duty_list', 'inventory')),
  content text,
  duty_content_day text,
  duty_content_night text,
  frequency text not null default 'every_5_min' check (frequency in ('every_5_min')),
  active_from date,
  active_to date,
  is_active boolean not null default true,
  -- weekdays, 1 for Monday
  active_days jsonb not null default '[]',
  -- of the gateway; empty for the first that is connected
  wa_account text not null default '',
  branch_ids jsonb not null default '[]',
  -- when the day's hours of each branch begin and end
  branch_shift_config jsonb not null default '{}',
  inventory_config jsonb,
  -- who was at work already when it was switched on hears nothing of it
  active_since timestamptz not null default now(),
  created_at timestamptz not null default access.instant(),
  updated_at timestamptz not null default now()
);
create index on wa_notifications (organization_id) where is_active;
select access.rules('wa_notifications', see => 'operator', write => 'operator', fixed => '{organization_id}',
  locked => '{active_since}');

create function access.note_activation() returns trigger
language plpgsql set search_path = ''
as $$
begin
  new.active_since := now();
  return new;
end
$$;
create trigger note_activation before update on wa_notifications for each row
  when (new.is_active and not old.is_active) execute function access.note_activation();

-- Each message of a notice to somebody, from the moment at which his shift is known to its end. Its text and its number are
-- settled when it is due.
--   planned   its moment has not come yet
--   pending   somebody has to approve it
--   approved  goes out next
--   sending   on its way to the gateway; whoever finds it like this after claimed_until looks there what became of it
--   sent, rejected, and needless: there was nothing to write, or no number to write to
--   lapsed    its reader is no longer at work; what it told may then be told to somebody else
create table wa_pending_messages (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  status text not null default 'pending'
    check (status in ('planned', 'pending', 'approved', 'sending', 'sent', 'rejected', 'needless', 'lapsed')),
  employee_name text,
  phone text not null default '',
  shift_type text not null default 'day' check (shift_type in ('day', 'night')),
  branch_name text,
  content text not null default '',
  created_at timestamptz not null default access.instant(),
  notification_id uuid references wa_notifications on delete cascade,
  employee_id uuid references staff.people on delete cascade,
  branch_id uuid references branches on delete cascade,
  wa_account text not null default '',
  -- names the employee's shift, or the branch's delivery: one message for each
  occasion text,
  shift_began_at timestamptz,
  due_at timestamptz not null default now(),
  -- somebody has approved it: refused by the gateway, it waits for him again
  approved_at timestamptz,
  -- when it was first on its way to the gateway, while nobody knows whether it got there
  tried_at timestamptz,
  claimed_until timestamptz,
  attempts integer not null default 0,
  -- why it did not go out
  error text
);
create unique index on wa_pending_messages (notification_id, occasion) where status <> 'lapsed';
create index on wa_pending_messages (organization_id, created_at) where status = 'pending';
create index on wa_pending_messages (due_at) where status in ('planned', 'pending', 'approved');
create index wa_messages_to_send on wa_pending_messages (organization_id, due_at) where status in ('approved', 'sending');
select access.rules('wa_pending_messages', see => 'operator');

-- How often each product has come round among those that employees are asked to count, and the message that asked last.
create table wa_asked_products (
  notification_id uuid not null references wa_notifications on delete cascade,
  product_id uuid not null references inventory_products on delete cascade,
  organization_id uuid not null references organizations on delete cascade,
  round integer not null default 1,
  message_id uuid references wa_pending_messages on delete set null,
  primary key (notification_id, product_id)
);
create index on wa_asked_products (message_id);
select access.inherit('wa_asked_products', 'notification_id', 'wa_notifications');
select access.rules('wa_asked_products');

-- Whether an employee's number has WhatsApp, and another number that has it.
create table wa_employee_phones (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  employee_id uuid not null references staff.people on delete cascade,
  employee_name text,
  original_phone text,
  wa_phone text,
  notes text,
  -- empty while it was never checked
  has_whatsapp boolean,
  checked_at timestamptz,
  updated_at timestamptz not null default now(),
  unique (organization_id, employee_id)
);
select access.rules('wa_employee_phones', see => 'operator', write => 'operator');
