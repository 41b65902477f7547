-- For each column of a table: its checks, and whether a signed-in caller may write it.
select c.relname as "table", a.attname as "column",
  array(
    select pg_get_constraintdef(k.oid) from pg_catalog.pg_constraint k
    where k.conrelid = c.oid and k.contype = 'c' and k.conkey = array[a.attnum] order by k.conname
  ) as checks,
  has_column_privilege('authenticated', c.oid, a.attnum, 'insert') as addable,
  has_column_privilege('authenticated', c.oid, a.attnum, 'update') as changeable
from pg_catalog.pg_class c
join pg_catalog.pg_attribute a on a.attrelid = c.oid and a.attnum > 0 and not a.attisdropped
where c.relnamespace = 'public'::regnamespace and c.relkind in ('r', 'p')
order by c.relname, a.attnum
