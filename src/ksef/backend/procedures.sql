-- Links a purchase invoice to the expense that it is, in both, or frees it. An expense has one such invoice.
create function link_ksef_invoice(p_ksef_invoice_id uuid, p_expense_id uuid default null) returns void
language plpgsql set search_path = ''
as $$
begin
  if exists (select from public.expenses
    where id = p_expense_id and linked_ksef_invoice_id is not null and linked_ksef_invoice_id <> p_ksef_invoice_id)
  then
    raise exception 'Ten wydatek ma już fakturę z KSeF. Wybierz inny.' using errcode = '23514';
  end if;
  update public.ksef_invoices set linked_expense_id = p_expense_id,
      processing_status = case when p_expense_id is null then 'pending' else 'linked_to_expense' end
    where id = p_ksef_invoice_id;
  if not found then
    perform access.refuse();
  end if;
  update public.expenses set linked_ksef_invoice_id = null
    where linked_ksef_invoice_id = p_ksef_invoice_id and id is distinct from p_expense_id;
  if p_expense_id is not null then
    update public.expenses set linked_ksef_invoice_id = p_ksef_invoice_id where id = p_expense_id;
    if not found then
      perform access.refuse();
    end if;
  end if;
end
$$;
grant execute on function link_ksef_invoice to authenticated;

-- ── Sending ─────────────────────────────────────────────────────────────────────────────────────────────────

-- Has an invoice sent, and says its submission: the one that it has already, unless KSeF refused that. A pro forma has none.
create function access.queue_for_ksef(invoice uuid, since timestamptz default now()) returns uuid
language plpgsql security definer set search_path = ''
as $$
declare
  submission uuid;
begin
  insert into public.ksef_outgoing_invoices as known (organization_id, ksef_credential_id, invoice_id, next_attempt_at)
    select invoices.organization_id, branch.ksef_credential_id, invoices.id, since
    from public.invoices join public.branches branch on branch.id = branch_id
    where invoices.id = invoice and invoice_type <> 'PRO' and ksef_status <> 'confirmed'
    on conflict (invoice_id) where status <> 'rejected' do update set next_attempt_at = least(known.next_attempt_at, since)
    returning id into submission;
  return submission;
end
$$;
revoke execute on function access.queue_for_ksef from anon, authenticated;

-- A new invoice goes by itself where the branch's integration says so, and so does the till's, should the till not come to say it.
-- Older ones stay where they are.
create function access.send_new_invoice() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  if exists (
    select from public.branches branch join public.ksef_credentials credential on credential.id = ksef_credential_id
    where branch.id = new.branch_id and credential.is_active and (auto_send_enabled or new.ksef_status = 'draft'))
  then
    perform access.queue_for_ksef(new.id, now() + interval '1 minute');
  end if;
  return null;
end
$$;
create trigger send_new after insert on invoices for each row
  when (new.invoice_type <> 'PRO' and new.ksef_status in ('not_sent', 'draft')) execute function access.send_new_invoice();
