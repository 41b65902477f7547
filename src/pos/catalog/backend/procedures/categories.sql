-- Numbers categories by their places in the list.
create function reorder_pos_categories(p_category_ids uuid[]) returns void
language plpgsql security definer set search_path = ''
as $$
begin
  perform access.require(organization_id, 'pos', 'pos_can_access_config', branch_id) from (
    select distinct organization_id, branch_id from public.pos_product_categories where id = any (p_category_ids)) places;
  update public.pos_product_categories category set display_order = place - 1
    from unnest(p_category_ids) with ordinality listed (id, place)
    where category.id = listed.id and display_order <> place - 1;
end
$$;

grant execute on function reorder_pos_categories to authenticated;
