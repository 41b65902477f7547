-- Gives a branch without payment methods the usual ones; two tills may ask at once.
create function init_default_payment_methods(p_organization_id uuid, p_branch_id uuid) returns void
language plpgsql security definer set search_path = ''
as $$
begin
  perform access.require(p_organization_id, 'pos', 'access', p_branch_id);
  if exists (select from public.pos_payment_methods where branch_id = p_branch_id) then
    return;
  end if;
  insert into public.pos_payment_methods
    (organization_id, branch_id, code, name, icon, is_cash_based, requires_terminal, opens_cash_drawer, display_order)
  values
    (p_organization_id, p_branch_id, 'cash', 'Gotówka', 'banknote', true, false, true, 0),
    (p_organization_id, p_branch_id, 'card', 'Karta', 'credit-card', false, true, false, 1),
    (p_organization_id, p_branch_id, 'blik', 'BLIK', 'smartphone', false, true, false, 2)
  on conflict do nothing;
end
$$;

-- One method of a branch settles with delivery platforms: the one that was marked last.
create function access.keep_one_delivery_method() returns trigger
language plpgsql set search_path = ''
as $$
begin
  update public.pos_payment_methods set is_delivery_platform = false
    where branch_id = new.branch_id and id <> new.id and is_delivery_platform;
  return null;
end
$$;
create trigger keep_one_delivery_method after insert or update on pos_payment_methods
  for each row when (new.is_delivery_platform) execute function access.keep_one_delivery_method();

-- Adds a branch's discounts behind those of other branches, in all of them or in none.
create function copy_pos_discounts(p_branch_id uuid, p_target_branch_ids uuid[]) returns void
language sql set search_path = ''
as $$
  insert into public.pos_discounts
    (organization_id, branch_id, name, discount_type, value, is_active, note_enabled, note_required, display_order)
  select organization_id, target, name, discount_type, value, is_active, note_enabled, note_required,
    row_number() over (partition by target order by display_order, name)
      + coalesce((select max(display_order) from public.pos_discounts there where there.branch_id = target), -1)
  from public.pos_discounts, unnest(p_target_branch_ids) target
  where branch_id = p_branch_id
$$;

grant execute on function init_default_payment_methods, copy_pos_discounts to authenticated;
