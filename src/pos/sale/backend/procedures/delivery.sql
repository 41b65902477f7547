-- Where an order of a delivery platform stands, by the platforms' own words: it waits for an answer, or has to be rung up,
-- however far it has come since it was accepted. What was handed over on another day is not waited for any more.
create function access.platform_stage(state text, ordered_at timestamptz) returns text
language sql stable
return case
  when state in ('created', 'received', 'OFFERED', 'fetched', 'dispatched', 'new') then 'pending'
  when lower(state) in ('accepted', 'acknowledged', 'production', 'preparing', 'in_preparation', 'ready', 'ready_for_pickup',
    'awaiting_collection', 'picked_up', 'picked_up_by_customer', 'out_for_delivery', 'in_delivery', 'scheduled',
    'en_route_to_pickup', 'arrived_at_pickup', 'en_route_to_dropoff', 'arrived_at_dropoff') then 'accepted'
  when lower(state) in ('delivered', 'succeeded', 'handed_off', 'completed') and ordered_at > now() - interval '12 hours'
    then 'accepted'
  end;

-- Ends of a platform's orders that no guest pays for.
create function access.is_called_off_as(state text) returns boolean
language sql immutable
return lower(state) in ('cancelled', 'rejected', 'denied', 'released', 'refunded', 'failed');

-- Orders of the delivery platforms that a branch has not rung up yet: those that wait for an answer, and accepted ones. Each
-- waits since its guest placed it, whenever it came.
create function access.platform_orders(branch uuid) returns table (
  id uuid, source text, channel text, created_at timestamptz, external_order_id text, external_display_id text,
  customer_name text, total_amount numeric, credential_id uuid, due_at timestamptz, is_accepted boolean
)
language sql stable set search_path = ''
as $$
  select id, source, channel, least(placed_at, created_at) as created_at, external_order_id, external_display_id,
    customer_name,
    total_amount, credential_id, due_at, stage = 'accepted'
  from (
    select id, 'uber_eats' as source, null as channel, created_at, uber_order_id as external_order_id,
      uber_display_id as external_display_id, customer_name, total_amount, uber_credentials_id as credential_id,
      uber_placed_at as placed_at, estimated_ready_for_pickup_at as due_at,
      access.platform_stage(uber_status, created_at) as stage
    from public.uber_eats_orders where branch_id = branch and pos_order_id is null
      and created_at > now() - interval '14 days'
    union all
    select id, 'wolt', null, created_at, wolt_order_id, coalesce(wolt_display_id, left(wolt_order_id, 8)), customer_name,
      total_amount, wolt_credentials_id, wolt_placed_at, estimated_ready_for_pickup_at,
      access.platform_stage(wolt_status, created_at)
    from public.wolt_orders where branch_id = branch and pos_order_id is null
      and created_at > now() - interval '14 days'
    union all
    select id, 'bolt_food', null, created_at, bolt_order_id::text, coalesce(bolt_reference_id, bolt_order_id::text),
      customer_name, total_amount, bolt_credentials_id, bolt_placed_at, estimated_ready_for_pickup_at,
      access.platform_stage(bolt_status, created_at)
    from public.bolt_food_orders where branch_id = branch and pos_order_id is null
      and created_at > now() - interval '14 days'
    union all
    select id, 'glovo', null, created_at, glovo_order_id, coalesce(glovo_order_code, glovo_order_id), customer_name,
      total_amount, glovo_credentials_id, glovo_placed_at, estimated_ready_for_pickup_at,
      access.platform_stage(glovo_status, created_at)
    from public.glovo_orders where branch_id = branch and pos_order_id is null
      and created_at > now() - interval '14 days'
    union all
    select id, 'pyszne', null, created_at, pyszne_order_id, coalesce(third_party_order_reference, left(pyszne_order_id, 8)),
      nullif(concat_ws(' ', customer_first_name, customer_last_name), ''), total_amount, pyszne_credentials_id,
      pyszne_placed_at, estimated_ready_for_pickup_at, access.platform_stage(pyszne_status, created_at)
    from public.pyszne_orders where branch_id = branch and pos_order_id is null
      and created_at > now() - interval '14 days'
    union all
    select id, coalesce(nullif(platform, ''), 'other'), 'hubrise', created_at, hubrise_order_id,
      coalesce(platform_display_id, collection_code, hubrise_ref), customer_name, total_amount, hubrise_connection_id,
      platform_placed_at, coalesce(confirmed_time, expected_time), access.platform_stage(hubrise_status, created_at)
    from public.hubrise_orders where branch_id = branch and pos_order_id is null
      and created_at > now() - interval '14 days'
  ) known where stage is not null
$$;

-- When the guests of delivery platforms want the orders that a branch has rung up, as far as that may still come.
create function access.rung_up_for(branch uuid) returns table (order_id uuid, due_at timestamptz)
language sql stable set search_path = ''
as $$
  select order_id, due_at from (
    select pos_order_id as order_id, coalesce(confirmed_time, expected_time) as due_at from public.hubrise_orders
      where branch_id = branch and created_at > now() - interval '14 days'
    union all
    select pos_order_id, estimated_ready_for_pickup_at from public.uber_eats_orders
      where branch_id = branch and created_at > now() - interval '14 days'
    union all
    select pos_order_id, estimated_ready_for_pickup_at from public.wolt_orders
      where branch_id = branch and created_at > now() - interval '14 days'
    union all
    select pos_order_id, estimated_ready_for_pickup_at from public.bolt_food_orders
      where branch_id = branch and created_at > now() - interval '14 days'
    union all
    select pos_order_id, estimated_ready_for_pickup_at from public.glovo_orders
      where branch_id = branch and created_at > now() - interval '14 days'
    union all
    select pos_order_id, estimated_ready_for_pickup_at from public.pyszne_orders
      where branch_id = branch and created_at > now() - interval '14 days'
  ) known where order_id is not null and due_at > now() - interval '12 hours'
$$;

-- Every till asks every half minute.
create function get_delivery_dashboard(p_branch_id uuid) returns jsonb
language plpgsql stable security definer set search_path = ''
as $$
begin
  perform access.require((select organization_id from public.branches where id = p_branch_id), 'pos', 'access', p_branch_id);
  return (
    select jsonb_build_object('accepted_count', count(*) filter (where is_accepted),
      -- what was sold on another day without the till is not waited for on its screen
      'accepted_orders', coalesce(jsonb_agg(jsonb_build_object('id', id, 'source', source, 'created_at', created_at)
        order by created_at) filter (where is_accepted and greatest(created_at, due_at) > now() - interval '12 hours'), '[]'),
      'pending_orders', coalesce(
        jsonb_agg(to_jsonb(waiting) - '{is_accepted,due_at}'::text[] order by created_at) filter (where not is_accepted), '[]'))
    from access.platform_orders(p_branch_id) waiting);
end
$$;

grant execute on function get_delivery_dashboard to authenticated;
