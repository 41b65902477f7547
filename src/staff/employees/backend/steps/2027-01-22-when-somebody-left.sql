-- Of those who left before it was written down: the last day that they worked, else when their contracts ended, else today.
-- from staff.employments
alter table staff.employments add column if not exists left_on date;
update staff.employments said set left_on = coalesce(
    (select max(clock_in)::date from timesheets where user_id = said.user_id and organization_id = said.organization_id),
    case when termination_date < current_date then termination_date end, current_date)
  where not exists (
    select from organization_members member
    where member.user_id = said.user_id and member.organization_id = said.organization_id);
