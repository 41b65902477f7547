-- The news that a company has paid, told by whatever knows it. All that follows from it is written in the same moment.
create function take_payment(
  p_token text, p_amount numeric, p_currency text, p_exchange_rate numeric, p_from date, p_until date, p_description text
) returns table (company text, invoice text, is_new boolean)
language plpgsql security definer set search_path = ''
as $$
declare
  payer public.organizations;
  payment public.operator_payments;
begin
  select * into payer from public.organizations where slug = p_token;
  if payer.id is null then
    raise exception 'No company has the token %', p_token using errcode = 'P0002';
  end if;
  if payer.deleted_at is not null then
    raise exception '% is in the trash: restore it first, or give the money back', payer.name using errcode = '55000';
  end if;
  insert into public.operator_payments (organization_id, period_start, period_end, amount, currency, exchange_rate,
      description, paid_on, awaits_invoice)
    select payer.id, p_from, p_until, p_amount, p_currency, p_exchange_rate, p_description,
      (now() at time zone 'Europe/Warsaw')::date, auto_generate_invoices
    from public.saas_invoice_settings
    on conflict (organization_id, period_start, period_end) where taken_back_at is null do nothing
    returning * into payment;
  is_new := payment.id is not null;
  if is_new then
    perform access.issue_invoice(payment.id);
    perform access.earn_commission(payment.id);
  else
    select * into strict payment from public.operator_payments
      where organization_id = payer.id and period_start = p_from and period_end = p_until and taken_back_at is null;
    if (payment.amount, payment.currency) is distinct from (p_amount, p_currency) then
      raise exception '% paid % % for this period already', payer.name, payment.amount, payment.currency
        using errcode = '55000';
    end if;
  end if;
  company := payer.name;
  invoice := (select invoice_number from public.saas_invoices where payment_id = payment.id);
  return next;
end
$$;

-- A tax number without what people write between its signs.
create function access.tax_number(typed text) returns text
language sql immutable set search_path = ''
return regexp_replace(upper(coalesce(typed, '')), '[^A-Z0-9]', '', 'g');

-- Where the buyer is at home: whoever has a Polish NIP is in Poland, whatever he has chosen.
create function access.country_of_buyer(chosen text, nip text) returns text
language sql immutable set search_path = ''
return case when access.is_nip(regexp_replace(access.tax_number(nip), '^PL', '')) then 'PL'
  else coalesce(nullif(upper(trim(chosen)), ''), 'PL') end;

-- Companies elsewhere in the European Union reckon the tax themselves, which their VAT number shows. Without one of their
-- country's form they pay it here; outside the Union nobody does.
create function access.pays_polish_vat(country text, nip text) returns boolean
language sql immutable set search_path = ''
return country = 'PL' or coalesce(not regexp_replace(access.tax_number(nip), '^' || case country when 'GR' then 'EL' else country end, '')
  ~ ('^(' || ('{"AT": "U\\d{8}", "BE": "[01]\\d{9}", "BG": "\\d{9,10}", "CY": "\\d{8}[A-Z]", "CZ": "\\d{8,10}", "DE": "\\d{9}", "DK": "\\d{8}",
    "EE": "\\d{9}", "ES": "[A-Z0-9]\\d{7}[A-Z0-9]", "FI": "\\d{8}", "FR": "[A-Z0-9]{2}\\d{9}", "GR": "\\d{9}", "HR": "\\d{11}",
    "HU": "\\d{8}", "IE": "\\d[A-Z0-9]\\d{5}[A-W][A-I]?", "IT": "\\d{11}", "LT": "\\d{9}(\\d{3})?", "LU": "\\d{8}", "LV": "\\d{11}",
    "MT": "\\d{8}", "NL": "\\d{9}B\\d{2}", "PT": "\\d{9}", "RO": "\\d{2,10}", "SE": "\\d{12}", "SI": "\\d{8}", "SK": "\\d{10}"}'::jsonb
    ->> country) || ')$'), false);

-- The number of the operator's next invoice. Whoever asks is the only one until his invoice is stored, so that no number is left
-- out or given twice.
create function access.next_saas_invoice_number() returns text
language plpgsql security definer set search_path = ''
as $$
declare
  pattern public.saas_invoice_settings;
  today date := (now() at time zone 'Europe/Warsaw')::date;
  number text;
begin
  select * into pattern from public.saas_invoice_settings for update;
  loop
    number := replace(replace(replace(replace(pattern.invoice_numbering_pattern,
      '{prefix}', pattern.invoice_prefix),
      '{number}', pattern.next_invoice_number::text),
      '{month}', to_char(today, 'MM')),
      '{year}', to_char(today, 'YYYY'));
    pattern.next_invoice_number := pattern.next_invoice_number + 1;
    exit when not exists (select from public.saas_invoices where invoice_number = number);
  end loop;
  update public.saas_invoice_settings set next_invoice_number = pattern.next_invoice_number where id = pattern.id;
  return number;
end
$$;

-- The invoice of a payment that awaits one, once the operator has said who sells.
create function access.issue_invoice(payment uuid) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  paid public.operator_payments;
  seller public.saas_invoice_settings;
  buyer public.organizations;
  today date := (now() at time zone 'Europe/Warsaw')::date;
  rate integer;
  net numeric;
  recipient text;
begin
  select * into seller from public.saas_invoice_settings for update;
  select * into paid from public.operator_payments where id = payment and awaits_invoice
    and organization_id is not null for update;
  if paid.id is null or coalesce(trim(seller.company_name), '') = '' or not coalesce(access.is_nip(seller.company_nip), false) then
    return;
  end if;
  select * into buyer from public.organizations where id = paid.organization_id;
  buyer.country := access.country_of_buyer(buyer.country, buyer.nip);
  rate := case when access.pays_polish_vat(buyer.country, buyer.nip) then seller.default_vat_rate else 0 end;
  net := round(paid.amount * 100 / (100 + rate), 2);
  select email into recipient from public.organization_members member join staff.people person on person.id = user_id
    where member.organization_id = buyer.id and email <> '' and (is_owner or access.administers(user_id, buyer.id))
    order by is_owner desc, member.created_at limit 1;
  insert into public.saas_invoices (organization_id, payment_id, invoice_number, invoice_date, sale_date, due_date,
      period_start, period_end, description, amount_net, amount_vat, amount_gross, vat_rate, currency, exchange_rate, status,
      buyer_company_name, buyer_nip, buyer_address, buyer_city, buyer_postal_code, buyer_country, buyer_email,
      seller_company_name, seller_nip, seller_regon, seller_address, seller_city, seller_postal_code, seller_bank_account,
      seller_bank_name, ksef_at, mail_at)
    values (buyer.id, paid.id, access.next_saas_invoice_number(), today, paid.paid_on, today + seller.invoice_due_days,
      paid.period_start, paid.period_end, coalesce(paid.description, 'Subskrypcja Kelmora'), net, paid.amount - net,
      paid.amount, rate, paid.currency, paid.exchange_rate, 'paid',
      coalesce(nullif(trim(buyer.company_name), ''), buyer.name), nullif(trim(buyer.nip), ''), nullif(trim(buyer.address), ''),
      nullif(trim(buyer.city), ''), nullif(trim(buyer.postal_code), ''), buyer.country, recipient,
      trim(seller.company_name), seller.company_nip, seller.company_regon, seller.company_address, seller.company_city,
      seller.company_postal_code, seller.company_bank_account, seller.company_bank_name,
      case when seller.auto_send_to_ksef then now() end,
      case when seller.send_invoice_email and recipient is not null then now() end);
  update public.operator_payments set awaits_invoice = false where id = paid.id;
end
$$;

-- What the partner who brought the company earns by a payment, for as many months from the first one as was agreed. Of a
-- period that ends later, the days until then count.
create function access.earn_commission(payment uuid) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  paid public.operator_payments;
  referral public.partner_referrals;
  agreed public.partners;
  first_day date;
  days integer;
  earned numeric;
begin
  select * into paid from public.operator_payments where id = payment;
  select * into referral from public.partner_referrals where organization_id = paid.organization_id for update;
  select * into agreed from public.partners where id = referral.partner_id and status <> 'rejected';
  if agreed.id is null then
    return;
  end if;
  update public.partner_referrals set status = 'subscribed' where id = referral.id;
  select min(period_start) into first_day from public.operator_payments
    where organization_id = paid.organization_id and taken_back_at is null;
  days := least(paid.period_end + 1, (first_day + make_interval(months => agreed.commission_months))::date) - paid.period_start;
  if days <= 0 then
    return;
  end if;
  earned := round(paid.amount * coalesce(paid.exchange_rate, 1) * days / (paid.period_end + 1 - paid.period_start), 2);
  insert into public.partner_commissions (partner_id, payment_id, period_start, subscription_amount, commission_percent,
      commission_amount, status)
    values (agreed.id, paid.id, paid.period_start, earned, agreed.commission_percent,
      round(earned * agreed.commission_percent / 100, 2), 'approved');
end
$$;
