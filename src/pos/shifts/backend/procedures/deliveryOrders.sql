-- ── Delivery orders of a shift ──────────────────────────────────────────────────────────────────────────────────────

create function access.paid_by_platforms(shift uuid) returns table (order_id uuid, amount numeric)
language sql stable security definer set search_path = ''
as $$
  select payment.order_id, sum(payment.amount) from public.pos_order_payments payment
  where shift_id = shift and access.payment_kind(branch_id, payment_method) = 'delivery'
  group by payment.order_id
$$;

-- Paid orders whose money comes from a platform, and how much of it does. Whoever sees the shift sees them.
create function get_shift_delivery_orders(p_shift_id uuid) returns table (
  order_id uuid,
  order_number integer,
  total_amount numeric,
  delivery_amount numeric,
  source text, -- or null
  created_at timestamptz,
  payment_method_name text, -- or null
  external_display_id text -- or null
)
language sql stable set search_path = ''
as $$
  select sold.id, sold.order_number, sold.total_amount, paid.amount as delivery_amount, sold.source, sold.created_at,
    method.name as payment_method_name,
    sold.external_display_id
  from public.pos_cashier_shifts shift
  cross join lateral access.paid_by_platforms(shift.id) paid
  join public.pos_orders sold on sold.id = paid.order_id and not sold.is_voided
  left join public.pos_payment_methods method on method.branch_id = sold.branch_id and method.code = sold.payment_method
  where shift.id = p_shift_id
  order by sold.created_at, sold.order_number
$$;

grant execute on function get_shift_delivery_orders to authenticated;
