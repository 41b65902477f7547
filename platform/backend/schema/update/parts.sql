-- Everything that the schemas named in app.schemas hold: what it is called, the statement that makes it and the one that
-- removes it. Two databases are equal when these rows are. A label is a name that a part can change and stay the same.
with ours as (
  select n.oid, quote_ident(nspname) as name, nspname, nspacl, nspowner
  from pg_namespace n where nspname = any (string_to_array(current_setting('app.schemas'), ','))
), classes as (
  select c.*, c.oid::regclass::text as name from pg_class c
  where relnamespace in (select oid from ours)
    -- neither an extension's nor the sequence of an identity column
    and not exists (
      select from pg_depend
      where classid = 'pg_class'::regclass and objid = c.oid and (deptype = 'e' or deptype = 'i' and relkind = 'S'))
), tables as (
  select * from classes where relkind in ('r', 'p')
), columns as (
  select a.*, t.name as owner, format('%s.%I', t.name, attname) as name, quote_ident(attname) as own_name,
    pg_get_expr(adbin, adrelid) as expression
  from tables t join pg_attribute a on attrelid = t.oid and attnum > 0 and not attisdropped
  left join pg_attrdef on adrelid = attrelid and adnum = attnum
  where not relispartition
), functions as (
  select p.*, p.oid::regprocedure::text as name, exists (
      select from unnest(array[prorettype] || coalesce(proallargtypes, proargtypes::oid[])) taken
      join pg_type t on t.oid = taken join pg_class v on v.oid = t.typrelid and v.relkind = 'v'
    ) as after_views
  from pg_proc p
  where pronamespace in (select oid from ours) and prokind in ('f', 'p')
    and not exists (select from pg_depend where classid = 'pg_proc'::regclass and objid = p.oid and deptype = 'e')
), roles as (
  select oid, quote_ident(rolname) as name from pg_roles union all values (0::oid, 'public')
), rights (what, taker, shares) as (
  select format('%s %s', case relkind when 'S' then 'sequence' else 'table' end, name), grantee,
    string_agg(share, ', ' order by share)
  from (
    select c.oid, relkind, c.name, grantee, privilege_type as share
    from classes c
    cross join aclexplode(coalesce(relacl, acldefault(case relkind when 'S' then 's' else 'r' end::"char", relowner)))
    where relkind in ('r', 'p', 'v', 'S') and grantee <> relowner
    union all
    select c.oid, relkind, c.name, grantee, format('%s (%s)', privilege_type,
      string_agg(quote_ident(attname), ', ' order by attname))
    from classes c join pg_attribute on attrelid = c.oid and not attisdropped cross join aclexplode(attacl)
    where grantee <> relowner
    group by c.oid, relkind, c.name, grantee, privilege_type
  ) shared group by oid, relkind, name, grantee
  union all
  select 'routine ' || name, grantee, string_agg(privilege_type, ', ')
  from functions cross join aclexplode(coalesce(proacl, acldefault('f', proowner)))
  where grantee <> proowner group by name, grantee
  union all
  select 'schema ' || name, grantee, string_agg(privilege_type, ', ' order by privilege_type)
  from ours cross join aclexplode(nspacl) where grantee not in (0, nspowner) group by name, grantee
), parts (place, kind, name, label, rename, make, remove, made) as (
  select 0, 'role', r.name, null, null, format(
      $role$do $do$ begin
        if to_regrole(%L) is null then create role %s nologin %s; end if;
        if (select rolbypassrls::text from pg_roles where rolname = %1$L) <> '%4$s' then alter role %2$s %3$s; end if;
      end $do$$role$, r.name, r.name, case when rolbypassrls then 'bypassrls' else 'nobypassrls' end, rolbypassrls::text), null, 0::oid
  from (select distinct taker from rights where what like 'schema %') takers
  join roles r on r.oid = taker join pg_roles known on known.oid = taker
  union all
  select 1, 'schema', name, null, null, 'create schema ' || name, null, oid from ours
  union all
  select 2, 'sequence', c.name, null, null, format('create sequence %s as %s increment %s minvalue %s maxvalue %s start %s cache %s%s',
    c.name, format_type(seqtypid, null), seqincrement, seqmin, seqmax, seqstart, seqcache, case when seqcycle then ' cycle' end),
    'drop sequence if exists ' || c.name, c.oid
  from classes c join pg_sequence on seqrelid = c.oid
  union all
  select 3, 'table', t.name, null, null, case
      when relispartition then format('create table %s partition of %s %s', t.name, inhparent::regclass,
        pg_get_expr(relpartbound, t.oid))
      when relkind = 'p' then format('create table %s (%s) partition by %s', t.name, (
        select string_agg(format('%I %s', attname, format_type(atttypid, atttypmod)), ', ' order by attnum)
        from pg_attribute join pg_partitioned_table on partrelid = attrelid and attnum = any (partattrs)
        where attrelid = t.oid), pg_get_partkeydef(t.oid))
      else format('create table %s ()', t.name) end,
    format('drop table if exists %s cascade', t.name), t.oid
  from tables t left join pg_inherits on inhrelid = t.oid
  union all
  select 4, 'type', c.name, null, null, format('create type %s as (%s)', c.name, (
      select string_agg(format('%I %s', attname, format_type(atttypid, atttypmod)), ', ' order by attnum)
      from pg_attribute where attrelid = c.oid and attnum > 0 and not attisdropped)),
    format('drop type if exists %s cascade', c.name), c.oid
  from classes c where relkind = 'c'
  union all
  select 4, 'type', t.oid::regtype::text, null, null, format('create type %s as enum (%s)', t.oid::regtype, (
      select string_agg(quote_literal(enumlabel), ', ' order by enumsortorder) from pg_enum where enumtypid = t.oid)),
    format('drop type if exists %s cascade', t.oid::regtype), t.oid
  from pg_type t where typtype = 'e' and typnamespace in (select oid from ours)
  union all
  -- a function of another form is another function: it cannot replace the one before
  select case when after_views then 15 else 5 end, case when after_views then 'function of views' else 'function' end,
    format('%s: (%s) %s', name, pg_get_function_arguments(oid), pg_get_function_result(oid)), null, null, pg_get_functiondef(oid),
    format('drop routine if exists %s cascade', name), oid
  from functions
  union all
  select 6, 'column', name, null, null, own_name || ' ' || format_type(atttypid, atttypmod)
      || coalesce(' collate ' || (select format('%I.%I', nspname, collname) from pg_collation l
        join pg_namespace n on n.oid = collnamespace join pg_type t on t.oid = atttypid
        where l.oid = attcollation and attcollation <> typcollation), '')
      || case attgenerated when 's' then format(' generated always as (%s) stored', expression)
        when 'v' then format(' generated always as (%s) virtual', expression) else '' end,
    format('alter table %s drop column if exists %s cascade', owner, own_name), attnum::integer::oid
  from columns
  union all
  select 7, 'default', name, null, null, format('alter table %s alter column %s set default %s', owner, own_name, expression),
    format('alter table %s alter column %s drop default', owner, own_name), attrelid
  from columns where attgenerated = '' and expression is not null
  union all
  select 8, 'identity', name, null, null, format('alter table %s alter column %s add generated %s as identity', owner, own_name,
      case attidentity when 'a' then 'always' else 'by default' end),
    format('alter table %s alter column %s drop identity if exists', owner, own_name), attrelid
  from columns where attidentity <> ''
  union all
  select 9, 'not null', name, null, null, format('alter table %s alter column %s set not null', owner, own_name),
    format('alter table %s alter column %s drop not null', owner, own_name), attrelid
  from columns where attnotnull
  union all
  select case when contype in ('p', 'u', 'x') then 10 else 11 end, 'constraint',
    format('%s %s%s', t.name, pg_get_constraintdef(k.oid), repeat(' again', (row_number() over same)::integer - 1)),
    conname, format('alter table %s rename constraint %%I to %%I', t.name), format('alter table %s add constraint %I %s', t.name, conname, pg_get_constraintdef(k.oid)),
    format('alter table %s drop constraint if exists %I cascade', t.name, conname), k.oid
  from tables t join pg_constraint k on conrelid = t.oid
  where contype in ('p', 'u', 'x', 'c', 'f') and conparentid = 0 and coninhcount = 0
  window same as (partition by t.oid, pg_get_constraintdef(k.oid) order by conname)
  union all
  select 12, 'index', regexp_replace(definition, ' INDEX \S+ ON ', ' INDEX ON ')
      || repeat(' again', (row_number() over (partition by regexp_replace(definition, ' INDEX \S+ ON ', '') order by label))::integer - 1),
    label, format('alter index %s.%%I rename to %%I', schema), definition, format('drop index if exists %s cascade', name), oid
  from (
    select c.oid, c.name, relnamespace::regnamespace as schema, c.relname::text as label, replace(pg_get_indexdef(c.oid), ' ON ONLY ', ' ON ') as definition
    from classes c where relkind in ('i', 'I') and not relispartition
      and not exists (select from pg_constraint where conindid = c.oid and contype in ('p', 'u', 'x'))
  ) indexes
  union all
  select 13, 'setting', t.name || ' ' || form, null, null, format('alter table %s %s', t.name, form), format('alter table %s %s', t.name, off), t.oid
  from tables t cross join lateral (
    select 'enable row level security', 'disable row level security' where relrowsecurity
    union all select 'force row level security', 'no force row level security' where relforcerowsecurity
    union all select 'set unlogged', 'set logged' where relpersistence = 'u'
    union all select format('set (%s)', setting), format('reset (%s)', split_part(setting, '=', 1)) from unnest(reloptions) setting
  ) settings (form, off)
  union all
  select 14, 'view', name, null, null, format('create view %s%s as %s', name, ' with (' || array_to_string(reloptions, ', ') || ')',
    pg_get_viewdef(oid)), format('drop view if exists %s cascade', name), oid
  from classes where relkind = 'v'
  union all
  select 17, 'trigger', format('%s.%I', c.name, tgname), null, null, pg_get_triggerdef(t.oid),
    format('drop trigger if exists %I on %s', tgname, c.name), t.oid
  from classes c join pg_trigger t on tgrelid = c.oid where not tgisinternal and tgparentid = 0
  union all
  select 18, 'policy', format('%s.%I', c.name, polname), null, null, concat_ws(' ', format('create policy %I on %s as', polname, c.name),
      case when polpermissive then 'permissive' else 'restrictive' end, 'for',
      case polcmd when 'r' then 'select' when 'a' then 'insert' when 'w' then 'update' when 'd' then 'delete' else 'all' end,
      'to', (select string_agg(r.name, ', ' order by r.name) from roles r where r.oid = any (polroles)),
      'using (' || pg_get_expr(polqual, polrelid) || ')', 'with check (' || pg_get_expr(polwithcheck, polrelid) || ')'),
    format('drop policy if exists %I on %s', polname, c.name), p.oid
  from classes c join pg_policy p on polrelid = c.oid
  union all
  select 19, 'comment', thing, null, null, format('comment on %s is %L', thing, description), format('comment on %s is null', thing), oid
  from (
    select format('%s %s', case relkind when 'v' then 'view' else 'table' end, name) as thing, oid,
      obj_description(oid, 'pg_class') as description
    from classes where relkind in ('r', 'p', 'v')
    union all select 'column ' || name, attrelid, col_description(attrelid, attnum) from columns
    union all select 'routine ' || name, oid, obj_description(oid, 'pg_proc') from functions
  ) described where description is not null
  union all
  select 20, 'right', format('%s to %s', what, r.name), null, null, format('grant %s on %s to %s', shares, what, r.name),
    format('revoke all on %s from %s', what, r.name), 0
  from rights join roles r on r.oid = taker
  union all
  select 21, 'default right', format('%s %s to %s', n.name, defaclobjtype, r.name), null, null,
    format('alter default privileges in schema %s grant %s on %s to %s', n.name, string_agg(privilege_type, ', ' order by privilege_type), kind, r.name),
    format('alter default privileges in schema %s revoke all on %s from %s', n.name, kind, r.name), 0
  from pg_default_acl
  join ours n on n.oid = defaclnamespace
  cross join aclexplode(defaclacl)
  join roles r on r.oid = grantee
  cross join lateral (select case defaclobjtype when 'r' then 'tables' when 'S' then 'sequences' when 'f' then 'functions'
    when 'T' then 'types' end) kinds (kind)
  where defaclrole = current_user::regrole
  group by n.name, defaclobjtype, kind, r.name
  union all
  -- what the update has no words for must at least not be overlooked
  select 22, 'other', thing, null, null, null, null, 0
  from (
    select 'view ' || name from classes where relkind in ('m', 'f')
    union all select 'type ' || oid::regtype from pg_type where typtype in ('d', 'r') and typnamespace in (select oid from ours)
    union all select 'aggregate ' || oid::regprocedure from pg_proc where prokind in ('a', 'w') and pronamespace in (select oid from ours)
    union all select 'statistics ' || stxname from pg_statistic_ext where stxnamespace in (select oid from ours)
  ) others (thing)
)
select kind, name, label, rename, make, remove from parts order by place, made, name
