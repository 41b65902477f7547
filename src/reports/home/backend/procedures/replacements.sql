-- Shifts that somebody wants to give away. He is shown his own, and whoever may take one over that one, whatever his
-- dashboard holds: he was asked by letter. The dashboard's own right adds what goes on around him.
create function get_replacement_requests(p_organization_id uuid) returns table (
  request_id uuid,
  requester_name text, -- or null
  branch_name text, -- or null
  shift_date date,
  start_time time, -- or null
  end_time time, -- or null
  reason text, -- or null
  ends_soon boolean,
  is_own boolean,
  may_answer boolean,
  response text -- or null
)
language plpgsql stable security definer set search_path = ''
as $$
#variable_conflict use_column
declare
  me uuid := access.me();
  is_admin boolean := p_organization_id = any (access.admin_orgs());
  mine uuid[] := array(select branch_id from public.employee_branches
    where user_id = me and organization_id = p_organization_id);
  -- where the caller is one of those who are asked
  asked uuid[] := array(select branch from unnest(mine) branch
    where me in (select user_id from public.get_branch_employees_secure(branch)));
  scope text;
  shown uuid[];
begin
  perform access.require_member(p_organization_id);
  if p_organization_id = any (access.orgs_with('dashboard', 'dashboard_show_replacement_requests')) then
    scope := access.dashboard_scope(p_organization_id, 'dashboard_replacement_requests_scope');
  end if;
  shown := case
    when scope = 'all' and (is_admin or mine = '{}') or scope = 'assigned' and access.dashboard_branches(p_organization_id) is null
      then null
    when scope in ('all', 'assigned') then mine
    else '{}' end;
  return query
    select request.id, requester.full_name as requester_name, branch.name as branch_name, shift_date, start_time, end_time,
      reason,
      coalesce(expires_at < now() + interval '1 hour', false) as ends_soon, is_own, may_answer, answer.response
    from public.shift_replacements request
    join public.branches branch on branch.id = request.branch_id
    left join staff.employments requester
      on requester.user_id = requester_id and requester.organization_id = p_organization_id
    left join public.shift_replacement_responses answer on answer.replacement_request_id = request.id and responder_id = me
    cross join lateral (select requester_id is not distinct from me as is_own) whose
    cross join lateral (select not is_own and (is_admin or request.branch_id = any (asked)) as may_answer) right_to
    where request.organization_id = p_organization_id and request.status = 'pending'
      -- it may have been deleted, or be a colleague's by another offer
      and exists (select from public.schedules where id = request.schedule_id and user_id = requester_id)
      and shift_date >= (now() at time zone 'Europe/Warsaw')::date and (expires_at is null or expires_at > now())
      and (may_answer or is_own or shown is null or request.branch_id = any (shown))
    order by shift_date, start_time, request.id;
end
$$;

create function access.shift_span(day date, starts time, ends time) returns tsrange
language sql immutable
as $$
  select tsrange(day + coalesce(starts, '00:00'),
    day + coalesce(ends, '00:00') + case when coalesce(ends, '00:00') <= coalesce(starts, '00:00') then interval '1 day' else '0' end)
$$;

-- Says whether the caller takes a shift over. The first who does has it: his answer, the request and the schedule change
-- together. Whoever names the hours that he was shown takes no others.
create function answer_replacement_request(
  p_request_id uuid,
  p_accepts boolean,
  p_date date default null,
  p_start_time time default null,
  p_end_time time default null
) returns void
language plpgsql set search_path = ''
as $$
begin
  if p_accepts then
    -- two phones of one person wait for each other, and for whoever enters an absence of his
    perform pg_advisory_xact_lock(hashtextextended('absences ' || access.me(), 0));
    -- who works or is away then is not asked either
    if exists (
      select from public.shift_replacements asked
      join public.schedules own on own.user_id = access.me() and own.organization_id = asked.organization_id
        and own.id <> asked.schedule_id and own.date between asked.shift_date - 1 and asked.shift_date + 1
      where asked.id = p_request_id
        and access.shift_span(own.date, own.start_time, own.end_time)
          && access.shift_span(asked.shift_date, asked.start_time, asked.end_time))
    then
      raise exception 'Masz w tym czasie inny wpis w grafiku';
    end if;
    if exists (
      select from public.shift_replacements
      where id = p_request_id and status = 'pending' and p_date is not null
        and (shift_date, start_time, end_time) is distinct from (p_date, p_start_time, p_end_time))
    then
      raise exception 'Ta zmiana ma już inne godziny. Sprawdź je i odpowiedz jeszcze raz.';
    end if;
    update public.shift_replacements set replacement_id = access.me(), status = 'accepted', accepted_at = now()
      where id = p_request_id and status = 'pending';
    -- asked again because no answer came, it has been done
    if not found and not exists (
      select from public.shift_replacements where id = p_request_id and replacement_id = access.me())
    then
      raise exception 'Tej zmiany nie można już przejąć';
    end if;
  end if;
  insert into public.shift_replacement_responses (organization_id, replacement_request_id, responder_id, response)
    select organization_id, id, access.me(), case when p_accepts then 'accepted' else 'declined' end
    from public.shift_replacements where id = p_request_id
    on conflict (replacement_request_id, responder_id) do nothing;
end
$$;

grant execute on function get_replacement_requests, answer_replacement_request to authenticated;
