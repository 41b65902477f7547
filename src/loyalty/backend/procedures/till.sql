-- ── The programme at the till ───────────────────────────────────────────────────────────────────────────────

-- Also while the programme is off, as long as guests hold codes that they have paid for.
create function loyalty_branch_has_program(p_branch_id uuid) returns boolean
language sql stable security definer set search_path = ''
as $$
  select exists (
    select from public.loyalty_program_branches offered
    join public.loyalty_programs program on program.id = program_id
    where branch_id = p_branch_id and program.organization_id = any (access.orgs_with('pos', 'access'))
      and (program.is_active or exists (
        select from public.loyalty_redemptions
        where organization_id = program.organization_id and status = 'pending')))
$$;

-- The customer code as it was typed, or somewhere in the text of the member's QR code.
create function access.loyalty_code_in(query text) returns text[]
language sql immutable
return array(select upper(part) from regexp_split_to_table(query, '[^0-9A-Za-z]+') part where length(part) >= 6);

-- A phone number in its international form, Polish without a prefix; null for what is none.
create function access.loyalty_phone(told text) returns text
language sql immutable
return case when told ~ '^[+0-9 ()-]{9,25}$' and told ~ '([0-9][^0-9]*){9}' then
  regexp_replace(regexp_replace(regexp_replace(
    told, '[^+0-9]', '', 'g'), '^00', '+'), '^([+]?48)?([0-9]{9})$', '+48\2') end;

-- The member with this phone number, e-mail address, code or QR code; null when nobody is found, and nothing but that they are
-- several when they have told the same number. On a shared till somebody has to be at work, and nobody looks up one number after
-- another.
create function loyalty_find_customer(p_query text, p_organization_id uuid, p_branch_id uuid default null) returns jsonb -- or null
language plpgsql security definer set search_path = ''
as $$
declare
  asked text := trim(coalesce(p_query, ''));
  typed_phone text := access.loyalty_phone(asked);
  found uuid[];
  cashier uuid := access.cashier();
begin
  perform access.require(p_organization_id, 'pos', 'pos_can_access_sales');
  if cashier is null then
    perform access.refuse();
  end if;
  if not auth.may_try('loyalty_find_customer ' || cashier, 60, interval '10 minutes') then
    raise exception 'Zbyt wiele prób. Odczekaj kilka minut.';
  end if;
  found := array(
    select member.id from public.loyalty_customers customer
    join public.loyalty_memberships member on member.customer_id = customer.id
    where member.organization_id = p_organization_id and (
      customer.phone = typed_phone or lower(email) = lower(asked) or code = any (access.loyalty_code_in(asked)))
    limit 2);
  if cardinality(found) > 1 then
    return jsonb_build_object('several', true);
  end if;
  return (
    select jsonb_build_object(
      'customer_id', customer.id, 'full_name', full_name, 'phone', customer.phone, 'email', email,
      'membership_id', member.id, 'program_id', program.id, 'program_type', program.type,
      'points_balance', points_balance, 'total_visits', total_visits,
      'completed_cards', (
        select count(*) from public.loyalty_cards where membership_id = member.id and status = 'completed'),
      'active_card', (
        select jsonb_build_object('stamps_collected', stamps_collected, 'stamps_required', stamps_required)
        from public.loyalty_cards where membership_id = member.id and status = 'active'))
    from public.loyalty_customers customer
    join public.loyalty_memberships member on member.customer_id = customer.id
    join public.loyalty_programs program on program.id = member.program_id
    where member.id = found[1] and program.is_active);
end
$$;

-- What a reward or a coupon takes off, or why it does not.
create function access.loyalty_terms(
  redemption public.loyalty_redemptions, coupon public.loyalty_coupons,
  out error text, out name text, out reward_type text, out value numeric, out min_order_value numeric
)
language plpgsql stable set search_path = ''
as $$
begin
  if redemption.id is not null then
    select reward.name, reward.reward_type, reward.value into name, reward_type, value
      from public.loyalty_rewards reward where id = redemption.reward_id;
    if not found then
      name := redemption.kept_terms ->> 'name';
      reward_type := redemption.kept_terms ->> 'reward_type';
      value := (redemption.kept_terms ->> 'value')::numeric;
    end if;
    error := case when redemption.status <> 'pending' then 'Ta nagroda została już odebrana.'
      when reward_type is null then 'Tej nagrody nie ma już w programie.' end;
  elsif coupon.id is not null then
    name := coupon.name;
    reward_type := 'discount_' || coupon.discount_type;
    value := coupon.discount_value;
    min_order_value := coupon.min_order_value;
    error := case
      when not coupon.is_active then 'Ten kupon jest wyłączony.'
      when coupon.times_used >= coupon.max_uses then 'Ten kupon został już wykorzystany.'
      when coupon.valid_from > now() then 'Ten kupon jeszcze nie obowiązuje.'
      -- its last day counts to the end
      when (coupon.valid_until at time zone 'UTC')::date < (now() at time zone 'Europe/Warsaw')::date
        then 'Ten kupon stracił ważność.' end;
  else
    error := 'Kod nie znaleziony lub już wykorzystany';
  end if;
end
$$;

-- Tells what a code gives; the order that is paid with it uses it up.
create function loyalty_validate_code(p_code text) returns jsonb
language plpgsql stable security definer set search_path = ''
as $$
declare
  organizations uuid[] := access.orgs_with('pos', 'pos_can_access_sales');
  asked text := upper(trim(p_code));
  redemption public.loyalty_redemptions;
  coupon public.loyalty_coupons;
  terms record;
begin
  -- two employers may have a coupon of the same code
  if access.present_org() = any (organizations) then
    organizations := array[access.present_org()];
  end if;
  select * into redemption from public.loyalty_redemptions
    where code = asked and organization_id = any (organizations) order by status = 'pending' desc, redeemed_at desc limit 1;
  if redemption.status is distinct from 'pending' then
    select * into coupon from public.loyalty_coupons where upper(code) = asked and organization_id = any (organizations);
    if coupon.id is not null then
      redemption := null;
    end if;
  end if;
  terms := access.loyalty_terms(redemption, coupon);
  return case
    when terms.error is not null then jsonb_build_object('error', terms.error)
    else jsonb_build_object(
      'valid', true, 'kind', case when coupon.id is null then 'reward' else 'coupon' end,
      'redemption_id', redemption.id, 'coupon_id', coupon.id, 'membership_id', redemption.membership_id,
      'name', terms.name, 'reward_type', terms.reward_type, 'value', terms.value,
      'min_order_value', terms.min_order_value) end;
end
$$;

grant execute on function loyalty_branch_has_program, loyalty_find_customer, loyalty_validate_code to authenticated;
