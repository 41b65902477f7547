-- from recurring_invoices.payment_days
update recurring_invoices set payment_days = 14 where payment_days is null;
