-- The numbers on the guests' board. Anybody who knows the branch may read it, so it says no more: an id is the board's own
-- and opens no order elsewhere. The time is the backend's, for screens whose clock is wrong. What is for later is on it from an
-- hour before, as it waits in the kitchen, or once it is begun.
create function get_customer_display_orders(p_branch_id uuid) returns jsonb
language sql stable security definer set search_path = ''
as $$
  select jsonb_build_object(
    'now', now(),
    'in_progress', (
      select coalesce(jsonb_agg(jsonb_build_object('id', md5(id::text)::uuid, 'order_number', order_number)
        order by coalesce(sent_to_kitchen_at, created_at), order_number), '[]')
      from access.cooking(p_branch_id)
      where kitchen_status <> 'pending' or id <> all (array(
        select order_id from access.rung_up_for(p_branch_id) where due_at > now() + interval '1 hour'))),
    'ready', (
      select coalesce(jsonb_agg(jsonb_build_object('id', md5(id::text)::uuid, 'order_number', order_number,
        'updated_at', ready_at) order by ready_at desc, order_number), '[]')
      from public.pos_orders
      where branch_id = p_branch_id and kitchen_status = 'ready' and created_at > now() - interval '1 day'
        and ready_at > now() - interval '5 minutes' and status <> 'cancelled' and not is_voided))
$$;
grant execute on function get_customer_display_orders to anon, authenticated;

-- Where the caller may set up a guests' screen: the board with the orders' numbers, or the second screen of a till.
create function access.orgs_with_guest_screens() returns uuid[]
language sql stable set search_path = ''
as $$ select access.orgs_with('pos', 'pos_can_access_customer') || access.orgs_with('pos', 'pos_can_access_sales') $$;

-- What the guests' screens offer to whoever sets them up: nothing without a sign-in.
create function get_my_display_organizations() returns table (id uuid, name text)
language sql stable security definer set search_path = ''
as $$
  select id, name from public.organizations where id = any (access.orgs_with_guest_screens()) order by name
$$;

create function get_my_display_branches(p_organization_id uuid) returns table (id uuid, name text)
language sql stable security definer set search_path = ''
as $$
  select id, name from public.branches
  where organization_id = p_organization_id and organization_id = any (access.orgs_with_guest_screens())
    and id = any (access.branches('pos')) and status = 'active'
  order by display_order, name
$$;

-- Whose till a second screen can follow: shared tills have an account, too.
create function get_my_display_branch_employees(p_branch_id uuid) returns table (id uuid, name text)
language sql stable security definer set search_path = ''
as $$
  select person.id, coalesce(nullif(trim(person.full_name), ''), person.email, '')
  from public.branches branch
  join public.organization_members member using (organization_id)
  join public.profiles person on person.id = member.user_id
  where branch.id = p_branch_id and branch.organization_id = any (access.orgs_with('pos', 'pos_can_access_sales'))
    and branch.id = any (access.branches('pos')) and access.may_sell(branch.id, member.user_id)
  order by 2
$$;
grant execute on function get_my_display_organizations, get_my_display_branches, get_my_display_branch_employees
  to anon, authenticated;
