-- ── Campaigns ───────────────────────────────────────────────────────────────────────────────────────────────

-- "Only today" is no news two days later: a campaign that is so late waits until somebody says that it shall go out.
create function access.is_late(campaign public.loyalty_campaigns) returns boolean
language sql stable set search_path = ''
return campaign.scheduled_at < now() - interval '2 hours';

create function access.guard_campaign() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  if tg_op = 'UPDATE' and old.status = 'scheduled' and new.status = 'scheduled' and new.scheduled_at is null then
    -- sent now after all; who gets it, and what, is settled already
    new := old;
    new.scheduled_at := now();
    return new;
  elsif tg_op <> 'INSERT' and old.started_at is not null and old.status = 'scheduled' and old.resumes_at is not null
    and not exists (select from public.loyalty_campaign_lots where campaign_id = old.id and reached_count is not null)
  then
    -- the push service has refused all of it so far
    delete from public.loyalty_campaign_lots where campaign_id = old.id;
    if tg_op = 'UPDATE' then
      new.started_at := null;
      new.resumes_at := null;
    end if;
  elsif tg_op <> 'INSERT' and (old.started_at is not null or old.status = 'sent') then
    raise exception 'Ta kampania już wyszła do klientów.';
  end if;
  if tg_op = 'DELETE' then
    return old;
  elsif new.status = 'sent' then
    perform access.refuse();
  elsif new.status = 'scheduled' then
    if new.target = 'custom' then
      raise exception 'Wybierz, do kogo wysłać kampanię.';
    end if;
    -- without a time, or with one that is over, at once, by the server's clock
    new.scheduled_at := greatest(new.scheduled_at, now());
  end if;
  return new;
end
$$;
create trigger guard_campaign before insert or update or delete on loyalty_campaigns for each row
  when (current_user = 'authenticated') execute function access.guard_campaign();

-- The customers whom a campaign means: the form promises 14 days without a visit, and 10 visits.
create function access.campaign_customers(program uuid, audience text) returns setof uuid
language sql stable set search_path = ''
as $$
  select customer_id from public.loyalty_memberships
  where program_id = program and case audience
    when 'all' then true
    when 'inactive' then coalesce(last_visit_at, joined_at) < now() - interval '14 days'
    when 'vip' then total_visits >= 10 end
$$;

-- How many customers each audience has.
create function loyalty_count_audiences(p_program_id uuid) returns jsonb
language plpgsql stable security definer set search_path = ''
as $$
begin
  perform access.require((select organization_id from public.loyalty_programs where id = p_program_id), 'loyalty', 'view');
  return (
    select jsonb_object_agg(audience, (select count(*) from access.campaign_customers(p_program_id, audience)))
    from unnest('{all, inactive, vip}'::text[]) audience);
end
$$;
grant execute on function loyalty_count_audiences to authenticated;

-- Writes down who gets the campaigns that are due. Several servers may ask at once.
create function access.begin_campaigns() returns void
language plpgsql set search_path = ''
as $$
declare
  campaign public.loyalty_campaigns;
begin
  for campaign in
    select * from public.loyalty_campaigns
    where status = 'scheduled' and scheduled_at <= now() and started_at is null and target <> 'custom'
      and not access.is_late(loyalty_campaigns)
      and access.is_open(organization_id)
    order by scheduled_at for update skip locked
  loop
    insert into public.loyalty_campaign_lots (campaign_id, customer_ids)
      select campaign.id, array_agg(customer) from (
        select customer, row_number() over (order by customer) - 1 as place
        from access.campaign_customers(campaign.program_id, campaign.target) customer) placed
      group by place / 500;
    update public.loyalty_campaigns set started_at = now() where id = campaign.id;
  end loop;
end
$$;

-- What is through is sent; who got it is nobody's business any more.
create function access.finish_campaigns() returns void
language sql set search_path = ''
as $$
  with through as (
    update public.loyalty_campaigns campaign set status = 'sent', sent_at = now(), resumes_at = null, recipients_count = (
      select coalesce(sum(reached_count), 0) from public.loyalty_campaign_lots where campaign_id = campaign.id)
    where status = 'scheduled' and started_at is not null and not exists (
      select from public.loyalty_campaign_lots where campaign_id = campaign.id and reached_count is null)
    returning id)
  delete from public.loyalty_campaign_lots where campaign_id in (select id from through)
$$;
