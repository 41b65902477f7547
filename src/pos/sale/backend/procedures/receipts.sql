-- ── Fiscal receipts ─────────────────────────────────────────────────────────────────────────────────────────

-- The order of a receipt, locked, for whoever may sell there or correct its sales.
create function access.receipt_order(wanted uuid) returns public.pos_orders
language plpgsql set search_path = ''
as $$
declare
  sold public.pos_orders;
begin
  select * into sold from public.pos_orders where id = wanted for update;
  if sold.id is null or not sold.branch_id = any (access.branches('pos')) or not sold.organization_id = any (
    access.orgs_with('pos', 'pos_can_access_sales') || access.orgs_with('pos', 'pos_can_access_cashier_reports'))
  then
    perform access.refuse();
  end if;
  return sold;
end
$$;

-- Whether another till is printing the receipt, or asks its cashier about it: no printer needs longer to say what it did.
create function access.is_taken(receipt public.pos_order_receipts, till text) returns boolean
language sql stable set search_path = ''
as $$
  select receipt.receipt_number is null and receipt.taken_by is distinct from till
    and coalesce(receipt.taken_at > now() - interval '3 minutes', false)
$$;

-- What was paid without a till, such as online, owes a receipt, too, unless the till's own has these lines (printed).
create function access.owe_for_the_rest(sold public.pos_orders, printed uuid[] default '{}') returns void
language sql set search_path = ''
as $$
  insert into public.pos_order_receipts (order_id, item_ids, amount, payments)
  select sold.id, lines.ids, due, (
    select jsonb_agg(jsonb_build_object('method', payment_method, 'amount', amount) order by created_at, id)
    from public.pos_order_payments where order_id = sold.id)
  from (
    select array_agg(id) filter (where is_missing) as ids, sum(total_price) filter (where is_missing) as price,
      sum(deposit_total + case when exclude_from_fiscal then total_price else 0 end) as others
    from public.pos_order_items item
    cross join lateral (select not exclude_from_fiscal and id <> all (printed) and not exists (
        select from public.pos_order_receipts receipt where receipt.order_id = sold.id and item.id = any (item_ids))
      as is_missing) known
    where order_id = sold.id and paid_at is not null) lines
  cross join lateral (
    select least(lines.price, (select coalesce(sum(amount), 0) from public.pos_order_payments where order_id = sold.id)
      - lines.others - (select coalesce(sum(amount), 0) from public.pos_order_receipts where order_id = sold.id)) as due) paid
  where sold.receipt_number is null and lines.ids is not null and due > 0
$$;

-- The receipt that a payment owes. The till that sells takes it at once, when it is going to print it; one that was printed
-- without a network has its number.
create function access.owe_receipt(
  sold uuid, items uuid[], amount numeric, payments jsonb, key text, printing jsonb
) returns void
language sql set search_path = ''
as $$
  insert into public.pos_order_receipts
      (order_id, item_ids, amount, payments, sale_key, receipt_number, fiscal_number, taken_by, taken_at)
    select sold, items, amount, payments, nullif(key, ''), printing ->> 'receipt_number', printing ->> 'fiscal_number', printing ->> 'till',
      case when printing ->> 'till' is not null then now() end
    where amount > 0
$$;

-- An order shows the number of its last receipt, once all have come out. Its change tells the tills that ask for one.
create function access.show_receipt() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  update public.pos_orders set updated_at = now(), (receipt_number, fiscal_number) = (
      select case when bool_and(receipt_number is not null) then (array_agg(receipt_number order by id desc))[1] end,
        case when bool_and(receipt_number is not null) then (array_agg(fiscal_number order by id desc))[1] end
      from public.pos_order_receipts where order_id = new.order_id)
    where id = new.order_id and (tg_op = 'UPDATE' or receipt_number is distinct from new.receipt_number);
  return null;
end
$$;
create trigger show_receipt after insert or update of receipt_number, fiscal_number on pos_order_receipts
  for each row execute function access.show_receipt();

-- Takes a missing receipt of an order, so that this till alone prints it or takes the sale back. Says what else became of it:
-- "printed", "voided", or "busy" while another till has it.
create function take_receipt(p_order_id uuid, p_till text, p_receipt_id uuid default null) returns jsonb
language plpgsql security definer set search_path = ''
as $$
declare
  sold public.pos_orders := access.receipt_order(p_order_id);
  missing public.pos_order_receipts;
begin
  if sold.is_voided then
    return jsonb_build_object('state', 'voided');
  end if;
  perform access.owe_for_the_rest(sold);
  select * into missing from public.pos_order_receipts
    where order_id = sold.id and receipt_number is null and id = coalesce(p_receipt_id, id) order by id limit 1;
  if missing.id is null then
    return jsonb_build_object('state', 'printed');
  elsif access.is_taken(missing, p_till) then
    return jsonb_build_object('state', 'busy');
  end if;
  update public.pos_order_receipts set taken_by = p_till, taken_at = now() where id = missing.id;
  return jsonb_build_object('state', 'taken', 'receipt',
    jsonb_build_object('id', missing.id, 'key', coalesce(missing.sale_key, missing.id::text), 'item_ids', missing.item_ids,
      'amount', missing.amount, 'payments', missing.payments));
end
$$;

-- What became of a receipt, for good: the number that the printer gave it stands, whoever says later that he saw it. Tills of
-- an earlier version name the order alone.
create function answer_receipt(
  p_order_id uuid, p_receipt_id uuid, p_receipt_number text, p_fiscal_number text default null
) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  sold public.pos_orders := access.receipt_order(p_order_id);
begin
  if coalesce(trim(p_receipt_number), '') = '' then
    raise exception 'Podaj numer paragonu.';
  end if;
  perform access.owe_for_the_rest(sold);
  update public.pos_order_receipts
    set receipt_number = p_receipt_number, fiscal_number = coalesce(p_fiscal_number, fiscal_number)
    where order_id = sold.id and (receipt_number is null or receipt_number !~ '^[0-9]' and p_receipt_number ~ '^[0-9]')
      and id = coalesce(p_receipt_id, (
        select id from public.pos_order_receipts where order_id = sold.id and receipt_number is null order by id limit 1));
end
$$;

-- Somebody said by mistake that he saw an order's receipts come out: they are missing again.
create function take_back_receipt_answer(p_order_id uuid) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  sold public.pos_orders := access.receipt_order(p_order_id);
begin
  update public.pos_order_receipts set receipt_number = null where order_id = sold.id and receipt_number = 'MANUAL-OK';
end
$$;

-- The receipts that nobody saw come out, of the last three days, oldest first. An invoice takes the place of a receipt, but for
-- one that goes with it. Of those that another till began to print, station says which; is_sent, that any till did. One of
-- several that a bill was paid by is a part.
create function get_missing_receipts(p_branch_id uuid, p_till text)
returns table (
  order_id uuid, receipt_id uuid, order_number integer, amount numeric, payment_method text, created_at timestamptz,
  is_busy boolean, station text, is_sent boolean,
  is_part boolean
)
language plpgsql stable security definer set search_path = ''
as $$
begin
  perform access.require(organization_id, 'pos', 'pos_can_access_sales', id) from public.branches where id = p_branch_id;
  return query
    select sold.id as order_id, missing.id as receipt_id, sold.order_number,
      coalesce(missing.amount, sold.total_amount - others.total),
      case when jsonb_array_length(missing.payments) = 1 then missing.payments #>> '{0,method}' else sold.payment_method end,
      coalesce(missing.created_at, sold.created_at), coalesce(access.is_taken(missing, p_till), false) as is_busy,
      case when missing.taken_by <> p_till then (select name from public.pos_terminals where id = sold.terminal_id) end
        as station,
      missing.taken_at is not null as is_sent,
      sold.status not in ('completed', 'paid') or exists (
        select from public.pos_order_receipts other where other.order_id = sold.id and other.id <> missing.id) as is_part
    from public.pos_orders sold
    left join public.pos_order_receipts missing on missing.order_id = sold.id and missing.receipt_number is null
    cross join lateral (
      select coalesce(sum(total_price), 0) as total from public.pos_order_items
      where pos_order_items.order_id = sold.id and exclude_from_fiscal) others
    where sold.branch_id = p_branch_id and sold.created_at > now() - interval '3 days' and not sold.is_voided
      and sold.receipt_number is null and sold.total_amount > others.total
      and (sold.status in ('completed', 'paid') or missing.taken_at is not null)
      and not exists (select from public.invoices where pos_order_id = sold.id and not fp)
    order by coalesce(missing.created_at, sold.created_at), missing.id;
end
$$;

grant execute on function take_receipt, answer_receipt, take_back_receipt_answer, get_missing_receipts to authenticated;
