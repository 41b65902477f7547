-- Refunds were counted for their order alone. Each belongs to a payment that still had as much, best to one of its own amount.
-- from payment_transactions
alter table payment_transactions add column if not exists refunded_payment_id uuid;
do $$
declare
  refund record;
begin
  for refund in
    select * from payment_transactions
    where transaction_type in ('REFUND', 'REVERSAL') and pos_order_id is not null and refunded_payment_id is null
    order by transaction_type = 'REVERSAL' desc, created_at, id
  loop
    update payment_transactions set refunded_payment_id = (
      select paid.id from payment_transactions paid
      cross join lateral (
        select coalesce(sum(amount), 0) as amount from payment_transactions
        where refunded_payment_id = paid.id and not (status in ('failed', 'cancelled') and result is not null)) returned
      where paid.pos_order_id = refund.pos_order_id and paid.status = 'confirmed'
        and paid.transaction_type in ('CARD', 'BLIK_PAYMENT')
      order by paid.amount - returned.amount >= refund.amount desc, paid.amount = refund.amount desc,
        coalesce(paid.payment_terminal_id = refund.payment_terminal_id, false) desc, paid.created_at desc, paid.id
      limit 1)
    where id = refund.id;
  end loop;
end
$$;
