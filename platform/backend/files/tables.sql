-- Stored files: a row for each file under the row rules, its content on disk under a name of its own.

create schema files;
grant usage on schema files to anon, authenticated, service;

create table files.buckets (
  name text primary key,
  public boolean not null,
  -- what the first pieces of a path say: organization, branch, user, a table whose row the files belong to, or a fixed
  -- word
  place text[] not null,
  max_bytes bigint not null,
  -- accepted media types such as image/*; null: any
  types text[],
  -- for how long anybody who is given a file's address may read it, at most
  signed_seconds integer not null default 3600
);

-- Each bucket is a part of this table with rules of its own, so that a question about one asks nothing about the others.
create table files.objects (
  id uuid not null default gen_random_uuid(),
  bucket text not null references files.buckets,
  path text collate "C" not null,
  -- the name on disk, a new one for every upload; copies of a file share it
  content uuid not null,
  size bigint not null,
  type text not null,
  cache_seconds integer not null,
  -- read from the path
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid references branches on delete set null,
  user_id uuid,
  subject uuid,
  created_by uuid,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now(),
  primary key (bucket, path)
) partition by list (bucket);
create index on files.objects (organization_id) include (size);
create index on files.objects (branch_id);
create index on files.objects (content);
grant select on files.buckets, files.objects to service;

-- Contents on disk that no row names: not yet, while an upload runs, or no more. One that a copy still names stays
-- on disk until the last copy goes. Whatever stops the server, what is due here is removed later, and no row ever names a content that is
-- gone.
create table files.leftovers (
  content uuid primary key,
  due timestamptz not null default now(),
  -- whose upload runs, and how much it may bring
  organization_id uuid references organizations on delete set null,
  size bigint not null default 0
);
grant select, insert, update, delete on files.leftovers to service;

-- How much the people of a company have sent to be kept in tables, in megabytes and for two weeks.
create table files.received (
  organization_id uuid primary key references organizations on delete cascade,
  megabytes integer not null,
  since timestamptz not null default now()
);

create function files.id(piece text) returns uuid
language sql immutable set search_path = ''
as $$
  select case when piece ~* '^[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$' then piece::uuid end
$$;

create function files.is_table(word text) returns boolean
language sql stable set search_path = ''
as $$
  select exists (
    select from pg_catalog.pg_class where relname = word and relnamespace = 'public'::regnamespace and relkind = 'r')
$$;

-- The files of rows that were deleted go in the same transaction.
create function files.go_with_rows() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  delete from files.objects file using removed where file.bucket = tg_argv[0] and file.subject = removed.id;
  return null;
end
$$;

create function files.read_place() returns trigger
language plpgsql security definer set search_path = ''
as $$
declare
  pieces text[] := string_to_array(new.path, '/');
  place text[];
  fits boolean := true;
begin
  select b.place into place from files.buckets b where b.name = new.bucket;
  for i in 1 .. cardinality(place) loop
    case place[i]
      when 'organization' then
        new.organization_id := files.id(pieces[i]);
        fits := fits and new.organization_id is not null;
      when 'branch' then
        select b.id, b.organization_id into new.branch_id, new.organization_id from public.branches b
          where b.id = files.id(pieces[i]) and b.organization_id = coalesce(new.organization_id, b.organization_id);
        fits := fits and new.branch_id is not null;
      when 'user' then
        new.user_id := files.id(pieces[i]);
        fits := fits and new.user_id is not null;
      else
        if files.is_table(place[i]) then
          new.subject := files.id(pieces[i]);
        else
          fits := fits and pieces[i] = place[i];
        end if;
    end case;
  end loop;
  -- the last piece is the file's own name
  if fits is not true or cardinality(pieces) <= cardinality(place) then
    raise exception using errcode = '42501',
      message = format('new row violates row-level security policy: "%s" is no path of %s', new.path, new.bucket);
  end if;
  new.created_by := access.uid();
  return new;
end
$$;
create trigger read_place before insert on files.objects for each row execute function files.read_place();

create function files.keep_account() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  if tg_op = 'DELETE' or (tg_op = 'UPDATE' and old.content <> new.content) then
    insert into files.leftovers (content) values (old.content)
      on conflict (content) do update set due = excluded.due;
  end if;
  if tg_op = 'DELETE' then
    return null;
  end if;
  delete from files.leftovers where content = new.content;
  return null;
end
$$;
create trigger keep_account after insert or delete or update of content on files.objects
  for each row execute function files.keep_account();

-- Takes note of an upload that begins; false when the company has no room for it. What several bring at once counts together,
-- and the smallest file takes a block of the disk.
create function files.begin_upload(bucket text, path text, content uuid, bytes bigint, most bigint, most_at_first bigint)
returns boolean
language plpgsql security definer set search_path = ''
as $$
declare
  place text[] := (select b.place from files.buckets b where b.name = bucket);
  company uuid := coalesce(files.id(split_part(path, '/', array_position(place, 'organization'))),
    (select b.organization_id from public.branches b where b.id = files.id(split_part(path, '/', array_position(place, 'branch')))));
  is_new boolean := (select o.created_at > now() - interval '14 days' from public.organizations o where o.id = company);
begin
  perform pg_advisory_xact_lock(hashtext('files'), hashtext(company::text));
  if bytes + (select coalesce(sum(size + 4096), 0) from files.objects where organization_id = company)
    + (select coalesce(sum(size + 4096), 0) from files.leftovers where organization_id = company)
    > (case when is_new then least(most, most_at_first) else most end)
  then
    return false;
  end if;
  insert into files.leftovers (content, due, organization_id, size) values (content, now() + interval '1 day', company, bytes);
  return true;
end
$$;

-- Counts what somebody has sent for the companies in which he works; false when each of them has sent too much.
create function files.may_send(account uuid, sent integer, most integer, most_at_first integer) returns boolean
language sql security definer set search_path = ''
as $$
  with counted as (
    insert into files.received as known (organization_id, megabytes)
    select organization_id, sent from unnest(access.memberships(account)) organization_id
    on conflict (organization_id) do update set
      -- no more than one above the limit: what is refused is not kept, either
      megabytes = least(most + 1,
        case when known.since > now() - interval '14 days' then known.megabytes else 0 end + excluded.megabytes),
      since = case when known.since > now() - interval '14 days' then known.since else now() end
    returning organization_id, megabytes)
  select coalesce(bool_or(megabytes <=
    case when company.created_at > now() - interval '14 days' then least(most, most_at_first) else most end), true)
  from counted join public.organizations company on company.id = organization_id
$$;

-- A room declares its bucket in its files.sql. Rights are stated in the words of access.rules and apply to what the
-- path says: its first pieces name the organisation, the branch or the user, as given in path. created_by is who stored
-- the file.
--
--   select files.bucket('haccp_documents', path => 'branch', see => 'view haccp', write => 'edit haccp');
--
-- Where a piece is the id of a table's row, the files belong to it: who sees the row sees them unless see asks for more, nobody
-- else does anything to them, and they are deleted with it. There "with subject" says that an action reaches this very row, as "with <column>"
-- does in access.rules.
--
--   select files.bucket('contract-documents', path => 'organization/contracts',
--     write => 'edit contracts with subject in branch by created_by or create contracts with own subject');
create function files.rule(target regclass, parent text, rule text) returns text
language sql stable set search_path = ''
as $$
  select string_agg('(' || case when said is null then access.rule(target, term)
    else format('exists (select from public.%I parent where parent.id = subject%s and (%s))', parent,
      case when said[2] is not null then ' and parent.created_by = (select access.me())' end,
      access.rule(('public.' || quote_ident(parent))::regclass, said[1] || said[3])) end || ')', ' or ')
  from access.rule_terms(rule) term left join lateral regexp_match(term, '^(.+) with (own )?subject(.*)$') said on true
$$;

create function files.bucket(
  name text,
  public boolean default false,
  path text default 'organization',
  see text default null,
  write text default null,
  add text default null,
  change text default null,
  remove text default null,
  max_bytes bigint default 50 * 1024 * 1024,
  types text[] default null,
  signed_seconds integer default 3600
) returns void
language plpgsql set search_path = ''
as $$
declare
  target regclass;
  item record;
  parent text;
  seen text;
begin
  insert into files.buckets values (name, public, string_to_array(path, '/'), max_bytes, types, signed_seconds);
  execute format('create table files.%I partition of files.objects for values in (%1$L)', name);
  target := format('files.%I', name);
  execute format('alter table %s enable row level security', target);
  execute format('grant select, insert, update, delete on %s to authenticated, service', target);
  if see = 'anyone' then
    execute format('grant select on %s to anon', target);
  end if;
  select word into parent from unnest(string_to_array(path, '/')) word where files.is_table(word);
  if parent is not null then
    seen := format('exists (select from public.%I parent where parent.id = subject)', parent);
    if see is null then
      execute format('create policy see on %s for select using (%s)', target, seen);
    end if;
    execute format('create index on %s (subject)', target);
    execute format('create trigger %I after delete on public.%I referencing old table as removed for each statement'
      ' execute function files.go_with_rows(%L)', 'remove ' || name, parent, name);
  end if;
  for item in
    select * from (values
      ('see', 'for select using (%s)', see),
      ('add', 'for insert with check (%s)', coalesce(add, write)),
      ('change', 'for update using (%1$s) with check (%1$s)', coalesce(change, write)),
      ('remove', 'for delete using (%s)', coalesce(remove, write))
    ) rights (action, form, rule) where rule is not null
  loop
    execute format('create policy %I on %s ', item.action, target) || format(item.form,
      case when parent is null then access.rule(target, item.rule)
        else format('%s and (%s)', seen, files.rule(target, parent, item.rule)) end);
  end loop;
end
$$;

-- For procedures that delete what a file belongs to: the files go with the same transaction.
create function files.remove(bucket text, variadic paths text[]) returns void
language sql set search_path = ''
as $$
  delete from files.objects object where object.bucket = remove.bucket and object.path = any (paths)
$$;

-- The same for all files of a folder. "0" follows "/".
create function files.remove_folder(bucket text, folder text) returns void
language sql set search_path = ''
as $$
  delete from files.objects object where object.bucket = remove_folder.bucket
    and object.path >= remove_folder.folder || '/' and object.path < remove_folder.folder || '0'
$$;

-- For procedures that copy what a file belongs to: the copy is a file of its own, to be replaced and removed without the
-- first one. Where there is none, nothing happens.
create function files.copy(bucket text, path text, copy text) returns void
language sql security definer set search_path = ''
as $$
  insert into files.objects (bucket, path, content, size, type, cache_seconds)
    select object.bucket, copy.copy, content, size, type, cache_seconds from files.objects object
      where object.bucket = copy.bucket and object.path = copy.path
      for share
    on conflict on constraint objects_pkey do update set content = excluded.content, size = excluded.size,
      type = excluded.type, cache_seconds = excluded.cache_seconds, updated_at = now()
$$;

grant execute on function files.remove, files.copy, files.begin_upload, files.may_send to service;
