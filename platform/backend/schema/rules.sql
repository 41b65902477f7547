-- How a table states its rules: one call beside its definition.
--
--   select access.rules('pos_products', see => 'member', write => 'pos_can_access_config pos in branch');
--   select access.rules('tasks', see => 'view tasks or own assignee_id', add => 'create tasks', change => 'edit tasks');
--
-- A right that is not named is nobody's: only procedures and server functions have it. A rule is one of these, or
-- several joined by " or ":
--
--   anyone                  also somebody who is not signed in
--   signed in               every user who completed the sign-in
--   self [column]           the row is the user's (column user_id by default), also while sign-in steps are owed
--   own [column]            the row is the user's, after a complete sign-in and while he belongs to the organisation
--   member                  members of the row's organisation
--   admin                   administrators of the row's organisation
--   joined                  who belongs to the row's organisation whatever its state, also while sign-in steps are owed
--   partner                 members of the organisations that trade with the row's
--   operator                the operator's staff
--   <action> <module>       who holds the action (access, view, create, edit, delete, manage, fill, a flag of the
--                           permission record by its name, or a scope of it as pos_cash_scope:all) in the module, in
--                           the row's organisation; several modules are joined by commas: any of them will do
--     … in branch           and works in the row's branch (column branch_id; a row without one is the organisation's)
--     … by <column>         and, when limited to own records, made the row
--       … holding <function> or has it: access.<function>() gives the ids of such rows
--     … since <column>      and the day in this column is none that the module hides from the caller as too long ago. What
--                           he made himself (created_by) counts from when he did (created_at)
--     … of <column>         and sees the employee in this column: himself, colleagues of his branches or everybody
--     … as <column>         the organisation stands in this column; also after member, admin, joined and partner. The
--                           branch of target_org_id is target_branch_id
--     … signed <column>     and the row names the caller in this column
--     … with <column>       and sees the row that this column refers to (with own <column>: and made it). Where other
--                           modules show that row too, words that follow say what the action reaches of its table:
--                           "edit expenses with expense_id in branch by created_by"
--   with <column>           whoever sees the row that this column refers to
--   (condition)             anything else, as SQL with full names (public.branches)

create function access.rule_terms(rule text) returns setof text
language plpgsql immutable set search_path = ''
as $$
declare
  depth integer := 0;
  term text := '';
  piece text;
begin
  foreach piece in array regexp_split_to_array(rule, '(?=[()])|(?<=[()])|(?= or )|(?<= or )') loop
    if piece = ' or ' and depth = 0 then
      return next trim(term);
      term := '';
    else
      depth := depth + case piece when '(' then 1 when ')' then -1 else 0 end;
      term := term || piece;
    end if;
  end loop;
  return next trim(term);
end
$$;

-- What a column of the permission records may hold, as its check says.
create function access.choices(column_name text) returns setof text
language sql stable set search_path = ''
as $$
  select choice[1] from pg_catalog.pg_constraint
  join pg_catalog.pg_attribute on attrelid = conrelid and conkey = array[attnum] and attname = column_name
  cross join lateral regexp_matches(pg_get_constraintdef(pg_constraint.oid), '''(\w+)''::text', 'g') choice
  where conrelid = 'public.user_permissions'::regclass and contype = 'c'
$$;

-- Whether access.grants knows the action, and it can be held in the module: a flag that is named after one belongs there.
create function access.is_right(action text, module text) returns boolean
language sql stable set search_path = ''
as $$
  select module in (select access.choices('module_name')) and (
    action in ('access', 'view', 'create', 'edit', 'delete', 'manage', 'fill', 'bills', 'edit_fully')
    or not exists (select from access.choices('module_name') other where other <> module and starts_with(action, other || '_'))
      and exists (
        select from pg_catalog.pg_attribute
        where attrelid = 'public.user_permissions'::regclass and attname = split_part(action, ':', 1) and case atttypid
          when 'boolean'::regtype then attname = action
          when 'text'::regtype then split_part(action, ':', 2) in (select access.choices(attname))
          when 'text[]'::regtype then action like '%:_%' end))
$$;

-- Every word of a rule means something, or the schema is not made: one that was passed over would open rows to more people.
create function access.rule_condition(target regclass, term text) returns text
language plpgsql stable set search_path = ''
as $$
declare
  words text[] := regexp_split_to_array(btrim(term, E' \n'), '\s+');
  -- what may follow, each with a name
  known text[] := case
    when words[1] in ('member', 'admin', 'joined', 'partner') then '{as}'
    when words[1] in ('anyone', 'signed', 'self', 'own', 'operator') then '{}'
    else '{in,by,holding,since,of,as,signed,with}' end;
  place integer := case when words[1] in ('anyone', 'member', 'admin', 'joined', 'partner', 'operator') then 2 else 3 end;
  said jsonb := '{}';
  parent text[];
  organization text;
  condition text;
  branch text;
  nullable boolean;
begin
  if term like '(%' then return term; end if;
  if words[1] = 'with' then return access.sees_parent(target, words[2:]); end if;
  while place <= cardinality(words) loop
    if words[place] <> all (known) or said ? words[place] or words[place + 1] is null
      or words[place] = 'in' and words[place + 1] <> 'branch' or words[place] = 'holding' and not said ? 'by'
    then
      raise exception '%: "%" means nothing in "%"', target, array_to_string(words[place:place + 1], ' '), term;
    end if;
    if words[place] = 'with' then
      parent := words[place + 1:];
      exit;
    end if;
    said := said || jsonb_build_object(words[place], words[place + 1]);
    place := place + 2;
  end loop;
  organization := quote_ident(coalesce(said ->> 'as', 'organization_id'));
  case words[1]
    when 'anyone' then return 'true';
    when 'self' then return format('%I = (select access.uid())', coalesce(words[2], 'user_id'));
    when 'own' then return format('%I = (select access.me())', coalesce(words[2], 'user_id')) || coalesce((
      select ' and organization_id = any ((select access.orgs())::uuid[])' from pg_catalog.pg_attribute
      where attrelid = target and attname = 'organization_id' and attnotnull), '');
    when 'member' then return format('%s = any ((select access.orgs())::uuid[])', organization);
    when 'admin' then return format('%s = any ((select access.admin_orgs())::uuid[])', organization);
    when 'joined' then return format('%s = any ((select access.joined_orgs())::uuid[])', organization);
    when 'partner' then return format('%s = any ((select access.partner_orgs())::uuid[])', organization);
    when 'operator' then return '(select access.operator())';
    else
  end case;
  if words[1:2] = '{signed,in}' then return '(select access.me()) is not null'; end if;
  if access.is_right(words[1], words[2]) is not true then
    raise exception '%: there is no right "%"', target, array_to_string(words[1:2], ' ');
  end if;

  condition := format('%s = any ((select access.orgs_with(%L, %L))::uuid[])', organization, words[2], words[1]);
  if said ? 'in' then
    select attname, not attnotnull into strict branch, nullable from pg_catalog.pg_attribute
      where attrelid = target and attname = case when target = 'public.branches'::regclass then 'id'
        when organization like '%\_org\_id' then replace(organization, '_org_id', '_branch_id') else 'branch_id' end;
    condition := condition || format(
      case when nullable then ' and (%1$s is null or %1$s in (select unnest(access.branches(%2$L))))'
        else ' and %1$s in (select unnest(access.branches(%2$L)))' end, branch, words[2]);
  end if;
  if said ? 'by' then
    condition := condition || format(
      ' and (%I = (select access.me()) or %s = any ((select access.orgs_with_others(%L))::uuid[])%s)',
      said ->> 'by', organization, words[2], case when said ? 'holding' then
        format(' or id = any ((select access.%I())::uuid[])', said ->> 'holding') end);
  end if;
  if said ? 'since' then
    condition := condition || format(' and ((select access.first_days(%3$L)) is null'
        ' or coalesce(%1$I >= ((select access.first_days(%3$L)) ->> %2$s::text)::date, true)'
        ' or created_by = (select access.me()) and created_at'
        ' >= ((select access.first_days(%3$L)) ->> %2$s::text)::timestamp at time zone ''Europe/Warsaw'')',
      said ->> 'since', organization, words[2]);
  end if;
  if said ? 'of' then
    condition := condition || format(
      ' and (%1$I = (select access.me()) or %2$s = any ((select access.orgs_with_others(%3$L, true))::uuid[])'
        ' or (%2$s, %1$I) in (select organization_id, user_id from access.branch_colleagues(%3$L)))',
      said ->> 'of', organization, words[2]);
  end if;
  if said ? 'signed' then
    condition := condition || format(' and %I = (select access.me())', said ->> 'signed');
  end if;
  if parent is not null then
    condition := condition || ' and ' || access.sees_parent(target, parent, words[:2]);
  end if;
  return condition;
end
$$;

create function access.sees_parent(target regclass, words text[], action text[] default null) returns text
language plpgsql stable set search_path = ''
as $$
declare
  own boolean := words[1] = 'own';
  link text := case when own then words[2] else words[1] end;
  reach text[] := words[case when own then 3 else 2 end:];
  child text;
  parent regclass;
  name text;
begin
  select c.relname, f.confrelid into strict child, parent
    from pg_catalog.pg_class c
    join pg_catalog.pg_attribute a on a.attrelid = c.oid and a.attname = link
    join pg_catalog.pg_constraint f on f.conrelid = c.oid and f.contype = 'f' and f.conkey = array[a.attnum]
    where c.oid = target;
  -- by its own name, so that the reach can go on from there to its own parent
  select case when parent = target then 'parent' else relname end into name from pg_catalog.pg_class where oid = parent;
  return format('exists (select from %s %I where %2$I.id = %I.%I%s%s)', parent, name, child, link,
    case when own then format(' and %I.created_by = (select access.me())', name) end,
    case when cardinality(reach) > 0 then
      ' and ' || access.rule_condition(parent, array_to_string(action || reach, ' ')) end);
end
$$;

create function access.rule(target regclass, rule text) returns text
language sql stable set search_path = ''
as $$
  select string_agg('(' || access.rule_condition(target, coalesce(words[1] || module || words[3], term)) || ')', ' or ')
  from access.rule_terms(rule) term
  left join lateral regexp_match(term, '^(\S+ )(\w+(?:,\w+)+)(.*)$') words on true
  left join lateral regexp_split_to_table(words[2], ',') module on true
$$;

-- write stands for add, change and remove. Columns in locked are written by the backend alone, those in fixed only when
-- the row is added; those in hidden are read by the backend alone, so that "all columns" of a caller leaves them out. Who passes mark may write the columns in marks, and no others, of rows that only others may change:
--
--   select access.rules('cash_transactions', …, change => 'edit cash_registers', mark => 'view cash_registers',
--     marks => '{is_verified}');
--
-- What a caller's row refers to belongs to the row's organisation, but for the columns in across.
create function access.rules(
  target regclass,
  see text default null,
  write text default null,
  add text default null,
  change text default null,
  remove text default null,
  mark text default null,
  marks text[] default '{}',
  locked text[] default '{}',
  fixed text[] default '{}',
  hidden text[] default '{}',
  across text[] default '{}'
) returns void
language plpgsql set search_path = ''
as $$
declare
  readable text;
  addable text;
  changeable text;
  unknown text;
begin
  select string_agg(quote_ident(attname), ', ') filter (where attname <> all (hidden)),
      string_agg(quote_ident(attname), ', ') filter (where attname <> all (locked) and attgenerated = ''),
      string_agg(quote_ident(attname), ', ') filter (where attname <> all (locked || fixed) and attgenerated = '')
    into readable, addable, changeable from pg_catalog.pg_attribute
    where attrelid = target and attnum > 0 and not attisdropped;
  select name into unknown from unnest(locked || fixed || hidden || marks || across) name where not exists (
    select from pg_catalog.pg_attribute where attrelid = target and attname = name);
  if unknown is not null then
    raise exception '% has no column %', target, unknown;
  end if;
  add := coalesce(add, write);
  change := coalesce(change, write);
  remove := coalesce(remove, write);

  execute format('alter table %s enable row level security', target);
  if see is not null then
    execute format('create policy see on %s for select using (%s)', target, access.rule(target, see));
    execute format('grant select (%s) on %s to authenticated', readable, target);
    if 'anyone' in (select access.rule_terms(see)) or see like '(%' then
      execute format('grant select (%s) on %s to anon', readable, target);
    end if;
  end if;
  if add is not null then
    execute format('create policy add on %s for insert with check (%s)', target, access.rule(target, add));
    execute format('grant insert (%s) on %s to authenticated', addable, target);
  end if;
  if mark is not null and change is null then
    select string_agg(quote_ident(attname), ', ') into changeable from pg_catalog.pg_attribute
      where attrelid = target and attname = any (marks || array['updated_at']);
    change := mark;
  elsif mark is not null then
    perform access.guard_marks(target, access.rule(target, change), marks);
    change := concat_ws(' or ', change, mark);
  end if;
  if change is not null then
    execute format('create policy change on %s for update using (%2$s) with check (%2$s)', target,
      access.rule(target, change));
    execute format('grant update (%s) on %s to authenticated', changeable, target);
  end if;
  if remove is not null then
    execute format('create policy remove on %s for delete using (%s)', target, access.rule(target, remove));
    execute format('grant delete on %s to authenticated', target);
  end if;
  if add is not null or change is not null then
    perform access.guard_references(target, across);
  end if;
end
$$;

-- Columns that only some of those who see the row may read:
--
--   select access.columns('inventory_products', '{last_purchase_price}', see => 'inventory_can_see_purchase_prices inventory');
--
-- For everybody else they are empty wherever the row comes, finds no row and sorts none; saving the row leaves them as they
-- are. The server asks these conditions with each statement. They are kept as policies of a role that no policy binds. A
-- procedure that hands out such a column by itself asks for the right by itself.
create function access.columns(target regclass, names text[], see text) returns void
language plpgsql set search_path = ''
as $$
declare
  child text := (select relname from pg_catalog.pg_class where oid = target);
  condition text := access.rule(target, see);
  column_name text;
  before text;
  after text;
begin
  foreach column_name in array names loop
    if not exists (select from pg_catalog.pg_attribute where attrelid = target and attname = column_name) then
      raise exception '% has no column %', target, column_name;
    end if;
    execute format('create policy %I on %s for select to service using (%s)', column_name, target, condition);
  end loop;

  -- nobody moves a row to where he reads more of it, into a company of his own for one
  select string_agg(format('old.%I', attname), ', '), string_agg(format('new.%I', attname), ', ') into before, after
    from access.judged_columns(target, names[1]) attname;
  if before is null then
    return;
  end if;
  execute format($make$
    create function access.%I() returns trigger language plpgsql set search_path = '' as $body$
    begin
      if (select %2$s from (select new.*) %3$I) and (select %2$s from (select old.*) %3$I) is not true then
        perform access.refuse();
      end if;
      return new;
    end
    $body$ $make$, child || '_keeps_' || names[1], condition, child);
  execute format('create trigger %I before update on %s for each row
    when (current_user = ''authenticated'' and (%s) is distinct from (%s)) execute function access.%I()',
    'keeps_' || names[1], target, before, after, child || '_keeps_' || names[1]);
end
$$;

-- The columns of its row that the condition of a column looks at.
create function access.judged_columns(target regclass, column_name text) returns setof text
language sql stable set search_path = ''
as $$
  select distinct attname::text from pg_catalog.pg_policy policy
  join pg_catalog.pg_depend on classid = 'pg_catalog.pg_policy'::regclass and objid = policy.oid
    and refclassid = 'pg_catalog.pg_class'::regclass and refobjid = target
  join pg_catalog.pg_attribute on attrelid = target and attnum = refobjsubid
  where polrelid = target and polname = column_name
$$;

-- What a column of the row under the alias gives to a copy of it in the same organisation. A right that holds in all of the
-- organisation guards the copy as well; where it depends on the branch or on more, only who reads the column copies it.
create function access.copied(target regclass, column_name text, alias text) returns text
language sql stable set search_path = ''
as $$
  select coalesce((
    select format('(case when (select %s from (select %s.*) %I) then %2$s.%4$I end)', pg_get_expr(polqual, polrelid), alias,
      relname, column_name)
    from pg_catalog.pg_policy join pg_catalog.pg_class on pg_class.oid = polrelid
    where polrelid = target and polname = column_name and polroles = array['service'::regrole::oid]
      and exists (select from access.judged_columns(target, column_name) judged where judged <> 'organization_id')
  ), format('%s.%I', alias, column_name))
$$;

-- Procedures take what a row refers to for the organisation's own, so no caller may point to another organisation's.
-- Where a row stands between two, each column goes with the organisation of its own name: target_branch_id with target_org_id.
create function access.guard_references(target regclass, across text[]) returns void
language plpgsql set search_path = ''
as $$
declare
  name text := (select relname from pg_catalog.pg_class where oid = target) || '_references';
  checks text;
begin
  select string_agg(format($check$
      if (new.%1$I, new.%4$I) is distinct from (old.%1$I, old.%4$I) and $check$
      || case f.confrelid
        -- people work in several organisations; whoever writes the row may stand in it in any case
        when 'staff.people'::regclass then $check$new.%1$I <> access.uid() and not exists (
        select from staff.employments where user_id = new.%1$I
          and organization_id = coalesce(new.%4$I, organization_id))$check$
        else $check$exists (
        select from %2$s parent where parent.id = new.%1$I and parent.organization_id <> new.%4$I)$check$ end || $check$
      then
        perform access.refuse(%3$L);
      end if;$check$, link.attname, f.confrelid::regclass, link.attname || ' belongs to another organisation', ours.attname), '')
    into checks
    from pg_catalog.pg_constraint f
    join pg_catalog.pg_attribute link on link.attrelid = f.conrelid and link.attnum = f.conkey[1]
    join pg_catalog.pg_attribute ours on ours.attrelid = f.conrelid
      and ours.attname in ('organization_id', split_part(link.attname, '_', 1) || '_org_id')
    join pg_catalog.pg_attribute theirs on theirs.attrelid = f.confrelid and theirs.attname = 'organization_id'
    where f.conrelid = target and f.contype = 'f' and cardinality(f.conkey) = 1
      and link.attname <> all (across);
  if checks is null then
    return;
  end if;
  execute format($make$
    create function access.%I() returns trigger language plpgsql security definer set search_path = '' as $body$
    begin%s
      return new;
    end
    $body$ $make$, name, checks);
  execute format($make$
    create trigger references_own before insert or update on %s for each row
    when (current_user in ('anon', 'authenticated')) execute function access.%I() $make$, target, name);
end
$$;

-- Refuses a caller's change of any column but the marks unless the condition holds before and after it.
create function access.guard_marks(target regclass, condition text, marks text[]) returns void
language plpgsql set search_path = ''
as $$
declare
  child text;
  before text;
  after text;
begin
  select c.relname, string_agg(format('old.%I', a.attname), ', '), string_agg(format('new.%I', a.attname), ', ')
    into child, before, after
    from pg_catalog.pg_class c
    join pg_catalog.pg_attribute a on a.attrelid = c.oid and a.attnum > 0 and not a.attisdropped and a.attgenerated = ''
    where c.oid = target and a.attname <> all (marks || array['updated_at'])
    group by c.relname;
  execute format($make$
    create function access.%I() returns trigger language plpgsql set search_path = '' as $body$
    begin
      if (%s) is distinct from (%s)
        and (select count(*) from (select old.* union all select new.*) %I where %s) < 2
      then
        perform access.refuse();
      end if;
      return new;
    end
    $body$ $make$, child || '_marks', before, after, child, condition);
  execute format('create trigger marks before update on %s for each row when (current_user = ''authenticated'')'
    ' execute function access.%I()',
    target, child || '_marks');
end
$$;

-- Rows of a child table carry the organisation (and whatever else is named) of their parent, so that their rules need
-- no look at it. Callers neither send nor change these columns; a default says so to whoever asks what a row needs.
--
--   select access.inherit('pos_order_items', 'order_id', 'pos_orders');
create function access.inherit(child regclass, link text, parent regclass, variadic columns text[] default '{organization_id}')
returns void
language plpgsql set search_path = ''
as $$
declare
  name text := format('inherit_%s', link);
  sources text;
  targets text;
begin
  select string_agg(format('parent.%I', c), ', '), string_agg(format('new.%I', c), ', ')
    into sources, targets from unnest(columns) c;
  execute format($make$
    create function access.%I() returns trigger language plpgsql security definer set search_path = '' as $body$
    begin
      if new.%I is not null then
        select %s into %s from %s parent where parent.id = new.%2$I;
      end if;
      return new;
    end
    $body$ $make$, child::text || '_' || name, link, sources, targets, (
      select format('%I.%I', n.nspname, c.relname) from pg_catalog.pg_class c
      join pg_catalog.pg_namespace n on n.oid = c.relnamespace where c.oid = parent));
  execute format('create trigger %I before insert or update on %s for each row execute function access.%I()',
    name, child, child::text || '_' || name);
  execute (
    select format('alter table %s ', child) || string_agg(
      format('alter column %I set default access.inherited()::%s', attname, format_type(atttypid, atttypmod)), ', ')
    from pg_catalog.pg_attribute where attrelid = child and attname = any (columns));

  name := format('%s_follow_%s', child, link);
  execute format($make$
    create function access.%I() returns trigger language plpgsql security definer set search_path = '' as $body$
    begin
      update %s set %I = new.id where %3$I = new.id;
      return null;
    end
    $body$ $make$, name, (
      select format('%I.%I', n.nspname, c.relname) from pg_catalog.pg_class c
      join pg_catalog.pg_namespace n on n.oid = c.relnamespace where c.oid = child), link);
  execute format('create trigger %I after update on %s for each row when (%s) execute function access.%1$I()', name, parent, (
    select string_agg(format('old.%1$I is distinct from new.%1$I', c), ' or ') from unnest(columns) c));
end
$$;

create function access.inherited() returns text
language sql immutable
as $$ select null::text $$;

create function access.touch() returns trigger
language plpgsql set search_path = ''
as $$
begin
  if new.updated_at is not distinct from old.updated_at then
    new.updated_at := now();
  end if;
  return new;
end
$$;

-- After all tables stand: every reference has an index, no table is left open, and updated_at moves by itself where it
-- is not null and the table has no trigger named touch of its own.
create function access.finish() returns void
language plpgsql set search_path = ''
as $$
declare
  item record;
begin
  for item in
    select c.conrelid::regclass as target, array_agg(quote_ident(a.attname) order by k.place) as columns
    from pg_catalog.pg_constraint c
    cross join unnest(c.conkey) with ordinality k (attnum, place)
    join pg_catalog.pg_attribute a on a.attrelid = c.conrelid and a.attnum = k.attnum
    where c.contype = 'f' and not exists (
      select from pg_catalog.pg_index i
      where i.indrelid = c.conrelid and i.indpred is null and i.indkey[0] = c.conkey[1]
        and (cardinality(c.conkey) = 1 or (i.indkey::smallint[])[0:cardinality(c.conkey) - 1] @> c.conkey))
    group by c.oid, c.conrelid, c.conkey
  loop
    execute format('create index on %s (%s)', item.target, array_to_string(item.columns, ', '));
  end loop;

  for item in
    select c.oid::regclass as target from pg_catalog.pg_class c
    join pg_catalog.pg_attribute a on a.attrelid = c.oid and a.attname = 'updated_at' and a.attnotnull
    where c.relnamespace = 'public'::regnamespace and c.relkind = 'r'
      and not exists (select from pg_catalog.pg_trigger where tgrelid = c.oid and tgname = 'touch')
  loop
    execute format('create trigger touch before update on %s for each row execute function access.touch()', item.target);
  end loop;

  for item in
    select c.oid::regclass as target from pg_catalog.pg_class c
    where c.relnamespace = 'public'::regnamespace and c.relkind = 'r' and not c.relrowsecurity
  loop
    raise exception '% states no rules: who may see and change it is said by "select access.rules(…)" below it', item.target;
  end loop;
end
$$;
