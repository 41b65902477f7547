-- ── What nobody will pay ────────────────────────────────────────────────────────────────────────────────────────────

-- Closes a partly paid bill at what was paid. The rest becomes an open order of its own; gives its id.
create function access.part_from_unpaid(bill public.pos_orders) returns uuid
language plpgsql set search_path = ''
as $$
declare
  rest uuid := gen_random_uuid();
  sums record;
  paid numeric;
  closed public.pos_orders;
begin
  sums := access.bill_sums(access.stored_sale_lines(bill.id), '{}');
  paid := access.paid_for_lines(bill.id, sums.goods_before + sums.other_before, sums.deposits_before);
  insert into public.pos_orders (id, organization_id, branch_id, order_number, created_by, created_at, terminal_id, table_id,
      source, customer_name, customer_phone, notes, kitchen_status, sent_to_kitchen_at, payment_method, subtotal, total_amount,
      discount_amount, deposit_total)
    values (rest, bill.organization_id, bill.branch_id, access.next_order_number(bill.branch_id), bill.created_by,
      bill.created_at, bill.terminal_id, bill.table_id, bill.source, bill.customer_name, bill.customer_phone, bill.notes,
      bill.kitchen_status, bill.sent_to_kitchen_at, '', sums.rest, bill.total_amount - paid,
      greatest(sums.rest - bill.total_amount + paid, 0), sums.deposits - sums.deposits_before);
  perform access.take_back_stock('pos_order', bill.id);
  update public.pos_order_items set order_id = rest where order_id = bill.id and paid_at is null;
  update public.pos_orders set status = 'completed', updated_at = now(), subtotal = sums.subtotal - sums.rest, total_amount = paid,
      total_amount_net = access.net_takings(access.stored_sale_lines(bill.id), paid - sums.other_before) + sums.other_before,
      discount_amount = greatest(sums.subtotal - sums.rest - paid, 0), deposit_total = sums.deposits_before,
      kitchen_status = case when exists (select from public.pos_order_items where order_id = bill.id and served_at is null)
        then bill.kitchen_status else 'delivered' end
    where id = bill.id returning * into closed;
  update public.pos_orders set tax_amount = total_amount - total_amount_net where id = bill.id;
  perform access.take_sale_stock(closed, array(select id from public.pos_order_items where order_id = bill.id), closed.created_by,
    closed.created_at);
  perform access.note_loyalty(closed, null, null, null, null);
  return rest;
end
$$;
