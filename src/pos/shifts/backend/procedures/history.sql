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

-- One page of a branch's orders, newest first, and how many there are. printed_count, unprinted_count and voided_count
-- are those of the whole period, listed_count and discounted_count of what the filters let through, and found_count of what
-- has the text in its number, receipt, dishes, payment, sum, platform or buyer as well. seller_ids is whoever sold in the
-- period.
create function find_pos_orders(
  p_branch_id uuid,
  p_from timestamptz,
  p_to timestamptz,
  p_text text default '',
  p_status text default 'all',
  p_employee uuid default null,
  p_offset integer default 0,
  p_limit integer default 50
) returns table (
  order_ids uuid[],
  seller_ids uuid[],
  found_count integer,
  listed_count integer,
  discounted_count integer,
  printed_count integer,
  unprinted_count integer,
  voided_count integer
)
language plpgsql stable security definer set search_path = ''
as $$
declare
  wanted text := lower(coalesce(p_text, ''));
  amount text := replace(wanted, ',', '.');
  dishes text[] := '{}';
begin
  perform access.require((select organization_id from public.branches where id = p_branch_id), 'pos', 'access', p_branch_id);
  if wanted <> '' then
    dishes := array(select name from access.sold_names(p_branch_id) name where strpos(lower(name), wanted) > 0);
  end if;
  return query
    with period as materialized (
      select sold.id, sold.created_at, sold.created_by, kind.*, listed.*, sold.discount_amount > 0 as is_discounted,
        listed.is_listed and (wanted = ''
          or strpos(sold.order_number::text, wanted) > 0
          or strpos(lower(sold.receipt_number), wanted) > 0
          or strpos(lower(sold.payment_method), wanted) > 0
          or strpos(sold.total_amount::text, amount) > 0
          or strpos(lower(sold.source), wanted) > 0
          or strpos(lower(sold.contractor_name), wanted) > 0
          or dishes <> '{}' and exists (
            select from public.pos_order_items item where item.order_id = sold.id and item.product_name = any (dishes))
        ) as is_found
      from public.pos_orders sold
      cross join lateral (
        select sold.receipt_number is not null and not sold.is_voided as is_printed,
          sold.receipt_number is null and sold.total_amount > 0 and not sold.is_voided as is_unprinted, sold.is_voided
      ) kind
      cross join lateral (
        select (p_employee is null or sold.created_by is not distinct from p_employee) and case p_status
          when 'printed' then kind.is_printed
          when 'not_printed' then kind.is_unprinted
          when 'voided' then kind.is_voided
          else true end as is_listed
      ) listed
      where sold.branch_id = p_branch_id and sold.created_at between p_from and p_to
    )
    select
      array(
        select id from period where is_found order by created_at desc, id
        offset greatest(p_offset, 0) limit least(greatest(p_limit, 0), 1000)),
      array(select distinct created_by from period where created_by is not null),
      count(*) filter (where is_found)::integer,
      count(*) filter (where is_listed)::integer,
      count(*) filter (where is_listed and is_discounted)::integer,
      count(*) filter (where is_printed)::integer,
      count(*) filter (where is_unprinted)::integer,
      count(*) filter (where period.is_voided)::integer
    from period;
end
$$;

grant execute on function find_pos_orders to authenticated;
