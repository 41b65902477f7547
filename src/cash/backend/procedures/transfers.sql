-- Moves cash to another register of the branch. A cashier does so from the register of the own open shift into a safe, and
-- names the shift; who files the branch's daily report, into a safe as well. Asked twice with the same p_id, here and below,
-- cash moves once.
create function transfer_cash_between_registers(
  p_source_register_id uuid,
  p_destination_register_id uuid,
  p_amount numeric,
  p_transaction_date date,
  p_notes text default null,
  p_shift_id uuid default null,
  p_id uuid default gen_random_uuid()
) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  source public.cash_registers;
  destination public.cash_registers;
  shift public.pos_cashier_shifts;
  received uuid := gen_random_uuid();
begin
  if p_shift_id is not null then
    -- its settlement waits for the transfer, or the transfer for it
    shift := access.own_shift(p_shift_id);
    if shift.status <> 'open' or shift.cash_confirmed_at is not null then
      raise exception 'Gotówka tej zmiany jest już rozliczona.';
    end if;
  end if;
  perform from public.cash_registers where id in (p_source_register_id, p_destination_register_id) order by id
    for no key update;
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
  if exists (select from public.cash_transactions where id = p_id and cash_register_id = source.id) then
    return;
  end if;
  insert into public.cash_transactions (id, cash_register_id, transaction_type, amount, transaction_date, category,
      description, notes, shift_id, related_transaction_id, created_by)
    values
      (p_id, source.id, 'payment', p_amount, p_transaction_date, 'Przelew miedzy kasami', 'Do: ' || destination.name,
        p_notes, shift.id, received, coalesce(shift.user_id, access.uid())),
      (received, destination.id, 'receipt', p_amount, p_transaction_date, 'Przelew miedzy kasami', 'Z: ' || source.name,
        p_notes, null, p_id, coalesce(shift.user_id, access.uid()));
end
$$;

-- ── To another branch ───────────────────────────────────────────────────────────────────────────────────────────────

create function access.book_branch_transfer(
  transfer public.cash_branch_transfers,
  register uuid,
  kind text,
  what text,
  movement uuid default gen_random_uuid()
) returns void
language sql set search_path = ''
as $$
  insert into public.cash_transactions (id, cash_register_id, transaction_type, amount, transaction_date, category,
      description, notes, branch_transfer_id)
    values (movement, register, kind, transfer.amount, case kind when 'payment' then transfer.transaction_date
        else (now() at time zone 'Europe/Warsaw')::date end, 'Przelew miedzy kasami', what, transfer.notes, transfer.id)
$$;

create function initiate_branch_transfer(
  p_source_cash_register_id uuid,
  p_destination_branch_id uuid,
  p_amount numeric,
  p_transaction_date date,
  p_notes text default null,
  p_id uuid default gen_random_uuid()
) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  source public.cash_registers;
  destination public.branches;
  transfer public.cash_branch_transfers;
begin
  select * into source from public.cash_registers where id = p_source_cash_register_id for no key update;
  perform access.require(source.organization_id, 'cash_registers', 'create', source.branch_id);
  -- a branch that is being deleted waits for the transfer, or the transfer for it
  select * into destination from public.branches where id = p_destination_branch_id
    and organization_id = source.organization_id and status = 'active' and deleted_at is null for share;
  if destination.id is null or destination.id = source.branch_id or not source.is_active then
    raise exception 'Wybierz czynną kasę i inny czynny lokal.';
  end if;
  if not p_amount between 0.01 and 10000000 then
    raise exception 'Kwota musi być większa od 0.';
  end if;
  insert into public.cash_branch_transfers (id, organization_id, source_cash_register_id, destination_branch_id, amount,
      transaction_date, notes, initiated_by, source_register_name, source_branch_name)
    values (p_id, source.organization_id, source.id, destination.id, p_amount, p_transaction_date,
      nullif(btrim(p_notes), ''), access.uid(), source.name,
      (select name from public.branches where id = source.branch_id))
    on conflict (id) do nothing
    returning * into transfer;
  if transfer.id is not null then
    perform access.book_branch_transfer(transfer, source.id, 'payment', 'Do: ' || destination.name);
  end if;
end
$$;

-- The transfer, locked, for somebody who works with the cash of its destination; who comes second is told so. None when the
-- movement is booked already: then the same is asked once more.
create function access.arriving_transfer(transfer_id uuid, movement uuid) returns public.cash_branch_transfers
language plpgsql set search_path = ''
as $$
declare
  transfer public.cash_branch_transfers;
begin
  select * into transfer from public.cash_branch_transfers where id = transfer_id for no key update;
  perform access.require(transfer.organization_id, 'cash_registers', 'view', transfer.destination_branch_id);
  if exists (select from public.cash_transactions where id = movement and branch_transfer_id = transfer.id) then
    return null;
  elsif transfer.status = 'confirmed' then
    raise exception 'Tę gotówkę ktoś już przyjął.';
  elsif transfer.status = 'cancelled' then
    raise exception 'Ten transfer ktoś już anulował.';
  end if;
  return transfer;
end
$$;

create function confirm_branch_transfer(
  p_transfer_id uuid,
  p_destination_cash_register_id uuid,
  p_id uuid default gen_random_uuid()
) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  transfer public.cash_branch_transfers := access.arriving_transfer(p_transfer_id, p_id);
begin
  if transfer.id is null then
    return;
  end if;
  perform from public.cash_registers
    where id = p_destination_cash_register_id and branch_id = transfer.destination_branch_id and is_active;
  if not found then
    raise exception 'Wybierz czynną kasę lokalu, do którego wysłano gotówkę.';
  end if;
  update public.cash_branch_transfers set status = 'confirmed', closed_by = access.uid(), closed_at = now(),
      destination_cash_register_id = p_destination_cash_register_id
    where id = transfer.id;
  perform access.book_branch_transfer(transfer, p_destination_cash_register_id, 'receipt',
    format('Z: %s, %s', transfer.source_branch_name, transfer.source_register_name), p_id);
end
$$;

-- The cash goes back to where it came from.
create function access.return_branch_transfer(
  transfer public.cash_branch_transfers,
  reason text,
  movement uuid default gen_random_uuid()
) returns void
language plpgsql set search_path = ''
as $$
begin
  if transfer.source_cash_register_id is null then
    raise exception 'Kasy, z której wysłano tę gotówkę, już nie ma. Przyjmij ją w tym lokalu.';
  end if;
  update public.cash_branch_transfers set status = 'cancelled', closed_by = access.uid(), closed_at = now(),
      cancel_reason = reason
    where id = transfer.id;
  perform access.book_branch_transfer(transfer, transfer.source_cash_register_id, 'receipt', 'Wróciło z: ' || name, movement)
    from public.branches where id = transfer.destination_branch_id;
end
$$;

create function cancel_branch_transfer(
  p_transfer_id uuid,
  p_reason text default null,
  p_id uuid default gen_random_uuid()
) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  transfer public.cash_branch_transfers := access.arriving_transfer(p_transfer_id, p_id);
begin
  if transfer.id is not null then
    perform access.return_branch_transfer(transfer, p_reason, p_id);
  end if;
end
$$;

-- Nobody can take the cash that is on its way to a branch that is deleted.
create function access.return_cash_of_deleted_branch() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  perform access.return_branch_transfer(transfer, 'Lokal usunięto')
    from public.cash_branch_transfers transfer
    where destination_branch_id = new.id and status = 'in_transit' and source_cash_register_id is not null;
  return null;
end
$$;
create trigger cash_returns after update on branches for each row
  when (old.deleted_at is null and new.deleted_at is not null)
  execute function access.return_cash_of_deleted_branch();

-- What is on its way to the branches in which the caller works with cash, the longest first.
create function get_org_pending_branch_transfers(p_organization_id uuid, p_branch_ids uuid[] default null)
returns table (
  id uuid,
  source_branch_name text,
  source_register_name text,
  destination_branch_id uuid,
  destination_branch_name text,
  amount numeric,
  transaction_date date,
  initiated_at timestamptz,
  created_by_name text, -- or null
  notes text -- or null
)
language sql stable security definer set search_path = ''
as $$
  select transfer.id, transfer.source_branch_name, transfer.source_register_name, destination.id as destination_branch_id,
    destination.name as destination_branch_name, transfer.amount,
    transfer.transaction_date, transfer.initiated_at, person.full_name as created_by_name, transfer.notes
  from public.cash_branch_transfers transfer
  join public.branches destination on destination.id = transfer.destination_branch_id
  left join staff.employments person
    on person.user_id = transfer.initiated_by and person.organization_id = transfer.organization_id
  where transfer.organization_id = p_organization_id and transfer.status = 'in_transit'
    and p_organization_id = any (access.orgs_with('cash_registers'))
    and destination.id in (select unnest(access.branches('cash_registers')))
    and (p_branch_ids is null or destination.id = any (p_branch_ids))
  order by transfer.initiated_at, transfer.id
$$;

create function get_pending_branch_transfers(p_destination_branch_id uuid)
returns table (
  id uuid,
  source_branch_name text,
  source_register_name text,
  destination_branch_id uuid,
  destination_branch_name text,
  amount numeric,
  transaction_date date,
  initiated_at timestamptz,
  created_by_name text, -- or null
  notes text -- or null
)
language sql stable set search_path = ''
as $$
  select pending.*
  from public.branches branch
  cross join lateral public.get_org_pending_branch_transfers(branch.organization_id, array[branch.id]) pending
  where branch.id = p_destination_branch_id
$$;

grant execute on function transfer_cash_between_registers, initiate_branch_transfer, confirm_branch_transfer,
  cancel_branch_transfer, get_org_pending_branch_transfers, get_pending_branch_transfers to authenticated;
