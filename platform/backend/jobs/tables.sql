-- When each piece of recurring work is due, and which server process is at it.

create schema jobs;
grant usage on schema jobs to service;

create table jobs.schedule (
  name text primary key,
  due timestamptz not null,
  -- a process that dies stops prolonging this, and another one takes over
  taken_by uuid,
  taken_until timestamptz,
  failures integer not null default 0,
  succeeded_at timestamptz
);
grant select, insert, update on jobs.schedule to service;

-- The next moment at which the clocks in Warsaw show this time.
create function jobs.next_time(clock time, after timestamptz default now()) returns timestamptz
language sql stable set search_path = ''
as $$
  select min(moment) from (
    select ((after at time zone 'Europe/Warsaw')::date + day + clock) at time zone 'Europe/Warsaw' as moment
    from generate_series(0, 1) day
  ) moments where moment > after
$$;
grant execute on function jobs.next_time to service;
