-- What guests paid online stood in no day's sales, and had no part without VAT.
-- from pos_orders.source
update pos_orders set total_amount_net = access.net_takings(access.stored_sale_lines(id), total_amount)
  where source = 'qr_menu' and status = 'completed' and total_amount_net is null;
update pos_orders set tax_amount = total_amount - total_amount_net
  where source = 'qr_menu' and status = 'completed' and tax_amount is null;
select access.sum_up_all_sales();
