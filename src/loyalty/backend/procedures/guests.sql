-- ── The guests' own side ────────────────────────────────────────────────────────────────────────────────────
-- What the guests' application asks. A guest reaches his own card alone, and is nobody's employee: the daily code that staff
-- need is not asked for.

create function access.my_membership(address text) returns public.loyalty_memberships
language plpgsql stable security definer set search_path = ''
as $$
declare
  member public.loyalty_memberships;
begin
  select membership.* into member from public.loyalty_memberships membership
    join public.loyalty_customers customer on customer.id = customer_id
    where user_id = access.uid() and program_id = (access.loyalty_program_at(address)).id;
  return member;
end
$$;

-- Rewards with what they cost, and whether the member can pay them now.
create function access.rewards_of(member public.loyalty_memberships) returns jsonb
language sql stable set search_path = ''
as $$
  select coalesce(jsonb_agg(jsonb_build_object('id', reward.id, 'name', reward.name, 'description', reward.description,
      'reward_type', reward_type, 'value', value, 'stamps_cost', stamps_cost, 'points_cost', points_cost,
      'is_in_reach', case program.type
        when 'points' then member.points_balance >= points_cost
        else full_cards >= stamps_cost end)
    order by reward.created_at desc), '[]')
  from public.loyalty_rewards reward join public.loyalty_programs program on program.id = program_id,
    (select count(*) as full_cards from public.loyalty_cards where membership_id = member.id and status = 'completed') cards
  where program_id = member.program_id and reward.is_active and (program.type = 'stamps' or points_cost is not null)
$$;

-- Today's deals for this member: those that are always on, and the day's draw from the pool.
create function access.deals_of(member public.loyalty_memberships) returns jsonb
language sql stable set search_path = ''
as $$
  select coalesce(jsonb_agg(jsonb_build_object('id', deal.id, 'title', title, 'description', deal.description,
      'deal_type', deal_type, 'value', value, 'min_order_value', min_order_value, 'promo_price', promo_price,
      'product_name', product.name, 'valid_until', valid_until) order by place nulls last, deal.display_order, title), '[]')
  from (select (now() at time zone 'Europe/Warsaw')::date as day) today
  cross join public.loyalty_deals deal
  left join access.drawn_deals(member.program_id, day) drawn on drawn.deal_id = deal.id
  left join public.pos_products product on product.id = product_id
  where program_id = member.program_id and access.is_deal_of(deal, day)
    and now() >= valid_from and (valid_until is null or now() <= valid_until)
    and (place is not null or not is_rotation_pool or not exists (
      select from public.loyalty_deal_rotation_config config where config.program_id = member.program_id and is_enabled))
    and case target
      when 'new_members' then member.joined_at > now() - interval '30 days'
      when 'vip' then member.total_visits >= 5
      when 'inactive' then coalesce(member.last_visit_at, member.joined_at) < now() - interval '30 days'
      else true end
$$;

-- The signed-in guest's card in the programme of this address; null before he has joined. By the id his application has the
-- push service know his phone.
create function loyalty_get_my_card(p_slug text) returns jsonb -- or null
language plpgsql stable security definer set search_path = ''
as $$
declare
  member public.loyalty_memberships := access.my_membership(p_slug);
begin
  if member.id is null then
    return null;
  end if;
  return (
    select jsonb_build_object('program', public.loyalty_get_program_by_slug(p_slug), 'terms', terms_text,
      'id', customer.id, 'code', customer.code, 'full_name', full_name, 'phone', customer.phone, 'joined_at', member.joined_at,
      'total_visits', member.total_visits, 'points_balance', member.points_balance,
      'cards', (
        select coalesce(jsonb_agg(jsonb_build_object('status', status, 'stamps_collected', stamps_collected,
          'stamps_required', stamps_required) order by created_at desc), '[]')
        from public.loyalty_cards where membership_id = member.id and status in ('active', 'completed')),
      'visits', (
        select coalesce(jsonb_agg(visit), '[]') from (
          select jsonb_build_object('sold_at', sold_at, 'branch', branch.name, 'total_amount', total_amount, 'points', points)
            as visit
          from public.loyalty_sales join public.pos_orders sold on sold.id = order_id
          join public.branches branch on branch.id = branch_id
          where membership_id = member.id and is_counted order by sold_at desc limit 50) latest),
      'taken_rewards', (
        select coalesce(jsonb_agg(taken), '[]') from (
          select jsonb_build_object('name', coalesce(reward.name, kept_terms ->> 'name'), 'code', redemption.code, 'status', status,
            'redeemed_at', redeemed_at) as taken
          from public.loyalty_redemptions redemption left join public.loyalty_rewards reward on reward.id = reward_id
          where membership_id = member.id order by status = 'pending' desc, redeemed_at desc limit 50) latest),
      'rewards', access.rewards_of(member), 'deals', access.deals_of(member))
    from public.loyalty_customers customer, public.loyalty_programs program
    where customer.id = member.customer_id and program.id = member.program_id);
end
$$;

-- Makes the signed-in guest a member, or changes what he has told of himself. His e-mail address is the account's, which is
-- confirmed; a card that bears it already is his.
create function loyalty_join_program(p_slug text, p_full_name text default null, p_phone text default null) returns jsonb
language plpgsql security definer set search_path = ''
as $$
declare
  account auth.users;
  program public.loyalty_programs := access.loyalty_program_at(p_slug);
  guest uuid;
begin
  select * into account from auth.users where id = access.uid() and email_confirmed_at is not null for update;
  if account.id is null then
    perform access.refuse();
  elsif program.id is null then
    raise exception 'Ten program lojalnościowy nie działa.';
  elsif coalesce(trim(p_phone), '') <> '' and access.loyalty_phone(trim(p_phone)) is null then
    raise exception 'Podaj prawidłowy numer telefonu.';
  end if;
  if cardinality(access.memberships(account.id)) = 0 then
    update auth.users set app_metadata = app_metadata || '{"guest": true}' where id = account.id;
  end if;
  select id into guest from public.loyalty_customers where user_id = account.id;
  if guest is null then
    insert into public.loyalty_customers (user_id, full_name, email)
      values (account.id, left(account.user_metadata ->> 'full_name', 200), account.email)
      on conflict (lower(email)) do update set user_id = excluded.user_id
      returning id into guest;
  end if;
  update public.loyalty_customers set full_name = coalesce(nullif(left(trim(p_full_name), 200), ''), full_name),
      phone = coalesce(access.loyalty_phone(trim(p_phone)), phone)
    where id = guest;
  insert into public.loyalty_memberships (program_id, customer_id) values (program.id, guest)
    on conflict (program_id, customer_id) do nothing;
  return public.loyalty_get_my_card(p_slug);
end
$$;

-- A card bears its owner's present address: whoever gets the former one finds no card there.
create function access.follow_guest_address() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  if exists (select from public.loyalty_customers where user_id = new.id) then
    update public.loyalty_customers set email = null where lower(email) = lower(new.email) and user_id is distinct from new.id;
    update public.loyalty_customers set email = new.email where user_id = new.id;
  end if;
  return null;
end
$$;
create trigger follow_guest_address after update of email on auth.users for each row when (new.email <> old.email)
  execute function access.follow_guest_address();

-- Eight characters that no guest takes for others, and that no code of the organisation has had.
create function access.new_reward_code(organization uuid) returns text
language plpgsql volatile set search_path = ''
as $$
declare
  made text;
begin
  loop
    select string_agg(substr('ABCDEFGHJKLMNPQRSTUVWXYZ23456789', 1 + get_byte(bytes, place) % 32, 1), '') into made
      from uuid_send(gen_random_uuid()) bytes, unnest('{0, 1, 2, 3, 4, 5, 10, 11}'::integer[]) place;
    exit when not exists (select from public.loyalty_redemptions where organization_id = organization and code = made)
      and not exists (select from public.loyalty_coupons where organization_id = organization and upper(code) = made);
  end loop;
  return made;
end
$$;

-- Takes a reward for full cards or points, and gives the code for the till. p_request_id is the application's own name for
-- this tap: asked again, it gives the same code and spends nothing more.
create function loyalty_take_reward(p_slug text, p_reward_id uuid, p_request_id uuid) returns jsonb
language plpgsql security definer set search_path = ''
as $$
declare
  member public.loyalty_memberships := access.my_membership(p_slug);
  program public.loyalty_programs;
  reward public.loyalty_rewards;
  taken public.loyalty_redemptions;
  spent uuid[];
begin
  if member.id is null then
    perform access.refuse();
  end if;
  select * into member from public.loyalty_memberships where id = member.id for update;
  select * into taken from public.loyalty_redemptions where id = p_request_id and membership_id = member.id;
  if taken.id is null then
    select * into program from public.loyalty_programs where id = member.program_id;
    select * into reward from public.loyalty_rewards where id = p_reward_id and program_id = program.id and is_active for share;
    if reward.id is null or program.type = 'points' and reward.points_cost is null then
      raise exception 'Tej nagrody nie ma już w programie.';
    end if;
    if program.type = 'points' then
      if member.points_balance < reward.points_cost then
        raise exception 'Masz za mało punktów na tę nagrodę.';
      end if;
      update public.loyalty_memberships set points_balance = points_balance - reward.points_cost where id = member.id;
    else
      spent := array(select id from public.loyalty_cards where membership_id = member.id and status = 'completed'
        order by created_at, id limit reward.stamps_cost);
      if cardinality(spent) < reward.stamps_cost then
        raise exception 'Masz za mało pełnych kart na tę nagrodę.';
      end if;
      update public.loyalty_cards set status = 'used' where id = any (spent);
    end if;
    insert into public.loyalty_redemptions (id, membership_id, reward_id, code)
      values (p_request_id, member.id, reward.id, access.new_reward_code(member.organization_id)) returning * into taken;
  end if;
  return jsonb_build_object('code', taken.code, 'status', taken.status, 'redeemed_at', taken.redeemed_at);
end
$$;

grant execute on function loyalty_get_my_card, loyalty_join_program, loyalty_take_reward to authenticated;
