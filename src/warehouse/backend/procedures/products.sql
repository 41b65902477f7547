-- How many dishes of the menu take this product from the stock, by themselves, their variants or add-ons.
create function count_dishes_taking(p_product_id uuid) returns integer
language plpgsql stable security definer set search_path = ''
as $$
begin
  perform access.require(organization_id, 'inventory', 'delete', branch_id) from public.inventory_products where id = p_product_id;
  return (
    select count(*) from (
      select product_id from public.pos_product_inventory_links link where link.inventory_product_id = p_product_id
      union
      select pos_product_id from public.pos_variant_inventory_links link
      join public.pos_product_variants variant on variant.id = link.variant_id where link.inventory_product_id = p_product_id
      union
      select pos_product_id from public.pos_addon_inventory_links link
      join public.pos_variant_addons addon on addon.id = link.addon_id
      join public.pos_product_variants variant on variant.id = addon.variant_id where link.inventory_product_id = p_product_id) dish);
end
$$;
grant execute on function count_dishes_taking to authenticated;
