-- A piece whose history the caller is about to change, locked until he is done, so that two who save at once take turns.
create function access.take_equipment(thing_id uuid, action text) returns public.equipment
language plpgsql set search_path = ''
as $$
declare
  thing public.equipment;
  held boolean := thing_id = any (access.own_equipment());
begin
  select * into thing from public.equipment where id = thing_id for no key update;
  if thing.organization_id = any (access.orgs_with('equipment', action))
    and (thing.branch_id is null or thing.branch_id = any (access.branches('equipment')) or held and action = 'view')
    and (held or thing.created_by = access.me() or thing.organization_id = any (access.orgs_with_others('equipment')))
  then
    return thing;
  end if;
  perform access.refuse();
end
$$;

-- A page of the equipment that the caller may see: what does not work stands first, then the newest. The search finds code, kind, brand,
-- model, serial number and whoever has the piece. p_branch_ids leaves out other branches, but nothing that is assigned to no branch or
-- that the caller has himself.
create function get_organization_equipment_paginated(
  p_organization_id uuid,
  p_limit integer default 20,
  p_offset integer default 0,
  p_search_query text default null,
  p_status text default null,
  p_show_unassigned_branch boolean default false,
  p_branch_id uuid default null,
  p_branch_ids uuid[] default null,
  p_assigned_to_user_id uuid default null
) returns table (
  equipment_id uuid,
  organization_id uuid,
  branch_id uuid, -- or null
  branch_name text, -- or null
  expense_id uuid, -- or null
  expense_invoice_number text, -- or null
  equipment_type text,
  brand text,
  model text,
  serial_number text, -- or null
  unique_code text,
  status text,
  purchase_date date, -- or null
  purchase_location text, -- or null
  notes text, -- or null
  created_at timestamptz,
  updated_at timestamptz,
  current_assignee_id uuid, -- or null
  current_assignee_name text, -- or null
  assignment_date date, -- or null
  repair_count integer,
  attachment_count integer,
  total_count integer,
  out_of_order_count integer
)
language sql stable security definer set search_path = ''
as $$
  with reach as materialized (
    select branches, others, me, access.own_equipment() as own, access.each_word(p_search_query) as words,
      access.warsaw_today() as today
    from access.reach('equipment', p_organization_id)
  ),
  holders as materialized (
    select held.equipment_id, held.user_id, held.assigned_date, said.full_name, access.searchable(said.full_name) as name
    from reach join public.equipment_assignments held on held.organization_id = p_organization_id
      and coalesce(held.return_date, 'infinity') > today and held.assigned_date <= today
    left join staff.employments said on said.user_id = held.user_id and said.organization_id = p_organization_id
  ),
  found as materialized (
    select thing.id, thing.created_at, thing.status in ('zepsuty', 'w_serwisie') as is_out_of_order, holders.user_id,
      holders.full_name, holders.assigned_date
    from reach join public.equipment thing on thing.organization_id = p_organization_id
    left join holders on holders.equipment_id = thing.id
    where (thing.id = any (own)
        or (thing.branch_id is null or thing.branch_id = any (branches)
            and (p_branch_ids is null or thing.branch_id = any (p_branch_ids)))
          and (others or thing.created_by = me))
      and (p_branch_id is null or thing.branch_id = p_branch_id)
      and (not coalesce(p_show_unassigned_branch, false) or thing.branch_id is null)
      and (p_status is null or thing.status = p_status)
      and (p_assigned_to_user_id is null or holders.user_id = p_assigned_to_user_id)
      and (p_search_query is null or thing.search_text || ' ' || coalesce(holders.name, '') like all (words))
  ),
  page as (
    select * from found order by is_out_of_order desc, found.created_at desc, id limit p_limit offset p_offset
  )
  select thing.id as equipment_id, thing.organization_id, thing.branch_id, branch.name as branch_name, thing.expense_id,
    expense.invoice_number as expense_invoice_number,
    thing.equipment_type, thing.brand, thing.model, thing.serial_number, thing.unique_code, thing.status, thing.purchase_date,
    thing.purchase_location, thing.notes, thing.created_at, thing.updated_at, page.user_id as current_assignee_id,
    page.full_name as current_assignee_name, page.assigned_date as assignment_date,
    (select count(*) from public.equipment_repairs repair where repair.equipment_id = thing.id)::integer as repair_count,
    (select count(*) from public.equipment_attachments file where file.equipment_id = thing.id)::integer as attachment_count,
    (select count(*) from found)::integer as total_count,
    (select count(*) from found where is_out_of_order)::integer as out_of_order_count
  from page join public.equipment thing using (id)
  left join public.branches branch on branch.id = thing.branch_id
  left join public.expenses expense on expense.id = thing.expense_id
  order by page.is_out_of_order desc, page.created_at desc, page.id
$$;

-- To whom the company may hand something: those who work there now, by name, each with his branches.
create function get_organization_employees_secure(p_organization_id uuid) returns table (
  employee_id uuid,
  full_name text, -- or null
  email text, -- or null
  branches jsonb
)
language sql stable security definer set search_path = ''
as $$
  select person.id, said.full_name, person.email, (
      select coalesce(jsonb_agg(jsonb_build_object('id', works.branch_id)), '[]') from public.employee_branches works
      where works.user_id = person.id and works.organization_id = p_organization_id)
  from public.organization_members member
  join staff.employments said using (user_id, organization_id)
  join staff.people person on person.id = member.user_id
  where member.organization_id = p_organization_id
    and p_organization_id = any ((select access.orgs_with('equipment', 'edit') || access.orgs_with('vehicles', 'edit'))::uuid[])
    and said.employment_status = 'active' and not said.is_pos_terminal
  order by coalesce(nullif(said.full_name, ''), person.email) collate "unicode", person.id
$$;

grant execute on function get_organization_equipment_paginated, get_organization_employees_secure to authenticated;
