-- The operator's invoices, the newest first. The search finds number, buyer and NIP.
create function get_saas_invoices(
  p_search text default null,
  p_status text default null,
  p_ksef_status text default null,
  p_limit integer default 50,
  p_offset integer default 0
) returns table (
  id uuid,
  invoice_number text,
  invoice_date date,
  buyer_name text, -- or null
  buyer_nip text, -- or null
  buyer_email text, -- or null
  amount_gross numeric,
  currency text,
  status text,
  ksef_status text,
  ksef_note text, -- or null
  ksef_number text, -- or null
  mailed_at timestamptz, -- or null
  corrects uuid, -- or null
  total_count integer
)
language sql stable security definer set search_path = ''
as $$
  with found as not materialized (
    select id, invoice_date, created_at from public.saas_invoices
    where access.operator() and (p_status is null or status = p_status)
      and (p_ksef_status is null or ksef_status = p_ksef_status)
      and search_text like all ((select access.each_word(p_search))::text[])
  ),
  page as (select id from found order by invoice_date desc, created_at desc, id desc limit p_limit offset p_offset)
  select invoice.id, invoice_number, invoice_date,
    coalesce(nullif(buyer_company_name, ''), nullif(company.company_name, ''), company.name) as buyer_name,
    buyer_nip, buyer_email, amount_gross, currency, invoice.status, ksef_status, ksef_note, ksef_number, mailed_at, corrects,
    (select count(*)::integer from found)
  from page join public.saas_invoices invoice using (id) left join public.organizations company on company.id = organization_id
  order by invoice_date desc, invoice.created_at desc, invoice.id desc
$$;

-- What the operator's invoices come to, one line for each currency; those that were called off earn nothing.
create function get_saas_invoice_totals(p_status text default null, p_ksef_status text default null)
returns table (currency text, invoices integer, amount_gross numeric, unsent integer, failed integer)
language sql stable security definer set search_path = ''
as $$
  select currency, count(*)::integer as invoices, coalesce(sum(amount_gross) filter (where status <> 'cancelled'), 0),
    (count(*) filter (where ksef_status = 'not_sent' and status <> 'cancelled'))::integer as unsent,
    (count(*) filter (where ksef_status = 'error'))::integer as failed
  from public.saas_invoices
  where access.operator() and (p_status is null or status = p_status)
    and (p_ksef_status is null or ksef_status = p_ksef_status)
  group by currency order by currency <> 'PLN', currency
$$;
grant execute on function get_saas_invoices, get_saas_invoice_totals to authenticated;
