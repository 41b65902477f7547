-- ── The lists of each day ───────────────────────────────────────────────────────────────────────────────────────────

-- Whether a checklist is due on a day. Weekdays count from Sunday, 0.
create function access.checklist_due(schedule_type text, schedule_config jsonb, day date) returns boolean
language sql stable set search_path = ''
as $$
  select case schedule_type
    when 'daily' then true
    when 'weekly' then
      coalesce(schedule_config -> 'days_of_week', '[1, 2, 3, 4, 5]') @> to_jsonb(extract(dow from day)::integer)
    when 'monthly' then extract(day from day) = coalesce((schedule_config ->> 'day_of_month')::integer, 1)
    when 'one_time' then (schedule_config ->> 'scheduled_date')::date = day
  end
$$;

-- A checklist for once is for the day on which that was decided. A new schedule holds from today on.
create function access.plan_checklist() returns trigger
language plpgsql set search_path = ''
as $$
declare
  today date := (now() at time zone 'Europe/Warsaw')::date;
begin
  if new.schedule_type = 'one_time' and new.schedule_config ->> 'scheduled_date' is null then
    new.schedule_config := jsonb_build_object('scheduled_date', coalesce(
      case when tg_op = 'UPDATE' and old.schedule_type = 'one_time' then old.schedule_config ->> 'scheduled_date' end,
      today::text));
  end if;
  if tg_op = 'UPDATE' and (new.schedule_type, new.schedule_config, new.is_active)
    is distinct from (old.schedule_type, old.schedule_config, old.is_active)
  then
    new.made_until := today - 1;
  end if;
  -- one schedule that cannot be read would keep everybody's lists from being made
  perform access.checklist_due(new.schedule_type, new.schedule_config, today);
  return new;
end
$$;
create trigger plan before insert or update on checklist_templates
  for each row execute function access.plan_checklist();

-- Makes the lists that are due and not there yet, also those of days on which nobody asked for them.
create function access.make_checklists(organizations uuid[] default null) returns void
language sql security definer set search_path = ''
as $$
  with day as (
    select (now() at time zone 'Europe/Warsaw')::date as today
  ), waiting as (
    select template.* from public.checklist_templates template, day
    where template.is_active and template.made_until < today
      and (organizations is null or template.organization_id = any (organizations))
    order by template.id
    for no key update of template
  ), made as (
    insert into public.checklist_instances (organization_id, template_id, branch_id, scheduled_date, items)
    select waiting.organization_id, waiting.id, waiting.branch_id, today - back, waiting.items
    from day, waiting
    join public.branches branch on branch.id = waiting.branch_id and branch.status = 'active' and branch.deleted_at is null
    cross join lateral generate_series(0, today - waiting.made_until - 1) back
    where access.checklist_due(waiting.schedule_type, waiting.schedule_config, today - back)
    on conflict do nothing
  )
  update public.checklist_templates template set made_until = today, updated_at = template.updated_at
  from day, waiting where template.id = waiting.id
$$;

-- For whoever opens the day: a checklist that was written a minute ago has its list, too.
create function generate_checklist_instances(p_organization_id uuid) returns void
language plpgsql security definer set search_path = ''
as $$
begin
  if p_organization_id <> all (access.orgs_with('tasks')) then
    perform access.refuse();
  end if;
  perform access.make_checklists(array[p_organization_id]);
end
$$;

-- What changes in a template changes in today's unfinished list; what is done there stays as it was done.
create function access.renew_checklists() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  update public.checklist_instances run set items = (
    select coalesce(jsonb_agg(coalesce(done.item, fresh.item) order by coalesce(fresh.place, done.place), fresh.place nulls first), '[]')
    from jsonb_array_elements(new.items) with ordinality fresh (item, place)
    full join (
      select item, place from jsonb_array_elements(run.items) with ordinality known (item, place)
      where run.completed_items @> jsonb_build_array(jsonb_build_object('item_id', item -> 'id', 'done', true))
    ) done on done.item ->> 'id' = fresh.item ->> 'id')
  where template_id = new.id and status <> 'completed'
    and scheduled_date >= (now() at time zone 'Europe/Warsaw')::date;
  return null;
end
$$;
create trigger renew after update of items on checklist_templates
  for each row when (old.items <> new.items) execute function access.renew_checklists();

-- ── Working through a list ──────────────────────────────────────────────────────────────────────────────────────────

-- The list, for one change at a time.
create function access.held_checklist(instance uuid) returns public.checklist_instances
language plpgsql set search_path = ''
as $$
declare
  run public.checklist_instances;
begin
  select * into run from public.checklist_instances where id = instance for no key update;
  if run.id is null then
    raise exception using errcode = 'P0002', message = 'Tej checklisty już nie ma.';
  end if;
  if not (run.organization_id = any (access.orgs_with('tasks')) and run.branch_id = any (access.branches('tasks'))) then
    perform access.refuse();
  end if;
  return run;
end
$$;

create function access.checklist_is_done(items jsonb, completed_items jsonb) returns boolean
language sql immutable set search_path = ''
as $$
  select items <> '[]' and not exists (
    select from jsonb_array_elements(items) item
    where not completed_items @> jsonb_build_array(jsonb_build_object('item_id', item -> 'id', 'done', true)))
$$;

-- Writes what is given of one item and leaves the others alone: a tick, a comment (an empty one clears it), one more photo.
-- Whoever ticked it stays the one who did. True when this completed the list.
create function mark_checklist_item(
  p_instance_id uuid,
  p_item_id text,
  p_done boolean default null,
  p_comment text default null,
  p_photo text default null
) returns boolean
language plpgsql security definer set search_path = ''
as $$
declare
  run public.checklist_instances := access.held_checklist(p_instance_id);
  item jsonb := jsonb_path_query_first(run.items, '$[*] ? (@.id == $id)', jsonb_build_object('id', p_item_id));
  place integer;
  state jsonb;
  was_done boolean;
  completes boolean;
begin
  if item is null then
    raise exception using errcode = 'P0002', message = 'Tej pozycji już nie ma na liście.';
  end if;
  select ordinality - 1, known into place, state
    from jsonb_array_elements(run.completed_items) with ordinality known (known, ordinality)
    where known ->> 'item_id' = p_item_id;
  state := coalesce(state, jsonb_build_object('item_id', p_item_id, 'done', false, 'done_at', null, 'done_by', null,
    'photo_urls', '[]'::jsonb, 'comment', null));
  was_done := (state ->> 'done')::boolean;

  if p_photo is not null and not state -> 'photo_urls' ? p_photo then
    if not exists (select from files.objects
      where bucket = 'checklist-attachments' and path = p_photo and subject = run.id)
    then
      raise exception 'Tego zdjęcia nie ma przy tej checkliście.';
    end if;
    state := jsonb_set(state, '{photo_urls}', state -> 'photo_urls' || to_jsonb(p_photo));
  end if;
  if p_comment is not null then
    state := state || jsonb_build_object('comment', nullif(trim(p_comment), ''));
  end if;
  if p_done and not was_done then
    if (item ->> 'requires_photo')::boolean and state -> 'photo_urls' = '[]' then
      raise exception 'Ta pozycja wymaga zdjęcia.';
    end if;
    state := state || jsonb_build_object('done', true, 'done_at', now(), 'done_by', access.me());
  elsif not p_done and was_done then
    if run.status = 'completed' then
      raise exception 'Ta checklista jest już ukończona.';
    end if;
    state := state || jsonb_build_object('done', false);
  end if;

  run.completed_items := case when place is null then run.completed_items || state
    else jsonb_set(run.completed_items, array[place::text], state) end;
  completes := run.status <> 'completed' and p_done is true
    and access.checklist_is_done(run.items, run.completed_items);
  update public.checklist_instances set
    completed_items = run.completed_items,
    status = case when completes then 'completed' when p_done and run.status = 'pending' then 'in_progress'
      else run.status end,
    started_at = coalesce(run.started_at, case when p_done then now() end),
    started_by = case when run.started_at is null and p_done then access.me() else run.started_by end,
    completed_at = case when completes then now() else run.completed_at end,
    completed_by = case when completes then access.me() else run.completed_by end
  where id = run.id;
  return completes;
end
$$;

-- For a list whose last open item was taken out of it.
create function complete_checklist(p_instance_id uuid, p_notes text default null) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  run public.checklist_instances := access.held_checklist(p_instance_id);
begin
  if run.status = 'completed' then
    return;
  end if;
  if not access.checklist_is_done(run.items, run.completed_items) then
    raise exception 'Na tej checkliście jest jeszcze coś do zrobienia.';
  end if;
  update public.checklist_instances set status = 'completed', completed_at = now(), completed_by = access.me(),
    notes = nullif(trim(p_notes), '')
  where id = run.id;
end
$$;

-- ── Lists that go, or begin anew ────────────────────────────────────────────────────────────────────────────────────

-- The same day's list once more, with nothing done. What was done on earlier days is a record by now.
create function reset_checklist(p_instance_id uuid) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  run public.checklist_instances := access.held_checklist(p_instance_id);
begin
  if run.scheduled_date < (now() at time zone 'Europe/Warsaw')::date then
    perform access.require(run.organization_id, 'tasks', 'delete');
  end if;
  update public.checklist_instances set status = 'pending', completed_items = '[]', started_at = null, started_by = null,
    completed_at = null, completed_by = null, notes = null
  where id = run.id;
  perform files.remove_folder('checklist-attachments', format('checklist-photos/%s/%s', run.organization_id, run.id));
end
$$;

-- ── Templates for other branches ────────────────────────────────────────────────────────────────────────────────────

-- All copies or none, with the caller's own rights; says how many. Asked twice with the same p_id, they are made once.
create function copy_checklist_templates(
  p_template_ids uuid[],
  p_branch_ids uuid[],
  p_delete_existing boolean default false,
  p_id uuid default gen_random_uuid()
) returns integer
language plpgsql set search_path = ''
as $$
declare
  copies uuid[];
begin
  select array_agg(md5(p_id::text || template::text || branch::text)::uuid) into copies
    from unnest(p_template_ids) template, unnest(p_branch_ids) branch;
  insert into public.checklist_templates (id, organization_id, branch_id, name, description, schedule_type,
      schedule_config, items, is_active)
    select md5(p_id::text || template.id::text || branch::text)::uuid, organization_id, branch, name, description,
      schedule_type, case schedule_type when 'one_time' then '{}' else schedule_config end, items, is_active
    from public.checklist_templates template, unnest(p_branch_ids) branch
    where template.id = any (p_template_ids)
    order by template.created_at
    on conflict (id) do nothing;
  if not exists (select from public.checklist_templates where id = any (copies)) then
    raise exception 'Nie znaleziono szablonów do skopiowania';
  end if;
  if p_delete_existing then
    delete from public.checklist_templates where branch_id = any (p_branch_ids) and id <> all (copies);
    -- those that the caller may not delete are still there
    if exists (select from public.checklist_templates where branch_id = any (p_branch_ids) and id <> all (copies)) then
      perform access.refuse();
    end if;
  end if;
  return (select count(*) from public.checklist_templates where id = any (copies));
end
$$;

grant execute on function generate_checklist_instances, mark_checklist_item, complete_checklist, reset_checklist,
  copy_checklist_templates to authenticated;
