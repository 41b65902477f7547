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
