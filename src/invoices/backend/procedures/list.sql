-- A page of the invoices that the caller may see, the newest first. The search finds number, buyer, NIP and amount.
create function get_organization_invoices_paginated(
  p_organization_id uuid,
  p_limit integer default 20,
  p_offset integer default 0,
  p_branch_ids uuid[] default null,
  p_created_by uuid default null,
  p_search_query text default null,
  p_invoice_type text default null,
  p_date_from date default null
) returns table (
  invoice_id uuid,
  organization_id uuid,
  branch_id uuid,
  branch_name text,
  contractor_id uuid, -- or null
  contractor_name text, -- or null
  invoice_number text,
  invoice_date date,
  due_date date, -- or null
  sale_date date, -- or null
  currency_code text,
  amount_net numeric,
  amount_vat numeric,
  amount_gross numeric,
  deposit_amount numeric,
  amount_credited numeric,
  amount_paid numeric,
  amount_remaining numeric,
  payment_status text,
  payment_method text, -- or null
  notes text, -- or null
  created_by uuid, -- or null
  creator_name text, -- or null
  created_at timestamptz,
  updated_by uuid, -- or null
  updater_name text, -- or null
  updated_at timestamptz,
  ksef_status text,
  ksef_reference_number text, -- or null
  invoice_type text,
  corrected_invoice_id uuid, -- or null
  corrected_ksef_number text, -- or null
  correction_reason text, -- or null
  total_count integer
)
language sql stable security definer set search_path = ''
as $$
  with reach as materialized (
    select me, others, greatest(p_date_from, first_day) as first_day, access.each_word(p_search_query) as words,
      array(select id from unnest(branches) id where p_branch_ids is null or id = any (p_branch_ids)) as branches
    from access.reach('invoices', p_organization_id)
  ),
  found as not materialized (
    select invoice.id, invoice.invoice_date, invoice.created_at
    from reach join public.invoices invoice on invoice.organization_id = p_organization_id
      and invoice.branch_id = any (reach.branches) and (reach.others or invoice.created_by = reach.me)
    where (p_created_by is null or invoice.created_by = p_created_by)
      and (p_invoice_type is null or invoice.invoice_type = p_invoice_type)
      and access.is_reached(first_day, me, invoice.invoice_date, invoice.created_by, invoice.created_at)
      and invoice.search_text like all (reach.words)
  ),
  -- All are read once, to count them. The page then needs only the days on which it lies.
  days as materialized (
    select day, number, sum(number) over (order by day desc) - number as before
    from (select found.invoice_date as day, count(*) as number from found group by 1) counted
  ),
  page_days as materialized (
    select day, before from days where before < p_offset + p_limit and before + number > p_offset
  ),
  page as (
    select id from found where found.invoice_date = any (array(select day from page_days))
    order by found.invoice_date desc, found.created_at desc, id
    limit p_limit offset p_offset - (select coalesce(min(before), 0) from page_days)
  )
  select invoice.id as invoice_id, invoice.organization_id, invoice.branch_id, branch.name as branch_name,
    invoice.contractor_id, invoice.buyer_name as contractor_name,
    invoice.invoice_number, invoice.invoice_date, invoice.due_date, invoice.sale_date, invoice.currency_code, invoice.amount_net,
    invoice.amount_vat, invoice.amount_gross, invoice.deposit_amount, invoice.amount_credited, invoice.amount_paid, invoice.amount_remaining,
    invoice.payment_status, invoice.payment_method, invoice.notes, invoice.created_by, author.full_name as creator_name,
    invoice.created_at,
    invoice.updated_by, editor.full_name as updater_name, invoice.updated_at, invoice.ksef_status,
    invoice.ksef_reference_number,
    invoice.invoice_type, invoice.corrected_invoice_id, invoice.corrected_ksef_number, invoice.correction_reason,
    (select sum(number)::integer from days)
  from page join public.invoices invoice using (id)
  join public.branches branch on branch.id = invoice.branch_id
  left join public.profiles author on author.id = invoice.created_by
  left join public.profiles editor on editor.id = invoice.updated_by
  order by invoice.invoice_date desc, invoice.created_at desc, invoice.id
$$;

grant execute on function get_organization_invoices_paginated to authenticated;
