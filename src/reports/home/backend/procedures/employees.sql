-- Contracts of employment, students' status and sanitary booklets that somebody has to look after, what is missing first,
-- then what is overdue. Each row says how many there are.
create function get_employee_reminders(p_organization_id uuid, p_limit integer, p_offset integer default 0) returns table (
  user_id uuid,
  full_name text, -- or null
  kind text,
  message text,
  day date, -- or null
  days_left integer, -- or null
  total integer
)
language plpgsql stable security definer set search_path = ''
as $$
#variable_conflict use_column
declare
  today date := now() at time zone 'Europe/Warsaw';
begin
  if access.dashboard_scope(p_organization_id, 'dashboard_employee_reminders_scope') <> 'all' then
    return;
  end if;
  return query
    with active as materialized (
      select user_id, full_name, termination_date from staff.employments
      where organization_id = p_organization_id and employment_status = 'active' and not is_pos_terminal
    ), due (user_id, full_name, kind, message, day, place) as (
      select user_id, full_name, 'contract', 'contractEndsOn', termination_date, 1
        from active where termination_date between today and today + 14
      union all
      select user_id, full_name, 'student', message, day, 2
        from active join public.employee_zus_info info using (user_id)
        cross join lateral (
          select 'studentStatusNoAttachment' as message, null::date as day where not exists (
            select from public.employee_zus_documents
            where user_id = info.user_id and organization_id = p_organization_id)
          union all
          select case when student_until_date < today then 'studentStatusExpired' else 'studentStatusExpiring' end,
            student_until_date
            where student_until_date - interval '1 month' <= today
        ) found
        where info.organization_id = p_organization_id and zus_status = 'student'
      union all
      select user_id, full_name, 'sanepid', message, day, 3
        from active join public.employee_sanepid_info info using (user_id)
        cross join lateral (
          select case when certificate_to_date < today then 'sanepidExpired' else 'sanepidExpiring' end as message,
            certificate_to_date as day
            where has_certificate = 'tak' and certificate_to_date <= today + 30
          union all
          select case has_certificate when 'tak' then 'sanepidNoAttachment' when 'w_trakcie' then 'sanepidInProgress'
            else 'sanepidMissing' end, null
            where has_certificate <> 'tak' or not exists (
              select from public.employee_sanepid_documents
              where user_id = info.user_id and organization_id = p_organization_id)
        ) found
        where info.organization_id = p_organization_id and is_required
    )
    select user_id, full_name, kind, message, day, day - today as days_left, (count(*) over ())::integer as total from due
    order by day is not null, day >= today, abs(day - today), place, full_name, user_id, message
    limit p_limit offset p_offset;
end
$$;

grant execute on function get_employee_reminders to authenticated;
