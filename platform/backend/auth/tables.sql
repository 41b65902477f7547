-- Accounts and their sign-in sessions. Only the sign-in service reads and writes here.

create schema auth;

create table auth.users (
  id uuid primary key default gen_random_uuid(),
  email text not null,
  password_hash text,
  email_confirmed_at timestamptz,
  app_metadata jsonb not null default '{}',
  user_metadata jsonb not null default '{}',
  banned_until timestamptz,
  last_sign_in_at timestamptz,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now()
);
create unique index users_email on auth.users (lower(email));

create table auth.sessions (
  id uuid primary key default gen_random_uuid(),
  user_id uuid not null references auth.users on delete cascade,
  -- steps of the sign-in that this session has passed
  code_passed_until timestamptz,
  verified_until timestamptz,
  outside_location boolean not null default false,
  created_at timestamptz not null default now(),
  ended_at timestamptz
);

-- Whether the session owes no step of the sign-in any more.
create function auth.session_cleared(session uuid, account uuid) returns boolean
language sql stable security definer set search_path = ''
as $$
  select exists (
    select from auth.sessions
    where id = session and user_id = account and ended_at is null
      and code_passed_until > now() and verified_until > now()
  )
$$;

-- Whether the session was let in although the user is not at the branch: few modules are open then.
create function auth.session_outside(session uuid) returns boolean
language sql stable security definer set search_path = ''
as $$
  select coalesce((select outside_location from auth.sessions where id = session), false)
$$;
