-- Two branches change places: the named one and its neighbour, the nearest one that stands at p_new_order. A copy of a
-- branch begins at the place of its source; with the first move every branch gets a place of its own.
create function update_branch_order(p_branch_id uuid, p_new_order integer) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  organization uuid := (select organization_id from public.branches where id = p_branch_id);
begin
  perform access.require(organization, 'branches', 'edit', p_branch_id);
  perform from public.branches where organization_id = organization order by id for no key update;
  with places as (
    select id, display_order, row_number() over (order by display_order, created_at, id) as place,
      count(*) over (partition by display_order) > 1 as is_shared
    from public.branches where organization_id = organization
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

grant execute on function update_branch_order to authenticated;
