create table pos_floor_plans (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  name text not null,
  floor_number integer not null default 0,
  width integer not null default 1200,
  height integer not null default 800,
  background_image_url text,
  is_active boolean not null default true,
  display_order integer not null default access.next_place(),
  updated_at timestamptz not null default now()
);
select access.rules('pos_floor_plans', see => 'access pos in branch', write => 'pos_can_manage_tables pos in branch');

create table pos_tables (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  floor_plan_id uuid not null references pos_floor_plans on delete cascade,
  table_number text not null,
  name text,
  seats integer not null default 4,
  shape text not null default 'rectangle' check (shape in ('rectangle', 'square', 'circle', 'oval')),
  position_x integer not null default 100,
  position_y integer not null default 100,
  width integer not null default 80,
  height integer not null default 80,
  rotation integer not null default 0,
  is_active boolean not null default true,
  status text not null default 'free' check (status in ('free', 'occupied', 'reserved', 'dirty', 'blocked')),
  current_order_id uuid,
  updated_at timestamptz not null default now(),
  -- the booking that it was last kept for; a waiter who gives the table away all the same is not overruled
  reserved_for uuid,
  constraint unique_table_number_per_branch unique (branch_id, table_number)
);
create index pos_tables_reserved on pos_tables (id) where status = 'reserved';
alter table pos_tables add foreign key (current_order_id) references pos_orders on delete set null;
select access.inherit('pos_tables', 'floor_plan_id', 'pos_floor_plans', 'organization_id', 'branch_id');
select access.rules('pos_tables', see => 'access pos in branch', write => 'pos_can_manage_tables pos in branch',
  mark => 'pos_can_access_tables pos in branch or pos_can_access_sales pos in branch',
  marks => '{status, current_order_id}', locked => '{reserved_for}');

-- A booking outlives its table.
create table pos_table_reservations (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  table_id uuid references pos_tables on delete set null,
  customer_name text not null,
  customer_phone text,
  customer_email text,
  party_size integer not null check (party_size between 1 and 50),
  reservation_date date not null,
  reservation_time time not null,
  duration_minutes integer not null default 90 check (duration_minutes between 30 and 480),
  notes text,
  contractor_id uuid references contractors on delete set null,
  created_by uuid default access.uid() references staff.people on delete set null,
  status text not null default 'pending'
    check (status in ('pending', 'confirmed', 'seated', 'completed', 'cancelled', 'no_show')),
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now()
);
create index on pos_table_reservations (branch_id, reservation_date, reservation_time);
create index on pos_table_reservations (table_id, reservation_date);
create index pos_table_reservations_due on pos_table_reservations (reservation_date)
  where status in ('pending', 'confirmed');
select access.rules('pos_table_reservations',
  see => access.at_work('pos_table_reservations',
    'pos_can_access_reservations pos in branch or pos_can_manage_reservations pos in branch '
    'or pos_can_access_tables pos in branch or pos_can_manage_tables pos in branch'),
  write => 'pos_can_manage_reservations pos in branch', locked => '{created_by}');

create table customer_display_config (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null unique references branches on delete cascade,
  is_enabled boolean not null default false,
  idle_mode text not null default 'logo' check (idle_mode in ('logo', 'slideshow', 'slideshow_info')),
  slide_duration_seconds integer not null default 5,
  greeting_text text default 'Witamy!',
  company_info_hours text default '',
  company_info_social text default '',
  company_info_promotions text default '',
  thank_you_text text default 'Dziękujemy!',
  thank_you_duration_seconds integer default 5,
  idle_timeout_seconds integer not null default 3,
  background_theme text default 'indigo'
    check (background_theme in ('indigo', 'emerald', 'purple', 'rose', 'amber', 'slate', 'custom')),
  custom_bg_color text default '#1e1b4b',
  custom_text_color text default '#ffffff',
  logo_url text,
  logo_signed_url text,
  logo_signed_url_expires_at timestamptz,
  -- changed by hand when the link to the second screen has come into wrong hands
  broadcast_secret text
);
select access.rules('customer_display_config', see => 'access pos in branch',
  write => 'pos_can_access_config pos in branch', hidden => '{broadcast_secret}',
  mark => 'access pos in branch', marks => '{logo_signed_url, logo_signed_url_expires_at}');

create table customer_display_media (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null,
  config_id uuid not null references customer_display_config on delete cascade,
  media_type text not null check (media_type in ('image', 'video')),
  media_url text not null,
  signed_url text,
  signed_url_expires_at timestamptz,
  display_order integer not null default access.next_place(),
  duration_override_seconds integer
);
select access.inherit('customer_display_media', 'config_id', 'customer_display_config', 'branch_id');
select access.rules('customer_display_media', see => 'access pos in branch', write => 'pos_can_access_config pos in branch',
  mark => 'access pos in branch', marks => '{signed_url, signed_url_expires_at}', locked => '{branch_id}');
