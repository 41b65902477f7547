-- Writes as a sale does, to the log and to a file that is gone afterwards, and so fails where a sale would fail: a database
-- whose disk is full goes on reading.
create function access.try_writing() returns bigint
language sql set search_path = '' set work_mem = '64kB'
as $$
  select pg_catalog.pg_logical_emit_message(true, 'health', '');
  select count(*) from pg_catalog.generate_series(1, 10000)
$$;
revoke execute on function access.try_writing from public;
grant execute on function access.try_writing to service;
