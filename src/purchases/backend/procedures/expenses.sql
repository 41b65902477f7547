-- ── Cash that leaves a register for an expense ──────────────────────────────────────────────────────────────

-- What a register paid follows its expense, whoever changes that and how: one movement of its sum and day, or none. Money that
-- a correction brings back is a negative payment.
create function access.pay_expense() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  if new.payment_status <> 'tak_gotowka' or new.cash_register_id is null then
    -- a register that is being deleted keeps what it paid, and that keeps the register
    delete from public.cash_transactions
      where expense_id = new.id and cash_register_id in (select id from public.cash_registers);
    return null;
  end if;
  insert into public.cash_transactions as known (cash_register_id, expense_id, transaction_type, amount, transaction_date,
      description, category, notes)
    values (new.cash_register_id, new.id, 'payment', new.amount_gross, coalesce(new.payment_date, new.expense_date),
      'Zapłata za wydatek ' || coalesce(nullif(new.invoice_number, ''), new.id::text), 'Wydatek', new.notes)
    on conflict (expense_id) do update set cash_register_id = excluded.cash_register_id, amount = excluded.amount,
      transaction_type = excluded.transaction_type, transaction_date = excluded.transaction_date,
      description = excluded.description, notes = excluded.notes, updated_by = excluded.updated_by;
  return null;
end
$$;
create trigger pay_new after insert on expenses for each row
  when (new.payment_status = 'tak_gotowka' and new.cash_register_id is not null) execute function access.pay_expense();
create trigger pay_changed after update on expenses for each row
  when ((old.payment_status, old.cash_register_id, old.amount_gross, old.payment_date, old.expense_date, old.invoice_number,
      old.notes)
    is distinct from (new.payment_status, new.cash_register_id, new.amount_gross, new.payment_date, new.expense_date,
      new.invoice_number, new.notes))
  execute function access.pay_expense();

select access.keep_payments_for('expense_id', 'Ten ruch to zapłata za wydatek. Popraw ją w wydatku.');

-- ── Saving ──────────────────────────────────────────────────────────────────────────────────────────────────

-- Whoever may edit writes; so does who has entered the expense himself within the last day, for he may still be at it.
create function access.may_write_expense(expense public.expenses) returns boolean
language sql stable set search_path = ''
as $$
  select coalesce(expense.branch_id = any (access.branches('expenses'))
    and (expense.organization_id = any (access.orgs_with('expenses', 'edit'))
        and (expense.created_by = access.me() or expense.organization_id = any (access.orgs_with_others('expenses')))
        and access.is_reached(first_day, access.me(), expense.expense_date, expense.created_by, expense.created_at)
      or expense.organization_id = any (access.orgs_with('expenses', 'create'))
        and expense.created_by = access.me() and expense.created_at > now() - interval '1 day'), false)
  from (select (access.first_days('expenses') ->> expense.organization_id::text)::date) limited (first_day)
$$;

-- What an expense newly refers to is of its own organisation, and who takes cash from a register, or more or less of it, may do
-- so there.
create function access.check_expense(known public.expenses, expense public.expenses) returns void
language plpgsql stable set search_path = ''
as $$
begin
  if not exists (select from public.branches where id = expense.branch_id and organization_id = expense.organization_id) then
    perform access.refuse();
  end if;
  if expense.contractor_id is distinct from known.contractor_id and expense.contractor_id not in (
    select id from public.contractors where organization_id = expense.organization_id)
  then
    raise exception 'Tego kontrahenta już nie ma. Wybierz innego.' using errcode = '23514';
  end if;
  if expense.vehicle_id is distinct from known.vehicle_id and expense.vehicle_id not in (
    select id from public.vehicles where organization_id = expense.organization_id)
  then
    raise exception 'Tego pojazdu już nie ma. Wybierz inny.' using errcode = '23514';
  end if;
  if (expense.category_id, expense.branch_id) is distinct from (known.category_id, known.branch_id)
    and expense.category_id not in (select id from public.expense_categories where branch_id = expense.branch_id)
  then
    raise exception 'Ta kategoria należy do innego lokalu. Wybierz ją jeszcze raz.' using errcode = '23514';
  end if;
  if expense.cash_register_id is distinct from known.cash_register_id and expense.cash_register_id is not null then
    perform access.require(expense.organization_id, 'cash_registers', 'create', (
      select branch_id from public.cash_registers where id = expense.cash_register_id and is_active));
    if not exists (
      select from public.cash_registers
      where id = expense.cash_register_id and organization_id = expense.organization_id and is_active)
    then
      raise exception 'Tej kasy już nie ma. Wybierz inną.' using errcode = '23514';
    end if;
  elsif expense.amount_gross <> known.amount_gross and exists (
    select from public.cash_registers
    where id = expense.cash_register_id and (branch_id <> all (access.branches('cash_registers'))
      or organization_id <> all (access.orgs_with('cash_registers', 'create'))))
  then
    raise exception 'Ten wydatek zapłacono z kasy. Jego kwotę zmieni tylko ktoś, kto może wypłacać z niej gotówkę.'
      using errcode = '23514';
  end if;
end
$$;

-- Divides net and VAT as the gross sum is divided. The last row takes what is left, so that all add up to the grosz. Per cents stay
-- as they were typed while they give the amount.
create function access.divide_expense(expense public.expenses) returns void
language plpgsql set search_path = ''
as $$
begin
  if expense.is_split and expense.amount_gross is distinct from (
    select sum(amount_gross) from public.expense_branch_splits
    where expense_id = expense.id and sign(amount_gross) = sign(expense.amount_gross))
  then
    raise exception 'Podział na lokale nie zgadza się z kwotą brutto. Popraw podział.' using errcode = '23514';
  end if;
  update public.expense_branch_splits split
    set amount_net = share.net, amount_vat = split.amount_gross - share.net,
      percentage = case when round(split.percentage * expense.amount_gross / 100, 2) = split.amount_gross then split.percentage
        else round(split.amount_gross / expense.amount_gross * 100, 2) end
    from (
      select id, case when lead(id) over listed is null
        then expense.amount_net - coalesce(sum(rounded) over (listed rows between unbounded preceding and 1 preceding), 0)
        else rounded end as net
      from (
        select *, round(expense.amount_net * amount_gross / expense.amount_gross, 2) as rounded
        from public.expense_branch_splits where expense_id = expense.id) part
      window listed as (order by created_at)) share
    where split.id = share.id;
end
$$;

-- Saves an expense, wholly or not at all. p_id is the screen's: sent again after a lost answer, it is the same expense as the
-- last call says it. p_changes names the columns that somebody changed, and no others; "items" and "splits", where they are
-- named, are complete. The sums come from the lines, the cash movement comes by itself.
--
--   { …columns of expenses,
--     items: [{description, amount_net, vat_rate, amount_vat, amount_gross}],
--     splits: [{branch_id, category_id, amount_gross, percentage or null, attributed_month or null}] }
--
-- A split of one row is no split: its branch and category are the expense's.
create function save_expense(p_id uuid, p_organization_id uuid, p_changes jsonb) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  typed text[] := '{branch_id,contractor_id,category_id,expense_type,expense_date,invoice_number,payment_status,
    payment_due_date,payment_date,cash_register_id,vehicle_id,is_temporary_vehicle,temporary_vehicle_plate,
    expense_vehicle_type,notes}';
  splits jsonb := p_changes -> 'splits';
  changes jsonb := (select coalesce(jsonb_object_agg(key, value), '{}') from jsonb_each(p_changes) where key = any (typed));
  known public.expenses;
  expense public.expenses;
begin
  if jsonb_array_length(splits) > 0 then
    changes := changes || jsonb_build_object('branch_id', splits #> '{0,branch_id}', 'category_id', splits #> '{0,category_id}');
  end if;
  perform pg_advisory_xact_lock(hashtextextended('expense ' || p_id, 0));
  if not exists (select from public.expenses where id = p_id) then
    perform access.require(p_organization_id, 'expenses', 'create', (changes ->> 'branch_id')::uuid);
    insert into public.expenses (id, organization_id, branch_id, expense_date)
      values (p_id, p_organization_id, (changes ->> 'branch_id')::uuid, (changes ->> 'expense_date')::date);
  end if;
  select * into known from public.expenses where id = p_id and organization_id = p_organization_id for no key update;
  expense := jsonb_populate_record(known, changes);
  -- moved elsewhere, to another branch or day, it stays within what the caller may write
  if not access.may_write_expense(known) or not access.may_write_expense(expense) then
    perform access.refuse();
  end if;
  if expense.payment_status <> known.payment_status then
    expense.payment_method := access.payment_method(expense.payment_status);
  end if;
  if expense.payment_status <> 'tak_gotowka' then
    expense.cash_register_id := null;
  end if;
  if access.payment_method(expense.payment_status) is null then
    expense.payment_date := null;
  end if;

  if p_changes ? 'items' then
    delete from public.expense_items where expense_id = p_id;
    insert into public.expense_items (expense_id, description, amount_net, vat_rate, amount_vat, amount_gross)
      select p_id, nullif(description, ''), amount_net, coalesce(vat_rate, 0), amount_vat, amount_gross
      from jsonb_to_recordset(p_changes -> 'items') item (
        description text, amount_net numeric, vat_rate numeric, amount_vat numeric, amount_gross numeric);
    select sum(amount_net), sum(amount_vat), sum(amount_gross)
      into expense.amount_net, expense.amount_vat, expense.amount_gross
      from public.expense_items where expense_id = p_id;
  end if;
  perform access.check_expense(known, expense);
  if not exists (select from public.expense_items where expense_id = p_id) then
    raise exception 'Dodaj pozycję z kwotą.' using errcode = '23514';
  end if;
  if splits is not null then
    perform access.write_expense_splits(expense, case when jsonb_array_length(splits) > 1 then splits else '[]' end);
    expense.is_split := jsonb_array_length(splits) > 1;
  end if;
  perform access.divide_expense(expense);

  update public.expenses set branch_id = expense.branch_id, is_split = expense.is_split, contractor_id = expense.contractor_id,
      category_id = expense.category_id, expense_type = expense.expense_type, expense_date = expense.expense_date,
      invoice_number = expense.invoice_number, amount_net = expense.amount_net, amount_vat = expense.amount_vat,
      amount_gross = expense.amount_gross, payment_status = expense.payment_status, payment_method = expense.payment_method,
      payment_due_date = expense.payment_due_date, payment_date = expense.payment_date,
      cash_register_id = expense.cash_register_id, vehicle_id = expense.vehicle_id,
      is_temporary_vehicle = expense.is_temporary_vehicle, temporary_vehicle_plate = expense.temporary_vehicle_plate,
      expense_vehicle_type = expense.expense_vehicle_type, notes = expense.notes
    where id = p_id;
end
$$;

create function access.payment_method(payment_status text) returns text
language sql immutable set search_path = ''
as $$ select substring(payment_status from '^tak_(.*)') $$;

-- Takes the place of the rows before. Costs fall on branches where the caller works; what others put elsewhere may stay.
create function access.write_expense_splits(expense public.expenses, splits jsonb) returns void
language plpgsql set search_path = ''
as $$
declare
  open_to_all uuid[] := access.branches('expenses') || array(
    select branch_id from public.expense_branch_splits where expense_id = expense.id);
begin
  delete from public.expense_branch_splits where expense_id = expense.id;
  insert into public.expense_branch_splits (expense_id, branch_id, category_id, amount_gross, percentage, attributed_month)
    select expense.id, branch_id, category_id, amount_gross, percentage, date_trunc('month', attributed_month)
    from jsonb_to_recordset(splits) split (
      branch_id uuid, category_id uuid, amount_gross numeric, percentage numeric, attributed_month date);
  if exists (
    select from public.expense_branch_splits split join public.branches branch on branch.id = split.branch_id
    where expense_id = expense.id and (branch.organization_id <> expense.organization_id or branch.id <> all (open_to_all)
      or category_id not in (select id from public.expense_categories where branch_id = branch.id)))
  then
    perform access.refuse();
  end if;
end
$$;

-- A branch that goes takes its expenses along, but not those of which others bear a part: they go on at the next of these.
create function access.hand_on_divided_expenses() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  update public.expenses expense set branch_id = next.branch_id, category_id = next.category_id
    from (
      select distinct on (divided.id) divided.id, part.branch_id, part.category_id
      from public.expenses divided
      join public.expense_branch_splits part on part.expense_id = divided.id
      join public.branches other on other.id = part.branch_id and other.deleted_at is null
      where divided.branch_id = new.id and divided.is_split
      order by divided.id, part.created_at) next
    where expense.id = next.id;
  return null;
end
$$;
create trigger hand_on_expenses after update of deleted_at on branches for each row
  when (old.deleted_at is null and new.deleted_at is not null) execute function access.hand_on_divided_expenses();

-- Whether somebody has entered this invoice whose expenses the caller does not see, in another branch perhaps. It says no more.
create function is_invoice_entered(p_organization_id uuid, p_expense_id uuid, p_contractor_id uuid, p_invoice_number text)
returns boolean
language plpgsql stable security definer set search_path = ''
as $$
begin
  perform access.require(p_organization_id, 'expenses', 'view');
  return exists (
    select from public.expenses
    where organization_id = p_organization_id and contractor_id = p_contractor_id and invoice_number = p_invoice_number
      and id <> p_expense_id);
end
$$;

-- ── Payment ─────────────────────────────────────────────────────────────────────────────────────────────────

-- Sets how and when expenses were paid, or that they were not, and answers which. Each is sent as the screen shows it: one whose
-- sum or status has changed since (both may be left out) stays as it is and is missing in the answer. The register is only for
-- cash; without one, an expense that a register paid already keeps that. Without a day, a paid expense has none.
--
--   p_expenses: [{id, amount_gross, payment_status}]
create function set_expense_payment(
  p_expenses jsonb,
  p_payment_status text,
  p_payment_date date default null,
  p_cash_register_id uuid default null
) returns setof uuid
language plpgsql security definer set search_path = ''
as $$
declare
  method text := access.payment_method(p_payment_status);
  known public.expenses;
  expense public.expenses;
begin
  for known in
    select stored.* from public.expenses stored
    join jsonb_to_recordset(p_expenses) shown (id uuid, amount_gross numeric, payment_status text) using (id)
    where stored.amount_gross = coalesce(shown.amount_gross, stored.amount_gross)
      and stored.payment_status = coalesce(shown.payment_status, stored.payment_status)
    order by stored.id for no key update of stored
  loop
    expense := known;
    expense.cash_register_id := case method when 'gotowka' then coalesce(p_cash_register_id, known.cash_register_id) end;
    if not access.may_write_expense(known) then
      perform access.refuse();
    end if;
    perform access.check_expense(known, expense);
    update public.expenses set payment_status = p_payment_status, payment_method = coalesce(method, payment_method),
        payment_date = case when method is not null then p_payment_date end, cash_register_id = expense.cash_register_id
      where id = known.id;
    return next known.id;
  end loop;
end
$$;

grant execute on function save_expense, is_invoice_entered, set_expense_payment to authenticated;
