create table customer_display_config (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  is_enabled boolean default false,
  idle_mode text default 'logo' check (idle_mode in ('logo', 'slideshow', 'slideshow_info')),
  slide_duration_seconds integer default 5,
  greeting_text text default 'Witamy!',
  company_info_hours text,
  company_info_social text,
  company_info_promotions text,
  thank_you_text text default 'Dziękujemy!',
  thank_you_duration_seconds integer default 5,
  idle_timeout_seconds integer default 3,
  background_theme text default 'indigo' check (background_theme in ('indigo', 'emerald', 'purple', 'rose', 'amber', 'slate', 'custom')),
  custom_bg_color text default '#1e1b4b',
  custom_text_color text default '#ffffff',
  logo_url text,
  logo_signed_url text,
  logo_signed_url_expires_at timestamptz,
  broadcast_secret text,
  unique (branch_id)
);
select access.rules('customer_display_config');

create table customer_display_media (
  id uuid primary key default gen_random_uuid(),
  config_id uuid references customer_display_config,
  organization_id uuid not null references organizations,
  media_type text check (media_type in ('image', 'video')),
  media_url text,
  signed_url text,
  signed_url_expires_at timestamptz,
  display_order integer,
  duration_override_seconds integer
);
select access.rules('customer_display_media');

create table pos_floor_plans (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  name text,
  floor_number integer default 0,
  width integer default 1200,
  height integer default 800,
  background_image_url text,
  is_active boolean default true,
  display_order integer,
  updated_at timestamptz not null default now()
);
select access.rules('pos_floor_plans');

create table pos_table_reservations (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  table_id uuid references pos_tables,
  customer_name text,
  customer_phone text,
  customer_email text,
  party_size integer,
  reservation_date date,
  reservation_time time,
  duration_minutes integer,
  notes text,
  contractor_id uuid references contractors,
  created_by uuid,
  status text default 'pending' check (status in ('pending', 'confirmed', 'seated', 'completed', 'cancelled', 'no_show')),
  updated_at timestamptz not null default now()
);
select access.rules('pos_table_reservations');

create table pos_tables (
  id uuid primary key default gen_random_uuid(),
  current_order_id uuid,
  status text default 'free' check (status in ('free', 'occupied', 'reserved', 'dirty', 'blocked')),
  organization_id uuid not null references organizations,
  table_number text,
  name text,
  seats integer default 4,
  branch_id uuid references branches,
  floor_plan_id uuid references pos_floor_plans,
  shape text default 'rectangle' check (shape in ('rectangle', 'square', 'circle', 'oval')),
  position_x integer default 100,
  position_y integer default 100,
  width integer default 80,
  height integer default 80,
  rotation integer default 0,
  is_active boolean default true,
  updated_at timestamptz not null default now(),
  unique (branch_id, table_number)
);
alter table pos_tables add foreign key (current_order_id) references pos_orders;
select access.rules('pos_tables');
