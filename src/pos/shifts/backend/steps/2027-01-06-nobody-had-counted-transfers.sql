-- Tills declared none for everybody, so each shift with a transfer seemed to miss its money.
-- from pos_cashier_shifts.declared_transfer_amount
update pos_cashier_shifts set declared_transfer_amount = null, transfer_difference = 0 where declared_transfer_amount = 0;
