-- ── Recurring invoices ──────────────────────────────────────────────────────────────────────────────────────

-- The next day of a schedule after this one. A month without that day ends with it: after 28 February comes 31 March.
create function access.next_recurring_day(after date, months integer, day_of_month integer) returns date
language sql immutable set search_path = ''
as $$
  select least(first + day_of_month - 1, (first + interval '1 month')::date - 1)
  from (select (date_trunc('month', after) + make_interval(months => months))::date) month (first)
$$;

-- The first day of the schedule that is not over yet.
create function access.coming_recurring_day(schedule public.recurring_invoices) returns date
language plpgsql stable set search_path = ''
as $$
declare
  day date := schedule.next_generation_date;
begin
  while day < (now() at time zone 'Europe/Warsaw')::date loop
    day := access.next_recurring_day(day, schedule.interval_months, schedule.day_of_month);
  end loop;
  return day;
end
$$;

-- A schedule that begins or goes on makes up for nothing.
create function access.begin_recurring_invoices() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  new.next_generation_date := access.coming_recurring_day(new);
  new.retry_at := null;
  return new;
end
$$;
create trigger begin_anew before insert on recurring_invoices for each row
  execute function access.begin_recurring_invoices();
create trigger go_on before update on recurring_invoices for each row
  when (new.is_active and not old.is_active or current_user = 'authenticated' and new.next_generation_date <> old.next_generation_date)
  execute function access.begin_recurring_invoices();

-- A company or a branch that was away for a while makes up for nothing, either.
create function access.skip_recurring_invoices_of_absent() returns void
language sql security definer set search_path = ''
as $$
  update public.recurring_invoices schedule set next_generation_date = access.coming_recurring_day(schedule)
    where is_active and next_generation_date < (now() at time zone 'Europe/Warsaw')::date and not exists (
      select from public.organizations company join public.branches branch on branch.organization_id = company.id
      where branch.id = schedule.branch_id and company.status = 'active' and company.deleted_at is null
        and branch.deleted_at is null)
$$;

-- Issues the invoice that is due on this day, and says so in the history, or does nothing of it.
create function access.issue_recurring_invoice(recurring uuid, due date, exchange_rate numeric, rate_day date default null) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  today date := (now() at time zone 'Europe/Warsaw')::date;
  schedule public.recurring_invoices;
  numbering uuid;
  invoice public.invoices;
begin
  select * into schedule from public.recurring_invoices
    where id = recurring and is_active and next_generation_date = due and due <= today for update;
  if not found then
    return;
  end if;
  select id into numbering from public.invoice_patterns
    where id = schedule.pattern_id and branch_id = schedule.branch_id and invoice_type = schedule.invoice_type;
  invoice := access.store_invoice(
    (select coalesce(jsonb_object_agg(key, value), '{}') from jsonb_each(schedule.template_data) where key = any (
      '{buyer_name,buyer_address,buyer_postal_code,buyer_city,notes,annotations,bank_accounts,bank_account_number,bank_name,
        bank_swift,seller_email,seller_phone,place_of_issue,tp,tax_exempt_type,tax_exempt_basis,margin_procedure_type,ksef_notes,
        delivery,nr_klienta}'::text[]))
    || jsonb_build_object('organization_id', schedule.organization_id, 'branch_id', schedule.branch_id,
      'contractor_id', schedule.contractor_id, 'invoice_type', schedule.invoice_type, 'invoice_date', today,
      'sale_date', schedule.next_generation_date, 'due_date', today + schedule.payment_days,
      'payment_method', schedule.payment_method, 'currency_code', schedule.currency_code, 'exchange_rate', exchange_rate,
      'exchange_rate_day', rate_day,
      'created_by', schedule.created_by, 'updated_by', schedule.created_by),
    coalesce(numbering, access.invoice_pattern(schedule.branch_id, schedule.invoice_type)), schedule.template_data -> 'items');
  insert into public.recurring_invoice_history (recurring_invoice_id, generation_date, status, invoice_id, mail_to, mail_at)
    values (schedule.id, schedule.next_generation_date, 'generated', invoice.id,
      case when schedule.auto_send_email then schedule.email_recipient end, now());
  if schedule.auto_send_ksef and schedule.invoice_type <> 'PRO' then
    update public.invoices set ksef_status = 'pending' where id = invoice.id;
    perform access.queue_for_ksef(invoice.id);
  end if;
  update public.recurring_invoices
    set last_generated_invoice_id = invoice.id, retry_at = null,
      next_generation_date = access.next_recurring_day(next_generation_date, interval_months, day_of_month)
    where id = schedule.id;
end
$$;

-- Notes why the invoice that is due was not issued. It is tried again in an hour. Answers whether that is news.
create function access.note_recurring_failure(recurring uuid, reason text) returns boolean
language plpgsql security definer set search_path = ''
as $$
declare
  known text;
  day date;
begin
  update public.recurring_invoices set retry_at = now() + interval '1 hour' where id = recurring
    returning next_generation_date into day;
  select error_message into known from public.recurring_invoice_history
    where recurring_invoice_id = recurring and generation_date = day and status = 'error';
  insert into public.recurring_invoice_history (recurring_invoice_id, generation_date, status, error_message)
    select recurring, day, 'error', reason where day is not null
    on conflict (recurring_invoice_id, generation_date, status) do update set error_message = reason;
  return day is not null and known is null;
end
$$;
