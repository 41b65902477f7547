create table auth_logins (
  id uuid primary key default gen_random_uuid(),
  user_id uuid references profiles,
  platform text,
  app_version text,
  build_number text,
  user_agent text
);
select access.rules('auth_logins');

create table device_fingerprints (
  id uuid primary key default gen_random_uuid(),
  user_id uuid references profiles,
  organization_id uuid not null references organizations,
  fingerprint_hash text,
  device_info jsonb,
  is_trusted boolean,
  last_seen timestamptz,
  updated_at timestamptz not null default now(),
  unique (user_id, organization_id, fingerprint_hash)
);
select access.rules('device_fingerprints');

create table device_sessions (
  id uuid primary key default gen_random_uuid(),
  user_id uuid,
  platform text check (platform in ('android', 'ios', 'web')),
  app_version text,
  build_number text,
  last_seen_at timestamptz
);
select access.rules('device_sessions');

create table login_attempts (
  id uuid primary key default gen_random_uuid(),
  user_id uuid references profiles,
  organization_id uuid not null references organizations,
  success boolean,
  verification_method text check (verification_method in ('location', 'device_code', 'none')),
  latitude numeric,
  longitude numeric,
  distance_from_branch numeric,
  branch_id uuid references branches,
  failure_reason text
);
select access.rules('login_attempts');

create table verified_sessions (
  id uuid primary key default gen_random_uuid(),
  user_id uuid references profiles,
  device_token text,
  verification_type text check (verification_type in ('gps', 'gps_and_device', 'trusted_device', 'device_code')),
  gps_status text check (gps_status in ('in_location', 'outside_location', 'not_required')),
  expires_at timestamptz,
  created_at timestamptz not null default now()
);
select access.rules('verified_sessions');
