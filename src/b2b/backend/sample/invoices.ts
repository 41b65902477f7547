/*
 * Records the buyer as a contractor of the seller and bills the given orders to that new
 * contractor, all in one SQL statement.
 */
import type { Sample } from '#backend/sample/sample'
import type { Company } from './companies'

/** What one company has delivered to another, on an invoice that was issued some days ago. */
export async function addInvoice(
  { run }: Sample,
  { seller, buyer, by, orders, days }: { seller: Company; buyer: Company; by: string; orders: string[]; days: number },
) {
  // Dates count back from today in Warsaw: with days at 20, invoice and sale fall 20 days ago and
  // payment was due 6 days ago. If company_of yields no row, buyer is empty and invoice_deliveries
  // is not called.
  await run(
    `with buyer as (
       insert into contractors (organization_id, company_name, nip, address, postal_code, city, category)
       select $1, company.name, company.nip, company.address, company.postal_code, company.city, 'odbiorca'
       from access.company_of($2, $3) company returning id)
     select access.invoice_deliveries($4::uuid[], jsonb_build_object('branch_id', $5::uuid, 'contractor_id', buyer.id,
       'invoice_date', today - $7::integer, 'sale_date', today - $7::integer, 'due_date', today - $7::integer + 14,
       'payment_method', 'przelew', 'created_by', $6::uuid), access.invoice_pattern($5, 'VAT'))
     from buyer, lateral (select (now() at time zone 'Europe/Warsaw')::date) day (today)`,
    [seller.organization, buyer.branches[0], buyer.organization, orders, seller.branches[0], by, days],
  )
}
