-- from events.invoice_id
update invoices set event_id = events.id from events where events.invoice_id = invoices.id;
