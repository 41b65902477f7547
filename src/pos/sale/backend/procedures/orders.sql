-- ── The sale ────────────────────────────────────────────────────────────────────────────────────────────────

-- Stores a sale, wholly or not at all: a new order, the payment of an open one or of some of its lines, or a round for the
-- kitchen (p_status 'open' without a partial payment). The same p_idempotency_key again is the same sale and gets the same
-- answer.
--
-- p_total_amount is what the till asked for, without deposits; an order that comes to something else is refused.
-- p_seconds_ago says when a sale was made offline, whatever the till's clock shows; tills of the build before send the time
-- itself, p_sold_at. Such a sale has happened, and so has one whose card payment is among p_details: it is stored whatever has
-- changed since, and the order's deviations say what differs. p_cashier_id is whoever made a sale offline.
create function create_pos_order(
  p_branch_id uuid,
  p_items jsonb,
  p_payment_method text default null,
  p_discount_id uuid default null,
  p_discount_note text default null,
  p_table_id uuid default null,
  p_terminal_id uuid default null,
  p_contractor_id uuid default null,
  p_contractor_nip text default null,
  p_contractor_name text default null,
  p_status text default 'completed',
  p_existing_order_id uuid default null,
  p_is_partial_payment boolean default false,
  p_idempotency_key text default null,
  p_payments jsonb default null,
  p_shift_id uuid default null,
  p_loyalty_membership_id uuid default null,
  p_loyalty_redemption_id uuid default null,
  p_loyalty_coupon_id uuid default null,
  p_total_amount numeric default null,
  p_sold_at timestamptz default null,
  p_details jsonb default null,
  p_cashier_id uuid default null,
  p_seconds_ago numeric default null
) returns jsonb
language plpgsql security definer set search_path = ''
as $$
declare
  branch record;
  cashier uuid;
  fingerprint text;
  request public.pos_order_requests;
  offline boolean := p_sold_at is not null or p_seconds_ago is not null;
  partial boolean := coalesce(p_is_partial_payment, false);
  pays boolean := partial or coalesce(p_status, 'completed') <> 'open';
  method text := coalesce(p_payment_method, '');
  -- the money is taken, so the sale is stored whatever it differs in
  taken boolean;
  instant timestamptz;
  named uuid[];
  bill public.pos_orders;
  sold public.pos_orders;
  rung_up public.pos_orders;
  before_round public.pos_orders;
  called_off boolean;
  changed_to numeric;
  discount public.pos_discounts;
  lines access.sale_line[];
  stored access.sale_line[] := '{}';
  paid_now uuid[] := '{}';
  sums record;
  -- goods that nobody has paid, and what the discount took off those that are paid, before and now
  unpaid numeric;
  taken_off numeric;
  off numeric := 0;
  shared record;
  code record;
  amount numeric := 0;
  before numeric := 0;
  parts jsonb := '[]';
  -- lines that somebody has paid already, and what the guest has paid for them once more
  served uuid[] := '{}';
  surplus numeric := 0;
  seen_deposits numeric;
  -- what of it no receipt names
  unprinted numeric := 0;
  owed numeric := 0;
  kept jsonb := '[]';
  shift public.pos_cashier_shifts;
  deviations jsonb;
  warnings jsonb := '[]';
  wrong text;
begin
  select branches.organization_id, branches.created_at, coalesce(allow_price_editing, false) as free_prices,
      coalesce(cashier_reports_enabled, false) as keeps_shifts into branch
    from public.branches left join public.pos_branch_settings on branch_id = branches.id where branches.id = p_branch_id;
  cashier := access.require_seller(branch.organization_id, p_branch_id, p_shift_id, offline, p_cashier_id);
  p_items := access.as_list(p_items);
  fingerprint := access.sale_fingerprint(
    p_items, method, p_payments, p_discount_id, p_loyalty_redemption_id, p_loyalty_coupon_id);
  request := access.known_request(p_branch_id, p_idempotency_key, fingerprint, pays);
  if request.fingerprint = fingerprint or request.order_id is not null and not pays then
    perform access.link_sale(request.order_id, p_branch_id, p_details);
    -- the guest has shown his card since the first try
    perform access.note_late_card(request.order_id, p_loyalty_membership_id, access.as_uuid(p_details ->> 'visit'));
    return access.sale_answer(request, true, '[]');
  elsif request.order_id is not null then
    p_existing_order_id := request.order_id;
    p_items := access.as_stored(p_items, request.item_ids);
  end if;
  taken := offline or access.is_charged(p_branch_id, p_details);
  instant := access.moment_of_sale(coalesce(now() - p_seconds_ago * interval '1 second', p_sold_at),
    branch.created_at, p_shift_id);

  -- the open order that goes on, and the lines that it does not have yet
  named := array(select access.as_uuid(item ->> 'existing_item_id') from jsonb_array_elements(p_items) item
    where item ->> 'existing_item_id' is not null);
  bill := access.continued_order(p_branch_id, p_existing_order_id, p_table_id, not pays);
  if bill.status <> 'open' or bill.is_voided then
    if named <> '{}' then
      deviations := access.mark_deviation(deviations, taken, access.closed_bill(bill), 'order', '#' || bill.order_number);
    end if;
    bill := null;
  elsif pays and access.payment_conflict(bill, named, taken) is not null then
    deviations := access.mark_deviation(deviations, taken, access.payment_conflict(bill, named, taken), 'order',
      '#' || bill.order_number);
  end if;
  -- a round that was sent late has opened another bill than the one that it was taken down for, which was paid meanwhile
  if pays and bill.id is not null then
    select ended.* into before_round from public.pos_order_items item join public.pos_orders ended on ended.id = order_id
      where item.id = any (named) and ended.id <> bill.id and ended.branch_id = p_branch_id and item.paid_at is not null
      limit 1;
    if found then
      deviations := access.mark_deviation(deviations, taken, access.closed_bill(before_round), 'order',
        '#' || before_round.order_number);
    end if;
  end if;
  rung_up := access.rung_up_as(p_branch_id, p_details);
  if rung_up.id is not null and rung_up.id is distinct from bill.id then
    deviations := access.mark_deviation(deviations, taken,
      format('To zamówienie z platformy jest już nabite jako #%s.', rung_up.order_number), 'platform_order',
      '#' || rung_up.order_number);
  end if;
  -- what has become of the platform's order since the till loaded it
  called_off := access.is_called_off(p_branch_id, p_details);
  changed_to := access.changed_total(p_branch_id, p_details);
  if called_off then
    deviations := access.mark_deviation(deviations, taken,
      'To zamówienie zostało anulowane na platformie. Usuń je z rachunku ikoną kosza.', 'platform_order');
  end if;
  if changed_to is not null then
    deviations := access.mark_deviation(deviations, taken,
      format('To zamówienie zmieniło się na platformie i wynosi teraz %s. Usuń je z rachunku ikoną kosza i załaduj ponownie.',
        access.zloty(changed_to)), 'platform_order', null, access.zloty(changed_to),
      access.zloty((p_details #>> '{platform_order,total}')::numeric));
  end if;
  if bill.id is not null then
    stored := access.stored_sale_lines(bill.id);
  end if;
  -- who still sits there pays, and so does a platform for what it has ordered
  if bill.id is null and not taken and access.platform_table(p_branch_id, p_details) is null then
    perform access.require_open_branch(p_branch_id);
  end if;
  lines := access.read_sale_lines(p_items, branch.organization_id, p_branch_id, array(select id from unnest(stored)));
  if lines = '{}' and bill.id is null then
    raise exception 'Koszyk jest pusty.';
  end if;
  -- NaN is a number too, and larger than any other
  select product_name into wrong from unnest(lines)
    where quantity <= 0 or quantity > 9999 or not unit_price between 0 and 1000000
      or exists (select from unnest(addons) addon
        where not (addon.total_price between 0 and 1000000 and addon.unit_price between 0 and 1000000
          and addon.quantity between 0 and 9999))
      or exists (select from unnest(fees || deposits) charge
        where not (charge.unit_price between 0 and 1000000 and charge.quantity between 0 and 1000000))
    limit 1;
  if wrong is not null then
    raise exception 'Nieprawidłowa ilość lub cena: %', wrong;
  end if;
  select product_name into wrong from unnest(lines) where not access.is_vat_rate(vat_rate)
    or exists (select from unnest(addons) addon where not access.is_vat_rate(addon.vat_rate)) limit 1;
  if wrong is not null then
    raise exception 'Nieprawidłowa stawka VAT: %', wrong;
  end if;
  if not p_total_amount between 0 and 10000000 then
    raise exception 'Nieprawidłowa kwota sprzedaży: %', p_total_amount;
  end if;
  if not branch.free_prices then
    deviations := access.check_prices(deviations, lines, taken, p_branch_id, method, p_details);
  end if;

  -- the discount
  if p_discount_id is not null then
    select * into discount from public.pos_discounts where id = p_discount_id and branch_id = p_branch_id;
    if discount.id is null or not discount.is_active and discount.updated_at < now() - interval '1 day' then
      deviations := access.mark_deviation(deviations, taken, 'Tego rabatu już nie ma. Wybierz inny.', 'discount', discount.name);
    end if;
    if pays and discount.note_required and coalesce(trim(p_discount_note), '') = '' then
      deviations := access.mark_deviation(deviations, taken, 'Notatka jest wymagana dla tego rabatu', 'note', discount.name);
    end if;
  elsif p_details ? 'platform_discount' and access.platform_table(p_branch_id, p_details) is not null then
    discount.discount_type := 'fixed';
    discount.name := p_details #>> '{platform_discount,name}';
    discount.value := greatest((p_details #>> '{platform_discount,value}')::numeric, 0);
  elsif not pays or coalesce((p_details ->> 'keeps_discount')::boolean, false) then
    discount.discount_type := bill.discount_type;
    discount.name := bill.discount_name;
    discount.value := bill.discount_value;
  end if;

  -- what is due now
  if pays then
    paid_now := named || array(select id from unnest(lines));
    served := access.served_before(lines, p_branch_id);
  end if;
  sums := access.bill_sums(stored || lines, paid_now);
  if bill.id is not null then
    before := access.paid_for_lines(bill.id, sums.goods_before + sums.other_before, sums.deposits_before);
  end if;
  unpaid := sums.goods - sums.goods_before;
  taken_off := greatest(sums.goods_before + sums.other_before - before, 0);
  if pays then
    -- these lines may be a part of a bill that only the till knows, and get their share of its voucher
    select whole.* into shared
      from jsonb_to_record(case when bill.id is null and discount.discount_type = 'fixed' then p_details -> 'whole_bill' end)
        whole (goods numeric, unpaid numeric, taken numeric)
      where whole.unpaid between sums.goods_now and 10000000 and whole.taken between 0 and 10000000;
    off := access.discount_on(sums.goods_now, coalesce(shared.unpaid, unpaid), coalesce(shared.goods, sums.goods),
      coalesce(shared.taken, taken_off), discount.discount_type, discount.value);
    amount := sums.goods_now - off;
    if not partial and coalesce(p_loyalty_redemption_id, p_loyalty_coupon_id) is not null then
      code := access.loyalty_discount(branch.organization_id, p_loyalty_redemption_id, p_loyalty_coupon_id, amount);
      if code.wrong is not null then
        deviations := access.mark_deviation(deviations, taken, code.wrong, 'loyalty_code', code.name);
      end if;
      amount := amount - coalesce(code.off, 0);
    end if;
    amount := amount + sums.other_now;
    if p_total_amount <> amount then
      -- a share that cannot be worked out here leaves a trace
      deviations := access.mark_deviation(deviations, taken or bill.id is null and coalesce(case discount.discount_type
        when 'fixed' then p_total_amount between amount and sums.goods_now + sums.other_now
        when 'final_price' then p_total_amount between sums.other_now and amount end, false), format(
          'Na kasie jest do zapłaty %s, a zamówienie wynosi %s. Otwórz je ponownie.', access.zloty(p_total_amount),
          access.zloty(amount)), 'total', null, access.zloty(amount), access.zloty(p_total_amount));
      select sum(deposit_total), coalesce(sum(deposit_total + case when exclude_from_fiscal then total_price else 0 end), 0)
        into seen_deposits, unprinted from unnest(stored) where is_paid and id = any (named);
      if seen_deposits is not null and p_total_amount > amount then
        -- somebody has paid a part of the bill already: only the rest was due
        surplus := p_total_amount - amount + seen_deposits;
      else
        amount := p_total_amount;
      end if;
    end if;
    parts := access.read_payments(method, p_payments, amount + sums.deposits_now + surplus);
    if exists (select from jsonb_array_elements(parts) part where not access.takes_payment(p_branch_id, part ->> 'method')) then
      deviations := access.mark_deviation(deviations, taken, 'Wybierz metodę płatności.', 'method');
    end if;
    deviations := access.check_payments(deviations, taken, parts, amount + sums.deposits_now + surplus);
    kept := access.kept_payments(p_branch_id, parts, surplus);
    owed := surplus + least(amount + sums.deposits_now, (
      select coalesce(sum(total_price + deposit_total), 0) from unnest(lines) where id = any (served)));
  end if;

  -- the order as it then stands
  sold := jsonb_populate_record(bill, access.order_details(p_details));
  if bill.id is null then
    sold.id := gen_random_uuid();
    sold.organization_id := branch.organization_id;
    sold.branch_id := p_branch_id;
    sold.created_at := instant;
    sold.updated_at := now();
    sold.table_id := (select id from public.pos_tables where id = p_table_id and branch_id = p_branch_id);
    sold.is_voided := false;
    sold.payment_method := '';
  end if;
  -- what a guest ordered by himself is sold by whoever takes it over
  sold.created_by := coalesce(bill.created_by, cashier);
  sold.terminal_id := coalesce(
    (select id from public.pos_terminals where id = p_terminal_id and branch_id = p_branch_id), bill.terminal_id);
  if p_terminal_id is not null and sold.terminal_id is null then
    deviations := access.mark_deviation(deviations, taken, 'Tej kasy już nie ma (pos_orders_terminal_id_fkey)', 'terminal');
  end if;
  shift := access.shift_of_sale(p_branch_id, p_shift_id, instant);
  -- the money is in the drawer of whoever took it
  sold.shift_id := case when pays then shift.id else coalesce(shift.id, bill.shift_id) end;
  if p_shift_id is not null and (shift.id, shift.status) is distinct from (p_shift_id, 'open') then
    deviations := access.mark_deviation(deviations, true, '', 'shift');
  end if;
  -- the guest has paid, so the sale is kept; whoever counts the drawers sees where this money comes from
  if pays and p_shift_id is null and branch.keeps_shifts
    and not branch.organization_id = any (access.orgs_with('pos', 'pos_can_skip_shift_open'))
  then
    deviations := access.mark_deviation(deviations, true, '', 'no_shift');
  end if;

  sold.subtotal := sums.subtotal;
  unpaid := unpaid - sums.goods_now;
  sold.total_amount := before + amount + sums.rest
    - access.discount_on(unpaid, unpaid, sums.goods, taken_off + off, discount.discount_type, discount.value);
  sold.discount_amount := greatest(sold.subtotal - sold.total_amount, 0);
  sold.deposit_total := sums.deposits;
  sold.discount_type := discount.discount_type;
  sold.discount_name := discount.name;
  sold.discount_value := discount.value;
  sold.status := 'open';
  if pays then
    sold.discount_note := nullif(trim(p_discount_note), '');
    sold.contractor_id := (
      select id from public.contractors where id = p_contractor_id and organization_id = branch.organization_id);
    sold.contractor_nip := p_contractor_nip;
    sold.contractor_name := p_contractor_name;
    sold.payments := access.all_payments(bill, kept);
    sold.payment_method := case when jsonb_array_length(sold.payments) > 1 then 'mixed'
      else coalesce(sold.payments #>> '{0,method}', method) end;
    if sold.payment_method <> 'mixed' then
      sold.payments := null;
    end if;
    -- a part of an open bill may be all that is stored of it so far; else another till has taken money for the rest meanwhile
    if sums.unpaid = '{}' and (not partial or bill.id is null or coalesce((p_details ->> 'is_rest_stored')::boolean, false)) then
      sold.status := 'completed';
      sold.total_amount_net := access.net_takings(stored || lines, sold.total_amount - sums.other) + sums.other;
      sold.tax_amount := sold.total_amount - sold.total_amount_net;
    elsif not partial then
      warnings := jsonb_build_array(format('Do zamówienia #%s doszły pozycje, które trzeba jeszcze opłacić: %s',
        bill.order_number, array_to_string(sums.unpaid, ', ')));
    end if;
  end if;
  -- a guest's order that nobody has accepted yet is accepted by whoever sends or pays it
  if lines <> '{}' or bill.source = 'qr_menu' and bill.kitchen_status is null then
    -- what was eaten before the network came back does not go to the kitchen, nor does what it has had on another bill
    if instant > now() - interval '1 hour' and (cardinality(served) < cardinality(lines)
      or bill.source = 'qr_menu' and bill.kitchen_status is null)
    then
      sold.kitchen_status := 'pending';
      sold.sent_to_kitchen_at := now();
    elsif bill.id is null or bill.kitchen_status is null then
      sold.kitchen_status := 'delivered';
    end if;
  end if;
  sold.deviations := nullif(coalesce(bill.deviations, '[]') || coalesce(deviations, '[]'), '[]');

  if bill.id is not null and pays then
    perform access.owe_for_the_rest(bill, named);
  end if;
  warnings := warnings || access.store_sale(sold, bill, lines, paid_now, kept, instant, cashier, served);
  insert into public.pos_order_notices (order_id, kind, amount) select sold.id, 'paid_twice', owed where owed > 0;
  -- it was rung up without a network: kitchen and till have not heard of it
  insert into public.pos_order_notices (order_id, kind, amount)
    select sold.id, case when called_off then 'called_off' else 'changed' end,
      case when called_off then amount + sums.deposits_now else changed_to end
    where called_off or changed_to is not null;
  perform access.link_sale(sold.id, p_branch_id, p_details);
  perform access.settle_sale(shift, kept, instant);
  if pays then
    perform access.note_loyalty(sold, p_loyalty_membership_id, access.as_uuid(p_details ->> 'visit'),
      case when not partial then p_loyalty_redemption_id end, case when not partial then p_loyalty_coupon_id end);
  end if;
  perform access.owe_receipt(
    sold.id, paid_now, amount - sums.other_now + greatest(surplus - unprinted, 0), parts, p_idempotency_key, p_details -> 'printing');
  request := access.remember_request(p_branch_id, p_idempotency_key, fingerprint, sold.id, amount + surplus, array(
    select coalesce(line.id, access.as_uuid(item ->> 'existing_item_id'))
    from jsonb_array_elements(p_items) with ordinality sent (item, place) left join unnest(lines) line using (place)
    order by place));
  return access.sale_answer(request, false, warnings)
    || case when pays and p_shift_id is not null and shift.id is null
      then '{"is_shift_closed": true}'::jsonb else '{}' end;
end
$$;

-- Sends a table's new lines to the kitchen, as a new order or as another round of the open one.
create function save_pos_order_to_kitchen(
  p_branch_id uuid,
  p_table_id uuid,
  p_items jsonb,
  p_existing_order_id uuid default null,
  p_terminal_id uuid default null,
  p_discount_id uuid default null,
  p_idempotency_key text default null,
  p_shift_id uuid default null,
  p_details jsonb default null
) returns jsonb
language plpgsql security definer set search_path = ''
as $$
declare
  answer jsonb := public.create_pos_order(p_branch_id, p_items, p_status => 'open', p_table_id => p_table_id,
    p_existing_order_id => p_existing_order_id, p_terminal_id => p_terminal_id, p_discount_id => p_discount_id,
    p_idempotency_key => p_idempotency_key, p_shift_id => p_shift_id, p_details => p_details);
begin
  return answer - '{status, amount, receipt_id, is_shift_closed}'::text[]
    || jsonb_build_object('items_created', jsonb_array_length(answer -> 'items'));
end
$$;

grant execute on function create_pos_order, save_pos_order_to_kitchen to authenticated;
