-- What was brought over from KSeF came newest first, so that corrections did not find their original, and bore the moment of that.
-- from invoices.amount_credited, ksef_outgoing_invoices.xml
update invoices set created_at = least(created_at, (invoice_date + time '12:00') at time zone 'Europe/Warsaw')
where ksef_reference_number = ksef_invoice_reference
  and not exists (select from ksef_outgoing_invoices where invoice_id = invoices.id);

update invoices correction set corrected_invoice_id = original.id
from invoices original
where correction.corrected_invoice_id is null and correction.invoice_type like 'KOR%'
  and original.organization_id = correction.organization_id and original.id <> correction.id
  and original.ksef_invoice_reference = correction.corrected_ksef_number;

with credit as (
  select corrected_invoice_id as id, greatest(0, -min(total)) as amount
  from (
    select corrected_invoice_id, sum(amount_gross) over (partition by corrected_invoice_id order by created_at) as total
    from invoices where corrected_invoice_id is not null) later
  group by 1)
update invoices set amount_credited = credit.amount,
  payment_status = case when amount_paid >= amount_gross + deposit_amount - credit.amount then 'paid'
    when amount_paid > 0 then 'partial' else 'unpaid' end
from credit where credit.id = invoices.id and amount_credited <> credit.amount;
