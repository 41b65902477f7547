-- ── Shopping lists ──────────────────────────────────────────────────────────────────────────────────────────

-- A branch without categories gets the list that everybody starts with: once, also when two people open it together.
create function start_shopping_list(p_organization_id uuid, p_branch_id uuid) returns void
language plpgsql security definer set search_path = ''
as $$
begin
  perform access.require(p_organization_id, 'shopping_lists', 'view', p_branch_id);
  perform pg_advisory_xact_lock(hashtextextended('shopping list of ' || p_branch_id, 0));
  if exists (select from public.shopping_list_categories where branch_id = p_branch_id) then
    return;
  end if;
  with started as (
    insert into public.shopping_list_categories (organization_id, branch_id, name)
    select p_organization_id, p_branch_id, name
    from unnest('{Spożywcze,Środki chemiczne,Artykuły biurowe,Napoje}'::text[]) name
    returning id, name
  )
  insert into public.shopping_list_items (organization_id, branch_id, category_id, name)
    select p_organization_id, p_branch_id, started.id, item
    from (values
      ('Spożywcze', '{Mleko,Ser,Chleb,Masło}'::text[]),
      ('Środki chemiczne', '{Domestos,Płyn do naczyń,Mydło,Proszek do prania}'),
      ('Artykuły biurowe', '{Długopisy,Papier A4,Zeszyty,Teczki}'),
      ('Napoje', '{Woda,Kawa,Herbata,Sok}')
    ) standard (category, items)
    join started on started.name = category cross join unnest(items) item;
end
$$;

-- Gives another branch categories with the names of what stands in them, and says how many it were; without a choice, all. A
-- copy that is sent again has the same id and is there already.
create function copy_shopping_list(
  p_copy_id uuid,
  p_source_branch_id uuid,
  p_target_branch_id uuid,
  p_category_ids uuid[] default null
) returns integer
language plpgsql set search_path = ''
as $$
declare
  copied integer;
begin
  insert into public.shopping_list_categories (id, organization_id, branch_id, name)
    select md5(p_copy_id::text || id)::uuid, organization_id, p_target_branch_id, name
    from public.shopping_list_categories
    where branch_id = p_source_branch_id and (p_category_ids is null or id = any (p_category_ids))
    on conflict (id) do nothing;
  insert into public.shopping_list_items (id, organization_id, branch_id, category_id, name)
    select md5(p_copy_id::text || item.id)::uuid, item.organization_id, p_target_branch_id, category.id, item.name
    from public.shopping_list_items item
    join public.shopping_list_categories category on category.id = md5(p_copy_id::text || category_id)::uuid
    where item.branch_id = p_source_branch_id
    on conflict (id) do nothing;
  select count(*) into copied from public.shopping_list_categories category
    join public.shopping_list_categories source on category.id = md5(p_copy_id::text || source.id)::uuid
    where source.branch_id = p_source_branch_id and category.branch_id = p_target_branch_id;
  return copied;
end
$$;

-- Takes amounts and comments off a list, in the chosen categories or in all; the branch's own id stands for what has no
-- category. With the note, that becomes its template again.
create function reset_shopping_list(
  p_organization_id uuid,
  p_branch_id uuid,
  p_category_ids uuid[] default null,
  p_with_note boolean default false
) returns void
language plpgsql set search_path = ''
as $$
begin
  perform access.require(p_organization_id, 'shopping_lists', 'manage', p_branch_id);
  update public.shopping_list_items set quantity = null, comment = null, status = 'pending', updated_at = null
    where branch_id = p_branch_id and (p_category_ids is null or coalesce(category_id, branch_id) = any (p_category_ids));
  if p_with_note then
    delete from public.shopping_list_notes where branch_id = p_branch_id;
    insert into public.shopping_list_notes (organization_id, branch_id, notes)
      select organization_id, branch_id, template_text from public.shopping_list_note_templates
      where branch_id = p_branch_id and template_text <> '';
  end if;
end
$$;

-- Numbers the categories of a list, or what stands in one of them, by their places there.
create function reorder_shopping_list(p_category_ids uuid[] default '{}', p_item_ids uuid[] default '{}') returns void
language sql set search_path = ''
as $$
  update public.shopping_list_categories category set sort_order = place - 1
    from unnest(p_category_ids) with ordinality listed (id, place) where category.id = listed.id;
  update public.shopping_list_items item set sort_order = place - 1
    from unnest(p_item_ids) with ordinality listed (id, place) where item.id = listed.id;
$$;

-- What a branch is to buy by its stock, also for people who do not see the warehouse.
create function get_low_stock(p_organization_id uuid, p_branch_id uuid) returns table (
  product_id uuid,
  name text,
  unit text,
  current_quantity numeric,
  min_quantity numeric,
  category_name text -- or null
)
language sql stable set search_path = ''
as $$
  select product.id, product.name, unit, current_quantity, min_quantity, category.name as category_name
  from public.inventory_products product left join public.inventory_categories category on category.id = category_id
  where product.organization_id = p_organization_id and (product.branch_id = p_branch_id or product.branch_id is null)
    and product.is_active and current_quantity <= min_quantity
  order by category.sort_order nulls last, category.name, product.name, product.id
$$;

-- Puts products on a branch's list with what they lack to their minimum, and says how many it were. One that stands there by
-- name gets the amount if it has none. Two people who add the same take turns.
create function add_low_stock_to_shopping_list(p_organization_id uuid, p_branch_id uuid, p_product_ids uuid[])
returns integer
language plpgsql set search_path = ''
as $$
declare
  added integer;
begin
  perform pg_advisory_xact_lock(hashtextextended('shopping list of ' || p_branch_id, 0));
  with wanted as (
    select distinct on (lower(name)) name, lacks
    from public.inventory_products, greatest(ceil(min_quantity - current_quantity), 0 * min_quantity) lacks
    where id = any (p_product_ids)
  ), listed as (
    select distinct on (lower(item.name)) item.id, quantity, lacks, lower(item.name) as name
    from public.shopping_list_items item join wanted on lower(wanted.name) = lower(item.name)
    where branch_id = p_branch_id order by lower(item.name), quantity desc nulls last, item.id
  ), filled as (
    update public.shopping_list_items item set quantity = lacks, status = 'completed', updated_at = now()
    from listed where item.id = listed.id and coalesce(listed.quantity, 0) = 0 and lacks > 0
    returning 1
  ), added_now as (
    insert into public.shopping_list_items (organization_id, branch_id, name, quantity, status)
    select p_organization_id, p_branch_id, name, lacks, case when lacks > 0 then 'completed' else 'pending' end
    from wanted where lower(name) not in (select name from listed)
    returning 1
  )
  select (select count(*) from filled) + (select count(*) from added_now) into added;
  return added;
end
$$;

grant execute on function add_low_stock_to_shopping_list, start_shopping_list, copy_shopping_list, reset_shopping_list, reorder_shopping_list, get_low_stock
  to authenticated;
