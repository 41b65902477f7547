-- ── Past orders found again ─────────────────────────────────────────────────────────────────────────────────

-- Under which names the branch has ever sold something; it takes as long as there are names, not as there are sales.
create function access.sold_names(branch uuid) returns setof text
language sql stable set search_path = ''
as $$
  with recursive sold (name) as (
    (select product_name from public.pos_order_items where branch_id = branch order by product_name limit 1)
    union all
    select (
      select product_name from public.pos_order_items where branch_id = branch and product_name > sold.name
      order by product_name limit 1)
    from sold where sold.name is not null
  )
  select name from sold where name is not null
$$;

-- What became of an order's receipt; a free order needs none. Without a search path of its own it costs a scan nothing.
create function access.receipt_state(sold public.pos_orders) returns text
language sql immutable
return case
  when sold.is_voided then 'voided'
  when sold.receipt_number is not null then 'printed'
  when sold.total_amount > 0 then 'not_printed'
  else 'free' end;

-- One page of a branch's orders, newest first. found_count is how many the filters let through and have the text in their
-- number, receipt, dishes, payment, sum, platform or buyer; listed_count and discounted_count ask for no text, and the
-- others, like seller_ids, for the period alone.
create function find_pos_orders(
  p_branch_id uuid,
  p_from timestamptz,
  p_to timestamptz,
  p_text text default '',
  p_status text default 'all',
  p_employee uuid default null,
  p_offset integer default 0,
  p_limit integer default 50,
  out order_ids uuid[],
  out found_count integer,
  out listed_count integer,
  out discounted_count integer,
  out printed_count integer,
  out unprinted_count integer,
  out voided_count integer,
  out seller_ids uuid[]
) returns setof record
language plpgsql stable security definer set search_path = ''
as $$
declare
  wanted text := lower(coalesce(p_text, ''));
  amount text := replace(wanted, ',', '.');
  first_row integer := greatest(p_offset, 0);
  row_count integer := least(greatest(p_limit, 0), 1000);
  dishes text[];
begin
  perform access.require((select organization_id from public.branches where id = p_branch_id), 'pos', 'access', p_branch_id);

  with seller as (
    select created_by, p_employee is null or created_by is not distinct from p_employee as is_chosen,
      count(*) filter (where p_status in ('all', access.receipt_state(sold))) as listed,
      count(*) filter (where p_status in ('all', access.receipt_state(sold)) and discount_amount > 0) as discounted,
      count(*) filter (where access.receipt_state(sold) = 'printed') as printed,
      count(*) filter (where access.receipt_state(sold) = 'not_printed') as unprinted,
      count(*) filter (where is_voided) as voided
    from public.pos_orders sold
    where branch_id = p_branch_id and created_at between p_from and p_to
    group by created_by
  )
  select coalesce(sum(listed) filter (where is_chosen), 0), coalesce(sum(discounted) filter (where is_chosen), 0),
      coalesce(sum(printed), 0), coalesce(sum(unprinted), 0), coalesce(sum(voided), 0),
      coalesce(array_agg(created_by) filter (where created_by is not null), '{}')
    into listed_count, discounted_count, printed_count, unprinted_count, voided_count, seller_ids
    from seller;

  if wanted = '' then
    found_count := listed_count;
    order_ids := array(
      select id from public.pos_orders sold
      where branch_id = p_branch_id and created_at between p_from and p_to
        and p_status in ('all', access.receipt_state(sold)) and (p_employee is null or created_by = p_employee)
      order by created_at desc, id offset first_row limit row_count);
  else
    dishes := array(select name from access.sold_names(p_branch_id) name where strpos(lower(name), wanted) > 0);
    order_ids := array(
      select id from public.pos_orders sold
      where branch_id = p_branch_id and created_at between p_from and p_to
        and p_status in ('all', access.receipt_state(sold)) and (p_employee is null or created_by = p_employee)
        and (strpos(order_number::text, wanted) > 0
          or strpos(lower(receipt_number), wanted) > 0
          or strpos(lower(payment_method), wanted) > 0
          or strpos(total_amount::text, amount) > 0
          or strpos(lower(source), wanted) > 0
          or strpos(lower(contractor_name), wanted) > 0
          or dishes <> '{}' and exists (
            select from public.pos_order_items item where item.order_id = sold.id and item.product_name = any (dishes)))
      order by created_at desc, id);
    found_count := cardinality(order_ids);
    order_ids := order_ids[first_row + 1 : first_row + row_count];
  end if;
  return next;
end
$$;

grant execute on function find_pos_orders to authenticated;
