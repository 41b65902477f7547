-- What callers write into a secret column goes where only the backend reads it. The row keeps a mark in its place;
-- a caller who writes the mark back keeps the value. The server seals what callers write before it comes here, and server
-- functions read it by readSecret().
--
--   select access.keep_secret('payment_terminals', 'gptom_api_key');

create table access.secrets (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  value text not null
);

create function access.secret(mark text) returns text
language sql stable security definer set search_path = ''
as $$ select value from access.secrets where id = substring(mark from '^secret:(.+)$')::uuid $$;
revoke execute on function access.secret from anon, authenticated;
grant select, update on access.secrets to service;

create function access.hide_secret(before text, written text, organization uuid) returns text
language plpgsql security definer set search_path = ''
as $$
declare
  kept uuid := substring(written from '^secret:(.+)$')::uuid;
begin
  if written is not distinct from before then
    return written;
  end if;
  if kept is null and written <> '' then
    insert into access.secrets (organization_id, value) values (organization, written) returning id into kept;
  elsif kept is not null and not exists (
    select from access.secrets where id = kept and organization_id = organization)
  then
    perform access.refuse();
  end if;
  delete from access.secrets where id = substring(before from '^secret:(.+)$')::uuid;
  return 'secret:' || kept;
end
$$;
revoke execute on function access.hide_secret from anon, authenticated;

create function access.keep_secret(target regclass, variadic columns text[]) returns void
language plpgsql set search_path = ''
as $$
declare
  name text := (select relname from pg_catalog.pg_class where oid = target) || '_secrets';
begin
  execute format($make$
    create function access.%I() returns trigger language plpgsql security definer set search_path = '' as $body$
    begin
      %s
      return new;
    end
    $body$ $make$, name, (
      select string_agg(format('new.%1$I := access.hide_secret(old.%1$I, new.%1$I, new.organization_id);', c), E'\n      ')
      from unnest(columns) c));
  -- by the trigger's arguments the server knows which columns it has to seal
  execute format('create trigger secrets before insert or update on %s for each row execute function access.%I(%s)',
    target, name, (select string_agg(quote_literal(c), ', ') from unnest(columns) c));
end
$$;
