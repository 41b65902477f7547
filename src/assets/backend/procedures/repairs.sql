create function access.is_open(repair public.equipment_repairs) returns boolean
language sql immutable set search_path = ''
as $$ select coalesce(repair.status in ('w_naprawie', 'w_trakcie_diagnozy'), false) $$;

-- Repaired and there again. What was never sent away need not come back.
create function access.is_back(repair public.equipment_repairs) returns boolean
language sql immutable set search_path = ''
as $$
  select coalesce(repair.status = 'naprawiony' and (repair.return_date is not null or repair.sent_to is null), false)
$$;

-- What a piece's status becomes when one of its repairs changes. Before or after is empty where there was or is none. Only what changes a
-- repair's own state moves it, so that a cost corrected years later does not, and nothing brings back what was sold or destroyed.
create function access.status_after_repair(
  thing public.equipment,
  before public.equipment_repairs,
  after public.equipment_repairs
) returns text
language plpgsql stable set search_path = ''
as $$
declare
  repair_id uuid := coalesce(after.id, before.id);
  others public.equipment_repairs[] := array(
    select repair from public.equipment_repairs repair
    where equipment_id = thing.id and id <> repair_id and access.is_open(repair));
  others_sent boolean := exists (select from unnest(others) where sent_to is not null);
begin
  if thing.status not in ('dobry', 'zepsuty', 'w_serwisie') then
    return thing.status;
  end if;
  if access.is_open(after) then
    if access.is_open(before) and (before.sent_to is not null or after.sent_to is null) then
      return thing.status;
    end if;
    return case when after.sent_to is not null or others_sent then 'w_serwisie' else 'zepsuty' end;
  end if;
  if cardinality(others) > 0 then
    return case when access.is_open(before) and thing.status = 'w_serwisie' and not others_sent then 'zepsuty'
      else thing.status end;
  end if;
  if after.id is null then
    return case when access.is_open(before) then 'dobry' else thing.status end;
  end if;
  if access.is_back(after) and not access.is_back(before) then
    -- entered for the record: it has broken again since
    return case when after.return_date < thing.status_since then thing.status else 'dobry' end;
  end if;
  if access.is_back(before) and after.status = 'nienaprawiony' and thing.status = 'dobry' and not exists (
    select from public.equipment_repairs where equipment_id = thing.id and id <> after.id and repair_date > after.repair_date)
  then
    return 'zepsuty';
  end if;
  return thing.status;
end
$$;

-- Puts a number in the place where the unit of this repair gave way to the next one: the next exchange, or else the piece as it is today.
-- Tells which number stood there. With instead_of, only that number is replaced.
create function access.put_serial_number(
  repair public.equipment_repairs,
  number text,
  instead_of text default null
) returns text
language plpgsql set search_path = ''
as $$
declare
  next_exchange uuid;
  stood text;
begin
  select id, previous_serial_number into next_exchange, stood from public.equipment_repairs
    where equipment_id = repair.equipment_id and id <> repair.id and replacement_serial_number is not null
      and (repair_date, created_at, id) > (repair.repair_date, repair.created_at, repair.id)
    order by repair_date, created_at, id limit 1;
  if next_exchange is null then
    select serial_number into stood from public.equipment where id = repair.equipment_id;
  end if;
  if instead_of is null or instead_of = stood then
    update public.equipment_repairs set previous_serial_number = number where id = next_exchange;
    update public.equipment set serial_number = number where id = repair.equipment_id and next_exchange is null;
  end if;
  return stood;
end
$$;

create function access.write_repair(thing public.equipment, before public.equipment_repairs, after public.equipment_repairs)
returns void
language plpgsql set search_path = ''
as $$
declare
  next_status text := access.status_after_repair(thing, before, after);
  exchanged boolean := before.replacement_serial_number is not null;
begin
  if exchanged and after.repair_date = before.repair_date and after.replacement_serial_number is not null then
    if after.replacement_serial_number <> before.replacement_serial_number then
      perform access.put_serial_number(after, after.replacement_serial_number);
    end if;
  else
    if exchanged then
      perform access.put_serial_number(before, before.previous_serial_number, before.replacement_serial_number);
    end if;
    after.previous_serial_number := null;
    if after.replacement_serial_number is not null then
      after.previous_serial_number := access.put_serial_number(after, after.replacement_serial_number);
    end if;
  end if;

  if after.id is null then
    delete from public.equipment_repairs where id = before.id;
  else
    insert into public.equipment_repairs select after.*
      on conflict (id) do update set status = excluded.status, repair_date = excluded.repair_date, sent_to = excluded.sent_to,
        sent_date = excluded.sent_date, return_date = excluded.return_date, cost = excluded.cost,
        description = excluded.description, replacement_serial_number = excluded.replacement_serial_number,
        previous_serial_number = excluded.previous_serial_number, created_by = excluded.created_by;
  end if;
  -- out of order since the fault, not since somebody entered it
  update public.equipment set status = next_status, status_since = case
      when access.is_open(after) then least(access.warsaw_today(), after.repair_date,
        case when thing.status <> 'dobry' then thing.status_since end)
      when next_status <> thing.status then access.warsaw_today()
      else status_since end
    where id = thing.id and (next_status <> thing.status or access.is_open(after) and not access.is_open(before));
end
$$;

-- Saves a repair with what follows from it for the piece. p_id is the screen's: sent again, it is the same repair. p_changes names what
-- somebody changed: {status, repair_date, sent_to, sent_date, return_date, cost, description, replacement_serial_number}.
create function save_equipment_repair(p_id uuid, p_equipment_id uuid, p_changes jsonb) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  typed text[] := '{status,repair_date,sent_to,sent_date,return_date,cost,description,replacement_serial_number}';
  thing public.equipment := access.take_equipment(p_equipment_id, 'edit');
  before public.equipment_repairs;
  after public.equipment_repairs;
begin
  select * into before from public.equipment_repairs where id = p_id;
  if before.equipment_id <> p_equipment_id then
    perform access.refuse();
  end if;
  after := jsonb_populate_record(case when before.id is not null then before else access.new_repair(p_id, thing) end, (
    select coalesce(jsonb_object_agg(key, value), '{}') from jsonb_each(p_changes) where key = any (typed)));
  after.sent_to := nullif(btrim(after.sent_to), '');
  after.replacement_serial_number := nullif(btrim(after.replacement_serial_number), '');
  after.created_by := access.uid();
  if after.return_date < after.repair_date then
    raise exception 'Data zwrotu jest wcześniejsza niż data zgłoszenia.' using errcode = '23514';
  end if;
  perform access.write_repair(thing, before, after);
end
$$;

create function access.new_repair(id uuid, thing public.equipment) returns public.equipment_repairs
language sql stable set search_path = ''
as $$
  select jsonb_populate_record(null::public.equipment_repairs, jsonb_build_object('id', id, 'equipment_id', thing.id,
    'organization_id', thing.organization_id, 'status', 'w_naprawie', 'repair_date', access.warsaw_today(), 'notes_history', '[]'::jsonb,
    'created_by', access.uid(), 'created_at', access.instant()))
$$;

-- Whoever sees a piece says what is wrong with it. That adds to its history and changes nothing there.
create function report_equipment_fault(p_id uuid, p_equipment_id uuid, p_description text) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  thing public.equipment := access.take_equipment(p_equipment_id, 'view');
  fault public.equipment_repairs := access.new_repair(p_id, thing);
begin
  if exists (select from public.equipment_repairs where id = p_id) then
    return;
  end if;
  fault.description := p_description;
  perform access.write_repair(thing, null, fault);
end
$$;

create function delete_equipment_repair(p_id uuid) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  thing public.equipment;
  repair public.equipment_repairs;
begin
  select * into repair from public.equipment_repairs where id = p_id;
  if found then
    thing := access.take_equipment(repair.equipment_id, 'edit');
    -- as whoever was first has left it
    select * into repair from public.equipment_repairs where id = p_id;
    if found then
      perform access.write_repair(thing, repair, null);
    end if;
  end if;
end
$$;

-- ── Notes ───────────────────────────────────────────────────────────────────────────────────────────────────

-- A history of notes: a list, or from former times the text of one.
create function access.notes_in(stored jsonb) returns jsonb
language sql immutable set search_path = ''
as $$
  select case when jsonb_typeof(notes) = 'array' then notes else '[]' end
  from (select case when jsonb_typeof(stored) <> 'string' then stored
    when pg_input_is_valid(stored #>> '{}', 'jsonb') then (stored #>> '{}')::jsonb end) read (notes)
$$;

-- Adds a note to a history, signed by the caller, unless it is there already.
create function access.with_note(notes jsonb, id uuid, organization uuid, words text) returns jsonb
language sql stable set search_path = ''
as $$
  select case when notes @> jsonb_build_array(jsonb_build_object('id', with_note.id)) then notes
    else access.notes_in(notes) || jsonb_build_array(jsonb_build_object('id', with_note.id, 'text', btrim(words, E' \t\n\r'),
    'created_at', to_char(now() at time zone 'UTC', 'YYYY-MM-DD"T"HH24:MI:SS.MS"Z"'), 'created_by', person.id,
    'created_by_name', coalesce(nullif(said.full_name, ''), person.email, person.id::text))) end
  from staff.people person
  left join staff.employments said on said.user_id = person.id and said.organization_id = organization
  where person.id = access.uid()
$$;

create function access.without_note(notes jsonb, id uuid) returns jsonb
language sql immutable set search_path = ''
as $$
  select coalesce(jsonb_agg(note order by place), '[]')
  from jsonb_array_elements(access.notes_in(notes)) with ordinality listed (note, place)
  where note ->> 'id' <> without_note.id::text
$$;

-- p_note_id is the screen's: sent again, it is the same note.
create function add_equipment_repair_note(p_repair_id uuid, p_note_id uuid, p_text text) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  thing public.equipment := access.take_equipment(
    (select equipment_id from public.equipment_repairs where id = p_repair_id), 'edit');
begin
  update public.equipment_repairs set notes_history = access.with_note(notes_history, p_note_id, thing.organization_id, p_text)
    where id = p_repair_id;
end
$$;

create function delete_equipment_repair_note(p_repair_id uuid, p_note_id uuid) returns void
language plpgsql security definer set search_path = ''
as $$
begin
  perform access.take_equipment((select equipment_id from public.equipment_repairs where id = p_repair_id), 'edit');
  update public.equipment_repairs set notes_history = access.without_note(notes_history, p_note_id) where id = p_repair_id;
end
$$;

grant execute on function save_equipment_repair, report_equipment_fault, delete_equipment_repair, add_equipment_repair_note,
  delete_equipment_repair_note to authenticated;
