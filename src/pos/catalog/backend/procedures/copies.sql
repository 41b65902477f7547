-- Copying goes by a list of what will stand for each row in the branch that takes the copies: a row that it has already,
-- or one that is to be written. Every reference of a copy is looked up there.
create function access.begin_copies() returns void
language plpgsql set search_path = ''
as $$
begin
  drop table if exists pg_temp.copies;
  create temporary table copies (
    source uuid primary key,
    copy uuid not null,
    is_written boolean not null,
    place integer generated always as identity
  ) on commit drop;
end
$$;

-- The id under which a row is copied to a branch, so that later copies know it again whatever it is called by then.
create function access.copy_id(id uuid, branch uuid) returns uuid
language sql immutable set search_path = ''
as $$ select overlay(overlay(md5(id::text || branch::text) placing '8' from 13) placing '8' from 17)::uuid $$;

-- Lists what stands for the rows of a table in another branch: earlier copies, then what has the same name in the same
-- place (the columns `places`). With `adds`, what is missing is to be written; with `rewrites`, so is what is there. Rows
-- of a table with an `owner` are missing only where that is written.
create function access.list_likes(
  kind regclass, here uuid, there uuid, places text[] default '{}', owner text default null,
  adds boolean default false, rewrites boolean default false
) returns void
language plpgsql set search_path = ''
as $$
declare
  around text[] := array_remove(owner || places, null);
  numbered text := 'row_number() over (partition by name, places order by ' || coalesce((
    select 'display_order, ' from pg_catalog.pg_attribute where attrelid = kind and attname = 'display_order'), '') || 'id)';
  mapped text := (select string_agg(format('(select copy from pg_temp.copies where source = %I)', place), ', ')
    from unnest(around) place);
  -- what stands below another row of its table waits until that one is listed
  upper text := (select format('%1$I is null or %1$I in (select source from pg_temp.copies)', place)
    from unnest(places) place where place like 'parent_%');
  listed bigint;
begin
  -- what belongs to no branch stands in every one
  execute format('
    insert into pg_temp.copies (source, copy, is_written)
    select id, id, false from %s where branch_id is null
      and organization_id = (select organization_id from public.branches where id = $1)', kind) using there;
  execute format('
    insert into pg_temp.copies (source, copy, is_written)
    select ours.id, earlier.id, $3 from %1$s ours join %1$s earlier on earlier.id = access.copy_id(ours.id, $2)
    where ours.branch_id = $1 and earlier.branch_id = $2', kind) using here, there, rewrites;
  loop
    execute format('
      with ours as (
        select *, %1$s as nth from (
          select *, array[%2$s]::uuid[] as places from %4$s where branch_id = $1 and (%5$s)) placed
      ), theirs as (
        select *, %1$s as nth from (select *, array[%3$s]::uuid[] as places from %4$s where branch_id = $2) placed
        where not $3 or id not in (select copy from pg_temp.copies)
      )
      insert into pg_temp.copies (source, copy, is_written)
      select ours.id, coalesce(theirs.id, access.copy_id(ours.id, $2)), $3 or theirs.id is null
      from ours left join theirs using (name, places, nth)
      where ours.id not in (select source from pg_temp.copies) and (theirs.id is not null or %6$s)',
      numbered, mapped, array_to_string(around, ', '), kind, coalesce(upper, 'true'), case
        when adds and owner is not null then
          format('exists (select from pg_temp.copies where source = ours.%I and is_written)', owner)
        else adds::text end) using here, there, rewrites;
    get diagnostics listed = row_count;
    exit when listed = 0 or upper is null;
  end loop;
end
$$;

-- Lists new copies of products with their variants and add-ons.
create function access.list_products(products uuid[]) returns void
language sql set search_path = ''
as $$
  insert into pg_temp.copies (source, copy, is_written)
    select id, gen_random_uuid(), true from public.pos_products where id = any (products)
    union all
    select id, gen_random_uuid(), true from public.pos_product_variants where pos_product_id = any (products)
    union all
    select addon.id, gen_random_uuid(), true from public.pos_variant_addons addon
      join public.pos_product_variants variant on variant.id = variant_id where pos_product_id = any (products);
$$;

-- Writes the copies of a table's rows: the listed ones or, by the column `owner`, those that belong to a listed one. What
-- refers to something of a branch then refers to what stands for it, or to nothing; a row that only joins two others is
-- left out then. With `replaces`, nothing else stays in the branch's table. What access.copied() withholds stays as it is in
-- a row that is written over.
create function access.write_copies(
  kind regclass, branch uuid, owner text default 'id', replaces boolean default false
) returns bigint
language plpgsql set search_path = ''
as $$
declare
  columns text;
  entries text;
  changes text;
  sources text;
  written bigint;
begin
  if replaces then
    execute format('delete from %s where branch_id = $1%s', kind,
      case owner when 'id' then ' and id not in (select copy from pg_temp.copies)' else '' end) using branch;
  end if;
  select
    string_agg(quote_ident(attname), ', '),
    string_agg(case
      when attname = 'id' and owner = 'id' then 'own.copy'
      when attname = 'id' then 'gen_random_uuid()'
      when attname = 'branch_id' then '$1'
      when attname in ('created_at', 'updated_at') then 'now()'
      when attname = owner then 'own.copy'
      when theirs is not null then format('coalesce(%1$I.copy, case when here.branch_id is not distinct from $1 then here.%1$I end)', attname)
      else access.copied(kind, attname, 'here') end, ', '),
    string_agg(format(case when access.copied(kind, attname, 'here') like '(%' then '%1$I = coalesce(excluded.%1$I, %2$s.%1$I)'
      else '%1$I = excluded.%1$I' end, attname, kind), ', ') filter (where attname not in ('id', 'created_at')),
    coalesce(string_agg(format(' left join pg_temp.copies %1$I on %1$I.source = here.%1$I', attname), '')
      filter (where theirs is not null and attname <> owner), '')
    || ' where own.is_written' || coalesce(string_agg(
        format(' and (%1$I.copy is not null or here.branch_id is not distinct from $1)', attname), '')
      filter (where theirs is not null and attname <> owner and owner <> 'id'), '')
  into columns, entries, changes, sources
  from pg_catalog.pg_attribute
  left join lateral (
    -- the tables whose rows belong to a branch
    select true as theirs from pg_catalog.pg_constraint
    join pg_catalog.pg_attribute place on place.attrelid = confrelid and place.attname = 'branch_id'
    where conrelid = kind and contype = 'f' and conkey = array[pg_attribute.attnum]
    limit 1
  ) reference on true
  where attrelid = kind and attnum > 0 and not attisdropped and attgenerated = '';
  execute format('
    insert into %1$s (%2$s) select %3$s from %1$s here join pg_temp.copies own on own.source = here.%4$I%5$s
    order by own.place on conflict %6$s', kind, columns, entries, owner, sources,
    case owner when 'id' then '(id) do update set ' || changes else 'do nothing' end) using branch;
  get diagnostics written = row_count;
  return written;
end
$$;

-- Gives each product that was copied its picture as a file of its own, so that neither is changed with the other.
create function access.copy_pictures() returns void
language plpgsql set search_path = ''
as $$
declare
  shown record;
  picture record;
  folder text;
  path text;
begin
  for shown in
    select product.id, organization_id, split_part(split_part(image_url, '/product-media/', 2), '?', 1) as path
    from public.pos_products product join pg_temp.copies on copy = product.id
    where is_written and image_url like '%/storage/v1/object/public/product-media/%'
  loop
    -- an address writes some names with escapes; the folder holds this picture and perhaps a former one. "0" follows "/"
    folder := regexp_replace(shown.path, '/[^/]*$', '');
    select object.path, type into picture from files.objects object
      where bucket = 'product-media' and object.path >= folder || '/' and object.path < folder || '0'
        and object.path <> folder || '/small'
      order by object.path = shown.path desc, updated_at desc limit 1;
    continue when picture.path is null;
    path := format('%s/%s/image.%s', shown.organization_id, shown.id, split_part(picture.type, '/', 2));
    perform files.copy('product-media', picture.path, path);
    perform files.copy('product-media', folder || '/small', format('%s/%s/small', shown.organization_id, shown.id));
    update public.pos_products
      set image_url = format('/storage/v1/object/public/product-media/%s?t=%s', path, floor(extract(epoch from clock_timestamp()) * 1000))
      where id = shown.id;
  end loop;
end
$$;

-- Writes the listed products with all that belongs to them.
create function access.write_products(branch uuid, replaces boolean default false) returns void
language plpgsql set search_path = ''
as $$
begin
  perform access.write_copies(name::regclass, branch, owner, replaces) from (values
    ('public.pos_products', 'id'),
    ('public.pos_product_variants', 'id'),
    ('public.pos_variant_addons', 'id'),
    ('public.product_allergens', 'product_id'),
    ('public.pos_product_inventory_links', 'product_id'),
    ('public.pos_variant_inventory_links', 'variant_id'),
    ('public.pos_addon_inventory_links', 'addon_id'),
    ('public.pos_product_sup_links', 'product_id'),
    ('public.pos_variant_sup_links', 'variant_id'),
    ('public.pos_product_deposit_links', 'product_id'),
    ('public.pos_variant_deposit_links', 'variant_id')
  ) tables (name, owner);
  perform access.copy_pictures();
end
$$;

create function copy_pos_product_with_variants(
  p_source_product_id uuid, p_organization_id uuid, p_branch_id uuid, p_new_name text
) returns uuid
language plpgsql security definer set search_path = ''
as $$
declare
  source public.pos_products;
  made uuid;
begin
  perform access.require(p_organization_id, 'pos', 'pos_can_access_config', p_branch_id);
  select * into source from public.pos_products where id = p_source_product_id and organization_id = p_organization_id;
  if source.id is null then
    raise exception 'There is no such product' using errcode = 'P0002';
  end if;
  perform access.begin_copies();
  if source.branch_id <> p_branch_id then
    perform access.list_likes('public.pos_product_categories', source.branch_id, p_branch_id, '{parent_category_id}');
    perform access.list_likes('public.kitchen_stations', source.branch_id, p_branch_id);
    perform access.list_likes('public.inventory_products', source.branch_id, p_branch_id);
  end if;
  perform access.list_products(array[source.id]);
  perform access.write_products(p_branch_id);
  select copy into made from pg_temp.copies where copies.source = p_source_product_id;
  update public.pos_products set name = p_new_name where id = made;
  return made;
end
$$;

-- Copies a category with everything below it and, if asked, the products in all of them, to the end of a category of the
-- same branch or of its roots.
create function clone_pos_category(
  p_category_id uuid, p_name text, p_parent_category_id uuid, p_color text, p_copy_products boolean
) returns table (subcategories integer, products integer)
language plpgsql security definer set search_path = ''
as $$
declare
  source public.pos_product_categories;
  made uuid;
begin
  select * into source from public.pos_product_categories where id = p_category_id;
  perform access.require(source.organization_id, 'pos', 'pos_can_access_config', source.branch_id);
  if p_parent_category_id is not null and not exists (
    select from public.pos_product_categories
    where id = p_parent_category_id and organization_id = source.organization_id
      and branch_id is not distinct from source.branch_id)
  then
    raise exception 'There is no such category' using errcode = 'P0002';
  end if;

  perform access.begin_copies();
  with recursive below (id, level) as (
    select id, 1 from public.pos_product_categories where parent_category_id = p_category_id
    union all
    select category.id, level + 1 from below join public.pos_product_categories category on parent_category_id = below.id
  )
  insert into pg_temp.copies (source, copy, is_written) select id, gen_random_uuid(), true from below order by level;
  get diagnostics subcategories = row_count;
  insert into public.pos_product_categories (organization_id, branch_id, name, color, parent_category_id)
    values (source.organization_id, source.branch_id, p_name, coalesce(p_color, source.color), p_parent_category_id)
    returning id into made;
  insert into pg_temp.copies (source, copy, is_written) values (p_category_id, made, false);
  perform access.write_copies('public.pos_product_categories', source.branch_id);
  update public.pos_product_categories set is_active = true, color = coalesce(p_color, color)
    where id in (select copy from pg_temp.copies);

  products := 0;
  if p_copy_products then
    perform access.list_products(array(
      select id from public.pos_products where category_id in (select copies.source from pg_temp.copies)));
    perform access.write_products(source.branch_id);
    products := (select count(*) from public.pos_products where id in (select copy from pg_temp.copies));
  end if;
  return next;
end
$$;

-- The choices that a set's step allows of each product, in the words of the branch that takes the copies. A choice that
-- is not there allows nothing less: a list of which nothing is left falls away.
create function access.copied_restrictions(restrictions jsonb) returns jsonb
language sql stable set search_path = ''
as $$
  select jsonb_object_agg(product, allowed) from (
    select product.copy as product, jsonb_object_agg(list.key, coalesce(ids, '[]')) as allowed
    from jsonb_each(restrictions) entry
    join pg_temp.copies product on product.source = entry.key::uuid
    cross join jsonb_each(entry.value) list
    cross join lateral (
      select jsonb_agg(copy) from jsonb_array_elements_text(list.value) id join pg_temp.copies on source = id::uuid
    ) copied (ids)
    where ids is not null or list.value = '[]'
    group by product.copy
  ) products
$$;

-- Copies a branch's menu to another branch, wholly or not at all. What that branch has already, from an earlier copy or
-- under the same name in the same place, stays as it is. With p_delete_existing it becomes as here and all else of these
-- kinds is deleted; what is kept keeps its id, so that delivery menus and loyalty cards go on leading to it.
create function copy_pos_menu_to_branch(
  p_organization_id uuid, p_source_branch_id uuid, p_target_branch_id uuid, p_copy_categories boolean,
  p_copy_products boolean, p_copy_sets boolean, p_copy_discounts boolean, p_delete_existing boolean
) returns jsonb
language plpgsql security definer set search_path = ''
as $$
declare
  here uuid := p_source_branch_id;
  there uuid := p_target_branch_id;
  anew boolean := p_delete_existing;
begin
  perform access.require(p_organization_id, 'pos', 'pos_can_access_config', there);
  if here = there or not exists (select from public.branches where id = here and organization_id = p_organization_id) then
    raise exception 'A menu is copied from another branch of the organisation' using errcode = '22023';
  end if;
  perform access.take_turn(there);

  perform access.begin_copies();
  perform access.list_likes('public.kitchen_stations', here, there);
  perform access.list_likes('public.inventory_products', here, there);
  perform access.list_likes('public.pos_product_categories', here, there, '{parent_category_id}',
    adds => p_copy_categories, rewrites => p_copy_categories and anew);
  if p_copy_categories then
    if anew then
      -- names and places that change hands are free while the categories are written
      update public.pos_product_categories theirs set name = theirs.id::text, parent_category_id = null
        from pg_temp.copies join public.pos_product_categories ours on ours.id = source
        where theirs.id = copy and theirs.branch_id = there and (theirs.name, theirs.parent_category_id)
          is distinct from (ours.name, (select copy from pg_temp.copies where source = ours.parent_category_id));
    end if;
    perform access.write_copies('public.pos_product_categories', there, replaces => anew);
  end if;

  if p_copy_products then
    perform access.list_likes('public.pos_products', here, there, '{category_id}', adds => true, rewrites => anew);
    perform access.list_likes('public.pos_product_variants', here, there, '{parent_variant_id}', 'pos_product_id', true, anew);
    perform access.list_likes('public.pos_variant_addons', here, there, '{}', 'variant_id', true, anew);
    perform access.write_products(there, anew);
  end if;

  if p_copy_products and p_copy_sets then
    perform access.list_likes('public.pos_product_sets', here, there, adds => true, rewrites => anew);
    perform access.list_likes('public.pos_set_steps', here, there, '{}', 'set_id', true, anew);
    perform access.write_copies('public.pos_product_sets', there, replaces => anew);
    perform access.write_copies('public.pos_set_steps', there, replaces => anew);
    perform access.write_copies('public.pos_set_step_categories', there, 'step_id', anew);
    perform access.write_copies('public.pos_set_step_products', there, 'step_id', anew);
    update public.pos_set_step_categories set
        selected_product_ids = coalesce((select array_agg(copy order by nth) from unnest(selected_product_ids)
          with ordinality chosen (id, nth) join pg_temp.copies on source = id), selected_product_ids),
        variant_restrictions = access.copied_restrictions(variant_restrictions)
      where step_id in (select copy from pg_temp.copies where is_written);
  end if;

  if p_copy_discounts then
    perform access.list_likes('public.pos_discounts', here, there, adds => true, rewrites => anew);
    perform access.write_copies('public.pos_discounts', there, replaces => anew);
  end if;
  return (select jsonb_build_object('listed', count(*), 'written', count(*) filter (where is_written)) from pg_temp.copies);
end
$$;

grant execute on function copy_pos_product_with_variants, clone_pos_category, copy_pos_menu_to_branch to authenticated;
