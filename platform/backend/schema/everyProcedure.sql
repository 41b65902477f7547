-- All procedures with what it takes to call them with nothing; those of triggers once for each table.
with known as (
  select p.*, p.oid::regprocedure::text as name, lanname = 'sql' as is_query, typrelid, typtype, pg_get_functiondef(p.oid) as made,
    replace(substring(pg_get_functiondef(p.oid) from '^(.*?)\nAS \$'), ' STRICT', '') as head
  from pg_proc p join pg_language l on l.oid = prolang join pg_type t on t.oid = prorettype
  where pronamespace in (select oid from pg_namespace where nspname !~ '^pg_|^information_schema$')
    and lanname in ('sql', 'plpgsql') and prosqlbody is null
)
select name, made, head, prosrc as source, is_query as "isQuery",
  case when not proretset and typtype <> 'p' and 'o' = any (proargmodes) is not true then format_type(prorettype, null) else '' end as returns,
  case when typrelid <> 0 then (
      select array_agg(attname || ' ' || format_type(atttypid, null) order by attnum) from pg_attribute
      where attrelid = typrelid and attnum > 0 and not attisdropped)
    else (
      select array_agg(name || ' ' || format_type(type, null) order by place)
      from unnest(proargnames, proargmodes, proallargtypes) with ordinality taken (name, mode, type, place)
      where mode = 't') end as columns,
  format('select %s(%s)', oid::regproc, (
    select string_agg(case when provariadic <> 0 and place = pronargs then 'variadic ' else '' end || 'null::'
      || replace(format_type(type, null), 'anyelement', 'text'), ', ' order by place)
    from unnest(proargtypes::oid[]) with ordinality taken (type, place))) as call, '' as variables, '' as changed
from known where prorettype <> 'trigger'::regtype
union all
select distinct name, made, regexp_replace(head, '\n RETURNS trigger', ' RETURNS void'),
  prosrc, false, '', null::text[], format('select %s()', known.oid::regproc), format(
    'new %1$s; old %1$s; tg_op text; tg_name name; tg_when text; tg_level text; tg_relid oid; tg_table_name name;
     tg_table_schema name; tg_nargs integer; tg_argv text[];', tgrelid::regclass), (
    select coalesce(string_agg(distinct format('create temporary table %I (like %s);', name, own.tgrelid::regclass), ' '), '')
    from pg_trigger every, unnest(array[every.tgoldtable, every.tgnewtable]) name
    where every.tgfoid = known.oid and name is not null)
from known join pg_trigger own on tgfoid = known.oid where not tgisinternal
