-- Numbers the slides of a customer display by their places in the list.
create function reorder_display_media(p_media_ids uuid[]) returns void
language plpgsql security definer set search_path = ''
as $$
begin
  perform access.require(organization_id, 'pos', 'pos_can_access_config', branch_id) from (
    select distinct organization_id, branch_id from public.customer_display_media where id = any (p_media_ids)) places;
  update public.customer_display_media media set display_order = place - 1
    from unnest(p_media_ids) with ordinality listed (id, place)
    where media.id = listed.id and display_order <> place - 1;
end
$$;

grant execute on function reorder_display_media to authenticated;
