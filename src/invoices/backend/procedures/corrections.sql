-- A buyer's tax number without its signs. Greece writes EL, and a Polish one says no more with its country.
create function access.buyer_number(invoice public.invoices) returns text
language sql immutable set search_path = ''
as $$
  select coalesce(access.digits(invoice.buyer_nip),
    nullif(regexp_replace(regexp_replace(access.plain_number(invoice.buyer_vat_id), '^GR', 'EL'), '^PL(?=\d{10}$)', ''), ''))
$$;

-- A correction changes what was sold, not to whom: whose number was wrong gets the invoice anew. Until it is corrected to zero, he
-- stands on it as he did, though his number has been put right among the contractors since.
create function access.keep_to_corrected_invoice() returns trigger
language plpgsql security definer set search_path = ''
as $$
declare
  corrected public.invoices;
  is_same_buyer boolean;
begin
  select * into corrected from public.invoices where id = new.corrected_invoice_id;
  is_same_buyer := access.buyer_number(new) is not distinct from access.buyer_number(corrected);
  if new.contractor_id is null and corrected.contractor_id is null and access.buyer_number(new) is null then
    -- a company that was never among the contractors
    new.buyer_nip := corrected.buyer_nip;
    new.buyer_vat_id := corrected.buyer_vat_id;
  elsif not is_same_buyer and new.contractor_id = corrected.contractor_id then
    new.buyer_name := corrected.buyer_name;
    new.buyer_nip := corrected.buyer_nip;
    new.buyer_vat_id := corrected.buyer_vat_id;
    new.buyer_address := corrected.buyer_address;
    new.buyer_postal_code := corrected.buyer_postal_code;
    new.buyer_city := corrected.buyer_city;
    new.buyer_country := corrected.buyer_country;
  elsif not is_same_buyer then
    perform access.refuse_another_buyer();
  end if;
  if new.currency_code <> corrected.currency_code then
    raise exception 'Korekta musi być w walucie poprawianej faktury (%).', corrected.currency_code using errcode = '23514';
  end if;
  return new;
end
$$;
-- after the buyer is named
create trigger same_buyer before insert or update of contractor_id, buyer_name, buyer_vat_id, currency_code on invoices
  for each row when (new.corrected_invoice_id is not null and new.ksef_invoice_reference is null)
  execute function access.keep_to_corrected_invoice();

create function access.refuse_another_buyer() returns void
language plpgsql set search_path = ''
as $$
begin
  raise exception 'Korekta nie może zmienić numeru NIP nabywcy. Skoryguj fakturę do zera i wystaw nową na właściwego nabywcę.'
    using errcode = '23514';
end
$$;

-- Whoever leaves all sums as they were, after the buyer's number was put right, means to correct that number.
create function access.refuse_correction_of_number() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  if exists (
    select from public.contractors buyer
    where id = new.contractor_id and access.digits(nip) <> coalesce(access.digits(new.buyer_nip), access.digits(new.buyer_vat_id)))
  then
    perform access.refuse_another_buyer();
  end if;
  return null;
end
$$;
create trigger same_number after update of amount_gross on invoices for each row
  when (new.corrected_invoice_id is not null and new.ksef_status in ('not_sent', 'draft') and new.amount_gross = 0
    and new.amount_net = 0)
  execute function access.refuse_correction_of_number();
