-- from pos_orders.is_voided
select access.sum_up_all_sales();
