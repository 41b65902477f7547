-- Orders of the delivery platforms that a branch has not rung up yet: those that wait for an answer, and accepted ones.
create function access.platform_orders(branch uuid) returns table (
  id uuid, source text, channel text, created_at timestamptz, external_order_id text, external_display_id text,
  customer_name text, total_amount numeric, credential_id uuid, is_accepted boolean
)
language sql stable set search_path = ''
as $$
  select id, 'uber_eats', null, created_at, uber_order_id, uber_display_id, customer_name, total_amount,
    uber_credentials_id, lower(uber_status) = 'accepted'
  from public.uber_eats_orders where branch_id = branch and pos_order_id is null
    and uber_status in ('created', 'received', 'OFFERED', 'accepted', 'ACCEPTED')
  union all
  select id, 'wolt', null, created_at, wolt_order_id, coalesce(wolt_display_id, left(wolt_order_id, 8)), customer_name,
    total_amount, wolt_credentials_id, wolt_status = 'acknowledged'
  from public.wolt_orders where branch_id = branch and pos_order_id is null and wolt_status in ('received', 'acknowledged')
  union all
  select id, 'bolt_food', null, created_at, bolt_order_id::text, coalesce(bolt_reference_id, bolt_order_id::text),
    customer_name, total_amount, bolt_credentials_id, bolt_status = 'accepted'
  from public.bolt_food_orders where branch_id = branch and pos_order_id is null and bolt_status in ('received', 'accepted')
  union all
  select id, 'glovo', null, created_at, glovo_order_id, coalesce(glovo_order_code, glovo_order_id), customer_name,
    total_amount, glovo_credentials_id, glovo_status = 'accepted'
  from public.glovo_orders where branch_id = branch and pos_order_id is null
    and glovo_status in ('dispatched', 'received', 'accepted')
  union all
  select id, 'pyszne', null, created_at, pyszne_order_id, coalesce(third_party_order_reference, left(pyszne_order_id, 8)),
    nullif(concat_ws(' ', customer_first_name, customer_last_name), ''), total_amount, pyszne_credentials_id,
    pyszne_status = 'accepted'
  from public.pyszne_orders where branch_id = branch and pos_order_id is null and pyszne_status in ('received', 'accepted')
  union all
  select id, coalesce(nullif(platform, ''), 'other'), 'hubrise', created_at, hubrise_order_id,
    coalesce(platform_display_id, collection_code, hubrise_ref), customer_name, total_amount, hubrise_connection_id,
    hubrise_status in ('accepted', 'in_preparation')
  from public.hubrise_orders where branch_id = branch and pos_order_id is null
    and hubrise_status in ('new', 'received', 'accepted', 'in_preparation')
$$;

-- Every till asks every half minute.
create function get_delivery_dashboard(p_branch_id uuid) returns jsonb
language plpgsql stable security definer set search_path = ''
as $$
begin
  perform access.require((select organization_id from public.branches where id = p_branch_id), 'pos', 'access', p_branch_id);
  return (
    select jsonb_build_object('accepted_count', count(*) filter (where is_accepted),
      'pending_orders', coalesce(
        jsonb_agg(to_jsonb(waiting) - 'is_accepted' order by created_at) filter (where not is_accepted), '[]'))
    from access.platform_orders(p_branch_id) waiting);
end
$$;

grant execute on function get_delivery_dashboard to authenticated;
