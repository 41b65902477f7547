-- Changes on their way to those who listen. A statement's rows go to the outbox, and the commit wakes every server
-- process with the transaction's number; each of them hands the rows to its own listeners, after asking the table's
-- row rules for each of them.

create schema realtime;
grant usage on schema realtime to authenticated, service;

create unlogged table realtime.outbox (
  place bigint generated always as identity,
  transaction xid8 not null default pg_current_xact_id(),
  -- a table and what happened to its row, or a topic and an event
  source text not null,
  event text not null,
  new json,
  old json,
  -- the connection that must not hear its own message
  sender uuid,
  sent_at timestamptz not null default clock_timestamp()
);
create index outbox_transaction on realtime.outbox (transaction);
create index outbox_sent on realtime.outbox (sent_at);
grant select, delete on realtime.outbox to service;

-- A crash of the database empties the outbox, and this table with it: another id says that changes were lost.
create unlogged table realtime.life (
  id uuid not null default gen_random_uuid(),
  one boolean primary key default true check (one)
);
grant select, insert on realtime.life to service;

create table realtime.published (
  name text primary key,
  -- topics that only say that something changed; the row's branch ends their name
  notices text[] not null default '{}',
  -- whoever names a branch hears that its rows changed, without the rows
  hints boolean not null default false
);
grant select on realtime.published to service;

create function realtime.wake() returns void
language sql set search_path = ''
as $$ select pg_notify('realtime', pg_current_xact_id()::text) $$;

create function realtime.post_rows() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  case tg_op
    when 'INSERT' then
      insert into realtime.outbox (source, event, new)
        select tg_table_name, tg_op, to_json(new_rows) from new_rows;
    when 'DELETE' then
      insert into realtime.outbox (source, event, old)
        select tg_table_name, tg_op, to_json(old_rows) from old_rows;
    else
      insert into realtime.outbox (source, event, new, old)
        select tg_table_name, tg_op, to_json(new_rows), to_json(old_rows) from new_rows join old_rows using (id);
  end case;
  if found then
    perform realtime.wake();
  end if;
  return null;
end
$$;

-- Row changes of the table reach the subscribers that may read them. Saying it twice does no harm.
create function realtime.publish(target regclass) returns void
language plpgsql set search_path = ''
as $$
declare
  name text;
begin
  select relname into strict name from pg_catalog.pg_class where oid = target;
  insert into realtime.published values (name) on conflict do nothing;
  if found then
    execute format('create trigger post_added after insert on %s referencing new table as new_rows
      for each statement execute function realtime.post_rows()', target);
    execute format('create trigger post_changed after update on %s referencing new table as new_rows old table as old_rows
      for each statement execute function realtime.post_rows()', target);
    execute format('create trigger post_removed after delete on %s referencing old table as old_rows
      for each statement execute function realtime.post_rows()', target);
  end if;
end
$$;

-- Changes of the table's rows are told as the event "changed" on the topic that ends with the row's branch.
create function realtime.notice(target regclass, topic text) returns void
language plpgsql set search_path = ''
as $$
begin
  perform realtime.publish(target);
  update realtime.published set notices = notices || topic where name = (
    select relname from pg_catalog.pg_class where oid = target);
end
$$;

-- Guests who know a branch hear that its rows changed and nothing else.
create function realtime.hint(target regclass) returns void
language plpgsql set search_path = ''
as $$
begin
  perform realtime.publish(target);
  update realtime.published set hints = true where name = (select relname from pg_catalog.pg_class where oid = target);
end
$$;

-- ── Topics: messages between clients, and from the backend to them ──────────────────────────────────────────

-- What a topic's name can say; the words of access.rules speak about these columns.
create table realtime.places (organization_id uuid, branch_id uuid, user_id uuid, secret uuid);

create table realtime.topics (
  name text primary key,
  listen text not null,
  send text not null
);

-- Declares topics by the form of their name, with {organization}, {branch}, {user} and {secret} in place of ids.
-- Without a right to send, the backend alone does.
--
--   select realtime.topic('pos:branch:{branch}', listen => 'anyone', send => 'access pos in branch');
create function realtime.topic(name text, listen text, send text default null) returns void
language sql set search_path = ''
as $$
  insert into realtime.topics values (name, access.rule('realtime.places', listen),
    case when send is null then 'false' else access.rule('realtime.places', send) end)
$$;

-- Whether the caller may listen or send there. A topic that nobody declared does not exist.
create function realtime.may(action text, topic text) returns boolean
language plpgsql stable set search_path = ''
as $$
declare
  declared record;
  ids text[];
  words text[];
  place realtime.places;
  allowed boolean;
begin
  for declared in select * from realtime.declared_topics() loop
    ids := regexp_match(topic, '^' || regexp_replace(declared.name, '\{\w+\}', '([0-9a-f]{8}(?:-[0-9a-f]{4}){3}-[0-9a-f]{12})', 'g') || '$');
    continue when ids is null;
    words := array(select m[1] from regexp_matches(declared.name, '\{(\w+)\}', 'g') m);
    place.organization_id := ids[array_position(words, 'organization')];
    place.branch_id := ids[array_position(words, 'branch')];
    place.user_id := ids[array_position(words, 'user')];
    place.secret := ids[array_position(words, 'secret')];
    if place.branch_id is not null then
      place.organization_id := realtime.organization_of(place.branch_id);
    end if;
    execute format('select %s from (select ($1).*) places', case action when 'send' then declared.send else declared.listen end)
      into allowed using place;
    return coalesce(allowed, false);
  end loop;
  return false;
end
$$;

create function realtime.declared_topics() returns setof realtime.topics
language sql stable security definer set search_path = ''
as $$ select * from realtime.topics $$;

create function realtime.organization_of(branch uuid) returns uuid
language sql stable security definer set search_path = ''
as $$ select organization_id from public.branches where id = branch $$;

-- A message to everybody who listens on the topic, once the transaction has succeeded.
create function realtime.broadcast(topic text, event text, payload json default null, sender uuid default null) returns void
language sql security definer set search_path = ''
as $$
  insert into realtime.outbox (source, event, new, sender) values ('topic ' || topic, event, payload, sender);
  select realtime.wake();
$$;

-- ── Rights that change ──────────────────────────────────────────────────────────────────────────────────────

create function realtime.rights_changed() returns trigger
language plpgsql set search_path = ''
as $$
begin
  perform pg_notify('realtime', 'rights');
  return null;
end
$$;

do $$
declare
  name text;
begin
  foreach name in array array['user_permissions', 'user_roles', 'organization_members', 'employee_branches',
    'organizations', 'branches'] loop
    execute format('create trigger rights_changed after insert or update or delete on public.%I
      for each statement execute function realtime.rights_changed()', name);
  end loop;
end
$$;
create trigger rights_changed after update on auth.sessions for each row
  when (old.ended_at is distinct from new.ended_at or old.verified_until is distinct from new.verified_until
    or old.outside_location is distinct from new.outside_location)
  execute function realtime.rights_changed();

grant execute on all functions in schema realtime to service;
grant execute on function realtime.may, realtime.declared_topics, realtime.organization_of to authenticated, anon;
grant usage on schema realtime to anon;
