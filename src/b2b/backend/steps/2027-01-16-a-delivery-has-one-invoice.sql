-- Deliveries had a record of their invoice apart from the sales invoices; orders did not know which of them stayed in one company.
-- from b2b_invoices.order_id, inter_org_orders.invoice_status
with issued as (
  insert into invoices (organization_id, branch_id, invoice_number, invoice_date, sale_date, due_date, buyer_name, buyer_nip,
      buyer_address, seller_name, seller_nip, seller_address, seller_postal_code, seller_city, amount_net, amount_vat, amount_gross,
      amount_paid, payment_status, payment_date, payment_method, recipient_org_id, dokumenty_wz, created_at)
    select issuer_org_id, branch.id, record.invoice_number, record.invoice_date, coalesce(shipped_at::date, record.invoice_date),
      record.due_date, buyer.name, buyer.nip, buyer.address, seller.name, seller.nip, seller.address, seller.postal_code, seller.city,
      net_amount, vat_amount, gross_amount, paid_amount,
      case record.payment_status when 'not_paid' then 'unpaid' when 'partially_paid' then 'partial' else 'paid' end, paid_at::date,
      'przelew', recipient_org_id, jsonb_build_array(order_number), record.created_at
    from b2b_invoices record
    join inter_org_orders ordered on ordered.id = record.order_id
    join lateral (
      select id from branches where organization_id = issuer_org_id order by id = source_branch_id desc nulls last, created_at, id limit 1
    ) branch on true
    cross join lateral access.company_invoiced(ordered) buyer
    cross join lateral access.company_of(branch.id, issuer_org_id) seller
    returning *
), listed as (
  -- the record knew one rate for all goods
  insert into invoice_items (invoice_id, organization_id, name, quantity, unit, price_net, vat_rate, amount_net, amount_vat, amount_gross)
    select id, organization_id, dokumenty_wz ->> 0, 1, 'szt', amount_net, '23', amount_net, amount_vat, amount_gross from issued
), paid as (
  insert into invoice_payments (invoice_id, organization_id, amount, payment_method, payment_date)
    select id, organization_id, amount_paid, payment_method, coalesce(payment_date, invoice_date) from issued where amount_paid > 0
)
update inter_org_orders ordered set sales_invoice_id = issued.id
from issued join b2b_invoices record on issuer_org_id = organization_id and record.invoice_number = issued.invoice_number
where ordered.id = record.order_id and sales_invoice_id is null;
drop table b2b_invoices cascade;
alter table inter_org_orders drop column invoice_status;

update inter_org_orders set between_companies = false
where shipped_at is not null and seller_org_id = buyer_org_id
  and (select nip from access.company_of(source_branch_id, seller_org_id))
    <> (select nip from access.company_of(delivery_branch_id, buyer_org_id)) is not true;

update inter_org_order_messages set sender_name = coalesce(
  (select full_name from staff.employments where user_id = sender_user_id and organization_id = sender_org_id),
  (select full_name from staff.people where id = sender_user_id));
