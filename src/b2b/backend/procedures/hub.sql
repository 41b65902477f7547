-- ── What the page of all orders shows beside them ───────────────────────────────────────────────────────────

-- The branches to which a seller's orders go. One look for each branch, however many orders it has.
create function get_b2b_delivery_branches(p_org_id uuid) returns table (branch_id uuid, branch_name text)
language sql stable set search_path = ''
as $$
  with recursive served as (
    (select delivery_branch_id as id, delivery_branch_name as name from public.inter_org_orders
      where seller_org_id = p_org_id and delivery_branch_id is not null
      order by delivery_branch_id limit 1)
    union all
    select next.id, next.name from served cross join lateral (
      select delivery_branch_id as id, delivery_branch_name as name from public.inter_org_orders
      where seller_org_id = p_org_id and delivery_branch_id > served.id
      order by delivery_branch_id limit 1) next
  )
  select served.id, coalesce(now.name, served.name, '—')
  from served left join public.partner_branches now on now.id = served.id
  order by coalesce(now.name, served.name, '—') collate "unicode"
$$;

-- Branches that take deliveries in by themselves, but do not know all that they can be sent.
create function get_b2b_auto_receipt_warnings(p_org_id uuid)
returns table (branch_id uuid, branch_name text, unmapped_count integer, total_count integer)
language plpgsql stable security definer set search_path = ''
as $$
begin
  perform access.require(p_org_id, 'inventory', 'inventory_can_access_b2b');
  return query
    select branch.id, branch.name, (count(*) filter (where not known))::integer as unmapped_count,
      count(*)::integer as total_count
    from public.branches branch
    cross join (
      select distinct product_id, organization_id from public.partner_price_lists
      where partner_org_id = p_org_id and is_active
        and organization_id in (select seller from access.trading_pairs() where buyer = p_org_id)) offer
    join public.inventory_products sold on sold.id = offer.product_id and sold.branch_id is distinct from branch.id
    cross join lateral (select exists (
      select from public.product_mappings mapping
      join public.inventory_products own on own.id = target_product_id and own.is_active and own.branch_id = branch.id
      where source_org_id = offer.organization_id and source_product_id = offer.product_id and target_org_id = p_org_id
        and target_branch_id = branch.id) as known) mapped
    where branch.organization_id = p_org_id and branch.b2b_auto_receipt and branch.deleted_at is null
      and branch.id = any (access.branches('inventory'))
    group by branch.id having not bool_and(known)
    order by branch.name collate "unicode";
end
$$;

grant execute on function get_b2b_delivery_branches, get_b2b_auto_receipt_warnings to authenticated;
