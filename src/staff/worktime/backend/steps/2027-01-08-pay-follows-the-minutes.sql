-- Pay is reckoned from minutes, which were not kept before: without them, all earlier work would earn nothing.
-- from timesheets
update timesheets set worked_minutes = counted.minutes, total_hours = round(counted.minutes / 60.0, 2)
from (
  select id, greatest(0, extract(epoch from access.moment_of(date_trunc('minute', clock_out))
    - access.moment_of(date_trunc('minute', clock_in))) / 60)::integer as minutes
  from timesheets where clock_out is not null) counted
where timesheets.id = counted.id and worked_minutes is null;
