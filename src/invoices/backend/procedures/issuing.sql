-- ── What an invoice builds on ───────────────────────────────────────────────────────────────────────────────

-- The invoice whose lines hold now: the newest correction, else the invoice itself.
create function access.invoice_as_corrected(invoice uuid) returns uuid
language sql stable security definer set search_path = ''
as $$
  select coalesce(
    (select id from public.invoices where corrected_invoice_id = invoice order by created_at desc limit 1), invoice)
$$;

-- The correction or final invoice that builds on this one.
create function access.invoice_building_on(invoice uuid) returns public.invoices
language sql stable security definer set search_path = ''
as $$
  select building from public.invoices building, public.invoices known
  where known.id = invoice and (
    building.corrected_invoice_id = known.id
    or building.id in (select invoice_id from public.invoice_advances where advance_id = known.id)
    -- a later correction begins where this one ended, and a final invoice has counted on it
    or building.created_at > known.created_at and (building.corrected_invoice_id = known.corrected_invoice_id
      or building.id in (select invoice_id from public.invoice_advances where advance_id = known.corrected_invoice_id)))
  order by building.created_at desc limit 1
$$;

create function access.invoice_built_on(invoice uuid) returns text
language sql stable security definer set search_path = ''
as $$ select (access.invoice_building_on(invoice)).invoice_number $$;

-- What a correction of this invoice starts from: the invoice itself, also when a correction is named, and its lines as the newest
-- correction left them. state_id goes back with the correction, so that it is refused when somebody else was quicker.
--
--   {invoice: a row of invoices, state_id, items: rows of invoice_items,
--    advances: by how much more its advances are worth since, [{vat_rate, amount_net, amount_vat, amount_gross}]}
create function invoice_to_correct(p_invoice_id uuid) returns jsonb
language plpgsql stable set search_path = ''
as $$
declare
  original uuid := (select coalesce(corrected_invoice_id, id) from public.invoices where id = p_invoice_id);
begin
  return (
    select jsonb_build_object('invoice', to_jsonb(invoice), 'state_id', access.invoice_as_corrected(original),
      'items', access.invoice_lines(access.invoice_as_corrected(original)),
      'advances', (select coalesce(jsonb_agg(to_jsonb(change)), '[]') from access.advance_changes(original) change))
    from public.invoices invoice where id = original);
end
$$;

create function access.invoice_lines(invoice uuid) returns jsonb
language sql stable security definer set search_path = ''
as $$
  select coalesce(jsonb_agg(to_jsonb(item) order by created_at), '[]') from public.invoice_items item
  where invoice_id = invoice and not before_correction
$$;

-- The advance invoices that a buyer has paid on to the company of this branch, whoever has issued them, and that no final
-- invoice takes off yet, but for the named one. The buyer is a contractor or, without one, a name. Amounts are those after
-- corrections, for each rate of VAT. It is for whoever issues invoices there.
--
--   rates: [{vat_rate, amount_net, amount_vat, amount_gross}]
create function advances_to_settle(
  p_branch_id uuid,
  p_contractor_id uuid default null,
  p_buyer_name text default null,
  p_invoice_id uuid default null
) returns table (
  id uuid, invoice_number text, invoice_date date, currency_code text, event_id uuid, amount_gross numeric, rates jsonb)
language sql stable security definer set search_path = ''
as $$
  select advance.id, advance.invoice_number, advance.invoice_date, advance.currency_code, advance.event_id,
    (select sum((rate ->> 'amount_gross')::numeric) from jsonb_array_elements(worth.rates) rate), worth.rates
  from public.branches branch
  join public.invoices advance on advance.organization_id = branch.organization_id and advance.invoice_type = 'ZAL'
    and access.digits(advance.seller_nip) is not distinct from access.invoice_seller_nip(branch)
  cross join lateral access.invoice_rates(advance.id) worth (rates)
  where branch.id = p_branch_id and access.may_issue(branch.organization_id, branch.id)
    and case when p_contractor_id is null then advance.contractor_id is null and advance.buyer_name = p_buyer_name
      else advance.contractor_id = p_contractor_id end
    and access.advance_is_free(advance.id, p_invoice_id)
  order by advance.invoice_date, advance.created_at
$$;

-- By which NIP a branch issues invoices.
create function access.invoice_seller_nip(branch public.branches) returns text
language sql stable security definer set search_path = ''
as $$
  select access.digits(coalesce(nullif(trim(branch.company_nip), ''),
    (select nip from public.organizations where id = branch.organization_id)))
$$;

create function access.advance_is_free(advance uuid, invoice uuid) returns boolean
language sql stable security definer set search_path = ''
as $$
  select not exists (select from public.invoice_advances where advance_id = advance and invoice_id is distinct from invoice)
$$;

-- By how much more the advances of a final invoice are worth than it and its corrections have taken off, for each rate that
-- differs.
create function access.advance_changes(final uuid)
returns table (advance_id uuid, vat_rate text, amount_net numeric, amount_vat numeric, amount_gross numeric)
language sql stable security definer set search_path = ''
as $$
  with taken as (
    select part.* from public.invoice_advances part join public.invoices taking on taking.id = part.invoice_id
    where final in (taking.id, taking.corrected_invoice_id) and part.advance_id is not null)
  select advance_id, vat_rate, sum(amount_net) as amount_net, sum(amount_vat) as amount_vat,
    sum(amount_gross) as amount_gross
  from (
    select advance_id, vat_rate, -amount_net as amount_net, -amount_vat as amount_vat, -amount_gross as amount_gross from taken
    union all
    select advance_id, rate.* from (select distinct advance_id from taken) advance,
      jsonb_to_recordset(access.invoice_rates(advance_id))
        rate (vat_rate text, amount_net numeric, amount_vat numeric, amount_gross numeric)) part
  group by advance_id, vat_rate
  having (sum(amount_net), sum(amount_vat), sum(amount_gross)) <> (0, 0, 0)
$$;

-- The final invoice that no longer fits its advances, asked for by its own id, by that of an advance or of a correction of either;
-- with what is to be added to its sum.
create function final_invoice_to_correct(p_invoice_id uuid) returns table (id uuid, invoice_number text, missing numeric)
language sql stable set search_path = ''
as $$
  select final.* from public.invoices asked, access.final_invoice_off(coalesce(asked.corrected_invoice_id, asked.id)) final
  where asked.id = p_invoice_id
$$;

create function access.final_invoice_off(invoice uuid) returns table (id uuid, invoice_number text, missing numeric)
language sql stable security definer set search_path = ''
as $$
  select final.id, final.invoice_number, -sum(change.amount_gross)
  from public.invoices final, access.advance_changes(final.id) change
  where final.corrected_invoice_id is null and (final.id = invoice
    or final.id in (select invoice_id from public.invoice_advances where advance_id = invoice))
  group by final.id
$$;

-- What an invoice comes to with its corrections, for each rate of VAT.
create function access.invoice_rates(invoice uuid) returns jsonb
language sql stable security definer set search_path = ''
as $$
  select coalesce(jsonb_agg(rate), '[]') from (
    select vat_rate, sum(amount_net) as amount_net, sum(amount_vat) as amount_vat, sum(amount_gross) as amount_gross
    from public.invoice_items where invoice_id = access.invoice_as_corrected(invoice) and not before_correction
    group by vat_rate order by min(created_at)) rate
$$;

-- ── Writing ─────────────────────────────────────────────────────────────────────────────────────────────────

-- Takes the place of the lines before. A correction keeps beside them how they stood.
create function access.write_invoice_items(invoice public.invoices, items jsonb) returns void
language plpgsql security definer set search_path = ''
as $$
begin
  if invoice.corrected_invoice_id is not null
    and not exists (select from public.invoice_items where invoice_id = invoice.id and before_correction)
  then
    insert into public.invoice_items (invoice_id, before_correction, name, quantity, unit, price_net, price_gross, vat_rate,
        amount_net, amount_vat, amount_gross, rabat_kwota, pkwiu, cn, gtu)
      select invoice.id, true, name, quantity, unit, price_net, price_gross, vat_rate, amount_net, amount_vat, amount_gross,
        rabat_kwota, pkwiu, cn, gtu
      from public.invoice_items
      where not before_correction and invoice_id = (
        select id from public.invoices
        where invoice.corrected_invoice_id in (corrected_invoice_id, id) and id <> invoice.id
        order by created_at desc limit 1)
      order by created_at;
  end if;
  delete from public.invoice_items where invoice_id = invoice.id and not before_correction;
  insert into public.invoice_items (invoice_id, name, quantity, unit, price_net, price_gross, vat_rate, amount_net, amount_vat,
      amount_gross, rabat_kwota, pkwiu, cn, gtu)
    select invoice.id, name, quantity, unit, price_net, price_gross, vat_rate, round(amount_net, 2),
      round(amount_gross, 2) - round(amount_net, 2), round(amount_gross, 2), rabat_kwota, pkwiu, cn, gtu
    from jsonb_array_elements(items) with ordinality listed (item, place),
      jsonb_populate_record(null::public.invoice_items, item) order by place;
end
$$;

-- Takes the place of the advances before. Without a list, those of a final invoice stay, as they stand now.
create function access.write_invoice_advances(invoice public.invoices, advances jsonb) returns void
language plpgsql security definer set search_path = ''
as $$
begin
  advances := coalesce(advances, (
    select jsonb_agg(distinct advance_id) from public.invoice_advances where invoice_id = invoice.id and advance_id is not null), '[]');
  delete from public.invoice_advances where invoice_id = invoice.id;
  if exists (
    select from jsonb_array_elements_text(advances) chosen left join public.invoices advance
      on advance.id = chosen::uuid and advance.organization_id = invoice.organization_id and advance.invoice_type = 'ZAL'
        and advance.currency_code = invoice.currency_code and advance.contractor_id is not distinct from invoice.contractor_id
        and access.digits(advance.seller_nip) is not distinct from access.digits(invoice.seller_nip)
        and (invoice.contractor_id is not null or advance.buyer_name = invoice.buyer_name)
    where advance.id is null or not access.advance_is_free(advance.id, invoice.id))
  then
    raise exception 'Tej zaliczki nie można już rozliczyć. Wybierz zaliczki jeszcze raz.' using errcode = '23514';
  end if;
  insert into public.invoice_advances (invoice_id, advance_id, invoice_number, invoice_date, ksef_number, vat_rate, amount_net,
      amount_vat, amount_gross)
    select invoice.id, advance.id, advance.invoice_number, advance.invoice_date, advance.ksef_invoice_reference,
      rate ->> 'vat_rate', (rate ->> 'amount_net')::numeric, (rate ->> 'amount_vat')::numeric, (rate ->> 'amount_gross')::numeric
    from jsonb_array_elements_text(advances) chosen join public.invoices advance on advance.id = chosen::uuid,
      jsonb_array_elements(access.invoice_rates(advance.id)) rate;
end
$$;

-- A correction of a final invoice takes its advances off as they stand. An advance is corrected while its final invoice can still
-- be made anew, or once that can be corrected itself.
create function access.follow_corrected_advances(correction public.invoices) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  final text;
begin
  delete from public.invoice_advances where invoice_id = correction.id;
  insert into public.invoice_advances (invoice_id, advance_id, invoice_number, invoice_date, ksef_number, vat_rate, amount_net,
      amount_vat, amount_gross)
    select correction.id, advance.id, advance.invoice_number, advance.invoice_date, advance.ksef_invoice_reference, change.vat_rate,
      change.amount_net, change.amount_vat, change.amount_gross
    from access.advance_changes(correction.corrected_invoice_id) change join public.invoices advance on advance.id = change.advance_id;
  select invoice_number into final from public.invoices known
    where corrected_invoice_id is null and ksef_status not in ('sending', 'sent', 'confirmed')
      and id in (select invoice_id from public.invoice_advances where advance_id = correction.corrected_invoice_id)
      and exists (select from access.advance_changes(known.id) where advance_id = correction.corrected_invoice_id);
  if final is not null then
    raise exception 'Tę zaliczkę rozlicza faktura %. Usuń tę fakturę, skoryguj zaliczkę i wystaw fakturę jeszcze raz.', final
      using errcode = '23514';
  end if;
end
$$;

-- The sums that the lines give: of a correction the difference, of a final invoice what its advances leave.
create function access.sum_invoice(invoice uuid) returns void
language sql security definer set search_path = ''
as $$
  update public.invoices set (amount_net, amount_vat, amount_gross) = (
      select coalesce(sum(amount_net), 0), coalesce(sum(amount_vat), 0), coalesce(sum(amount_gross), 0) from (
        select sign * amount_net as amount_net, sign * amount_vat as amount_vat, sign * amount_gross as amount_gross
        from public.invoice_items, lateral (select case when before_correction then -1 else 1 end) counted (sign)
        where invoice_id = invoice
        union all
        select -amount_net, -amount_vat, -amount_gross from public.invoice_advances where invoice_id = invoice) part)
    where id = invoice
$$;

-- An event may have any number of pro formas and advances before the invoice for its payment. What is made from a pro forma takes
-- over its event.
create function access.link_invoice_to_event(invoice public.invoices, event uuid, pro_forma uuid) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  known text;
begin
  select id into event from public.events
    where organization_id = invoice.organization_id and branch_id = any (access.branches('invoices'))
      and id = coalesce(event, (select event_id from public.invoices where id = pro_forma))
    for no key update;
  if event is null then
    return;
  end if;
  select invoice_number into known from public.invoices
    where event_id = event and id <> invoice.id and invoice_type not in ('PRO', 'ZAL');
  if known is not null then
    raise exception 'To wydarzenie ma już fakturę %.', known using errcode = '23505';
  end if;
  update public.invoices set event_id = event where id = invoice.id;
  update public.events set invoice_id = invoice.id where id = event;
end
$$;

-- All of an invoice but its own row: lines, advances, sums, event and what was paid at once.
create function access.complete_invoice(invoice public.invoices, p_changes jsonb, p_items jsonb) returns void
language plpgsql security definer set search_path = ''
as $$
begin
  if p_items is not null then
    perform access.write_invoice_items(invoice, p_items);
  end if;
  if invoice.corrected_invoice_id is not null then
    perform access.follow_corrected_advances(invoice);
  elsif invoice.invoice_type = 'ROZ' then
    perform access.write_invoice_advances(invoice, p_changes -> 'advances');
  end if;
  perform access.sum_invoice(invoice.id);
  perform access.link_invoice_to_event(invoice, (p_changes ->> 'event_id')::uuid, (p_changes ->> 'pro_forma_id')::uuid);
  -- what was paid once is changed by its payments
  if p_changes ->> 'payment_status' in ('paid', 'partial')
    and not exists (select from public.invoice_payments where invoice_id = invoice.id)
  then
    perform access.pay_invoice(invoice.id, gen_random_uuid(),
      case p_changes ->> 'payment_status' when 'partial' then coalesce((p_changes ->> 'amount_paid')::numeric, 0) end,
      null, (p_changes ->> 'payment_date')::date, null);
  end if;
end
$$;

-- The columns of an invoice that p_data names and a caller may write.
create function access.invoice_columns(data jsonb, variadic others text[] default '{}') returns text
language sql stable set search_path = ''
as $$
  select string_agg(quote_ident(attname), ', ') from pg_catalog.pg_attribute
  where attrelid = 'public.invoices'::regclass and attnum > 0 and not attisdropped and data ? attname::text
    and has_column_privilege('authenticated', attrelid, attnum, 'insert') and attname <> all (others)
$$;

-- Issues an invoice: its row with seller and buyer as they are today, its lines and its number, or nothing of it. The caller's own
-- rights decide. Answers {invoice_id, invoice_number}.
--
--   p_pattern_id     numbers it; without one the number is the typed one in p_invoice_data, else the branch's usual pattern's
--   p_invoice_data   columns of invoices; those that follow from others (sums, deposit_amount, what is paid) are passed over
--     id             of the screen's making: sent again after a lost answer, it is the same invoice as the last call says it
--     payment_status 'paid' or, with amount_paid, 'partial': becomes a payment, on payment_date or today
--     advances       [id]: the advance invoices that a final invoice takes off
--     state_id       of a correction: what invoice_to_correct answered
--     event_id       the catering event that it is for
--     pro_forma_id   the pro forma that it is made from, whose event it takes over
--   p_items          [{name, quantity, unit, price_net, price_gross, vat_rate, amount_net, amount_vat, amount_gross, pkwiu, cn, gtu,
--                    rabat_kwota}]; of a correction, how the lines stand after it. price_gross only where it is what was agreed
create function create_invoice_atomic(p_pattern_id uuid, p_invoice_data jsonb, p_items jsonb, p_created_by uuid) returns jsonb
language plpgsql set search_path = ''
as $$
declare
  data jsonb := p_invoice_data || jsonb_build_object('created_by', p_created_by, 'updated_by', p_created_by);
  invoice public.invoices := jsonb_populate_record(null::public.invoices, data);
  numbering uuid := p_pattern_id;
begin
  perform access.require_self(p_created_by);
  perform access.require_issuer(invoice.organization_id, invoice.branch_id);
  -- from here on nobody else in the company issues, corrects or settles an invoice until this one is stored
  perform access.take_turn_at_invoice_numbers(invoice.organization_id);
  if exists (select from public.invoices where id = invoice.id and created_by = p_created_by) then
    perform public.replace_invoice_items(invoice.id, p_items,
      case when numbering is null and trim(invoice.invoice_number) <> '' then p_invoice_data
        else p_invoice_data - 'invoice_number' end);
    return (
      select jsonb_build_object('invoice_id', id, 'invoice_number', invoice_number) from public.invoices where id = invoice.id);
  end if;

  data := data || access.corrected_by(invoice, (data ->> 'state_id')::uuid);
  perform access.require_order_without_invoice(invoice.pos_order_id)
    where coalesce(invoice.invoice_type, 'VAT') not in ('KOR', 'KOR_ZAL', 'KOR_ROZ');
  if numbering is null and coalesce(trim(invoice.invoice_number), '') = '' then
    numbering := access.invoice_pattern(invoice.branch_id, coalesce(invoice.invoice_type, 'VAT'));
  end if;
  if numbering is not null then
    perform access.require_issuer(numbering);
  end if;
  invoice := access.store_invoice(data, numbering, p_items);
  return jsonb_build_object('invoice_id', invoice.id, 'invoice_number', invoice.invoice_number);
end
$$;

create function access.require_order_without_invoice(sale uuid) returns void
language plpgsql stable security definer set search_path = ''
as $$
declare
  known text;
begin
  select invoice_number into known from public.invoices
    where pos_order_id = sale and invoice_type not in ('KOR', 'KOR_ZAL', 'KOR_ROZ');
  if known is not null then
    raise exception 'To zamówienie ma już fakturę %.', known using errcode = '23505';
  end if;
end
$$;

-- A new invoice with its lines and, from a pattern, its number.
create function access.store_invoice(data jsonb, numbering uuid, items jsonb) returns public.invoices
language plpgsql set search_path = ''
as $$
declare
  invoice public.invoices;
begin
  if numbering is not null then
    data := data || jsonb_build_object('pattern_id', numbering, 'invoice_number', access.next_invoice_number(numbering));
  end if;
  execute format('insert into public.invoices (%1$s) select %1$s from jsonb_populate_record(null::public.invoices, $1) returning *',
    access.invoice_columns(data)) into invoice using data;
  perform access.complete_invoice(invoice, data, items);
  return invoice;
end
$$;

-- What a correction says of the invoice that it corrects.
create function access.corrected_by(correction public.invoices, state_id uuid) returns jsonb
language plpgsql stable set search_path = ''
as $$
declare
  corrected public.invoices;
begin
  if coalesce(correction.invoice_type, 'VAT') not in ('KOR', 'KOR_ZAL', 'KOR_ROZ') then
    return '{"corrected_invoice_id": null}';
  end if;
  select original.* into corrected from public.invoices named
    join public.invoices original on original.id = coalesce(named.corrected_invoice_id, named.id)
    where named.id = correction.corrected_invoice_id and named.organization_id = correction.organization_id;
  if corrected.id is null or coalesce(trim(correction.correction_reason), '') = '' then
    raise exception 'Faktura korygująca wymaga przyczyny korekty i powiązania z fakturą z systemu' using errcode = '23514';
  elsif state_id <> access.invoice_as_corrected(corrected.id) then
    raise exception 'Ktoś już skorygował tę fakturę. Otwórz korektę jeszcze raz.' using errcode = '23514';
  end if;
  return jsonb_build_object('corrected_invoice_id', corrected.id, 'corrected_invoice_number', corrected.invoice_number,
    'corrected_invoice_date', corrected.invoice_date, 'pos_order_id', corrected.pos_order_id,
    'corrected_ksef_number', coalesce(corrected.ksef_invoice_reference, corrected.ksef_reference_number));
end
$$;

-- Changes an invoice and its lines together. p_changes names the columns that somebody changed, and no others, besides what
-- create_invoice_atomic takes; p_items are all lines, or null when they stay. A contractor that is named again is written with
-- today's name and address. What was paid stays, and the status follows.
create function replace_invoice_items(p_invoice_id uuid, p_items jsonb, p_changes jsonb default '{}') returns void
language plpgsql set search_path = ''
as $$
declare
  data jsonb := p_changes || jsonb_build_object('updated_by', access.uid());
  needing text;
  invoice public.invoices;
begin
  perform access.take_turn_at_invoice_numbers(organization_id) from public.invoices where id = p_invoice_id;
  -- of an invoice that the caller sees
  needing := (select access.invoice_built_on(id) from public.invoices where id = p_invoice_id);
  if needing is not null then
    raise exception 'Na tej fakturze opiera się %, więc nie można jej zmienić.', needing using errcode = '23514';
  end if;
  execute format('update public.invoices set (%1$s) = (select %1$s from jsonb_populate_record(null::public.invoices, $1))
    where id = $2 and ksef_status not in (''sending'', ''sent'', ''confirmed'') returning *',
    access.invoice_columns(data, 'id', 'organization_id', 'invoice_type', 'pattern_id', 'pos_order_id', 'corrected_invoice_id',
      'corrected_invoice_number', 'corrected_invoice_date', 'corrected_ksef_number', 'ksef_status', 'created_by', 'created_at'))
    into invoice using data, p_invoice_id;
  if invoice.id is null then
    select * into invoice from public.invoices where id = p_invoice_id and ksef_status in ('sending', 'sent', 'confirmed');
    if found then
      raise exception 'Faktura % jest w KSeF. Możesz ją tylko skorygować.', invoice.invoice_number using errcode = '23514';
    end if;
    perform access.refuse();
  end if;
  perform access.complete_invoice(invoice, data, p_items);
end
$$;

grant execute on function create_invoice_atomic, replace_invoice_items, invoice_to_correct, advances_to_settle, final_invoice_to_correct to authenticated;

-- An invoice to a receipt names it as soon as the printer has given its number.
create function access.name_receipt_on_invoice() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  update public.invoices
    set ksef_notes = case jsonb_typeof(ksef_notes) when 'array' then ksef_notes else '[]' end
      || jsonb_build_array(jsonb_build_object('key', 'NumerParagonu', 'value', new.receipt_number))
    where pos_order_id = new.order_id and fp and ksef_status not in ('sending', 'sent', 'confirmed')
      and (ksef_notes @> jsonb_build_array(jsonb_build_object('value', new.receipt_number))) is not true;
  return null;
end
$$;
create trigger name_on_invoice after update of receipt_number on pos_order_receipts for each row
  when (old.receipt_number is null and new.receipt_number ~ '\d') execute function access.name_receipt_on_invoice();
