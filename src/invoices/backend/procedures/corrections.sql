-- A buyer's tax number without its signs. Greece writes EL, and a Polish one says no more with its country.
create function access.buyer_number(invoice public.invoices) returns text
language sql immutable set search_path = ''
as $$
  select coalesce(access.digits(invoice.buyer_nip),
    nullif(regexp_replace(regexp_replace(access.plain_number(invoice.buyer_vat_id), '^GR', 'EL'), '^PL(?=\d{10}$)', ''), ''))
$$;

-- A correction changes what was sold, not to whom: whose number was wrong gets the invoice anew. What KSeF has taken stands as it is.
create function access.keep_to_corrected_invoice() returns trigger
language plpgsql security definer set search_path = ''
as $$
declare
  corrected public.invoices;
begin
  select * into corrected from public.invoices where id = new.corrected_invoice_id;
  if access.buyer_number(new) is distinct from access.buyer_number(corrected)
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
