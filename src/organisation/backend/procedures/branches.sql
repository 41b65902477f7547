-- Two branches change places: the named one and its neighbour, the nearest one that stands at p_new_order. A copy of a
-- branch begins at the place of its source; with the first move every branch gets a place of its own.
create function update_branch_order(p_branch_id uuid, p_new_order integer) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  organization uuid := (select organization_id from public.branches where id = p_branch_id);
begin
  perform access.require(organization, 'branches', 'edit', p_branch_id);
  perform from public.branches where organization_id = organization and deleted_at is null order by id for no key update;
  with places as (
    select id, display_order, row_number() over (order by display_order, created_at, id) as place,
      count(*) over (partition by display_order) > 1 as is_shared
    from public.branches where organization_id = organization and deleted_at is null
  ), pair as (
    select moved.id, moved.place, neighbour.id as neighbour, neighbour.place as neighbours_place
    from places moved join places neighbour on neighbour.id <> moved.id and neighbour.display_order = p_new_order
    where moved.id = p_branch_id
    order by abs(neighbour.place - moved.place) limit 1
  ), placed as (
    select places.id, case places.id when pair.id then neighbours_place when neighbour then pair.place else places.place end
      as place
    from places, pair
  )
  update public.branches branch
    set display_order = case when (select bool_or(is_shared) from places) then placed.place else places.display_order end
    from placed join places using (place)
    where branch.id = placed.id;
end
$$;

-- What goes with a branch when it is deleted, for whoever may delete it. Counts end at 10,001, which means "more".
create function get_branch_contents(p_branch_id uuid) returns table (kind text, amount integer)
language plpgsql stable security definer set search_path = ''
as $$
declare
  tables text[];
begin
  perform access.require((select organization_id from public.branches where id = p_branch_id), 'branches', 'delete',
    p_branch_id);
  for kind, tables in select * from (values
    ('pos_orders', '{pos_orders}'::text[]), ('invoices', '{invoices}'), ('expenses', '{expenses}'),
    ('cash', '{cash_registers,cash_transactions}'), ('daily_reports', '{daily_reports}'), ('inventory_products', '{inventory_products}'),
    ('pos_products', '{pos_products}'), ('timesheets', '{timesheets}'), ('schedules', '{schedules}'),
    ('tasks', '{tasks,checklist_instances}'),
    ('haccp', '{haccp_temperature_readings,haccp_delivery_controls,haccp_cleanliness_records,haccp_thermal_processing,
      haccp_cooling_records,haccp_waste_records,haccp_ddd_protocols,haccp_ddd_station_checks,haccp_corrective_actions}'),
    ('contracts', '{contracts}')) listed
  loop
    execute (select format('select count(*) from (%s limit 10001) found', string_agg(
        format('select from public.%I where branch_id = $1', name), ' union all ')) from unnest(tables) name)
      into amount using p_branch_id;
    if amount > 0 then return next; end if;
  end loop;
end
$$;

-- Gives a branch what it lacks for its first sale: a till with its drawer and shifts, the usual ways to pay, and the menu of another
-- branch, if one is named. The caller's own rights decide.
create function prepare_branch_for_sale(p_branch_id uuid, p_menu_from uuid) returns void
language plpgsql set search_path = ''
as $$
declare
  organization uuid := (select organization_id from public.branches where id = p_branch_id);
begin
  perform access.require(organization, 'pos', 'pos_can_access_config', p_branch_id);
  if not exists (select from public.pos_terminals where branch_id = p_branch_id) then
    insert into public.pos_terminals (organization_id, branch_id, name) values (organization, p_branch_id, 'Kasa');
  end if;
  if not exists (select from public.cash_registers where branch_id = p_branch_id and not is_safe) then
    insert into public.cash_registers (organization_id, branch_id, name) values (organization, p_branch_id, 'Kasa');
    -- without shifts nothing of what is sold would reach it
    update public.pos_branch_settings set cashier_reports_enabled = true where branch_id = p_branch_id;
  end if;
  perform public.init_default_payment_methods(organization, p_branch_id);
  if p_menu_from is not null then
    perform public.copy_pos_menu_to_branch(organization, p_menu_from, p_branch_id, true, true, true, true, false);
  end if;
end
$$;

-- The branches from which another one can take its dishes over.
create function get_branches_with_menu(p_organization_id uuid) returns uuid[]
language sql stable set search_path = ''
as $$
  select coalesce(array_agg(id), '{}') from public.branches branch
    where organization_id = p_organization_id and exists (select from public.pos_products where branch_id = branch.id)
$$;

-- Puts a branch with all that belongs to it out of everybody's sight, at once and wholly. A job clears it away, for years
-- of sales cannot go in one go while others sell. Its devices lose their trust here and now.
create function delete_branch(p_branch_id uuid) returns void
language plpgsql security definer set search_path = ''
as $$
begin
  perform access.require((select organization_id from public.branches where id = p_branch_id), 'branches', 'delete',
    p_branch_id);
  delete from public.registered_devices where branch_id = p_branch_id;
  update public.branches set deleted_at = now(), status = 'inactive' where id = p_branch_id;
end
$$;

-- Its files go with it. A copy of the branch may still show its logo.
create function access.remove_branch_files() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  delete from files.objects file where branch_id = old.id and not exists (
    select from public.branches where id <> old.id and logo_url in (path, bucket || '/' || path));
  return old;
end
$$;
create trigger remove_files before delete on branches for each row execute function access.remove_branch_files();

-- What the parts of a branch hold, as far as the caller may see it: one line for each, before any of them is opened.
create function get_branch_summary(p_branch_id uuid)
returns table (manager text, categories integer, tags integer, devices integer, employees integer, usual_hours text,
  closed_days integer[], requirements integer, has_till boolean, has_menu boolean)
language sql stable set search_path = ''
as $$
  select
    (select full_name from public.profiles where id = access.as_uuid(branch.manager)) as manager,
    (select count(*) from public.expense_categories where branch_id = branch.id) as categories,
    (select count(*) from public.branch_nfc_tags where branch_id = branch.id) as tags,
    (select count(*) from public.registered_devices where branch_id = branch.id and is_active) as devices,
    (select count(*) from public.employee_branches where branch_id = branch.id) as employees,
    (select to_char(opening_time, 'HH24:MI') || '–' || to_char(closing_time, 'HH24:MI') as hours
      from public.branch_work_hours where branch_id = branch.id and is_open and not is_24h
      group by hours order by count(*) desc, hours limit 1) as usual_hours,
    array(select day_of_week from public.branch_work_hours where branch_id = branch.id and not is_open order by 1),
    (select count(*) from public.branch_staffing_requirements where branch_id = branch.id and month_year = 'permanent')
      as requirements,
    exists (select from public.pos_terminals where branch_id = branch.id) as has_till,
    exists (select from public.pos_products where branch_id = branch.id) as has_menu
  from public.branches branch where id = p_branch_id
$$;

grant execute on function update_branch_order, prepare_branch_for_sale, get_branches_with_menu, delete_branch,
  get_branch_contents, get_branch_summary to authenticated;
