-- What schema public holds, as one JSON text.
with classes as (
  select oid, relname as name, reltype from pg_catalog.pg_class
  where relnamespace = 'public'::regnamespace and relkind in ('r', 'p', 'v', 'm')
), faces as (
  -- Views that show rows of a table. Their comment names the columns that refer to these, as orders.product_id.
  select face.oid, face.name, child.name as child, link.attname as link, f.confrelid as shown
  from classes face
  join pg_catalog.pg_class c on c.oid = face.oid and c.relkind = 'v'
  cross join regexp_matches(obj_description(face.oid, 'pg_class'), '(\w+)\.(\w+)', 'g') named
  join classes child on child.name = named[1]
  join pg_catalog.pg_attribute link on link.attrelid = child.oid and link.attname = named[2]
  join pg_catalog.pg_constraint f on f.conrelid = child.oid and f.contype = 'f' and f.conkey = array[link.attnum]
), stand_ins as (
  -- Views that stand for tables of other schemas. Their comment lists these, and the references are those of the first.
  select view.oid, shown.oid as shown, place from classes view
  join pg_catalog.pg_class c on c.oid = view.oid and c.relkind = 'v'
  cross join regexp_split_to_table(obj_description(view.oid, 'pg_class'), ', ') with ordinality listed (name, place)
  join pg_catalog.pg_class shown on shown.oid = to_regclass(listed.name)
), known as (
  -- Under which name a table is known here: its own, or that of the view that stands for it.
  select oid, name from classes
  union all
  select shown, name from stand_ins join classes using (oid) where place = 1
), columns as (
  select a.attrelid, a.attnum, json_build_object(
    'name', a.attname,
    'type', format_type(a.atttypid, null),
    'required', a.attnotnull or exists (
      select from faces
      join pg_catalog.pg_attribute shown on shown.attrelid = faces.shown and shown.attname = a.attname
      where faces.oid = a.attrelid and shown.attnotnull)
      or (select bool_and(shown.attnotnull) from stand_ins
        join pg_catalog.pg_attribute shown on shown.attrelid = stand_ins.shown and shown.attname = a.attname
        where stand_ins.oid = a.attrelid) is true,
    'default', coalesce(pg_get_expr(d.adbin, d.adrelid), case when a.attidentity <> '' then 'null' end),
    'checks', array(
      select pg_get_constraintdef(k.oid) from pg_catalog.pg_constraint k
      join pg_catalog.pg_attribute checked on checked.attrelid = k.conrelid and k.conkey = array[checked.attnum]
      where k.contype = 'c' and checked.attname = a.attname
        and k.conrelid in (select a.attrelid union all select shown from stand_ins where oid = a.attrelid)
      order by k.conname),
    'hidden', has_any_column_privilege('authenticated', a.attrelid, 'select')
      and not has_column_privilege('authenticated', a.attrelid, a.attnum, 'select'),
    'guard', (
      select json_build_object('condition', pg_get_expr(polqual, polrelid),
        'columns', array(select access.judged_columns(a.attrelid, a.attname)))
      from pg_catalog.pg_policy where polrelid = a.attrelid and polname = a.attname and polroles = array['service'::regrole::oid]),
    'secret', exists (
      select from pg_catalog.pg_trigger where tgrelid = a.attrelid and tgname = 'secrets'
        and position('\x00'::bytea || convert_to(a.attname, 'UTF8') || '\x00' in '\x00'::bytea || tgargs) > 0),
    'addable', has_column_privilege('authenticated', a.attrelid, a.attnum, 'insert'),
    'changeable', has_column_privilege('authenticated', a.attrelid, a.attnum, 'update')
  ) as entry
  from pg_catalog.pg_attribute a
  left join pg_catalog.pg_attrdef d on d.adrelid = a.attrelid and d.adnum = a.attnum
  where a.attnum > 0 and not a.attisdropped
), procedures as (
  select * from pg_catalog.pg_proc p
  where pronamespace = 'public'::regnamespace and prokind = 'f' and prorettype <> 'trigger'::regtype
    and not exists (select from pg_catalog.pg_depend where objid = p.oid and deptype = 'e')
), arguments as (
  select p.oid, place, coalesce(mode, 'i') as mode, json_build_object(
    'name', coalesce(name, ''),
    'type', format_type(type, null),
    'optional', coalesce(mode, 'i') in ('i', 'b', 'v') and p.pronargdefaults >= count(*)
      filter (where coalesce(mode, 'i') in ('i', 'b', 'v')) over (partition by p.oid order by place desc)
  ) as entry
  from procedures p
  cross join unnest(coalesce(proallargtypes, proargtypes::oid[]), proargmodes, proargnames)
    with ordinality argument (type, mode, name, place)
)
select json_build_object(
  'tables', (
    select json_agg(json_build_object(
      'name', name,
      'columns', (select json_agg(entry order by attnum) from columns where attrelid = classes.oid),
      'key', (select array_agg(a.attname order by a.attnum)
        from pg_catalog.pg_constraint k
        join pg_catalog.pg_attribute a on a.attrelid = k.conrelid and a.attnum = any (k.conkey)
        where k.conrelid = classes.oid and k.contype = 'p')
    ) order by name)
    from classes
  ),
  'links', (
    select coalesce(jsonb_agg(jsonb_build_object(
      'name', concat_ws('_', child, link, name),
      'from', child,
      'to', name,
      'columns', jsonb_build_array(jsonb_build_array(link, 'id')),
      'unique', false
    )), '[]')
    from faces
  ) || (
    select coalesce(jsonb_agg(jsonb_build_object(
      'name', f.conname,
      'from', child.name,
      'to', parent.name,
      'columns', (select jsonb_agg(jsonb_build_array(c.attname, p.attname) order by place)
        from unnest(f.conkey, f.confkey) with ordinality pair (ours, theirs, place)
        join pg_catalog.pg_attribute c on c.attrelid = f.conrelid and c.attnum = ours
        join pg_catalog.pg_attribute p on p.attrelid = f.confrelid and p.attnum = theirs),
      'unique', exists (
        select from pg_catalog.pg_index i
        where i.indrelid = f.conrelid and i.indisunique and i.indpred is null and i.indexprs is null
          and i.indkey::smallint[] <@ f.conkey)
    ) order by f.conname), '[]')
    from pg_catalog.pg_constraint f
    join known child on child.oid = f.conrelid
    join known parent on parent.oid = f.confrelid
    where f.contype = 'f'
  ),
  'procedures', (
    select json_agg(json_build_object(
      'name', proname,
      'parameters', (
        select json_agg(entry order by place) from arguments where oid = procedures.oid and mode in ('i', 'b', 'v')),
      'results', (
        select json_agg(entry order by place) from arguments where oid = procedures.oid and mode in ('o', 'b', 't')),
      'type', format_type(prorettype, null),
      'table', (select name from classes where reltype = prorettype),
      'set', proretset,
      'open', has_function_privilege('authenticated', oid, 'execute') or has_function_privilege('anon', oid, 'execute'),
      'changesData', provolatile = 'v',
      'remark', obj_description(oid, 'pg_proc')
    ) order by proname, oid)
    from procedures
  )
)::text as catalogue
