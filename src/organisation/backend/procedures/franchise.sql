-- A network belongs to the organisation that founded it, and each membership to the organisation that was invited. Whoever
-- acts for neither learns nothing, not even whether there is one.

create function access.own_network(network uuid, action text) returns public.franchise_networks
language plpgsql stable set search_path = ''
as $$
declare
  found public.franchise_networks;
begin
  select * into found from public.franchise_networks where id = network;
  perform access.require(found.owner_org_id, 'franchise', action);
  return found;
end
$$;

-- Changes of one membership wait for each other.
create function access.own_membership(membership uuid, action text) returns public.franchise_memberships
language plpgsql set search_path = ''
as $$
declare
  found public.franchise_memberships;
begin
  if action <> 'view' then
    perform from public.franchise_memberships where id = membership for update;
  end if;
  select * into found from public.franchise_memberships where id = membership;
  perform access.require(found.organization_id, 'franchise', action);
  return found;
end
$$;

create function access.refuse_late() returns void
language plpgsql set search_path = ''
as $$
begin
  raise exception using errcode = 'P0001', message = 'Ktoś już to zmienił. Odśwież stronę i sprawdź, jak jest teraz';
end
$$;

-- ── The owner's side ────────────────────────────────────────────────────────────────────────────────────────

create function create_franchise_network(p_org_id uuid, p_name text, p_description text default null) returns uuid
language plpgsql security definer set search_path = ''
as $$
declare
  made uuid;
begin
  perform access.require(p_org_id, 'franchise', 'create');
  if coalesce(trim(p_name), '') = '' then
    raise exception using errcode = '23514', message = 'Podaj nazwę sieci';
  end if;
  insert into public.franchise_networks (owner_org_id, name, description)
    values (p_org_id, trim(p_name), nullif(trim(p_description), '')) returning id into made;
  return made;
end
$$;

create function delete_franchise_network(p_network_id uuid) returns void
language plpgsql security definer set search_path = ''
as $$
begin
  perform access.own_network(p_network_id, 'delete');
  delete from public.franchise_networks where id = p_network_id;
end
$$;

-- The id is typed by hand, so it may be anything.
create function invite_to_franchise_network(p_network_id uuid, p_target_org_id text) returns uuid
language plpgsql security definer set search_path = ''
as $$
declare
  network public.franchise_networks := access.own_network(p_network_id, 'create');
  invited uuid := (select id from public.organizations
    where id = access.as_uuid(trim(p_target_org_id)) and deleted_at is null);
  made uuid;
begin
  if invited is null then
    raise exception using errcode = '23503',
      message = 'Nie ma organizacji o tym ID. Zaproszona firma znajdzie je u siebie: Franczyza, zakładka Członkostwo';
  elsif invited = network.owner_org_id then
    raise exception using errcode = '23514', message = 'To ID Twojej własnej organizacji. Podaj ID firmy, którą zapraszasz';
  end if;
  insert into public.franchise_memberships (network_id, organization_id) values (network.id, invited)
    on conflict (network_id, organization_id) where status <> 'revoked' do nothing returning id into made;
  if made is null then
    raise exception using errcode = '23505', message = 'Ta organizacja jest już w sieci albo ma zaproszenie';
  end if;
  return made;
end
$$;

-- Only a membership that was accepted can be suspended and resumed.
create function update_franchise_member_status(p_membership_id uuid, p_new_status text) returns void
language plpgsql security definer set search_path = ''
as $$
begin
  perform access.own_network((select network_id from public.franchise_memberships where id = p_membership_id), 'edit');
  update public.franchise_memberships set status = p_new_status
    where id = p_membership_id and (status, p_new_status) in (('active', 'suspended'), ('suspended', 'active'));
  if not found then
    perform access.refuse_late();
  end if;
end
$$;

-- ── The member's side ───────────────────────────────────────────────────────────────────────────────────────

create function respond_to_franchise_invitation(p_membership_id uuid, p_accept boolean) returns void
language plpgsql security definer set search_path = ''
as $$
begin
  if (access.own_membership(p_membership_id, 'edit')).status <> 'pending' then
    perform access.refuse_late();
  end if;
  update public.franchise_memberships set status = case when p_accept then 'active' else 'revoked' end
    where id = p_membership_id;
end
$$;

create function toggle_franchise_data_share(p_membership_id uuid, p_data_type text, p_grant boolean) returns void
language plpgsql security definer set search_path = ''
as $$
begin
  if (access.own_membership(p_membership_id, 'edit')).status <> 'active' then
    perform access.refuse_late();
  end if;
  if p_grant then
    insert into public.franchise_data_shares (membership_id, data_type) values (p_membership_id, p_data_type)
      on conflict (membership_id, data_type) where revoked_at is null do nothing;
  else
    update public.franchise_data_shares set revoked_at = now()
      where membership_id = p_membership_id and data_type = p_data_type and revoked_at is null;
  end if;
end
$$;

create function set_franchise_shared_branches(p_membership_id uuid, p_branch_ids uuid[]) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  membership public.franchise_memberships := access.own_membership(p_membership_id, 'edit');
begin
  if membership.status <> 'active' then
    perform access.refuse_late();
  elsif exists (
    select from unnest(p_branch_ids) named
    where not exists (select from public.branches where id = named and organization_id = membership.organization_id))
  then
    perform access.refuse();
  end if;
  delete from public.franchise_shared_branches where membership_id = p_membership_id;
  insert into public.franchise_shared_branches (membership_id, branch_id)
    select distinct p_membership_id, named from unnest(p_branch_ids) named;
end
$$;

create function leave_franchise_network(p_membership_id uuid) returns void
language plpgsql security definer set search_path = ''
as $$
begin
  if (access.own_membership(p_membership_id, 'edit')).status not in ('active', 'suspended') then
    perform access.refuse_late();
  end if;
  update public.franchise_memberships set status = 'revoked' where id = p_membership_id;
  update public.franchise_data_shares set revoked_at = now() where membership_id = p_membership_id and revoked_at is null;
  delete from public.franchise_shared_branches where membership_id = p_membership_id;
end
$$;

create function get_franchise_shared_branches(p_membership_id uuid) returns table (branch_id uuid)
language plpgsql stable security definer set search_path = ''
as $$
begin
  perform access.own_membership(p_membership_id, 'view');
  return query select shared.branch_id from public.franchise_shared_branches shared where membership_id = p_membership_id;
end
$$;

-- ── What both sides see ─────────────────────────────────────────────────────────────────────────────────────

-- Who is behind the networks and memberships that the caller sees: the name, and nothing else of the organisation.
create function get_franchise_organizations() returns table (id uuid, name text)
language sql stable security definer set search_path = ''
as $$
  select id, name from public.organizations where id in (
    select owner_org_id from public.franchise_networks where id = any (access.joined_networks())
    union all
    select organization_id from public.franchise_memberships where network_id = any (access.owned_networks()))
$$;

-- The sales that members show to their network's owner: of branches that they chose, while they share the figures and are
-- not suspended. A branch that sold nothing is there, too, so nobody takes a quiet day for a missing right.
create function access.franchise_sales(network uuid, member uuid, first_day date, last_day date)
returns table (branch_id uuid, branch_name text, organization_name text, total_sales numeric, order_count bigint)
language sql stable set search_path = ''
as $$
  select branch.id, branch.name as branch_name, organization.name as organization_name, sales.total, sales.orders
  from public.franchise_memberships membership
  join public.organizations organization
    on organization.id = membership.organization_id and organization.deleted_at is null
  join public.franchise_data_shares share
    on share.membership_id = membership.id and share.data_type = 'pos_sales_summary' and share.revoked_at is null
  join public.franchise_shared_branches shared on shared.membership_id = membership.id
  join public.branches branch on branch.id = shared.branch_id and branch.organization_id = membership.organization_id
    and branch.deleted_at is null
  cross join lateral (
    select coalesce(sum(total_amount), 0) as total, count(*) as orders from public.pos_orders sold
    where sold.branch_id = branch.id and status in ('completed', 'paid') and not is_voided
      and created_at >= first_day::timestamp at time zone 'Europe/Warsaw'
      and created_at < (last_day + 1)::timestamp at time zone 'Europe/Warsaw'
  ) sales
  where membership.network_id = network and membership.status = 'active'
    and (member is null or membership.organization_id = member)
  order by branch.name, branch.id
$$;

create function get_franchise_sales_summary(
  p_network_id uuid, p_date_from date, p_date_to date, p_target_org_id uuid default null
) returns table (branch_id uuid, branch_name text, organization_name text, total_sales numeric, order_count bigint)
language plpgsql stable security definer set search_path = ''
as $$
begin
  perform access.own_network(p_network_id, 'view');
  return query select * from access.franchise_sales(p_network_id, p_target_org_id, p_date_from, p_date_to);
end
$$;

create function get_franchisee_franchisor_view(p_membership_id uuid, p_date_from date, p_date_to date)
returns table (branch_id uuid, branch_name text, organization_name text, total_sales numeric, order_count bigint)
language plpgsql stable security definer set search_path = ''
as $$
declare
  membership public.franchise_memberships := access.own_membership(p_membership_id, 'view');
begin
  -- who has left shares nothing, also while a later membership does
  return query select sales.* from access.franchise_sales(membership.network_id, membership.organization_id, p_date_from, p_date_to)
    sales where membership.status <> 'revoked';
end
$$;

grant execute on function create_franchise_network, delete_franchise_network, invite_to_franchise_network,
  update_franchise_member_status, respond_to_franchise_invitation, toggle_franchise_data_share,
  set_franchise_shared_branches, leave_franchise_network, get_franchise_shared_branches, get_franchise_organizations,
  get_franchise_sales_summary, get_franchisee_franchisor_view to authenticated;
