-- Moves cash to another register of the branch. A cashier does so from the register of the own open shift into a safe, and
-- names the shift; who files the branch's daily report, into a safe as well.
create function transfer_cash_between_registers(
  p_source_register_id uuid,
  p_destination_register_id uuid,
  p_amount numeric,
  p_transaction_date date,
  p_notes text default null,
  p_shift_id uuid default null
) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  source public.cash_registers;
  destination public.cash_registers;
  shift public.pos_cashier_shifts;
  sent uuid := gen_random_uuid();
  received uuid := gen_random_uuid();
begin
  if p_shift_id is not null then
    -- its settlement waits for the transfer, or the transfer for it
    shift := access.own_shift(p_shift_id);
    if shift.status <> 'open' or shift.cash_confirmed_at is not null then
      raise exception 'Gotówka tej zmiany jest już rozliczona.';
    end if;
  end if;
  perform from public.cash_registers where id in (p_source_register_id, p_destination_register_id) order by id for update;
  select * into source from public.cash_registers where id = p_source_register_id;
  select * into destination from public.cash_registers where id = p_destination_register_id;
  if shift.id is not null then
    if source.id is distinct from shift.cash_register_id or not destination.is_safe then
      perform access.refuse();
    end if;
  elsif not (source.organization_id = any (access.orgs_with('cash_registers', 'create'))
      and source.branch_id = any (access.branches('cash_registers'))) is true
    and not (destination.is_safe and source.organization_id = any (access.orgs_with('daily_reports', 'create'))
      and source.branch_id = any (access.branches('daily_reports'))) is true
  then
    perform access.refuse();
  end if;
  if source.id = destination.id or source.branch_id is distinct from destination.branch_id
    or not (source.is_active and destination.is_active)
  then
    raise exception 'Wybierz dwie różne czynne kasy tego samego lokalu.';
  end if;
  if not p_amount between 0.01 and 10000000 then
    raise exception 'Kwota musi być większa od 0.';
  end if;
  insert into public.cash_transactions (id, cash_register_id, transaction_type, amount, transaction_date, category,
      description, notes, shift_id, related_transaction_id)
    values
      (sent, source.id, 'payment', p_amount, p_transaction_date, 'Przelew miedzy kasami', 'Do: ' || destination.name,
        p_notes, shift.id, received),
      (received, destination.id, 'receipt', p_amount, p_transaction_date, 'Przelew miedzy kasami', 'Z: ' || source.name,
        p_notes, null, sent);
end
$$;

grant execute on function transfer_cash_between_registers to authenticated;
