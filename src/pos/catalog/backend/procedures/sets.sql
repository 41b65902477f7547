-- Saves a step of a set with all that it offers, wholly or not at all, with the caller's own rights:
--
--   { …columns of pos_set_steps, categories: [{ …columns }], products: [{ product_id, extra_price }] }
--
-- A list that is not named stays as it is.
create function save_pos_set_step(p_step jsonb) returns uuid
language plpgsql set search_path = ''
as $$
declare
  step uuid := access.write_row('public.pos_set_steps', p_step - '{categories, products}'::text[]);
begin
  delete from public.pos_set_step_categories where step_id = step and p_step ? 'categories';
  perform access.write_row('public.pos_set_step_categories', entry || jsonb_build_object('step_id', step))
    from jsonb_array_elements(p_step -> 'categories') entry;
  delete from public.pos_set_step_products where step_id = step and p_step ? 'products';
  perform access.write_row('public.pos_set_step_products', entry || jsonb_build_object('step_id', step))
    from jsonb_array_elements(p_step -> 'products') entry;
  return step;
end
$$;

grant execute on function save_pos_set_step to authenticated;
