-- ── The sales invoice of what was delivered ─────────────────────────────────────────────────────────────────

-- The company that a branch buys and sells for: a branch without a NIP does so in the name of the whole.
create function access.company_of(branch uuid, organization uuid)
returns table (name text, nip text, address text, postal_code text, city text)
language sql stable security definer set search_path = ''
as $$
  select coalesce(nullif(trim(company_legal_name), ''), own.name) as name, access.digits(company_nip) as nip,
    company_address as address, company_postal_code as postal_code,
      company_city as city
    from public.branches own where id = branch and access.digits(company_nip) is not null
  union all
  select coalesce(nullif(trim(company_name), ''), whole.name), access.digits(whole.nip), whole.address, whole.postal_code, whole.city
    from public.organizations whole where id = organization
  limit 1
$$;

create function access.digits(nip text) returns text
language sql immutable set search_path = ''
return nullif(regexp_replace(nip, '\D', '', 'g'), '');

-- Whom an order is invoiced to: the company that it named when it was sent, else the one that its branch belongs to now.
create function access.company_invoiced(ordered public.inter_org_orders)
returns table (name text, nip text, address text, postal_code text, city text)
language sql stable set search_path = ''
as $$
  select coalesce(nullif(trim(ordered.delivery_branch_legal_name), ''), now.name) as name,
    coalesce(named.nip, now.nip) as nip, now.address,
      now.postal_code, now.city
    from access.company_of(ordered.delivery_branch_id, ordered.buyer_org_id) now,
      lateral (select access.digits(ordered.delivery_branch_nip)) named (nip)
    where named.nip is null or named.nip = now.nip
  union all
  select coalesce(nullif(trim(ordered.delivery_branch_legal_name), ''), ordered.delivery_branch_name, ordered.buyer_name),
      access.digits(ordered.delivery_branch_nip), ordered.delivery_branch_address, null, null
  limit 1
$$;

-- The two companies of an order, as its papers name them.
create function get_b2b_order_companies(p_order_id uuid)
returns jsonb -- {seller: {name, nip or null, address or null}, buyer: the same}
language sql stable set search_path = ''
as $$
  select jsonb_build_object(
    -- of a seller that has been erased, the order itself knows the name
    'seller', coalesce((select access.on_paper(to_jsonb(company)) from access.company_of(source_branch_id, seller_org_id) company),
      access.on_paper(jsonb_build_object('name', seller_name))),
    'buyer', (select access.on_paper(to_jsonb(company)) from access.company_invoiced(ordered) company))
  from public.inter_org_orders ordered where id = p_order_id
$$;

create function access.on_paper(said jsonb) returns jsonb
language sql immutable set search_path = ''
as $$
  select jsonb_build_object('name', said ->> 'name', 'nip', said ->> 'nip', 'address',
      nullif(concat_ws(', ', nullif(said ->> 'address', ''), nullif(concat_ws(' ', said ->> 'postal_code', said ->> 'city'), '')), ''))
$$;

-- Goods that only changed the branch within one company wait for no invoice.
create function access.tell_companies_apart() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  new.between_companies := new.seller_org_id <> new.buyer_org_id
    or (select nip from access.company_of(new.source_branch_id, new.seller_org_id))
      <> (select nip from access.company_of(new.delivery_branch_id, new.buyer_org_id)) is true;
  return new;
end
$$;
create trigger tell_companies_apart before update of status on inter_org_orders for each row
  when (old.shipped_at is null and new.shipped_at is not null) execute function access.tell_companies_apart();

-- Orders that one invoice may take together, the oldest first, for somebody who sells for all of them.
create function access.orders_to_invoice(orders uuid[]) returns setof public.inter_org_orders
language plpgsql set search_path = ''
as $$
declare
  ordered public.inter_org_orders;
  buyer text;
  former text;
  seller uuid;
begin
  for ordered in
    select * from public.inter_org_orders where id = any (orders) order by created_at, id for update
  loop
    perform access.open_inter_org_order(ordered.id, 'seller', 'inventory_b2b_can_sell');
    buyer := concat_ws(' ', ordered.buyer_org_id, (select nip from access.company_invoiced(ordered)));
    if ordered.sales_invoice_id is not null then
      raise exception 'Zamówienie % ma już fakturę %.', ordered.order_number,
        (select invoice_number from public.invoices where id = ordered.sales_invoice_id);
    elsif ordered.status not in ('shipped', 'delivered', 'completed') or not ordered.between_companies then
      raise exception 'Stan zamówienia zmienił się w międzyczasie. Otwórz je jeszcze raz.';
    elsif buyer <> former or ordered.seller_org_id <> seller then
      raise exception 'Te zamówienia mają różnych nabywców. Wystaw każdemu osobną fakturę.';
    end if;
    former := buyer;
    seller := ordered.seller_org_id;
    return next ordered;
  end loop;
  if seller is null then
    perform access.refuse();
  end if;
end
$$;

-- The lines of their invoice. What is the same product at one price, in one unit and at one rate is one line.
create function access.lines_to_invoice(orders uuid[])
returns table (name text, unit text, quantity numeric, price_net numeric, vat_rate numeric, amount_net numeric, amount_vat numeric, category text)
language sql stable set search_path = ''
as $$
  select product_name as name, merged.unit, merged.quantity, price as price_net, rate as vat_rate, net as amount_net,
    round(net * rate / 100, 2) as amount_vat, merged.category
  from (
    select product_name, line.unit, sum(coalesce(shipped_quantity, ordered_quantity)) as quantity,
      coalesce(round(unit_price, 2), 0) as price, coalesce(line.vat_rate, 23) as rate,
      (array_agg(category.name order by line.created_at, line.id))[1] as category,
      (array_agg(category.sort_order order by line.created_at, line.id))[1] as place
    from public.inter_org_order_items line
    left join public.inventory_products product on product.id = seller_product_id
    left join public.inventory_categories category on category.id = category_id
    where order_id = any (orders)
    group by product_name, line.unit, price, rate
    having sum(coalesce(shipped_quantity, ordered_quantity)) > 0
  ) merged, lateral (select round(merged.quantity * price, 2)) valued (net)
  order by place nulls last, merged.category collate "unicode" nulls last, product_name collate "unicode", price, rate
$$;

-- What the invoice of these orders will say.
create function preview_b2b_sales_invoice(p_order_ids uuid[])
returns jsonb -- {buyer: {name, nip or null, address or null}, seller_org_id, buyer_org_id, branch_id: that ships, or null, place: the delivery branch's name, line_count: of the orders, orders: [{order_number, created_at}], lines: [{name, unit, quantity, price_net, vat_rate, amount_net, amount_vat, category or null}]}
language plpgsql security definer set search_path = ''
as $$
declare
  ordered public.inter_org_orders[] := array(select known from access.orders_to_invoice(p_order_ids) known);
begin
  return jsonb_build_object(
    'buyer', (select access.on_paper(to_jsonb(company)) from access.company_invoiced(ordered[1]) company),
    'seller_org_id', ordered[1].seller_org_id, 'buyer_org_id', ordered[1].buyer_org_id, 'branch_id', ordered[1].source_branch_id,
    'place', ordered[1].delivery_branch_name,
    'orders', (select jsonb_agg(jsonb_build_object('order_number', order_number, 'created_at', created_at) order by created_at, id)
      from unnest(ordered)),
    'line_count', (select count(*) from public.inter_org_order_items where order_id = any (p_order_ids)),
    'lines', coalesce((select jsonb_agg(to_jsonb(line) order by place)
      from access.lines_to_invoice(p_order_ids) with ordinality line (name, unit, quantity, price_net, vat_rate, amount_net,
        amount_vat, category, place)), '[]'));
end
$$;

-- The seller's contractor that stands for a partner's company, known by its NIP; a new one gets the address that the partner
-- itself keeps.
create function find_or_create_b2b_contractor(
  p_org_id uuid,
  p_linked_org_id uuid,
  p_company_name text,
  p_nip text,
  p_address text default null
) returns uuid
language plpgsql security definer set search_path = ''
as $$
declare
  wanted text := access.digits(p_nip);
  found_id uuid;
begin
  perform access.require(p_org_id, 'inventory', 'inventory_b2b_can_sell');
  if wanted is null or coalesce(trim(p_company_name), '') = '' then
    raise exception 'Nabywca nie ma nazwy albo numeru NIP.';
  end if;
  perform pg_advisory_xact_lock(hashtextextended('NIP ' || p_org_id || wanted, 0));
  select id into found_id from public.contractors
    where organization_id = p_org_id and country_type = 'krajowy' and access.digits(nip) = wanted
    order by created_at, id limit 1;
  if found_id is not null then
    return found_id;
  end if;
  -- only what was delivered names companies that the seller may write down here
  if not exists (select from public.inter_org_orders ordered
    where seller_org_id = p_org_id and buyer_org_id = p_linked_org_id and sales_invoice_id is null and between_companies
      and status in ('shipped', 'delivered', 'completed')
      and (select nip from access.company_invoiced(ordered)) = wanted)
  then
    perform access.refuse();
  end if;
  insert into public.contractors (organization_id, company_name, nip, address, postal_code, city, category)
    select p_org_id, trim(p_company_name), wanted, coalesce(known.address, p_address), known.postal_code, known.city, 'odbiorca'
    from (values (1)) one left join lateral (
      select company.* from public.branches branch
        cross join lateral access.company_of(branch.id, p_linked_org_id) company
        where branch.organization_id = p_linked_org_id and company.nip = wanted limit 1) known on true
    returning id into found_id;
  return found_id;
end
$$;

-- Writes the invoice of deliveries between two companies and names it in them. Columns of invoices in data say the rest.
create function access.invoice_deliveries(orders uuid[], data jsonb, numbering uuid) returns public.invoices
language plpgsql set search_path = ''
as $$
declare
  invoice public.invoices;
  items jsonb;
  seller uuid;
  buyer uuid;
  papers jsonb;
  issuer jsonb;
begin
  -- the papers that went with the goods bear the orders' numbers
  select min(seller_org_id::text)::uuid, min(buyer_org_id::text)::uuid, jsonb_agg(order_number order by created_at, id)
    into seller, buyer, papers from public.inter_org_orders where id = any (orders);
  select jsonb_agg(jsonb_build_object('name', name, 'quantity', quantity, 'unit', unit, 'price_net', price_net,
      'vat_rate', trim_scale(vat_rate)::text, 'amount_net', amount_net, 'amount_vat', amount_vat, 'amount_gross', amount_net + amount_vat))
    into items from access.lines_to_invoice(orders);
  if items is null then
    raise exception 'Dodaj do zamówienia produkty.';
  end if;
  -- what every invoice of a branch says of it
  select jsonb_strip_nulls(jsonb_build_object('seller_email', nullif(email, ''), 'seller_phone', nullif(phone, ''),
      'place_of_issue', nullif(company_city, ''), 'bank_accounts', case when company_bank_account <> '' then jsonb_build_array(
        jsonb_build_object('account_number', company_bank_account, 'bank_name', coalesce(company_bank_name, ''), 'swift', '',
          'description', '')) end))
    into issuer from public.branches where id = (data ->> 'branch_id')::uuid;
  invoice := access.store_invoice(data || issuer || jsonb_build_object('organization_id', seller, 'invoice_type', 'VAT',
    'dokumenty_wz', papers, 'updated_by', data -> 'created_by'), numbering, items);
  update public.invoices set recipient_org_id = buyer where id = invoice.id;
  update public.inter_org_orders set sales_invoice_id = invoice.id, updated_at = now() where id = any (orders);
  return invoice;
end
$$;

-- One invoice for these deliveries, which from then on have one. Without a number the pattern gives it.
create function create_b2b_sales_invoice(
  p_order_ids uuid[],
  p_contractor_id uuid,
  p_branch_id uuid,
  p_pattern_id uuid,
  p_invoice_number text default null,
  p_invoice_date date default null,
  p_sale_date date default null,
  p_due_date date default null,
  p_payment_method text default '6', -- of KSeF: 1 cash, 2 card, 6 transfer
  p_notes text default null
) returns jsonb -- {invoice_id, invoice_number}
language plpgsql security definer set search_path = ''
as $$
declare
  ordered public.inter_org_orders;
  buyer_nip text;
  today date := (now() at time zone 'Europe/Warsaw')::date;
  invoice public.invoices;
begin
  select * into ordered from access.orders_to_invoice(p_order_ids) limit 1;
  perform access.require(ordered.seller_org_id, 'inventory', 'inventory_b2b_can_sell', p_branch_id);
  select nip into buyer_nip from access.company_invoiced(ordered);
  if buyer_nip is null or not exists (
    select from public.contractors
    where id = p_contractor_id and organization_id = ordered.seller_org_id and access.digits(nip) = buyer_nip)
  then
    perform access.refuse('the contractor is not the buyer');
  end if;
  if buyer_nip = (select nip from access.company_of(p_branch_id, ordered.seller_org_id)) then
    raise exception 'Ten lokal należy do firmy nabywcy. Wybierz lokal, który sprzedał towar.';
  end if;
  if coalesce(trim(p_invoice_number), '') = '' and not exists (
    select from public.invoice_patterns where id = p_pattern_id and branch_id = p_branch_id and invoice_type = 'VAT')
  then
    perform access.refuse('the pattern numbers other invoices');
  end if;
  perform access.take_turn_at_invoice_numbers(ordered.seller_org_id);
  invoice := access.invoice_deliveries(p_order_ids, jsonb_build_object(
      'branch_id', p_branch_id, 'contractor_id', p_contractor_id, 'invoice_number', nullif(trim(p_invoice_number), ''),
      'invoice_date', coalesce(p_invoice_date, today), 'sale_date', coalesce(p_sale_date, today), 'due_date', p_due_date,
      'notes', nullif(trim(p_notes), ''), 'created_by', access.uid(),
      'payment_method', case p_payment_method when '1' then 'gotowka' when '2' then 'karta' else 'przelew' end),
    case when coalesce(trim(p_invoice_number), '') = '' then p_pattern_id end);
  return jsonb_build_object('invoice_id', invoice.id, 'invoice_number', invoice.invoice_number);
end
$$;

-- The seller has got the money, also what corrections have added.
create function mark_b2b_invoice_paid(p_invoice_id uuid) returns void
language plpgsql security definer set search_path = ''
as $$
begin
  perform access.require(organization_id, 'inventory', 'inventory_b2b_can_sell', branch_id)
    from public.invoices where id = p_invoice_id and recipient_org_id is not null;
  if not found then
    perform access.refuse();
  end if;
  perform access.pay_invoice(id, gen_random_uuid(), null, null, null, null)
    from public.invoices where p_invoice_id in (id, corrected_invoice_id);
end
$$;

grant execute on function get_b2b_order_companies, mark_b2b_invoice_paid, preview_b2b_sales_invoice, find_or_create_b2b_contractor, create_b2b_sales_invoice to authenticated;
