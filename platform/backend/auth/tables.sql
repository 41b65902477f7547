-- Accounts and their sign-in sessions. Only the sign-in service and the procedures of the login verification read and
-- write here.

create schema auth;

create table auth.users (
  id uuid primary key default gen_random_uuid(),
  email text not null,
  -- none for somebody who signs in through another service
  password_hash text,
  password_changed_at timestamptz not null default now(),
  email_confirmed_at timestamptz,
  app_metadata jsonb not null default '{}',
  user_metadata jsonb not null default '{}',
  banned_until timestamptz,
  last_sign_in_at timestamptz,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now()
);
create unique index users_email on auth.users (lower(email));
create index users_unconfirmed on auth.users (created_at) where email_confirmed_at is null;

-- Passwords that an account may not take again.
create table auth.former_passwords (
  user_id uuid not null references auth.users on delete cascade,
  password_hash text not null,
  replaced_at timestamptz not null default now()
);

-- Who the account is at another sign-in service.
create table auth.identities (
  provider text not null,
  subject text not null,
  user_id uuid not null references auth.users on delete cascade,
  primary key (provider, subject)
);

create table auth.sessions (
  id uuid primary key default gen_random_uuid(),
  -- an ended session outlives its account: its access tokens must be refused until they lapse
  user_id uuid references auth.users on delete set null,
  opened_by text not null check (opened_by in ('password', 'link', 'recovery', 'google', 'facebook')),
  -- counts the renewals; only the refresh token with the newest number is good
  generation integer not null default 1,
  renewed_at timestamptz not null default now(),
  -- whether the browser has used the newest tokens; an answer may be lost, and the token before is then still good
  has_arrived boolean not null default true,
  -- what the browser proves to be the same one by; empty until it has taken over tokens that came in an address
  browser text,
  -- where the account was made whose link opened the session; in that browser the link counts as the e-mailed code
  signed_up_in text,
  -- the steps of the sign-in that are passed: the e-mailed code, and the verification of the device
  code_passed_at timestamptz,
  verified_until timestamptz,
  -- whose rule that met: no company is satisfied by what another one's device or place proves
  verified_for uuid references organizations on delete set null,
  outside_location boolean not null default false,
  trusted_device uuid references registered_devices on delete set null,
  -- the last position that was told: where it was, and nothing when it was at no branch
  located_at timestamptz,
  located_branch uuid references branches on delete set null,
  created_at timestamptz not null default now(),
  ended_at timestamptz
);
create index sessions_browser on auth.sessions (user_id, browser);
create index sessions_ended on auth.sessions (ended_at) where ended_at is not null;

-- Codes sent by e-mail, one for each sign-in.
create table auth.codes (
  session_id uuid primary key references auth.sessions on delete cascade,
  hash text not null,
  tries integer not null default 0,
  sent_at timestamptz not null default now()
);

-- Links sent by e-mail: good once.
create table auth.links (
  hash text primary key,
  user_id uuid not null references auth.users on delete cascade,
  purpose text not null check (purpose in ('signup', 'recovery', 'email')),
  -- the address that a changed e-mail will have
  email text,
  redirect_to text not null,
  -- what somebody told who has an account and wants to be a partner too
  partner jsonb,
  expires_at timestamptz not null,
  -- what a guest of the loyalty application told of the company that he opens
  company jsonb,
  -- the browser that asked for it
  browser text
);

-- Browsers that need no code for a while.
create table auth.trusted_browsers (
  user_id uuid not null references auth.users on delete cascade,
  browser text not null,
  fingerprint text not null,
  expires_at timestamptz not null,
  primary key (user_id, browser)
);

-- Browsers in which the account was signed in. Wrong tries from elsewhere do not keep these out.
create table auth.known_browsers (
  user_id uuid not null references auth.users on delete cascade,
  browser text not null,
  seen_at timestamptz not null default now(),
  primary key (user_id, browser)
);

-- Devices on which somebody typed the code of a branch.
create table auth.code_sessions (
  user_id uuid not null references auth.users on delete cascade,
  device_token text not null,
  branch_id uuid references branches on delete cascade,
  expires_at timestamptz not null,
  primary key (user_id, device_token)
);

-- The codes of all branches come from this one key.
create table auth.branch_key (
  key bytea not null default uuid_send(gen_random_uuid()) || uuid_send(gen_random_uuid())
);
insert into auth.branch_key default values;

create unlogged table auth.tries (
  key text primary key,
  count integer not null,
  since timestamptz not null
);

-- Counts a try and says whether it is still one of the allowed ones within the time. What began in the future was counted by a
-- clock that has been set back since; of two calls at once, one may be a moment ahead.
create function auth.may_try(what text, most integer, span interval) returns boolean
language sql set search_path = ''
as $$
  insert into auth.tries as known values (what, 1, now())
  on conflict (key) do update set
    count = case when known.since between now() - span and now() + interval '1 minute' then known.count + 1 else 1 end,
    since = case when known.since between now() - span and now() + interval '1 minute' then known.since else now() end
  returning count <= most
$$;

-- Procedures at which somebody could guess a secret. Their comment says so, and whose secret it is when not the caller's
-- own ("guess of p_cashier_id"): the server then counts each call before it makes it, in a transaction of its own, so
-- that no error takes the count back. The procedure asks may_guess first and ends with guessed when the secret was right.
create function auth.guess_keys(procedure text, guesser uuid, subject uuid) returns text[]
language sql immutable set search_path = ''
as $$
  select array[concat_ws(' ', procedure, guesser, subject), concat_ws(' ', procedure, 'in a day', guesser, subject)]
$$;

create function auth.count_guess(procedure text, guesser uuid, subject uuid) returns void
language sql set search_path = ''
as $$
  -- what is refused in any case, as when somebody goes on pressing, uses up nothing of the day
  select case when auth.may_try(keys[1], 10, interval '5 minutes') then auth.may_try(keys[2], 0, interval '1 day') end
  from auth.guess_keys(procedure, guesser, subject) keys
$$;

-- A call that was not counted is refused too.
create function auth.may_guess(procedure text, few integer, many integer, subject uuid default null) returns boolean
language sql stable set search_path = ''
as $$
  select count(*) = 2 and bool_and(tries.count <= case key when keys[1] then few else many end)
  from auth.guess_keys(procedure, access.uid(), subject) keys join auth.tries on key = any (keys)
$$;

create function auth.guessed(procedure text, subject uuid default null) returns void
language sql set search_path = ''
as $$
  update auth.tries set count = 0 where key = any (auth.guess_keys(procedure, access.uid(), subject))
$$;

-- For a secret that has changed: what was guessed before says nothing of it.
create function auth.forget_guesses(procedures text[], guessers uuid[], subject uuid default null) returns void
language sql set search_path = ''
as $$
  delete from auth.tries where key = any (array(
    select unnest(auth.guess_keys(procedure, guesser, subject)) from unnest(procedures) procedure, unnest(guessers) guesser))
$$;

-- Counts a try under each limit until one is used up: what one limit refuses uses up no other.
create function auth.may_try_all(whats text[], mosts integer[], minutes integer[]) returns boolean
language plpgsql set search_path = ''
as $$
begin
  for place in 1 .. cardinality(whats) loop
    if not auth.may_try(whats[place], mosts[place], make_interval(mins => minutes[place])) then
      return false;
    end if;
  end loop;
  return true;
end
$$;

-- Organisations of the user that are closed to the session: those that he has left, and those that ask for the
-- verification of the device while the session owes it. One employer's word closes no other company.
create function auth.closed_orgs(session uuid, account uuid) returns table (id uuid)
language sql stable
as $$
  select organization_id from staff.employments
  where user_id = account and (employment_status = 'inactive' or require_device_code_for_login
    and not exists (
      select from auth.sessions here
      where here.id = session and here.verified_until > now() and here.verified_for = organization_id))
$$;

-- Whether the session owes no step of the sign-in any more: it passed the e-mailed code, and an organisation of the
-- user is open to it.
--
-- Until then it reads what the pages of these steps need and nothing else: the user's own profile, memberships, roles,
-- module rights and verifications, the organisations that the user belongs to, and what he earns as a partner ("self" and
-- "joined" in the rules).
--
-- The pages ask for a new code after a day. Here it counts for half a day longer, so that a sale under way at that
-- moment can be finished.
create function auth.session_cleared(session uuid, account uuid) returns boolean
language plpgsql stable security definer set search_path = ''
as $$
begin
  if not exists (
    select from auth.sessions where id = session and user_id = account and ended_at is null
      and code_passed_at > now() - interval '36 hours')
  then
    return false;
  end if;
  return not exists (select from auth.closed_orgs(session, account)) or (
    select coalesce(bool_or(joined <> all (array(select id from auth.closed_orgs(session, account)))), true)
    from unnest(access.memberships(account)) joined);
end
$$;

-- Whether the session was let in although the user is not at the branch: few modules are open then.
create function auth.session_outside(session uuid) returns boolean
language plpgsql stable security definer set search_path = ''
as $$
begin
  return coalesce((select outside_location from auth.sessions where id = session), false);
end
$$;

-- What the caller's browser proves to be the same one by.
create function access.browser() returns text
language plpgsql stable security definer set search_path = ''
as $$
begin
  return (select browser from auth.sessions where id = access.sid() and user_id = access.uid());
end
$$;

-- An account that goes takes its sessions with it.
create function auth.end_sessions() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  update auth.sessions set ended_at = now() where user_id = old.id and ended_at is null;
  return old;
end
$$;
create trigger end_sessions before delete on auth.users for each row execute function auth.end_sessions();

grant usage on schema auth to service;
grant select, insert, update, delete on all tables in schema auth to service;
grant execute on all functions in schema auth to service;
alter default privileges in schema auth grant execute on functions to service;
