-- Takes back the news of a payment: it was told wrongly, or the money went back. What had followed from it goes in the same moment,
-- but for what cannot: KSeF keeps the invoice, which is corrected to zero, and a partner keeps a commission that he was paid out.
-- Told again, it says the same and does nothing.
create function take_back_payment(p_token text, p_amount numeric, p_currency text, p_from date, p_until date)
returns table (
  company text,
  is_new boolean,
  invoice text, -- or null
  correction text, -- or null
  -- what a partner keeps
  commission numeric, -- or null
  partner text, -- or null
  paid_until date -- or null
)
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
  select * into payment from public.operator_payments
    where organization_id = payer.id and period_start = p_from and period_end = p_until
      and amount = p_amount and currency = p_currency
    order by taken_back_at desc nulls first limit 1 for update;
  if payment.id is null then
    raise exception '% has not paid % % for this period', payer.name, p_amount, p_currency using errcode = 'P0002';
  end if;
  is_new := payment.taken_back_at is null;
  if is_new then
    update public.operator_payments set taken_back_at = now(), awaits_invoice = false where id = payment.id;
    perform access.take_back_invoice(id) from public.saas_invoices where payment_id = payment.id;
    perform access.take_back_commission(payment.id);
  end if;
  company := payer.name;
  select issued.invoice_number, correcting.invoice_number into invoice, correction
    from public.saas_invoices issued left join public.saas_invoices correcting on correcting.corrects = issued.id
    where issued.payment_id = payment.id;
  select commission_amount, email into commission, partner
    from public.partner_commissions join public.partners on partners.id = partner_id where payment_id = payment.id;
  paid_until := access.paid_until(payer.id);
  return next;
end
$$;

-- Calls an invoice off, or corrects it to zero where KSeF has it or is about to. Whoever was mailed the one is mailed the other.
create function access.take_back_invoice(saas uuid) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  known public.saas_invoices;
  copy public.invoices;
  today date := (now() at time zone 'Europe/Warsaw')::date;
begin
  select * into known from public.saas_invoices where id = saas for update;
  select * into copy from public.invoices where id = known.invoice_id for update;
  if not coalesce(copy.ksef_status in ('sending', 'sent', 'confirmed'), known.ksef_number is not null) then
    update public.saas_invoices set status = 'cancelled', ksef_status = 'not_sent', ksef_note = null, ksef_at = null,
        mail_at = case when mailed_at is not null then now() end, mail_tries = 0
      where id = saas;
    delete from public.invoices where id = copy.id;
    return;
  end if;
  insert into public.saas_invoices (corrects, organization_id, invoice_number, invoice_date, sale_date, due_date, period_start,
      period_end, description, amount_net, amount_vat, amount_gross, vat_rate, currency, exchange_rate, status, buyer_company_name,
      buyer_nip, buyer_address, buyer_city, buyer_postal_code, buyer_country, buyer_email, seller_company_name, seller_nip,
      seller_regon, seller_address, seller_city, seller_postal_code, seller_bank_account, seller_bank_name, ksef_at, mail_at)
    values (known.id, known.organization_id, access.next_saas_invoice_number(), today, known.sale_date, today, known.period_start,
      known.period_end, known.description, -known.amount_net, -known.amount_vat, -known.amount_gross, known.vat_rate, known.currency,
      known.exchange_rate, 'generated', known.buyer_company_name, known.buyer_nip, known.buyer_address, known.buyer_city,
      known.buyer_postal_code, known.buyer_country, known.buyer_email, known.seller_company_name, known.seller_nip,
      known.seller_regon, known.seller_address, known.seller_city, known.seller_postal_code, known.seller_bank_account,
      known.seller_bank_name, now(), case when known.mailed_at is not null then now() end);
  update public.saas_invoices set mail_at = null where id = saas;
  delete from public.invoice_payments where invoice_id = copy.id;
end
$$;

-- A commission goes unless the partner has it already, if only a part of it.
create function access.take_back_commission(payment uuid) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  earned public.partner_commissions;
begin
  select * into earned from public.partner_commissions where payment_id = payment;
  -- a payout is noted before or after
  perform from public.partners where id = earned.partner_id for update;
  delete from public.partner_commissions using public.partners partner
    where partner_commissions.id = earned.id and partner.id = partner_id and partner_commissions.status <> 'paid'
      and commission_amount <= pending_payout;
end
$$;
