create function access.is_ksef_invoice_of_another(invoice uuid, expense uuid) returns boolean
language sql stable security definer set search_path = ''
as $$ select exists (select from public.expenses where linked_ksef_invoice_id = invoice and id is distinct from expense) $$;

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
  -- one of a branch that the caller does not see stays as it is, and would name an invoice that no longer names it
  if access.is_ksef_invoice_of_another(p_ksef_invoice_id, p_expense_id) then
    raise exception 'Tę fakturę ma już wydatek lokalu, którego nie widzisz.' using errcode = '23514';
  end if;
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

-- How many invoices that went by an integration are in each state.
create function count_ksef_sendings(p_organization_id uuid, p_ksef_credential_id uuid)
returns table (status text, count bigint)
language sql stable set search_path = ''
as $$
  select sent.status, count(*) from public.ksef_outgoing_invoices sent
  where organization_id = p_organization_id and ksef_credential_id = p_ksef_credential_id
  group by sent.status
$$;
grant execute on function count_ksef_sendings to authenticated;

-- The integration that an invoice goes by: the branch's, unless the branch has moved to another company since. What is on its way
-- to one system stays with it. A branch without an integration sends nothing.
create function access.ksef_integration(invoice uuid) returns uuid
language sql stable security definer set search_path = ''
as $$
  select credential.id
  from public.invoices join public.branches branch on branch.id = branch_id
    join public.ksef_credentials credential on credential.organization_id = invoices.organization_id
    left join public.ksef_outgoing_invoices known on known.invoice_id = invoices.id and known.status <> 'rejected',
    lateral (select coalesce(access.digits(credential.nip) = access.digits(seller_nip), false)) its (sellers)
  where invoices.id = invoice and branch.ksef_credential_id is not null
    and (its.sellers or credential.id = branch.ksef_credential_id)
  order by its.sellers desc, credential.ksef_environment = coalesce(known.ksef_environment, credential.ksef_environment) desc,
    credential.id = branch.ksef_credential_id desc, credential.is_active desc, credential.is_production desc, credential.id
  limit 1
$$;
revoke execute on function access.ksef_integration from anon, authenticated;

-- Whether an invoice is from a time when its company had no way into KSeF yet.
create function access.is_older_than_ksef(invoice public.invoices) returns boolean
language sql stable security definer set search_path = ''
as $$
  select coalesce(invoice.created_at < since or invoice.invoice_date < (since at time zone 'Europe/Warsaw')::date, true)
  from (select least(
    (select connected_at from public.ksef_credentials
      where organization_id = invoice.organization_id and access.digits(nip) = access.digits(invoice.seller_nip)
      order by is_production desc, connected_at limit 1),
    -- integrations are deleted and made anew
    (select first.created_at from public.ksef_outgoing_invoices first join public.invoices sent on sent.id = invoice_id
      where first.organization_id = invoice.organization_id and first.status = 'confirmed'
        and access.digits(seller_nip) = access.digits(invoice.seller_nip)
      order by first.created_at limit 1)) as since) known
$$;
revoke execute on function access.is_older_than_ksef from anon, authenticated;

-- Has an invoice sent, and says its submission: the one that it has already, unless KSeF refused that. A pro forma has none.
create function access.queue_for_ksef(invoice uuid, since timestamptz default now()) returns uuid
language plpgsql security definer set search_path = ''
as $$
declare
  submission uuid;
begin
  insert into public.ksef_outgoing_invoices as known (organization_id, ksef_credential_id, ksef_environment, invoice_id,
      next_attempt_at)
    select invoices.organization_id, credential.id, coalesce(ksef_environment, 'prod'), invoices.id, since
    from public.invoices left join public.ksef_credentials credential on credential.id = access.ksef_integration(invoices.id)
    where invoices.id = invoice and invoice_type <> 'PRO' and ksef_status <> 'confirmed'
    on conflict (invoice_id) where status <> 'rejected' do update set next_attempt_at = least(known.next_attempt_at, since)
    returning id into submission;
  return submission;
end
$$;
revoke execute on function access.queue_for_ksef from anon, authenticated;

-- A new invoice goes by itself where its company's integration says so, and so does the till's, should the till not come to say it;
-- but none of a guest's to the test system, which everybody can read. Older ones stay where they are.
create function access.send_new_invoice() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  if exists (
    select from public.ksef_credentials
    where id = access.ksef_integration(new.id) and is_active
      and (auto_send_enabled or is_production and new.ksef_status = 'draft'))
  then
    perform access.queue_for_ksef(new.id, now() + interval '1 minute');
  end if;
  return null;
end
$$;
create trigger send_new after insert on invoices for each row
  when (new.invoice_type <> 'PRO' and new.ksef_status in ('not_sent', 'draft')) execute function access.send_new_invoice();

-- What waits for one system never goes to the other by itself: an invoice to try KSeF with is not issued for real, and a real one is
-- not shown to everybody. What only the test system has was never issued, and says so once the branch is done with trying. What the
-- real one has stays there, whatever is tried later.
create function access.leave_ksef_system() returns trigger
language plpgsql security definer set search_path = ''
as $$
declare
  submissions uuid[];
begin
  if tg_relid = 'public.ksef_credentials'::regclass then
    submissions := array(
      select id from public.ksef_outgoing_invoices
      where ksef_credential_id = old.id and ksef_environment <> coalesce(new.ksef_environment, 'prod'));
  else
    submissions := array(
      select outgoing.id from public.invoices join public.ksef_outgoing_invoices outgoing on invoice_id = invoices.id
      join public.ksef_credentials present on present.id = case outgoing.ksef_environment
        when 'test' then new.ksef_credential_id else access.ksef_integration(invoices.id) end
      where branch_id = new.id and outgoing.ksef_environment <> present.ksef_environment
        and (outgoing.ksef_environment = 'test' or outgoing.status in ('pending', 'offline', 'failed')));
  end if;
  with dropped as (
    delete from public.ksef_outgoing_invoices outgoing using public.invoices
    where outgoing.id = any (submissions) and invoices.id = invoice_id and (outgoing.ksef_environment = 'test'
      or outgoing.status in ('pending', 'offline', 'failed') and ksef_status not in ('sending', 'sent', 'confirmed'))
    returning invoice_id)
  update public.invoices set ksef_status = 'not_sent', ksef_status_description = null, ksef_processing_code = null,
      ksef_processing_description = null, ksef_verification_url = null, ksef_xml_hash = null, ksef_reference_number = null,
      ksef_invoice_reference = null, ksef_session_id = null, ksef_sent_at = null, ksef_confirmed_at = null,
      ksef_acquisition_timestamp = null
    where id in (select invoice_id from dropped);
  return coalesce(new, old);
end
$$;
create trigger leave_ksef_system after update on ksef_credentials for each row
  when (old.ksef_environment <> new.ksef_environment) execute function access.leave_ksef_system();
create trigger leave_ksef_system_for_good before delete on ksef_credentials for each row
  execute function access.leave_ksef_system();
create trigger leave_ksef_system after update on branches for each row
  when (old.ksef_credential_id is distinct from new.ksef_credential_id) execute function access.leave_ksef_system();

-- Whoever has let a company in again has all that failed meanwhile tried at once.
create function access.retry_ksef(credential uuid) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  last_fetch public.ksef_fetches;
begin
  update public.ksef_outgoing_invoices set next_attempt_at = now()
    where next_attempt_at > now() and error_message is not null
      and organization_id = (select organization_id from public.ksef_credentials where id = credential)
      and credential in (ksef_credential_id, access.ksef_integration(invoice_id));
  select * into last_fetch from public.ksef_fetches where ksef_credential_id = credential order by created_at desc limit 1;
  update public.ksef_sync_log set status = 'in_progress', finished_at = null, error_message = null
    where id = last_fetch.log_id and status = 'failed';
  if found then
    update public.ksef_fetches set is_done = false, next_attempt_at = now(), told_at = null where id = last_fetch.id;
  end if;
end
$$;
revoke execute on function access.retry_ksef from anon, authenticated;

create function access.retry_with_new_access() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  perform access.retry_ksef(new.id);
  return null;
end
$$;
create trigger retry after update on ksef_credentials for each row
  when ((old.auth_method, old.token, old.private_key_pem, old.is_active)
    is distinct from (new.auth_method, new.token, new.private_key_pem, new.is_active))
  execute function access.retry_with_new_access();

-- What an integration sends within an hour is one run.
create function access.log_ksef_sending(credential uuid, problem text default null, invoices integer default 1) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  run uuid := (
    select id from public.ksef_sync_log
    where ksef_credential_id = credential and sync_direction = 'upload' and started_at > now() - interval '1 hour'
    order by started_at desc limit 1 for no key update);
begin
  if run is null then
    insert into public.ksef_sync_log (organization_id, ksef_credential_id, sync_direction)
      select organization_id, id, 'upload' from public.ksef_credentials where id = credential
      returning id into run;
  end if;
  update public.ksef_sync_log set invoices_processed = invoices_processed + invoices,
      invoices_success = invoices_success + case when problem is null then invoices else 0 end,
      invoices_failed = invoices_failed + case when problem is null then 0 else invoices end,
      status = case when problem is null then 'completed' else 'failed' end, error_message = problem, finished_at = now()
    where id = run;
end
$$;
revoke execute on function access.log_ksef_sending from anon, authenticated;

-- ── Booking ─────────────────────────────────────────────────────────────────────────────────────────────────

-- An invoice's number as two people write it: capitals, blanks and signs differ.
create function access.plain_number(number text) returns text
language sql immutable set search_path = ''
as $$ select regexp_replace(upper(number), '[^[:alnum:]]', '', 'g') $$;

-- Makes the expense of a purchase invoice, in złoty. One that has its expense already keeps it; one that somebody has typed from
-- paper is linked to that. Answers {expense_id, was_linked}.
--
--   choice  columns of expenses, and seller: {company_name, address, city} for a supplier who is new
--   items   [{description, vat_rate, amount_net, amount_vat, amount_gross}]
--   splits  [{branch_id, category_id, amount_gross, percentage, attributed_month}] or []
create function access.book_ksef_invoice(invoice uuid, choice jsonb, items jsonb, splits jsonb) returns jsonb
language plpgsql security definer set search_path = ''
as $$
declare
  purchase public.ksef_invoices;
  expense public.expenses := jsonb_populate_record(null::public.expenses, choice);
  supplier uuid;
begin
  select * into purchase from public.ksef_invoices where id = invoice for no key update;
  if purchase.linked_expense_id is not null then
    return jsonb_build_object('expense_id', purchase.linked_expense_id, 'was_linked', true);
  end if;
  -- whoever types the same invoice from paper meanwhile is waited for
  perform pg_advisory_xact_lock(hashtextextended('NIP ' || purchase.organization_id || purchase.seller_nip, 0));
  select id into supplier from public.contractors
    where organization_id = purchase.organization_id and nip = purchase.seller_nip order by created_at limit 1;
  select id into expense.id from public.expenses typed
    where linked_ksef_invoice_id is null
      -- a supplier may stand among the contractors twice
      and contractor_id in (
        select id from public.contractors where organization_id = purchase.organization_id and nip = purchase.seller_nip)
      and access.plain_number(invoice_number) = access.plain_number(purchase.invoice_number)
    order by created_at limit 1;
  if expense.id is not null then
    update public.expenses set linked_ksef_invoice_id = invoice where id = expense.id;
    update public.ksef_invoices set linked_expense_id = expense.id, processing_status = 'linked_to_expense' where id = invoice;
    return jsonb_build_object('expense_id', expense.id, 'was_linked', true);
  end if;
  if supplier is null then
    insert into public.contractors (organization_id, nip, company_name, address, city, category)
      select purchase.organization_id, purchase.seller_nip, coalesce(company_name, 'Dostawca'), address, city, 'dostawca'
      from jsonb_to_record(choice -> 'seller') seller (company_name text, address text, city text)
      returning id into supplier;
  end if;
  insert into public.expenses (organization_id, branch_id, category_id, is_split, contractor_id, expense_type, invoice_number,
      expense_date, amount_net, amount_vat, amount_gross, payment_status, payment_method, payment_date, payment_due_date, notes,
      linked_ksef_invoice_id, created_by)
    select purchase.organization_id, expense.branch_id, expense.category_id, jsonb_array_length(splits) > 1, supplier,
      expense.expense_type, purchase.invoice_number,
      coalesce(purchase.issue_date, (now() at time zone 'Europe/Warsaw')::date), sum(amount_net), sum(amount_vat),
      sum(amount_gross), expense.payment_status, access.payment_method(expense.payment_status), expense.payment_date,
      expense.payment_due_date, expense.notes, invoice, expense.created_by
    from jsonb_to_recordset(items) item (amount_net numeric, amount_vat numeric, amount_gross numeric)
    returning * into expense;
  insert into public.expense_items (expense_id, description, vat_rate, amount_net, amount_vat, amount_gross)
    select expense.id, description, vat_rate, amount_net, amount_vat, amount_gross
    from jsonb_to_recordset(items) item (
      description text, vat_rate numeric, amount_net numeric, amount_vat numeric, amount_gross numeric);
  if expense.is_split then
    insert into public.expense_branch_splits (expense_id, branch_id, category_id, amount_gross, percentage, attributed_month)
      select expense.id, branch_id, category_id, amount_gross, percentage, date_trunc('month', attributed_month)
      from jsonb_to_recordset(splits) split (
        branch_id uuid, category_id uuid, amount_gross numeric, percentage numeric, attributed_month date);
    perform access.divide_expense(expense);
  end if;
  if exists (
    select from (
      select expense.branch_id, expense.category_id
      union all select branch_id, category_id from public.expense_branch_splits where expense_id = expense.id) place
    left join public.branches branch on branch.id = place.branch_id and branch.organization_id = purchase.organization_id
    left join public.expense_categories category on category.id = place.category_id and category.branch_id = branch.id
    where branch.id is null or place.category_id is not null and category.id is null)
  then
    raise exception 'Ta kategoria należy do innego lokalu. Wybierz ją jeszcze raz.' using errcode = '23514';
  end if;
  update public.ksef_invoices set linked_expense_id = expense.id, processing_status = 'linked_to_expense' where id = invoice;
  return jsonb_build_object('expense_id', expense.id, 'was_linked', false);
end
$$;
revoke execute on function access.book_ksef_invoice from anon, authenticated;

-- ── Importing ───────────────────────────────────────────────────────────────────────────────────────────────

-- Stores an invoice that KSeF has, once, with its parties and sums as they stand there. Lines say no more than the document, and
-- it is as old as that. Corrections may have come before their original. A company that bought joins the contractors, for whom it is
-- corrected and settled.
--
--   payments  [{amount, date}]; without an amount, all of it
create function access.import_own_invoice(
  organization uuid, branch uuid, by uuid, data jsonb, facts jsonb, items jsonb, payments jsonb
) returns uuid
language plpgsql security definer set search_path = ''
as $$
declare
  invoice public.invoices := jsonb_populate_record(null::public.invoices, data || facts);
  buyer_number text := coalesce(invoice.buyer_nip, invoice.buyer_vat_id);
  buyer uuid;
  known uuid;
begin
  perform access.take_turn_at_invoice_numbers(organization);
  select id into known from public.invoices
    where organization_id = organization and ksef_invoice_reference = invoice.ksef_invoice_reference;
  if found then
    return known;
  end if;
  select id into buyer from public.contractors
    where organization_id = organization and nip = buyer_number order by created_at limit 1;
  if buyer is null and buyer_number is not null then
    insert into public.contractors (organization_id, nip, company_name, address, postal_code, city, country_type, category)
      values (organization, buyer_number, coalesce(invoice.buyer_name, buyer_number), invoice.buyer_address,
        invoice.buyer_postal_code, invoice.buyer_city,
        case when invoice.buyer_nip is null then 'zagraniczny' else 'krajowy' end, 'odbiorca')
      returning id into buyer;
  end if;
  insert into public.invoices (organization_id, branch_id, created_by, contractor_id, corrected_invoice_id, ksef_status,
      ksef_confirmed_at, invoice_number, invoice_type, invoice_date, sale_date, okres_od, okres_do, due_date, place_of_issue,
      currency_code, exchange_rate, payment_method, bank_account_number, bank_name, correction_reason, corrected_invoice_number,
      corrected_invoice_date, corrected_ksef_number, ksef_invoice_reference, ksef_reference_number, ksef_xml_hash,
      ksef_verification_url, deposit_items, created_at)
    select organization, branch, by, buyer,
      (select id from public.invoices where organization_id = organization
        and ksef_invoice_reference = invoice.corrected_ksef_number),
      'confirmed', now(), invoice.invoice_number, invoice.invoice_type, invoice.invoice_date, invoice.sale_date,
      invoice.okres_od, invoice.okres_do, invoice.due_date, invoice.place_of_issue, invoice.currency_code,
      invoice.exchange_rate, invoice.payment_method, invoice.bank_account_number, invoice.bank_name,
      invoice.correction_reason, invoice.corrected_invoice_number, invoice.corrected_invoice_date,
      invoice.corrected_ksef_number, invoice.ksef_invoice_reference, invoice.ksef_reference_number, invoice.ksef_xml_hash,
      invoice.ksef_verification_url, invoice.deposit_items, least(invoice.created_at, now())
    returning id into known;
  insert into public.invoice_items (invoice_id, before_correction, name, quantity, unit, price_net, rabat_kwota, vat_rate,
      amount_net, amount_vat, amount_gross)
    select known, before_correction, name, quantity, unit, price_net, rabat_kwota, vat_rate, amount_net, amount_vat, amount_gross
    from jsonb_array_elements(items) with ordinality listed (item, place),
      jsonb_populate_record(null::public.invoice_items, item) order by place;
  update public.invoices set (seller_name, seller_nip, seller_address, seller_postal_code, seller_city, buyer_name, buyer_nip,
      buyer_vat_id, buyer_address, buyer_postal_code, buyer_city, amount_net, amount_vat, amount_gross) = (invoice.seller_name,
      invoice.seller_nip, invoice.seller_address, invoice.seller_postal_code, invoice.seller_city, invoice.buyer_name,
      invoice.buyer_nip, invoice.buyer_vat_id, invoice.buyer_address, invoice.buyer_postal_code, invoice.buyer_city, invoice.amount_net,
      invoice.amount_vat, invoice.amount_gross)
    where id = known;
  perform access.pay_invoice(known, gen_random_uuid(), amount, null, date, null)
    from jsonb_to_recordset(payments) paid (amount numeric, date date);
  update public.invoices set corrected_invoice_id = known
    where organization_id = organization and corrected_invoice_id is null
      and corrected_ksef_number = invoice.ksef_invoice_reference;
  return known;
end
$$;
revoke execute on function access.import_own_invoice from anon, authenticated;
