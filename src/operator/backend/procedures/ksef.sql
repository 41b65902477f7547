-- Puts an invoice of the operator into the books of his own company, from where it goes to KSeF like any other. Called again, it
-- sends again what KSeF has not taken. The invoice and its lines come in the form of sales invoices.
create function access.copy_to_own_books(saas uuid, written jsonb, lines jsonb) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  known public.saas_invoices;
  own public.branches;
  copy public.invoices;
begin
  select * into known from public.saas_invoices where id = saas for update;
  select * into copy from public.invoices where id = known.invoice_id;
  if known.status = 'cancelled' then
    raise exception 'Ta faktura jest anulowana.' using errcode = '55000';
  elsif copy.ksef_status in ('sending', 'sent', 'confirmed') then
    return;
  end if;
  if copy.id is null then
    select branch.* into own from public.ksef_credentials credential
      join public.branches branch on branch.ksef_credential_id = credential.id and branch.deleted_at is null
      where access.digits(credential.nip) = known.seller_nip and credential.is_active and exists (
        select from public.user_roles where organization_id = credential.organization_id and role = 'super_admin')
      order by credential.is_production desc, branch.display_order, branch.id limit 1;
    if own.id is null then
      raise exception 'Firma o NIP-ie % nie ma integracji KSeF. Dodaj ją w ustawieniach swojej organizacji i wybierz w lokalu.',
        known.seller_nip using errcode = '55000';
    end if;
    insert into public.invoices (organization_id, branch_id, invoice_number, invoice_date, ksef_status, currency_code, invoice_type,
        corrected_invoice_id, corrected_invoice_number, corrected_invoice_date, corrected_ksef_number, correction_reason)
      select own.organization_id, own.id, known.invoice_number, known.invoice_date, 'pending', currency_code, invoice_type,
        (select invoice_id from public.saas_invoices where id = known.corrects), corrected_invoice_number, corrected_invoice_date,
        corrected_ksef_number, correction_reason
      from jsonb_populate_record(null::public.invoices, written)
      returning * into copy;
    insert into public.invoice_items (invoice_id, organization_id, before_correction, name, quantity, unit, price_net, vat_rate,
        amount_net, amount_vat, amount_gross)
      select copy.id, copy.organization_id, before_correction, name, quantity, unit, price_net, vat_rate, amount_net, amount_vat,
        amount_gross
      from jsonb_populate_recordset(null::public.invoice_items, lines);
    insert into public.invoice_payments (invoice_id, organization_id, amount, payment_method, payment_date)
      select copy.id, copy.organization_id, known.amount_gross, 'przelew', coalesce(known.sale_date, known.invoice_date)
      where known.status = 'paid';
  end if;
  update public.invoices set
      (transaction_type, sale_date, due_date, okres_od, okres_do, seller_name, seller_nip, seller_address, seller_postal_code,
        seller_city, buyer_name, buyer_nip, buyer_vat_id, buyer_address, buyer_postal_code, buyer_city, buyer_country,
        currency_code, exchange_rate, amount_net, amount_vat, amount_gross, payment_method, bank_account_number, bank_name,
        reverse_charge, ksef_status, ksef_status_description, ksef_processing_code, ksef_processing_description)
      = (select transaction_type, sale_date, due_date, okres_od, okres_do, seller_name, seller_nip, seller_address,
        seller_postal_code, seller_city, buyer_name, buyer_nip, buyer_vat_id, buyer_address, buyer_postal_code, buyer_city,
        buyer_country, currency_code, exchange_rate, amount_net, amount_vat, amount_gross, payment_method, bank_account_number,
        bank_name, reverse_charge, 'pending', null::text, null::text, null::text
        from jsonb_populate_record(null::public.invoices, written))
    where id = copy.id;
  perform access.queue_for_ksef(copy.id);
  update public.saas_invoices set invoice_id = copy.id, ksef_status = 'sent', ksef_note = null, ksef_at = null where id = saas;
end
$$;
