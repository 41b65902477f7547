-- ── Delivery orders of a shift ──────────────────────────────────────────────────────────────────────────────────────

-- The payment methods whose money comes from delivery platforms.
create function access.delivery_methods(branch uuid) returns text[]
language sql stable set search_path = ''
return array(select code from public.pos_payment_methods where branch_id = branch and is_delivery_platform);

-- Paid orders whose money comes from a platform, and how much of it does. Whoever sees the branch's orders sees them.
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
  select sold.id, sold.order_number, sold.total_amount, paid.amount, sold.source, sold.created_at, method.name,
    sold.external_display_id
  from public.pos_orders sold
  cross join lateral (
    select sum(part.amount) as amount, min(part.payment_method) as code from public.pos_order_payments part
    where part.order_id = sold.id and part.payment_method = any (access.delivery_methods(sold.branch_id))) paid
  left join public.pos_payment_methods method on method.branch_id = sold.branch_id and method.code = paid.code
  where sold.shift_id = p_shift_id and sold.status in ('completed', 'paid') and not sold.is_voided and paid.amount is not null
  order by sold.created_at, sold.order_number
$$;

grant execute on function get_shift_delivery_orders to authenticated;
