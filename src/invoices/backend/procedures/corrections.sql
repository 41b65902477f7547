-- A correction changes what was sold, not to whom: whose number was wrong gets the invoice anew. What KSeF has taken stands as it is.
create function access.keep_to_corrected_invoice() returns trigger
language plpgsql security definer set search_path = ''
as $$
declare
  corrected public.invoices;
begin
  select * into corrected from public.invoices where id = new.corrected_invoice_id;
  if access.digits(new.buyer_nip) is distinct from access.digits(corrected.buyer_nip)
    or access.plain_number(coalesce(new.buyer_vat_id, '')) <> access.plain_number(coalesce(corrected.buyer_vat_id, ''))
  then
    raise exception 'Korekta nie może zmienić numeru NIP nabywcy. Skoryguj fakturę do zera i wystaw nową na właściwego nabywcę.'
      using errcode = '23514';
  elsif new.currency_code <> corrected.currency_code then
    raise exception 'Korekta musi być w walucie poprawianej faktury (%).', corrected.currency_code using errcode = '23514';
  end if;
  return new;
end
$$;
-- after the buyer is named
create trigger same_buyer before insert or update of contractor_id, buyer_name, buyer_vat_id, currency_code on invoices
  for each row when (new.corrected_invoice_id is not null and new.ksef_invoice_reference is null)
  execute function access.keep_to_corrected_invoice();
