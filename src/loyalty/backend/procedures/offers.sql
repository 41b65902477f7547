-- ── What may be offered ─────────────────────────────────────────────────────────────────────────────────────

create function access.keep_program_type() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  if exists (select from public.loyalty_memberships where program_id = new.id) then
    raise exception 'Goście już zbierają na karty tego typu. Zostaw typ programu.';
  end if;
  return new;
end
$$;
create trigger keep_type before update of type on loyalty_programs for each row
  when (current_user = 'authenticated' and new.type <> old.type) execute function access.keep_program_type();

create function access.check_loyalty_reward() returns trigger
language plpgsql set search_path = ''
as $$
begin
  if new.reward_type <> 'custom' and new.value <= 0 then
    raise exception 'Wpisz, ile nagroda odejmuje od rachunku.';
  elsif new.reward_type = 'discount_percent' and new.value > 100 then
    raise exception 'Rabat nie może być wyższy niż cały rachunek.';
  elsif coalesce(new.points_cost, 0) < 1
    and exists (select from public.loyalty_programs where id = new.program_id and type = 'points')
  then
    raise exception 'Wpisz, ile punktów kosztuje nagroda.';
  end if;
  return new;
end
$$;
create trigger check_reward before insert or update of reward_type, value, points_cost on loyalty_rewards for each row
  when (current_user = 'authenticated') execute function access.check_loyalty_reward();

-- The till takes 6 to 8 capitals and digits, and finds rewards and coupons by them alone.
create function access.check_loyalty_coupon() returns trigger
language plpgsql security definer set search_path = ''
as $$
declare
  -- the row takes its own from there later
  organization uuid := (select organization_id from public.loyalty_programs where id = new.program_id);
begin
  new.code := upper(btrim(new.code));
  if new.code !~ '^[A-Z0-9]{6,8}$' then
    raise exception 'Kod kuponu ma od 6 do 8 liter i cyfr, bez spacji i polskich liter.';
  -- whoever may not write here learns no codes either
  elsif organization = any (access.orgs_with('loyalty', 'view')) and (
    exists (
      select from public.loyalty_coupons where organization_id = organization and code = new.code and id <> new.id)
    or exists (select from public.loyalty_redemptions where organization_id = organization and code = new.code))
  then
    raise exception 'Ten kod jest już zajęty.' using errcode = '23505';
  elsif new.discount_value <= 0 then
    raise exception 'Wpisz, ile kupon odejmuje od rachunku.';
  elsif new.discount_type = 'percent' and new.discount_value > 100 then
    raise exception 'Rabat nie może być wyższy niż cały rachunek.';
  elsif new.max_uses < 1 then
    raise exception 'Kuponu można użyć co najmniej raz.';
  elsif (new.valid_until at time zone 'UTC')::date < (new.valid_from at time zone 'Europe/Warsaw')::date then
    raise exception 'Koniec jest przed początkiem.';
  end if;
  return new;
end
$$;
create trigger check_coupon before insert or update of code, discount_type, discount_value, max_uses, valid_from, valid_until
  on loyalty_coupons for each row when (current_user = 'authenticated') execute function access.check_loyalty_coupon();

create function access.check_loyalty_deal() returns trigger
language plpgsql set search_path = ''
as $$
begin
  if new.value < 0 or new.min_order_value < 0 or new.promo_price < 0 then
    raise exception 'Kwota nie może być ujemna.';
  elsif new.deal_type = 'discount_percent' and new.value > 100 then
    raise exception 'Rabat nie może być wyższy niż cały rachunek.';
  elsif new.max_redemptions_per_customer < 1 then
    raise exception 'Z okazji można skorzystać co najmniej raz.';
  elsif new.valid_until <= new.valid_from then
    raise exception 'Koniec jest przed początkiem.';
  end if;
  return new;
end
$$;
create trigger check_deal before insert or update of deal_type, value, min_order_value, promo_price,
  max_redemptions_per_customer, valid_from, valid_until on loyalty_deals for each row
  when (current_user = 'authenticated') execute function access.check_loyalty_deal();

-- A variant's price is its own; one below another adds to that one's, unless it replaces it.
create function access.variant_price(variant uuid) returns numeric
language sql stable set search_path = ''
as $$
  with recursive chain as (
    select parent_variant_id, price_type, sell_price_gross from public.pos_product_variants where id = variant
    union all
    select above.parent_variant_id, above.price_type, above.sell_price_gross from chain
    join public.pos_product_variants above on above.id = chain.parent_variant_id
    where chain.price_type <> 'replacement'
  )
  select sum(sell_price_gross) from chain
$$;

create function access.check_promo_price() returns trigger
language plpgsql set search_path = ''
as $$
declare
  regular numeric := case when new.variant_id is null
    then coalesce(
      (select nullif(sell_price_gross, 0) from public.pos_products where id = new.product_id),
      -- a product without a price of its own is priced by its variants
      (select max(access.variant_price(id)) from public.pos_product_variants where pos_product_id = new.product_id))
    else access.variant_price(new.variant_id) end;
begin
  if new.variant_id is not null and not exists (
    select from public.pos_product_variants where id = new.variant_id and pos_product_id = new.product_id)
  then
    raise exception 'Wybierz wariant tego produktu.';
  elsif regular > 0 and new.promo_price > regular * 100 then
    raise exception 'Cena promocyjna jest wyższa niż regularna.';
  end if;
  return new;
end
$$;
create trigger check_promo_price before insert or update of promo_price, product_id, variant_id on loyalty_deals for each row
  when (current_user = 'authenticated') execute function access.check_promo_price();
