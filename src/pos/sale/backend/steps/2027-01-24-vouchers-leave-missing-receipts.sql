-- What is not subject to VAT kept the whole receipt from being printed, with the food beside it.
-- from pos_order_items
with vouchers as (
  update pos_order_items line set exclude_from_fiscal = true
  where vat_rate = -2 and not exclude_from_fiscal and (
    paid_at is null and exists (select from pos_orders where id = line.order_id and status = 'open')
    or exists (
      select from pos_order_receipts where order_id = line.order_id and receipt_number is null and line.id = any (item_ids)))
  returning id, total_price)
update pos_order_receipts
set amount = greatest(amount - (select sum(total_price) from vouchers where id = any (item_ids)), 0)
where receipt_number is null and exists (select from vouchers where id = any (item_ids));
delete from pos_order_receipts where receipt_number is null and amount = 0;
