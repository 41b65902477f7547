-- from pos_order_payments.shift_id, pos_cashier_shifts
select access.recount_takings(variadic array(select id from pos_cashier_shifts));
