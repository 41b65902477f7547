-- ── The programme in the office ─────────────────────────────────────────────────────────────────────────────

create function access.keep_former_slug() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  -- an address that leads to another programme is taken, though nobody bears it any more
  if exists (select from public.loyalty_former_slugs where slug = new.slug and program_id <> new.id) then
    raise exception 'Ten adres programu jest już zajęty.' using errcode = '23505';
  end if;
  delete from public.loyalty_former_slugs where slug = new.slug;
  if tg_op = 'UPDATE' then
    insert into public.loyalty_former_slugs (slug, program_id) values (old.slug, new.id);
  end if;
  return null;
end
$$;
create trigger keep_former_slug after update of slug on loyalty_programs for each row
  when (new.slug <> old.slug) execute function access.keep_former_slug();
create trigger refuse_former_slug after insert on loyalty_programs for each row execute function access.keep_former_slug();

create function access.loyalty_program_at(address text) returns public.loyalty_programs
language sql stable set search_path = ''
as $$
  select * from public.loyalty_programs program where is_active and (
    slug = address or id = (select program_id from public.loyalty_former_slugs former where former.slug = address))
    and access.is_open(organization_id)
$$;

-- What visitors of the programme's page see, without an account.
create function loyalty_get_program_by_slug(p_slug text) returns jsonb -- or null
language sql stable security definer set search_path = ''
as $$
  select jsonb_build_object('name', program.name, 'type', type, 'slug', program.slug, 'stamps_required', stamps_required,
    'points_per_zloty', points_per_zloty, 'organization_name', organization.name, 'branding', branding)
  from access.loyalty_program_at(p_slug) program join public.organizations organization on organization.id = organization_id
$$;

-- Makes these the programme's branches.
create function loyalty_set_program_branches(p_program_id uuid, p_branch_ids uuid[]) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  organization uuid := (select organization_id from public.loyalty_programs where id = p_program_id for update);
begin
  perform access.require(organization, 'loyalty', 'view');
  if exists (
    select from unnest(p_branch_ids) named
    where not exists (select from public.branches where id = named and organization_id = organization))
  then
    perform access.refuse();
  end if;
  delete from public.loyalty_program_branches where program_id = p_program_id and branch_id <> all (p_branch_ids);
  insert into public.loyalty_program_branches (program_id, branch_id, organization_id)
    select p_program_id, named, organization from unnest(p_branch_ids) named on conflict do nothing;
end
$$;

-- Figures of the programme; the week begins on Monday. A points programme counts points in place of stamps.
create function loyalty_get_admin_stats(p_program_id uuid) returns jsonb
language plpgsql stable security definer set search_path = ''
as $$
declare
  program public.loyalty_programs;
  week timestamptz := date_trunc('week', now(), 'Europe/Warsaw');
begin
  select * into program from public.loyalty_programs where id = p_program_id;
  perform access.require(program.organization_id, 'loyalty', 'view');
  return jsonb_build_object(
    'total_customers', (select count(*) from public.loyalty_memberships where program_id = program.id),
    'new_this_week', (select count(*) from public.loyalty_memberships where program_id = program.id and joined_at >= week),
    'total_redemptions', (
      select count(*) from public.loyalty_redemptions
      where organization_id = program.organization_id and status = 'used'),
    'stamps_this_week', case program.type
      when 'stamps' then (
        select count(*) from public.loyalty_stamps
        where organization_id = program.organization_id and stamped_at >= week)
      else (
        select coalesce(sum(points), 0)::bigint from public.loyalty_sales
        where organization_id = program.organization_id and is_counted and sold_at >= week) end);
end
$$;

-- ── Deals ───────────────────────────────────────────────────────────────────────────────────────────────────

create function loyalty_get_deal_stats(p_program_id uuid) returns jsonb
language plpgsql stable security definer set search_path = ''
as $$
begin
  perform access.require((select organization_id from public.loyalty_programs where id = p_program_id), 'loyalty', 'view');
  return (
    select coalesce(jsonb_object_agg(deal_id, jsonb_build_object('count', uses, 'total_discount', off)), '{}') from (
      select deal_id, count(*) as uses, sum(discount_amount) as off
      from public.loyalty_deal_redemptions join public.loyalty_deals deal on deal.id = deal_id
      where program_id = p_program_id group by deal_id) counted);
end
$$;

-- Whether the deal holds at some time of that day in Warsaw.
create function access.is_deal_of(deal public.loyalty_deals, day date) returns boolean
language sql stable
return deal.is_active and (deal.valid_from at time zone 'Europe/Warsaw')::date <= day
  and (deal.valid_until is null or (deal.valid_until at time zone 'Europe/Warsaw')::date >= day);

-- The deals that a day has drawn from the pool. Whoever asks for the same day gets the same draw.
create function access.drawn_deals(program uuid, day date) returns table (deal_id uuid, place bigint)
language sql stable set search_path = ''
as $$
  select deal.id, row_number() over (order by md5(deal.id::text || day))
  from public.loyalty_deals deal join public.loyalty_deal_rotation_config config on config.program_id = deal.program_id
  where deal.program_id = program and is_enabled and is_rotation_pool and access.is_deal_of(deal, day)
  order by 2 limit (select deals_per_day from public.loyalty_deal_rotation_config where program_id = program)
$$;

create function loyalty_get_rotation_deals(p_program_id uuid, p_date date) returns table (deal_id uuid, deal_title text)
language plpgsql stable security definer set search_path = ''
as $$
begin
  perform access.require((select organization_id from public.loyalty_programs where id = p_program_id), 'loyalty', 'view');
  return query select deal.id, deal.title from access.drawn_deals(p_program_id, p_date) drawn
    join public.loyalty_deals deal on deal.id = drawn.deal_id order by place;
end
$$;

-- ── Rewards ─────────────────────────────────────────────────────────────────────────────────────────────────

-- Guests have paid for these codes with cards or points.
create function access.keep_open_reward() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  if exists (select from public.loyalty_redemptions where reward_id = old.id and status = 'pending') then
    raise exception 'Goście mają jeszcze nieodebrane kody na tę nagrodę. Wyłącz ją zamiast usuwać.';
  end if;
  return old;
end
$$;
create trigger keep_open_reward before delete on loyalty_rewards for each row
  when (current_user = 'authenticated') execute function access.keep_open_reward();

-- A code that was used comes back when its sale is voided, also after the reward is gone.
create function access.keep_reward_terms() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  update public.loyalty_redemptions
    set kept_terms = jsonb_build_object('name', old.name, 'reward_type', old.reward_type, 'value', old.value)
    where reward_id = old.id;
  return old;
end
$$;
create trigger keep_reward_terms before delete on loyalty_rewards for each row execute function access.keep_reward_terms();

grant execute on function loyalty_get_program_by_slug to anon, authenticated;
grant execute on function loyalty_set_program_branches, loyalty_get_admin_stats, loyalty_get_deal_stats,
  loyalty_get_rotation_deals to authenticated;
