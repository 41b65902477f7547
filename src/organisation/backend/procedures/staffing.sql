-- Replaces what a branch needs in one month, or in every month ("permanent"), by the given rows.
create function set_branch_staffing_requirements(p_org uuid, p_branch uuid, p_month_year text, p_rows jsonb) returns void
language plpgsql security definer set search_path = ''
as $$
begin
  perform access.require(p_org, 'branches', 'edit', p_branch);
  perform access.take_turn(p_branch);
  if exists (
    select from jsonb_to_recordset(p_rows) wanted (position_id uuid, substitute_position_ids uuid[]),
      unnest(wanted.position_id || wanted.substitute_position_ids) named
    where not exists (select from public.organization_positions where id = named and organization_id = p_org))
  then
    raise exception using errcode = '23503', message = 'Tego stanowiska już nie ma. Odśwież stronę i wybierz inne';
  end if;
  delete from public.branch_staffing_requirements where branch_id = p_branch and month_year = p_month_year;
  insert into public.branch_staffing_requirements
      (organization_id, branch_id, month_year, day_of_week, position_id, substitute_position_ids, start_time, end_time,
        required_staff_count, is_24h)
    select p_org, p_branch, p_month_year, day_of_week, position_id, coalesce(substitute_position_ids, '{}'), start_time, end_time,
      coalesce(required_staff_count, 1), coalesce(is_24h, false)
    from jsonb_populate_recordset(null::public.branch_staffing_requirements, p_rows);
end
$$;

grant execute on function set_branch_staffing_requirements to authenticated;
