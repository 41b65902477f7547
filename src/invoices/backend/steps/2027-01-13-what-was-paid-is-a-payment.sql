-- Only what was paid in parts had payments, and seller and buyer were read from the branch and the contractor of the day.
-- from invoices.amount_paid, invoices.deposit_items
update invoices set deposit_amount = coalesce((select sum((item ->> 'amount')::numeric) from jsonb_array_elements(
  case jsonb_typeof(deposit_items) when 'array' then deposit_items end) item), deposit_amount, 0);

with known as materialized (select invoice_id from invoice_payments)
insert into invoice_payments (invoice_id, organization_id, amount, payment_method, payment_date)
select id, organization_id, case payment_status when 'paid' then amount_gross + deposit_amount else amount_paid end, payment_method,
  coalesce(payment_date, invoice_date)
from invoices
where (amount_paid > 0 or payment_status = 'paid') and amount_gross > 0 and id not in (select invoice_id from known);

update invoices set amount_paid = (select sum(amount) from invoice_payments where invoice_id = invoices.id)
where id in (select invoice_id from invoice_payments);

update invoices set seller_name = seller.name, seller_nip = seller.nip, seller_address = seller.address,
  seller_postal_code = seller.postal_code, seller_city = seller.city
from (
  select branch.id, coalesce(nullif(trim(company_legal_name), ''), company_name, branch.name) as name,
    coalesce(nullif(trim(company_nip), ''), nip) as nip,
    coalesce(nullif(trim(company_address), ''), company.address) as address,
    coalesce(nullif(trim(company_postal_code), ''), company.postal_code) as postal_code,
    coalesce(nullif(trim(company_city), ''), company.city) as city
  from branches branch
  -- a branch that is no company of its own sells in the name of the whole
  left join organizations company on company.id = branch.organization_id and coalesce(trim(company_nip), '') = ''
) seller
where seller.id = branch_id;

update invoices set buyer_name = company_name, buyer_nip = nip, buyer_address = contractors.address,
  buyer_postal_code = contractors.postal_code, buyer_city = contractors.city
from contractors where contractors.id = contractor_id;
