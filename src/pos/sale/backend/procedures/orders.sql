-- Stores a sale: a new order, or the payment of an open one. The same p_idempotency_key again is the same sale and gets
-- the same answer. p_total_amount is what the till asked for, without deposits; an order that comes to something else is
-- refused. p_sold_at is the time of a sale that was made offline: it happened, so nothing that changed since refuses it.
create function create_pos_order(
  p_branch_id uuid,
  p_items jsonb,
  p_payment_method text default null,
  p_discount_id uuid default null,
  p_discount_note text default null,
  p_table_id uuid default null,
  p_terminal_id uuid default null,
  p_contractor_id uuid default null,
  p_contractor_nip text default null,
  p_contractor_name text default null,
  p_status text default 'completed',
  p_existing_order_id uuid default null,
  p_is_partial_payment boolean default false,
  p_idempotency_key text default null,
  p_payments jsonb default null,
  p_shift_id uuid default null,
  p_loyalty_membership_id uuid default null,
  p_loyalty_redemption_id uuid default null,
  p_loyalty_coupon_id uuid default null,
  p_total_amount numeric default null,
  p_sold_at timestamptz default null,
  p_details jsonb default null
) returns jsonb
language plpgsql security definer set search_path = ''
as $$
begin
  raise exception 'Sprzedaż jest w budowie';
end
$$;

-- Sends a table's new lines to the kitchen, as a new order or as another round of the open one.
create function save_pos_order_to_kitchen(
  p_branch_id uuid,
  p_table_id uuid,
  p_items jsonb,
  p_existing_order_id uuid default null,
  p_terminal_id uuid default null,
  p_discount_id uuid default null,
  p_idempotency_key text default null,
  p_shift_id uuid default null,
  p_details jsonb default null
) returns jsonb
language plpgsql security definer set search_path = ''
as $$
begin
  raise exception 'Sprzedaż jest w budowie';
end
$$;

grant execute on function create_pos_order, save_pos_order_to_kitchen to authenticated;
