-- ── Payments ────────────────────────────────────────────────────────────────────────────────────────────────
-- An invoice's payment_status, amount_paid, payment_date and amount_remaining follow from its payments by themselves.

-- Whether the caller may edit the invoice; his name then stands on it.
create function access.claim_invoice(invoice uuid) returns void
language plpgsql set search_path = ''
as $$
begin
  update public.invoices set updated_by = access.uid() where id = invoice;
  if not found then
    perform access.refuse();
  end if;
end
$$;

-- Without an amount, all that is left to pay.
create function access.pay_invoice(invoice uuid, payment uuid, amount numeric, method text, day date, note text) returns void
language plpgsql security definer set search_path = ''
as $$
begin
  insert into public.invoice_payments (id, invoice_id, amount, payment_method, payment_date, note)
    select payment, id, coalesce(round(amount, 2), amount_remaining), coalesce(method, payment_method),
      coalesce(day, (now() at time zone 'Europe/Warsaw')::date), note
    from public.invoices where id = invoice and coalesce(amount, amount_remaining) > 0
    on conflict (id) do nothing;
end
$$;

-- Adds a payment. p_payment_id is the screen's: sent again after a lost answer, it is the same payment.
create function add_invoice_payment(
  p_invoice_id uuid,
  p_amount numeric,
  p_method text default null,
  p_date date default null,
  p_note text default null,
  p_payment_id uuid default gen_random_uuid()
) returns void
language plpgsql set search_path = ''
as $$
begin
  if coalesce(round(p_amount, 2), 0) <= 0 then
    raise exception 'Podaj dodatnią kwotę wpłaty' using errcode = '23514';
  end if;
  perform access.claim_invoice(p_invoice_id);
  perform access.pay_invoice(p_invoice_id, p_payment_id, p_amount, p_method, p_date, p_note);
end
$$;

-- Takes one payment back; one that is gone already stays gone.
create function delete_invoice_payment(p_payment_id uuid) returns void
language plpgsql set search_path = ''
as $$
begin
  perform access.claim_invoice(invoice_id) from public.invoice_payments where id = p_payment_id;
  perform access.drop_invoice_payment(p_payment_id) from public.invoice_payments where id = p_payment_id;
end
$$;

create function access.drop_invoice_payment(payment uuid) returns void
language sql security definer set search_path = ''
as $$ delete from public.invoice_payments where id = payment $$;

grant execute on function add_invoice_payment, delete_invoice_payment to authenticated;
