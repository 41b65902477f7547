-- ── What a sale gives and takes ─────────────────────────────────────────────────────────────────────────────

-- What the code of a payment takes off the bill, and why it should not. The row stays locked: a second till waits, and finds
-- the code used up.
create function access.loyalty_discount(
  organization uuid, redemption_id uuid, coupon_id uuid, base numeric, out off numeric, out name text, out wrong text
)
language plpgsql set search_path = ''
as $$
declare
  redemption public.loyalty_redemptions;
  coupon public.loyalty_coupons;
  terms record;
begin
  if redemption_id is not null then
    select * into redemption from public.loyalty_redemptions
      where id = redemption_id and organization_id = organization for update;
  else
    select * into coupon from public.loyalty_coupons where id = coupon_id and organization_id = organization for update;
  end if;
  terms := access.loyalty_terms(redemption, coupon);
  name := terms.name;
  wrong := coalesce(terms.error, case when base < terms.min_order_value then
    'Wartość zamówienia jest za mała na ten kupon.' end);
  off := least(base, case terms.reward_type
    when 'discount_percent' then round(base * terms.value / 100, 2)
    when 'discount_fixed' then terms.value
    when 'free_item' then terms.value
    else 0 end);
end
$$;

-- The code counts as used by this order, or no longer. A reward that another order has used, too, stays with that one.
create function access.hold_loyalty_code(entry public.loyalty_sales, is_held boolean) returns void
language plpgsql set search_path = ''
as $$
declare
  other_order uuid;
begin
  update public.loyalty_coupons set times_used = greatest(times_used + case when is_held then 1 else -1 end, 0)
    where id = entry.coupon_id;
  if is_held then
    update public.loyalty_redemptions set status = 'used', pos_order_id = entry.order_id
      where id = entry.redemption_id and status = 'pending';
  else
    select order_id into other_order from public.loyalty_sales join public.pos_orders sold on sold.id = order_id
      where redemption_id = entry.redemption_id and order_id <> entry.order_id and not is_voided and status <> 'cancelled'
      limit 1;
    update public.loyalty_redemptions set pos_order_id = other_order,
        status = case when other_order is null then 'pending' else status end
      where id = entry.redemption_id and pos_order_id = entry.order_id;
  end if;
end
$$;

create function access.add_loyalty_stamp(member public.loyalty_memberships, required integer) returns void
language plpgsql set search_path = ''
as $$
begin
  if member.stamps_owed > 0 then
    update public.loyalty_memberships set stamps_owed = stamps_owed - 1 where id = member.id;
    return;
  end if;
  insert into public.loyalty_cards (membership_id, stamps_required) values (member.id, required)
    on conflict (membership_id) where status = 'active' do nothing;
  update public.loyalty_cards set stamps_collected = stamps_collected + 1,
      status = case when stamps_collected + 1 >= stamps_required then 'completed' else status end
    where membership_id = member.id and status = 'active';
end
$$;

-- From the card that is being filled, else from a full one, which goes on; when all are spent, the next stamp is owed.
create function access.take_loyalty_stamp(member public.loyalty_memberships) returns void
language plpgsql set search_path = ''
as $$
declare
  full_card uuid;
begin
  update public.loyalty_cards set stamps_collected = stamps_collected - 1
    where membership_id = member.id and status = 'active' and stamps_collected > 0;
  if found then
    return;
  end if;
  select id into full_card from public.loyalty_cards where membership_id = member.id and status = 'completed'
    order by created_at desc, id limit 1;
  if full_card is null then
    update public.loyalty_memberships set stamps_owed = stamps_owed + 1 where id = member.id;
  else
    delete from public.loyalty_cards where membership_id = member.id and status = 'active';
    update public.loyalty_cards set status = 'active', stamps_collected = stamps_collected - 1 where id = full_card;
  end if;
end
$$;

-- A paid order earns its member points, and the visit's stamp unless another part of the same bill has it already. What it
-- earns is settled the first time: an order that was voided and is restored gives the same again.
create function access.count_loyalty(entry public.loyalty_sales, is_new boolean) returns void
language plpgsql set search_path = ''
as $$
declare
  member public.loyalty_memberships;
  program public.loyalty_programs;
  sold public.pos_orders;
begin
  select * into member from public.loyalty_memberships where id = entry.membership_id for update;
  if member.id is null then
    return;
  end if;
  select * into program from public.loyalty_programs where id = member.program_id;
  select * into sold from public.pos_orders where id = entry.order_id;
  if is_new then
    if not program.is_active or not exists (
      select from public.loyalty_program_branches where program_id = program.id and branch_id = sold.branch_id)
    then
      update public.loyalty_sales set membership_id = null where order_id = sold.id;
      return;
    end if;
    entry.points := case program.type when 'points' then floor(sold.total_amount * program.points_per_zloty) else 0 end;
  end if;
  if not exists (
    select from public.loyalty_sales where membership_id = member.id and visit = entry.visit and is_counted)
  then
    update public.loyalty_memberships
      set total_visits = total_visits + 1, last_visit_at = greatest(last_visit_at, sold.created_at) where id = member.id;
    if program.type = 'stamps' then
      insert into public.loyalty_stamps (membership_id, pos_order_id, branch_id, stamped_at)
        values (member.id, sold.id, sold.branch_id, sold.created_at);
      perform access.add_loyalty_stamp(member, program.stamps_required);
    end if;
  end if;
  update public.loyalty_memberships set points_balance = points_balance + entry.points where id = member.id;
  update public.loyalty_sales set is_counted = true, points = entry.points where order_id = sold.id;
end
$$;

create function access.uncount_loyalty(entry public.loyalty_sales) returns void
language plpgsql set search_path = ''
as $$
declare
  member public.loyalty_memberships;
  same_visit uuid;
begin
  select * into member from public.loyalty_memberships where id = entry.membership_id for update;
  update public.loyalty_sales set is_counted = false where order_id = entry.order_id;
  update public.loyalty_memberships set points_balance = points_balance - entry.points where id = member.id;
  select order_id into same_visit from public.loyalty_sales
    where membership_id = member.id and visit = entry.visit and is_counted limit 1;
  if same_visit is not null then
    update public.loyalty_stamps set pos_order_id = same_visit where pos_order_id = entry.order_id;
    return;
  end if;
  update public.loyalty_memberships set total_visits = greatest(total_visits - 1, 0), last_visit_at = (
      select max(sold_at) from public.loyalty_sales where membership_id = member.id and is_counted)
    where id = member.id;
  delete from public.loyalty_stamps where pos_order_id = entry.order_id;
  if found then
    perform access.take_loyalty_stamp(member);
  end if;
end
$$;

-- Notes with each payment who collects and which code was used. The member may be named with any part of a bill; the order
-- counts once it is paid whole.
create function access.note_loyalty(
  sold public.pos_orders, member uuid, visit_key uuid, redemption uuid, coupon uuid
) returns void
language plpgsql set search_path = ''
as $$
declare
  entry public.loyalty_sales;
  had_code boolean;
begin
  select * into entry from public.loyalty_sales where order_id = sold.id;
  had_code := coalesce(entry.redemption_id, entry.coupon_id) is not null;
  if entry.order_id is null then
    if coalesce(member, redemption, coupon) is null then
      return;
    end if;
    insert into public.loyalty_sales (order_id, organization_id, visit, sold_at)
      values (sold.id, sold.organization_id, coalesce(visit_key, sold.id), sold.created_at);
  end if;
  update public.loyalty_sales set
      membership_id = coalesce(
        (select id from public.loyalty_memberships where id = member and organization_id = sold.organization_id), membership_id),
      -- a card may have been charged with a code that was deleted meanwhile
      redemption_id = coalesce(redemption_id,
        (select id from public.loyalty_redemptions where id = redemption and organization_id = sold.organization_id)),
      coupon_id = coalesce(coupon_id,
        (select id from public.loyalty_coupons where id = coupon and organization_id = sold.organization_id))
    where order_id = sold.id returning * into entry;
  if not had_code then
    perform access.hold_loyalty_code(entry, true);
  end if;
  if sold.status = 'completed' and not entry.is_counted then
    perform access.count_loyalty(entry, true);
  end if;
end
$$;

-- A sale that is sent once more may name who collects for the first time.
create function access.note_late_card(sale uuid, member uuid, visit_key uuid) returns void
language plpgsql set search_path = ''
as $$
declare
  sold public.pos_orders;
begin
  select * into sold from public.pos_orders where id = sale and not is_voided and status <> 'cancelled' for update;
  if sold.id is not null and member is not null
    and not exists (select from public.loyalty_sales where order_id = sold.id and membership_id is not null)
  then
    perform access.note_loyalty(sold, member, visit_key, null, null);
  end if;
end
$$;

-- A voided order takes back what it earned and frees its code; one that is restored does the reverse. Neither is ever
-- stopped by what the member or another till has done meanwhile.
create function access.follow_void_in_loyalty() returns trigger
language plpgsql security definer set search_path = ''
as $$
declare
  entry public.loyalty_sales;
  is_off boolean := new.is_voided or new.status = 'cancelled';
begin
  select * into entry from public.loyalty_sales where order_id = new.id for update;
  if not found then
    return null;
  end if;
  perform access.hold_loyalty_code(entry, not is_off);
  if is_off and entry.is_counted then
    perform access.uncount_loyalty(entry);
  elsif not is_off and not entry.is_counted and new.status in ('completed', 'paid') then
    perform access.count_loyalty(entry, false);
  end if;
  return null;
end
$$;
create trigger follow_void_in_loyalty after update of is_voided, status on pos_orders for each row
  when ((new.is_voided or new.status = 'cancelled') <> (old.is_voided or old.status = 'cancelled'))
  execute function access.follow_void_in_loyalty();
