-- What waits for the kitchen. An order that nobody marked as ready is forgotten with its day, or with the day that it is for.
create function access.cooking(branch uuid) returns setof public.pos_orders
language sql stable security definer set search_path = ''
as $$
  select * from public.pos_orders
  where branch_id = branch and kitchen_status in ('pending', 'preparing', 'in_progress')
    and (created_at > now() - interval '1 day' and coalesce(sent_to_kitchen_at, created_at) > now() - interval '12 hours'
      or id = any (array(select order_id from access.rung_up_for(branch))))
    and status <> 'cancelled' and not is_voided
$$;

-- The tickets of a kitchen, the longest wait first, without a word about money. What is for later waits from an hour
-- before. An order that comes back with another
-- round counts from that round, and what its guests already have is not on it.
create function get_kitchen_orders(p_branch_id uuid) returns jsonb
language plpgsql stable security definer set search_path = ''
as $$
begin
  perform access.require(organization_id, 'pos', 'pos_can_access_kitchen', id) from public.branches where id = p_branch_id;
  if not found then
    perform access.refuse();
  end if;
  return (
    with cooking as materialized (
      select * from access.cooking(p_branch_id)
    ), dishes as materialized (
      select item.* from cooking join public.pos_order_items item on item.order_id = cooking.id
      where not item.is_fee and (not item.is_prepared or cooking.ready_at is null or item.prepared_at > cooking.ready_at)
    ), extras as (
      select order_item_id,
        json_agg(json_build_object('addon_name', addon_name, 'quantity', quantity) order by id) as addons
      from public.pos_order_item_addons where order_item_id in (select id from dishes)
      group by order_item_id
    ), tickets as (
      select dishes.order_id, min(dishes.created_at) as since, json_agg(json_build_object(
          'id', dishes.id, 'product_name', product_name, 'quantity', quantity,
          'variant_name', coalesce(variant_path_names, variant_name),
          'category_name', category.name, 'parent_category_name', parent.name, 'addons', coalesce(addons, '[]'),
          'section_number', section_number, 'section_name', section_name, 'course_number', course_number,
          'plate_group', plate_group, 'notes', notes, 'kitchen_station_id', product.kitchen_station_id,
          'is_prepared', is_prepared, 'prepared_at', prepared_at) order by dishes.id) as items
      from dishes
      left join extras on order_item_id = dishes.id
      left join public.pos_products product on product.id = pos_product_id
      left join public.pos_product_categories category on category.id = product.category_id
      left join public.pos_product_categories parent on parent.id = category.parent_category_id
      group by dishes.order_id
    )
    select coalesce(json_agg(ticket order by ticket.created_at, ticket.order_number), '[]')
    from (
      select cooking.id, order_number, source, external_display_id, delivery_type, customer_name, locator_number,
        delivery_address, delivery_instructions, notes, kitchen_status, place.table_number,
        exists (select from public.pos_order_notices where order_id = cooking.id and kind = 'called_off') as is_called_off,
        greatest(coalesce(since, sent_to_kitchen_at, cooking.created_at), due_at - interval '1 hour') as created_at,
        due_at, coalesce(items, '[]') as items
      from cooking
      left join tickets on order_id = cooking.id
      left join access.rung_up_for(p_branch_id) wanted on wanted.order_id = cooking.id
      left join public.pos_tables place on place.id = table_id
    ) ticket);
end
$$;

-- Two who change dishes of one order at once wait for each other here.
create function access.order_in_kitchen(order_wanted uuid, organization uuid) returns public.pos_orders
language plpgsql security definer set search_path = ''
as $$
declare
  found_order public.pos_orders;
begin
  select * into found_order from public.pos_orders where id = order_wanted and organization_id = organization for update;
  perform access.require(found_order.organization_id, 'pos', 'pos_can_access_kitchen', found_order.branch_id);
  return found_order;
end
$$;

-- Follows the dishes with the state of their order. ready_sections names every round whose dishes are all prepared. What
-- was served or cancelled stays so.
create function access.settle_kitchen(bill public.pos_orders) returns text
language plpgsql security definer set search_path = ''
as $$
declare
  rounds integer[];
  state text;
begin
  select array_agg(round order by round) filter (where done),
      case when coalesce(bool_and(done), true) then 'ready' when bool_or(started) then 'in_progress' else 'pending' end
    into rounds, state
    from (
      select coalesce(nullif(section_number, 0), 1) as round, bool_and(is_prepared) as done, bool_or(is_prepared) as started
      from public.pos_order_items where order_id = bill.id and not is_fee group by 1) served;
  if bill.kitchen_status is null or bill.kitchen_status = 'delivered' then
    return bill.kitchen_status;
  end if;
  update public.pos_orders set kitchen_status = state, ready_sections = coalesce(rounds, '{}')
    where id = bill.id and (kitchen_status, ready_sections) is distinct from (state, coalesce(rounds, '{}'));
  return state;
end
$$;

create function toggle_kitchen_item_prepared(p_item_id uuid, p_is_prepared boolean, p_organization_id uuid) returns jsonb
language plpgsql security definer set search_path = ''
as $$
declare
  bill public.pos_orders := access.order_in_kitchen(
    (select order_id from public.pos_order_items where id = p_item_id), p_organization_id);
begin
  update public.pos_order_items set is_prepared = p_is_prepared, prepared_at = case when p_is_prepared then now() end
    where id = p_item_id and is_prepared <> p_is_prepared;
  return jsonb_build_object('kitchen_status', access.settle_kitchen(bill));
end
$$;

-- Without dishes, all of the order; a station names its own.
create function mark_kitchen_order_ready(p_order_id uuid, p_organization_id uuid, p_item_ids uuid[] default null) returns jsonb
language plpgsql security definer set search_path = ''
as $$
declare
  bill public.pos_orders := access.order_in_kitchen(p_order_id, p_organization_id);
begin
  -- the cook has seen that nobody wants it any more: it is not ready for anybody
  if exists (select from public.pos_order_notices where order_id = bill.id and kind = 'called_off') then
    update public.pos_orders set kitchen_status = 'delivered', ready_sections = null where id = bill.id;
    return '{"kitchen_status": "delivered"}';
  end if;
  update public.pos_order_items set is_prepared = true, prepared_at = now() where order_id = bill.id and not is_prepared
    and (p_item_ids is null or id = any (p_item_ids));
  return jsonb_build_object('kitchen_status', access.settle_kitchen(bill));
end
$$;

grant execute on function get_kitchen_orders, toggle_kitchen_item_prepared, mark_kitchen_order_ready to authenticated;
