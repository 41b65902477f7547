-- A hand-over used to leave the former holder's open. Returns that are known so far were entered by somebody.
-- from equipment_assignments
alter table equipment_assignments add column if not exists returned_on date;
alter table equipment_assignments add column if not exists created_at timestamptz;
alter table equipment_assignments add column if not exists ends_with_next boolean;
update equipment_assignments set created_at = coalesce(created_at, assigned_date),
  returned_on = case when ends_with_next is not true then return_date end;
update equipment_assignments held set return_date = ended
from (
  select id, least(returned_on, lead(assigned_date) over (partition by equipment_id order by assigned_date, created_at, id)) as ended
  from equipment_assignments) listed
where held.id = listed.id;
alter table equipment_assignments drop column ends_with_next;
