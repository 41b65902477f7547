-- ── From a notice to its messages ───────────────────────────────────────────────────────────────────────────

-- Lists and objects arrive as they are or as text; what is neither counts as empty.
create function access.as_json(told jsonb) returns jsonb
language plpgsql immutable set search_path = ''
as $$
begin
  return case jsonb_typeof(told) when 'string' then (told #>> '{}')::jsonb else told end;
exception when others then
  return null;
end
$$;

create function access.told_list(told jsonb) returns jsonb
language sql immutable
as $$ select case jsonb_typeof(told) when 'array' then told else access.as_list(access.as_json(told)) end $$;

-- Whether the reader is still in the shift to which the message belongs; tomorrow's, begun while the server was off, is
-- another one.
create function access.is_same_shift(message public.wa_pending_messages, began_at timestamptz) returns boolean
language sql immutable
return began_at < message.shift_began_at + interval '6 hours';

-- Gives up what belongs to shifts that are over, to notices that were switched off and to deliveries that are no longer
-- expected. Plans a message for everybody who has begun since the notices were switched on, at a moment within his first hour
-- that is always the same for him, or within the first half of a shift that is planned to be shorter. A shift belongs to the
-- day on which it began. No weekday ticked means every day, no branch ticked all of them, but for duty lists, which are written
-- for certain branches. A delivery is told once, to whoever is at work from eight on and can be reached.
create function access.plan_notices() returns void
language sql security definer set search_path = ''
as $$
  with shifts as materialized (
    select *, max(coalesce(ends_at, case when is_here then timestamptz 'infinity' end))
      over (partition by branch_id order by began_at, employee_id rows between unbounded preceding and 1 preceding) as others_until
    from access.recent_shifts()
  ), notices as materialized (
    select notice.*, access.told_list(active_days) as days, access.told_list(branch_ids) as places,
      case jsonb_typeof(branch_shift_config) when 'object' then branch_shift_config
        else access.as_json(branch_shift_config) end as hours
    from public.wa_notifications notice where is_active
  ), wall as (
    select now() at time zone 'Europe/Warsaw' as clock
  ), expected as materialized (
    select distinct delivery_branch_id as branch_id
    from notices join public.inter_org_orders delivery on buyer_org_id = notices.organization_id
    where notification_type = 'delivery' and (select clock::time from wall) >= '08:00'
      and expected_delivery_date = (select clock::date from wall) and status in ('sent', 'confirmed', 'shipped')
  ), given_up as (
    update public.wa_pending_messages set status = 'lapsed'
      where status in ('planned', 'pending', 'approved') and shift_began_at is not null and id not in (
        select waiting.id from public.wa_pending_messages waiting
        join notices on notices.id = notification_id
        join shifts here on here.employee_id = waiting.employee_id and here.branch_id = waiting.branch_id
        where status in ('planned', 'pending', 'approved') and is_here and access.is_same_shift(waiting, here.began_at)
          and (notification_type <> 'delivery' or here.branch_id in (select branch_id from expected)))
  )
  insert into public.wa_pending_messages (organization_id, status, notification_id, employee_id, branch_id, wa_account,
      shift_type, shift_began_at, occasion, due_at)
    select notice.organization_id, 'planned', notice.id, employee_id, here.branch_id, coalesce(wa_account, ''), kind, began_at,
      case notification_type when 'delivery' then format('%s %s', here.branch_id, day)
        else format('%s %s %s %s', employee_id, here.branch_id, turn, kind) end,
      case notification_type when 'delivery' then now()
        else began_at + (hashtext(notice.id::text || employee_id || turn) & 1023) / 1024.0
          * least(interval '1 hour', (ends_at - began_at) / 2) end
    from shifts here
    join notices notice on notice.organization_id = here.organization_id
    cross join lateral (
      select case notification_type when 'delivery' then (select clock::date from wall)
        else (began_at at time zone 'Europe/Warsaw')::date end as day) calendar
    cross join lateral access.turn_of_shift(began_at, hours -> here.branch_id::text)
    where is_here
      and day between coalesce(active_from, day) and coalesce(active_to, day)
      and (days = '[]' or days @> to_jsonb(extract(isodow from day)::integer))
      and case places when '[]' then notification_type <> 'duty_list' else places ? here.branch_id::text end
      and case notification_type
        when 'delivery' then here.branch_id in (select branch_id from expected)
          and access.whatsapp_number(notice.organization_id, employee_id) is not null
        else began_at >= active_since end
      -- somebody who is here for another hour counts already, or has done so
      and (notification_type <> 'inventory' or coalesce(others_until < began_at + interval '1 hour', true))
    order by began_at, employee_id
    on conflict (notification_id, occasion) where status <> 'lapsed' do nothing
$$;

-- Products of the branch that have stock, at random. None comes round again before all have been asked for.
create function access.products_to_count(notice public.wa_notifications, branch uuid, message uuid) returns text
language sql set search_path = ''
as $$
  with stocked as (
    select id, name, unit, coalesce(round, 0) as round, coalesce(max(round) over (), 1) as latest
    from public.inventory_products product
    left join public.wa_asked_products on notification_id = notice.id and product_id = id
    where branch_id = branch and product.organization_id = notice.organization_id and is_active and current_quantity > 0
  ), chosen as materialized (
    select * from stocked order by round, random()
    limit coalesce((notice.inventory_config ->> 'products_per_shift')::integer,
      (notice.inventory_config ->> 'products_per_day_shift')::integer, 3)
  ), noted as (
    insert into public.wa_asked_products (notification_id, product_id, organization_id, round, message_id)
      select notice.id, id, notice.organization_id, greatest(round + 1, latest), message from chosen
      on conflict (notification_id, product_id) do update set round = excluded.round, message_id = excluded.message_id
  )
  select string_agg(format('- %s (%s)', name, unit), E'\n' order by name) from chosen
$$;

-- What nobody was asked after all has not come round.
create function access.take_back_products() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  update public.wa_asked_products set round = round - 1, message_id = null where message_id = new.id;
  return null;
end
$$;
create trigger take_back_products after update on public.wa_pending_messages for each row
  when (new.status in ('lapsed', 'rejected') and old.status <> new.status) execute function access.take_back_products();

-- The number to write to: another one where somebody has given it, else the one on the employee's card. None for whoever has
-- left.
create function access.whatsapp_number(organization uuid, employee uuid) returns text
language sql stable set search_path = ''
as $$
  select case when digits ~ '^[0-9]{9}$' then '48' || digits else nullif(digits, '') end from (
    select regexp_replace(regexp_replace(coalesce(nullif(trim(other.wa_phone), ''),
        case when works.user_id is null then person.phone else works.phone end, ''), '\D', '', 'g'), '^00', '') as digits
    from public.organization_members member
    join staff.people person on person.id = member.user_id
    left join staff.employments works on works.organization_id = organization and works.user_id = employee
    left join public.wa_employee_phones other on other.organization_id = organization and other.employee_id = employee
    where member.organization_id = organization and member.user_id = employee
      and coalesce(employment_status, 'active') = 'active') told
$$;

-- Whoever approves a message sees the number to which it will go.
create function access.renew_waiting_number() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  update public.wa_pending_messages set phone = coalesce(access.whatsapp_number(organization_id, employee_id), phone), error = null
    where organization_id = new.organization_id and employee_id = new.employee_id and status = 'pending';
  return null;
end
$$;
create trigger renew_waiting_number after insert or update of wa_phone on public.wa_employee_phones for each row
  execute function access.renew_waiting_number();

-- Writes the messages that are due, and lets somebody approve them where the company wants that.
create function access.write_due_notices() returns void
language plpgsql security definer set search_path = ''
as $$
declare
  message public.wa_pending_messages;
  notice public.wa_notifications;
  written text;
  number text;
begin
  for message in
    select * from public.wa_pending_messages where status = 'planned' and due_at <= now() order by due_at limit 2000
    for update skip locked
  loop
    select * into notice from public.wa_notifications where id = message.notification_id;
    if not notice.is_active then
      update public.wa_pending_messages set status = 'lapsed' where id = message.id;
      continue;
    end if;
    number := access.whatsapp_number(message.organization_id, message.employee_id);
    written := trim(E' \n\r\t' from case notice.notification_type
      when 'duty_list' then case message.shift_type when 'day' then notice.duty_content_day else notice.duty_content_night end
      when 'inventory' then case when number is not null then
        E'Policz proszę na tej zmianie:\n' || access.products_to_count(notice, message.branch_id, message.id) end
      else notice.content end);
    update public.wa_pending_messages set
        content = coalesce(written, ''),
        phone = coalesce(number, ''),
        employee_name = (select full_name from staff.people where id = employee_id),
        branch_name = (select name from public.branches where id = message.branch_id),
        created_at = now(),
        status = case
          when coalesce(written, '') = '' or number is null then 'needless'
          when 'auto' = (
            select value from public.app_settings setting
            where setting.organization_id = message.organization_id and key = 'wa_send_mode') then 'approved'
          else 'pending' end
      where id = message.id;
  end loop;
end
$$;

-- Takes the organisation's next message to be sent, or the next of these, for two minutes. Its number is the one that holds
-- now.
create function access.claim_notice(organization uuid, only_ids uuid[] default null)
returns table (id uuid, phone text, content text, wa_account text, was_sending boolean, tried_at timestamptz)
language plpgsql security definer set search_path = ''
as $$
declare
  message public.wa_pending_messages;
  current_number text;
begin
  loop
    select * into message from public.wa_pending_messages waiting
      where waiting.organization_id = organization and (only_ids is null or waiting.id = any (only_ids))
        and (waiting.status = 'approved' and coalesce(claimed_until < now(), true)
          or waiting.status = 'sending' and claimed_until < now())
      order by due_at, waiting.id limit 1 for update skip locked;
    if message.id is null then
      return;
    end if;
    current_number := case when message.employee_id is null then message.phone
      else access.whatsapp_number(organization, message.employee_id) end;
    -- what may have gone out already is cleared up first, whoever has left meanwhile
    exit when message.status = 'sending' or current_number is not null and (message.shift_began_at is null or exists (
      select from access.recent_shifts(organization) here
      where is_here and here.employee_id = message.employee_id and here.branch_id = message.branch_id
        and access.is_same_shift(message, here.began_at)));
    update public.wa_pending_messages lapsed set status = 'lapsed' where lapsed.id = message.id;
  end loop;
  return query update public.wa_pending_messages taken set status = 'sending',
      claimed_until = now() + interval '2 minutes',
      attempts = taken.attempts + case message.status when 'sending' then 0 else 1 end,
      tried_at = case message.status when 'sending' then taken.tried_at else now() end,
      phone = case message.status when 'sending' then taken.phone else current_number end
    where taken.id = message.id
    returning taken.id, taken.phone, taken.content, taken.wa_account, message.status = 'sending', taken.tried_at;
end
$$;
