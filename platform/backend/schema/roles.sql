-- What stands before any table: the three roles under which requests run, with what they may touch before a table says
-- more, and the functions that columns have as their defaults.

create schema access;

do $$
declare
  name text;
begin
  foreach name in array array['anon', 'authenticated', 'service'] loop
    -- roles belong to the whole PostgreSQL server, where another installation may be starting at the same moment
    begin
      if not exists (select from pg_roles where rolname = name) then
        execute format('create role %I nologin %s', name, case name when 'service' then 'bypassrls' end);
        if current_setting('is_superuser') = 'off' then
          execute format('grant %I to current_user', name);
        end if;
      end if;
    exception when duplicate_object or unique_violation then
      null;
    end;
  end loop;
  if not (select rolbypassrls from pg_roles where rolname = 'service') then
    alter role service bypassrls;
  end if;
end
$$;

grant usage on schema public, access to anon, authenticated, service;
alter default privileges in schema public grant all on tables to service;
alter default privileges in schema public grant all on sequences to service;
alter default privileges revoke execute on functions from public;
alter default privileges in schema access grant execute on functions to anon, authenticated, service;
alter default privileges in schema public grant execute on functions to service;

-- The signed-in user, whatever steps of the sign-in are still owed.
create function access.uid() returns uuid
language sql stable return nullif(pg_catalog.current_setting('app.uid', true), '')::uuid;

create function access.sid() returns uuid
language sql stable return nullif(pg_catalog.current_setting('app.sid', true), '')::uuid;

-- The time now, and later than any it gave before: the default of created_at where rows that were added together, in one
-- statement even, keep their order. (The embedded database's clock ticks once a millisecond.)
create function access.instant() returns timestamptz
language sql volatile
return set_config('app.instant', greatest(clock_timestamp(), least(clock_timestamp() + interval '1 second',
  coalesce(nullif(current_setting('app.instant', true), '')::timestamptz, '-infinity') + interval '1 microsecond'))::text,
  false)::timestamptz;

-- The place at the end of a list that people put in order by hand: the default of display_order.
create sequence access.places as integer;
create function access.next_place() returns integer
language sql volatile security definer set search_path = ''
as $$ select nextval('access.places')::integer $$;

-- A key that sorts after every key it gave before, for rows that are read in the order of their keys.
create function access.ordered_id() returns uuid
language plpgsql volatile
as $$
declare
  now bigint := extract(epoch from access.instant()) * 1000000;
begin
  return (lpad(to_hex(now / 1000), 12, '0') || '7' || lpad(to_hex(now % 1000), 3, '0')
    || substring(replace(gen_random_uuid()::text, '-', '') from 17))::uuid;
end
$$;
