-- A page of the problems with premises that the caller may see: the open ones first, the most urgent of these before the others, then the
-- newest. The search finds title, description and contractor.
create function get_organization_facility_issues_paginated(
  p_organization_id uuid,
  p_limit integer default 20,
  p_offset integer default 0,
  p_search_query text default null,
  p_status text default null,
  p_category text default null,
  p_priority text default null,
  p_branch_id uuid default null,
  p_branch_ids uuid[] default null,
  p_reported_by_user_id uuid default null
) returns table (
  issue_id uuid,
  title text,
  category text,
  priority text,
  status text,
  branch_id uuid,
  branch_name text,
  description text, -- or null
  contractor_name text, -- or null
  contractor_phone text, -- or null
  estimated_cost numeric, -- or null
  actual_cost numeric, -- or null
  reported_by uuid, -- or null
  reported_by_name text, -- or null
  reported_at timestamptz,
  resolved_at timestamptz, -- or null
  notes_history jsonb,
  total_count integer
)
language sql stable security definer set search_path = ''
as $$
  with reach as materialized (
    select branches, others, me, access.each_word(p_search_query) as words from access.reach('equipment', p_organization_id)
  ),
  found as materialized (
    select issue.id, issue.created_at, issue.status in ('reported', 'in_progress') as is_open,
      case when issue.status in ('reported', 'in_progress')
        then array_position('{critical,high,normal,low}', issue.priority) end as urgency
    from reach join public.facility_issues issue on issue.organization_id = p_organization_id
      and issue.branch_id = any (branches) and (others or issue.reported_by = me)
    where (p_branch_id is null or issue.branch_id = p_branch_id)
      and (p_branch_ids is null or issue.branch_id = any (p_branch_ids))
      and (p_status is null or issue.status = p_status)
      and (p_category is null or issue.category = p_category)
      and (p_priority is null or issue.priority = p_priority)
      and (p_reported_by_user_id is null or issue.reported_by = p_reported_by_user_id)
      and (p_search_query is null
        or access.searchable(concat_ws(' ', issue.title, issue.description, issue.contractor_name)) like all (words))
  ),
  page as (
    select id, is_open, urgency, created_at from found
    order by is_open desc, urgency, created_at desc, id limit p_limit offset p_offset
  )
  select issue.id as issue_id, issue.title, issue.category, issue.priority, issue.status, issue.branch_id,
    branch.name as branch_name, issue.description,
    issue.contractor_name, issue.contractor_phone, issue.estimated_cost, issue.actual_cost, issue.reported_by,
    coalesce(nullif(said.full_name, ''), person.email) as reported_by_name, issue.created_at as reported_at,
    issue.resolved_at, access.notes_in(issue.notes_history),
    (select count(*) from found)::integer
  from page join public.facility_issues issue using (id)
  join public.branches branch on branch.id = issue.branch_id
  left join staff.people person on person.id = issue.reported_by
  left join staff.employments said on said.user_id = issue.reported_by and said.organization_id = p_organization_id
  order by page.is_open desc, page.urgency, page.created_at desc, page.id
$$;

-- Whoever sees an issue may add to its notes; they are deleted by their author and by whoever may edit the issue.
create function add_facility_issue_note(p_issue_id uuid, p_note_id uuid, p_text text) returns void
language plpgsql security definer set search_path = ''
as $$
begin
  update public.facility_issues issue
    set notes_history = access.with_note(notes_history, p_note_id, organization_id, p_text)
    where id = p_issue_id and access.reaches_issue(issue, 'view');
  if not found then
    perform access.refuse();
  end if;
end
$$;

create function delete_facility_issue_note(p_issue_id uuid, p_note_id uuid) returns void
language plpgsql security definer set search_path = ''
as $$
begin
  update public.facility_issues issue set notes_history = access.without_note(notes_history, p_note_id)
    where id = p_issue_id and (access.reaches_issue(issue, 'edit') or access.reaches_issue(issue, 'view')
      and notes_history @> jsonb_build_array(jsonb_build_object('id', p_note_id, 'created_by', access.me())));
  if not found then
    perform access.refuse();
  end if;
end
$$;

create function access.reaches_issue(issue public.facility_issues, action text) returns boolean
language sql stable set search_path = ''
as $$
  select exists (
    select from access.reach('equipment', issue.organization_id, action)
    where issue.branch_id = any (branches) and (others or issue.reported_by = me))
$$;

grant execute on function get_organization_facility_issues_paginated, add_facility_issue_note, delete_facility_issue_note
  to authenticated;
