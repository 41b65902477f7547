-- ── From a notice to its messages ───────────────────────────────────────────────────────────────────────────

-- The first of two forms in which lists arrive: a list, or the same as text.
create function access.as_json(told jsonb) returns jsonb
language plpgsql immutable set search_path = ''
as $$
begin
  return case jsonb_typeof(told) when 'string' then (told #>> '{}')::jsonb else told end;
exception when others then
  return null;
end
$$;

-- Whether the notice holds in that branch on that day. No weekday ticked means every day, no branch ticked all of them, but
-- for duty lists, which are written for certain branches.
create function access.notice_holds(notice public.wa_notifications, branch uuid, day date) returns boolean
language sql immutable set search_path = ''
as $$
  select day between coalesce(notice.active_from, day) and coalesce(notice.active_to, day)
    and (coalesce(jsonb_array_length(days), 0) = 0 or days @> to_jsonb(extract(isodow from day)::integer))
    and case when coalesce(jsonb_array_length(places), 0) = 0 then notice.notification_type <> 'duty_list'
      else places ? branch::text end
  from (select access.as_json(notice.active_days) as days, access.as_json(notice.branch_ids) as places) lists
$$;

-- Plans a message for everybody who has begun since the notices were switched on, at a moment within his first hour that is
-- always the same for him. A shift belongs to the day on which it began. A delivery is told once, to whoever is at work
-- from eight on.
create function access.plan_notices() returns void
language sql security definer set search_path = ''
as $$
  with at_work as materialized (
    select *, (began_at at time zone 'Europe/Warsaw')::date as day from access.people_at_work()
  )
  insert into public.wa_pending_messages (organization_id, status, notification_id, employee_id, branch_id, wa_account,
      shift_type, occasion, due_at)
    select notice.organization_id, 'planned', notice.id, employee_id, at_work.branch_id, coalesce(wa_account, ''), kind,
      case notification_type when 'delivery' then format('%s %s', at_work.branch_id, today)
        else format('%s %s %s %s', employee_id, at_work.branch_id, day, kind) end,
      case notification_type when 'delivery' then now()
        else began_at + interval '1 minute' * (abs(hashtext(notice.id::text || employee_id || day)) % 60) end
    from at_work
    join public.wa_notifications notice on notice.organization_id = at_work.organization_id and is_active
    cross join lateral access.kind_of_shift(began_at,
      access.as_json(branch_shift_config) -> at_work.branch_id::text) kind
    cross join lateral (select now() at time zone 'Europe/Warsaw' as clock) wall
    cross join lateral (select clock::date as today) calendar
    where access.notice_holds(notice, at_work.branch_id, case notification_type when 'delivery' then today else day end)
      and case notification_type
        when 'delivery' then clock::time >= '08:00' and exists (
          select from public.inter_org_orders delivery
          where buyer_org_id = notice.organization_id and delivery_branch_id = at_work.branch_id
            and expected_delivery_date = today and delivery.status in ('sent', 'confirmed', 'shipped'))
        when 'inventory' then began_at >= active_since and not exists (
          -- somebody who is here for another hour counts already
          select from at_work other
          where other.branch_id = at_work.branch_id and other.employee_id <> at_work.employee_id
            and (other.began_at, other.employee_id) < (at_work.began_at, at_work.employee_id)
            and coalesce(other.ends_at, now() + interval '1 day') >= at_work.began_at + interval '1 hour')
        else began_at >= active_since end
      and (notification_type = 'delivery' or not is_back)
    order by began_at, employee_id
    on conflict (notification_id, occasion) do nothing
$$;

-- Products of the branch that have stock and were not asked for yet, at random. When too few are left, all begin again.
create function access.products_to_count(notice public.wa_notifications, branch uuid) returns text
language plpgsql set search_path = ''
as $$
declare
  wanted integer := coalesce((notice.inventory_config ->> 'products_per_shift')::integer,
    (notice.inventory_config ->> 'products_per_day_shift')::integer, 3);
  chosen uuid[];
  more uuid[];
begin
  chosen := array(
    select id from public.inventory_products product
    where branch_id = branch and organization_id = notice.organization_id and is_active and current_quantity > 0
      and not exists (
        select from public.wa_asked_products where notification_id = notice.id and product_id = product.id)
    order by random() limit wanted);
  if cardinality(chosen) < wanted then
    delete from public.wa_asked_products asked using public.inventory_products product
      where notification_id = notice.id and product.id = product_id and branch_id = branch;
    more := array(
      select id from public.inventory_products
      where branch_id = branch and organization_id = notice.organization_id and is_active and current_quantity > 0
        and id <> all (chosen)
      order by random() limit wanted - cardinality(chosen));
  end if;
  insert into public.wa_asked_products (notification_id, product_id) select notice.id, unnest(chosen || more);
  return (
    select string_agg(format('- %s (%s)', name, unit), E'\n' order by name)
    from public.inventory_products where id = any (chosen || more));
end
$$;

-- The number to write to: another one where somebody has given it, else the one on the employee's card. None for whoever has
-- left.
create function access.whatsapp_number(organization uuid, employee uuid) returns text
language sql stable set search_path = ''
as $$
  select case when digits ~ '^[0-9]{9}$' then '48' || digits else nullif(digits, '') end from (
    select regexp_replace(regexp_replace(coalesce(nullif(trim(other.wa_phone), ''), works.phone), '\D', '', 'g'), '^00', '')
      as digits
    from staff.employments works
    left join public.wa_employee_phones other on other.organization_id = organization and other.employee_id = employee
    where works.organization_id = organization and works.user_id = employee and employment_status = 'active') told
$$;

-- Whether the message still finds its reader at work. One without an employee was written by hand.
create function access.is_still_at_work(message public.wa_pending_messages) returns boolean
language sql stable set search_path = ''
as $$
  select message.employee_id is null or exists (
    select from access.people_at_work(message.organization_id) present
    where present.employee_id = message.employee_id and present.branch_id = message.branch_id)
$$;

-- Writes the messages that are due, and lets somebody approve them where the company wants that.
create function access.write_due_notices() returns void
language plpgsql security definer set search_path = ''
as $$
declare
  message public.wa_pending_messages;
  notice public.wa_notifications;
  written text;
begin
  for message in
    select * from public.wa_pending_messages where status = 'planned' and due_at <= now() order by due_at limit 2000
    for update skip locked
  loop
    select * into notice from public.wa_notifications where id = message.notification_id;
    if not notice.is_active or not access.is_still_at_work(message) then
      update public.wa_pending_messages set status = 'lapsed' where id = message.id;
      continue;
    end if;
    written := case notice.notification_type
      when 'duty_list' then case message.shift_type when 'day' then notice.duty_content_day else notice.duty_content_night end
      when 'inventory' then E'Policz proszę na tej zmianie:\n' || access.products_to_count(notice, message.branch_id)
      else notice.content end;
    update public.wa_pending_messages set
        content = coalesce(trim(E' \n\r\t' from written), ''),
        phone = coalesce(access.whatsapp_number(organization_id, employee_id), ''),
        employee_name = (select full_name from staff.people where id = employee_id),
        branch_name = (select name from public.branches where id = message.branch_id),
        created_at = now(),
        status = case
          when coalesce(trim(E' \n\r\t' from written), '') = '' or access.whatsapp_number(organization_id, employee_id) is null
            then 'lapsed'
          when 'auto' = (
            select value from public.app_settings setting
            where setting.organization_id = message.organization_id and key = 'wa_send_mode') then 'approved'
          else 'pending' end
      where id = message.id;
  end loop;
  -- what nobody approved before the shift was over
  with at_work as materialized (select branch_id, employee_id from access.people_at_work())
  update public.wa_pending_messages waiting set status = 'lapsed'
    where status in ('pending', 'approved') and waiting.employee_id is not null and not exists (
      select from at_work where at_work.employee_id = waiting.employee_id and at_work.branch_id = waiting.branch_id);
end
$$;

-- Takes the organisation's next message to be sent, or the next of these, for two minutes. Its number is the one that holds
-- now.
create function access.claim_notice(organization uuid, only_ids uuid[] default null)
returns table (id uuid, phone text, content text, wa_account text, was_sending boolean, claimed_at timestamptz)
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
    exit when message.status = 'sending' or current_number is not null and access.is_still_at_work(message);
    update public.wa_pending_messages lapsed set status = 'lapsed' where lapsed.id = message.id;
  end loop;
  return query update public.wa_pending_messages taken set status = 'sending',
      claimed_until = now() + interval '2 minutes', attempts = attempts + 1,
      phone = case message.status when 'sending' then taken.phone else current_number end
    where taken.id = message.id
    returning taken.id, taken.phone, taken.content, taken.wa_account, message.status = 'sending',
      message.claimed_until - interval '2 minutes';
end
$$;
