-- Sign-ins, one for each browser tab.
create table auth_logins (
  id uuid primary key default gen_random_uuid(),
  user_id uuid not null references staff.people on delete cascade,
  platform text,
  app_version text,
  build_number text,
  user_agent text,
  created_at timestamptz not null default now()
);
select access.rules('auth_logins', add => 'self', locked => '{created_at}');

-- Browsers from which somebody clocks in.
create table device_fingerprints (
  id uuid primary key default gen_random_uuid(),
  user_id uuid not null references staff.people on delete cascade,
  organization_id uuid not null references organizations on delete cascade,
  fingerprint_hash text not null check (fingerprint_hash ~ '^([0-9a-f]{64}|fb[0-9a-f]{14})$'),
  device_info jsonb,
  is_trusted boolean not null default true,
  last_seen timestamptz not null default now(),
  updated_at timestamptz not null default now(),
  unique (user_id, organization_id, fingerprint_hash)
);
select access.rules('device_fingerprints', see => 'own', add => 'own', change => 'own',
  fixed => '{user_id,organization_id,fingerprint_hash}');

create table device_sessions (
  id uuid primary key default gen_random_uuid(),
  user_id uuid not null references staff.people on delete cascade,
  device_token text not null,
  device_name text,
  user_agent text,
  screen_info text,
  platform text not null check (platform in ('android', 'ios', 'web')),
  app_version text,
  build_number text,
  last_seen_at timestamptz not null default now(),
  unique (user_id, device_token)
);
select access.rules('device_sessions', see => 'own or operator', hidden => '{device_token}');

create table login_attempts (
  id uuid primary key default gen_random_uuid(),
  user_id uuid not null references staff.people on delete cascade,
  organization_id uuid references organizations on delete cascade,
  success boolean not null,
  verification_method text not null check (verification_method in ('location', 'device_code', 'none')),
  latitude double precision,
  longitude double precision,
  distance_from_branch double precision,
  branch_id uuid references branches on delete set null,
  failure_reason text,
  created_at timestamptz not null default now()
);
select access.rules('login_attempts', add => 'self', locked => '{created_at}');

-- Devices on which somebody passed the login verification. The browser is the one of the sign-in session, which also
-- holds for the next sign-in there; a session limited to a few modules has no device of its own.
create table verified_sessions (
  id uuid primary key default gen_random_uuid(),
  user_id uuid not null references staff.people on delete cascade,
  device_token text,
  browser text,
  branch_id uuid references branches on delete set null,
  verification_type text not null
    check (verification_type in ('gps', 'gps_and_device', 'trusted_device', 'device_code')),
  gps_status text not null check (gps_status in ('in_location', 'outside_location', 'not_required')),
  expires_at timestamptz not null,
  created_at timestamptz not null default now()
);
create index on verified_sessions (user_id, browser);
-- A trusted device is known by its token alone, so whoever has only the user's password reads none of another device.
select access.rules('verified_sessions',
  see => '(user_id = (select access.uid()) and browser = (select access.browser()))', hidden => '{browser}');
