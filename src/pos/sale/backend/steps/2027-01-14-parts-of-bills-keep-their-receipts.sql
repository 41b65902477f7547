-- The order alone knew its receipt. Without one of its own, what was paid of an open bill would be printed again.
-- from pos_orders
insert into pos_order_receipts
    (organization_id, branch_id, order_id, item_ids, amount, payments, receipt_number, fiscal_number, created_at)
select organization_id, branch_id, sold.id, lines.ids, paid.amount - lines.others, paid.payments, receipt_number, fiscal_number, paid.last_at
from pos_orders sold
cross join lateral (
  select array_agg(id) filter (where not exclude_from_fiscal) as ids,
    sum(deposit_total + case when exclude_from_fiscal then total_price else 0 end) as others
  from pos_order_items where order_id = sold.id and paid_at is not null) lines
cross join lateral (
  select sum(amount) as amount, max(created_at) as last_at,
    jsonb_agg(jsonb_build_object('method', payment_method, 'amount', amount) order by created_at, id) as payments
  from pos_order_payments where order_id = sold.id) paid
where status = 'open' and receipt_number is not null and lines.ids is not null and paid.amount > lines.others
  and not exists (select from pos_order_receipts where order_id = sold.id);
