-- The products that are to be bought first: three of those that are out, five of those that run low. Each row says how many
-- there are of its kind.
create function get_products_to_buy(p_organization_id uuid) returns table (
  product_id uuid,
  name text,
  unit text,
  current_quantity numeric,
  min_quantity numeric,
  category_color text, -- or null
  contractor_name text, -- or null
  is_out boolean,
  total integer
)
language plpgsql stable set search_path = ''
as $$
#variable_conflict use_column
declare
  scope text := access.dashboard_scope(p_organization_id, 'dashboard_inventory_alerts_scope');
  branches uuid[] := access.dashboard_branches(p_organization_id);
begin
  return query
    select low.id, low.name, unit, current_quantity, min_quantity, category.color as category_color,
      contractor.company_name as contractor_name, is_out,
      total::integer
    from (
      select product.*, is_out, row_number() over (partition by is_out order by current_quantity, product.id) as place,
        count(*) over (partition by is_out) as total
      from public.inventory_products product
      cross join lateral (select current_quantity <= 0 as is_out) state
      where organization_id = p_organization_id and is_active and current_quantity <= min_quantity and case scope
        when 'own' then false
        when 'assigned' then branches is null or branch_id = any (branches) or branch_id is null and branches <> '{}'
        else true end
    ) low
    left join public.inventory_categories category on category.id = category_id
    left join public.contractor_names contractor on contractor.id = default_contractor_id
    where place <= case when is_out then 3 else 5 end
    order by is_out desc, place;
end
$$;

grant execute on function get_products_to_buy to authenticated;
