-- One page of the people who work for an organisation, by name, as far as the caller's rights reach. Each word of the search
-- occurs somewhere in what the list shows of a person. A shared till is nobody.
create function get_organization_employees_paginated(
  p_organization_id uuid,
  p_limit integer,
  p_offset integer,
  p_search text,
  p_status text,
  p_branch_id uuid
) returns table (
  employee_id uuid,
  email text, -- or null
  full_name text, -- or null
  phone text, -- or null
  job_position text, -- or null
  employment_status text,
  avatar_url text, -- or null
  branches jsonb,
  total_count integer
)
language sql stable security definer set search_path = ''
as $$
  with reach as materialized (
    select p_organization_id = any (access.orgs_with_others('employees', everybody => true)) as everybody,
      array(select user_id from access.branch_colleagues('employees') where organization_id = p_organization_id)
        || access.me() as people
    where p_organization_id = any (access.orgs_with('employees'))
  ), listed as materialized (
    select person.id, person.email, said, count(*) over ()::integer as total, row_number() over (
        order by coalesce(nullif(said.full_name, ''), person.email) collate "unicode", person.id) as place
    from reach
    join public.organization_members member on member.organization_id = p_organization_id
      and (reach.everybody or member.user_id = any (reach.people))
    join staff.employments said using (user_id, organization_id)
    join staff.people person on person.id = member.user_id
    where not said.is_pos_terminal
      and (p_status is null or said.employment_status = p_status)
      and (p_branch_id is null or exists (
        select from public.employee_branches works where works.user_id = person.id and works.branch_id = p_branch_id))
      and (p_search is null or (
        select bool_and(position(word in shown) > 0)
        from access.plain(concat_ws(' ', said.full_name, person.email, said.phone, access.position_of(said))) shown,
          regexp_split_to_table(btrim(access.plain(p_search)), '\s+') word))
    order by place
    limit p_limit offset p_offset
  )
  -- posts are worked out for the page alone
  select id, email, (said).full_name, (said).phone, access.position_of(said) as job_position, (said).employment_status,
    (said).avatar_url, (
      select coalesce(jsonb_agg(jsonb_build_object('name', branch.name) order by branch.display_order, branch.name), '[]')
      from public.employee_branches works join public.branches branch on branch.id = works.branch_id
      where works.user_id = listed.id and works.organization_id = p_organization_id),
    total
  from listed
  order by place
$$;

grant execute on function get_organization_employees_paginated to authenticated;
