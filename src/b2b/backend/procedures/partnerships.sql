-- ── Companies that order from each other ────────────────────────────────────────────────────────────────────

-- Finds companies to invite, by a part of their name or by their NIP.
create function search_organizations_for_partnership(p_search_text text, p_requesting_org_id uuid)
returns table (org_id uuid, org_name text, org_city text)
language plpgsql security definer set search_path = ''
as $$
declare
  wanted text := access.searchable(trim(p_search_text));
  digits text := regexp_replace(p_search_text, '\D', '', 'g');
begin
  perform access.require(p_requesting_org_id, 'inventory', 'inventory_can_access_b2b');
  -- who deals with a company knows its name; nobody needs the list of all
  if not auth.may_try('search_organizations_for_partnership ' || p_requesting_org_id, 60, interval '1 hour') then
    raise exception 'Zbyt wiele wyszukiwań. Spróbuj ponownie za godzinę.';
  end if;
  return query
    select id, name as org_name, city as org_city from public.organizations
    where status = 'active' and deleted_at is null and length(wanted) > 1
      and (strpos(access.searchable(name || ' ' || coalesce(company_name, '')), wanted) > 0
        or length(digits) = 10 and regexp_replace(nip, '\D', '', 'g') = digits)
    order by name, id limit 20;
end
$$;

-- Withdraws or declines an invitation, or ends a partnership. Orders between the two that have not left the seller yet are
-- called off, and named in the answer; what is on the road can still be taken in, and all that was once sent stays with both. A company's branches that no
-- longer order from each other may do so again one day, from the same branch.
create function end_partnership(p_partnership_id uuid)
returns table (order_id uuid, order_number text, seller_org_id uuid, buyer_org_id uuid)
language plpgsql security definer set search_path = ''
as $$
#variable_conflict use_column
declare
  ended public.organization_partnerships;
begin
  select * into ended from public.organization_partnerships where id = p_partnership_id for update;
  if not found then
    return;
  end if;
  if not array[ended.requester_org_id, ended.target_org_id] && access.admin_orgs() then
    perform access.refuse();
  end if;
  if ended.requester_org_id = ended.target_org_id then
    update public.organization_partnerships set status = 'pending', updated_at = now() where id = p_partnership_id;
    return;
  end if;
  delete from public.organization_partnerships where id = p_partnership_id;
  return query
    update public.inter_org_orders set status = 'cancelled', updated_at = now()
    where status in ('sent', 'confirmed')
      and (seller_org_id, buyer_org_id) in ((ended.requester_org_id, ended.target_org_id), (ended.target_org_id, ended.requester_org_id))
    returning id, order_number, seller_org_id, buyer_org_id;
end
$$;

-- Where a seller's goods for this partner leave from. Each of the two has a branch of its own for that.
create function set_default_source_branch(p_seller_org_id uuid, p_buyer_org_id uuid, p_branch_id uuid) returns void
language plpgsql security definer set search_path = ''
as $$
begin
  perform access.require(p_seller_org_id, 'inventory', 'inventory_b2b_can_sell', p_branch_id);
  update public.organization_partnerships set updated_at = now(),
      default_source_branch_id = case when requester_org_id = p_seller_org_id then p_branch_id else default_source_branch_id end,
      target_source_branch_id = case when requester_org_id = p_seller_org_id then target_source_branch_id else p_branch_id end
    where status = 'accepted' and (requester_org_id, target_org_id) in ((p_seller_org_id, p_buyer_org_id), (p_buyer_org_id, p_seller_org_id));
  if not found then
    perform access.refuse('no partners');
  end if;
end
$$;

-- Makes sure that two companies trade, and that they do until this transaction ends; answers with the branch that the seller's
-- goods leave from, which is the only one where nobody has chosen.
create function access.require_partners(seller uuid, buyer uuid) returns uuid
language plpgsql set search_path = ''
as $$
declare
  known public.organization_partnerships;
begin
  select * into known from public.organization_partnerships
    where status = 'accepted' and (requester_org_id, target_org_id) in ((seller, buyer), (buyer, seller)) for share;
  if known.id is null and seller is distinct from buyer then
    perform access.refuse('no partners');
  end if;
  return coalesce(
    case when known.requester_org_id = seller then known.default_source_branch_id else known.target_source_branch_id end,
    (select (array_agg(id))[1] from public.branches where organization_id = seller and deleted_at is null having count(*) = 1));
end
$$;

grant execute on function search_organizations_for_partnership, end_partnership, set_default_source_branch to authenticated;
