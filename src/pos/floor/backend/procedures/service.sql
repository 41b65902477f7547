-- Waiters and whoever sells look after the guests.
create function access.require_waiter(branch uuid) returns void
language plpgsql stable set search_path = ''
as $$
begin
  if not exists (
    select from public.branches where id = branch and id = any (access.branches('pos')) and (
      organization_id = any (access.orgs_with('pos', 'pos_can_access_tables'))
      or organization_id = any (access.orgs_with('pos', 'pos_can_manage_tables'))
      or organization_id = any (access.orgs_with('pos', 'pos_can_access_sales'))))
  then
    perform access.refuse();
  end if;
end
$$;

-- Rounds that are already with the guests call nobody again, whatever the kitchen ticks afterwards.
create function access.leave_out_served() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  new.ready_sections := nullif(array(
    select round from unnest(new.ready_sections) round
    where not exists (select from public.pos_order_items where order_id = new.id and coalesce(nullif(section_number, 0), 1) = round)
      or exists (select from public.pos_order_items
        where order_id = new.id and coalesce(nullif(section_number, 0), 1) = round and served_at is null)
    order by round), '{}');
  return new;
end
$$;
create trigger leave_out_served before update of ready_sections on pos_orders
  for each row when (new.ready_sections <> '{}') execute function access.leave_out_served();

-- A waiter takes rounds of an order to the guests; without rounds, all that was ordered. What was added to a round after the
-- kitchen had called stays with the kitchen.
create function serve_pos_order(p_order_id uuid, p_sections integer[] default null) returns jsonb
language plpgsql security definer set search_path = ''
as $$
declare
  bill public.pos_orders;
  cooking boolean;
  waiting boolean;
begin
  select * into bill from public.pos_orders where id = p_order_id for update;
  perform access.require_waiter(bill.branch_id);
  if bill.status = 'cancelled' then
    raise exception 'To zamówienie zostało anulowane.';
  end if;
  update public.pos_order_items set served_at = now()
    where order_id = bill.id and served_at is null and (coalesce(p_sections, '{}') = '{}'
      or coalesce(nullif(section_number, 0), 1) = any (p_sections) and (is_prepared or bill.kitchen_status = 'ready'));
  select count(*) > 0, coalesce(bool_or(not is_prepared), false) and bill.kitchen_status is distinct from 'ready'
    into waiting, cooking
    from public.pos_order_items where order_id = bill.id and served_at is null;
  update public.pos_orders set updated_at = now(),
    kitchen_status = case when not waiting then 'delivered' when cooking then 'in_progress' else 'ready' end,
    ready_sections = case when waiting then nullif(array(
      select unnest(ready_sections) except select unnest(p_sections) order by 1), '{}') end
    where id = bill.id;
  return jsonb_build_object('is_paid', bill.status in ('completed', 'paid'), 'is_partial', waiting,
    -- guests who have paid may have ordered again meanwhile
    'has_other_bill', exists (select from public.pos_tables where id = bill.table_id and current_order_id <> bill.id));
end
$$;

-- Takes an order that nobody paid off its table. Money that was taken has to stand somewhere, so a bill with a payment stays.
create function cancel_table_order(p_table_id uuid, p_order_id uuid default null) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  bill public.pos_orders;
begin
  select * into bill from public.pos_orders where id = p_order_id for update;
  perform access.require_waiter(branch_id) from public.pos_tables where id = p_table_id;
  if not found or bill.branch_id <> (select branch_id from public.pos_tables where id = p_table_id) then
    perform access.refuse();
  end if;
  if bill.status in ('completed', 'paid') then
    raise exception 'Goście już zapłacili. Anuluj paragon w historii zamówień.';
  end if;
  if access.has_payment(bill.id) then
    raise exception 'Gość zapłacił już część tego rachunku. Dokończ zapłatę na kasie albo anuluj resztę w historii zamówień.';
  end if;
  update public.pos_orders set status = 'cancelled', kitchen_status = null, ready_sections = null, updated_at = now()
    where id = bill.id and status <> 'cancelled';
  -- somebody else's new bill at the table is not meant
  update public.pos_tables set status = 'free', current_order_id = null, updated_at = now()
    where id = p_table_id and (current_order_id is null or current_order_id = bill.id);
end
$$;

grant execute on function serve_pos_order, cancel_table_order to authenticated;
