-- The three roles under which requests run, and what they may touch before any table says more.

create schema access;

do $$
declare
  name text;
begin
  foreach name in array array['anon', 'authenticated', 'service'] loop
    if not exists (select from pg_roles where rolname = name) then
      execute format('create role %I nologin', name);
    end if;
  end loop;
  alter role service bypassrls;
end
$$;

grant usage on schema public, access to anon, authenticated, service;
alter default privileges in schema public grant all on tables to service;
alter default privileges in schema public grant all on sequences to service;
alter default privileges revoke execute on functions from public;
alter default privileges in schema access grant execute on functions to anon, authenticated, service;
alter default privileges in schema public grant execute on functions to service;
