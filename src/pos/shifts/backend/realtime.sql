-- a till hears that its shift was closed elsewhere
select realtime.notice('pos_cashier_shifts', 'pos:branch:');
select realtime.publish('pos_shift_cash_operations');
select realtime.publish('reprint_requests');

-- A shift's figures count its cash operations, whose branch is the shift's.
create function realtime.tell_cash_operations() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  perform realtime.broadcast('pos:branch:' || branch_id, 'changed') from (
    select distinct shift.branch_id from changed join public.pos_cashier_shifts shift on shift.id = changed.shift_id) branches;
  return null;
end
$$;
create trigger tell_added after insert on pos_shift_cash_operations referencing new table as changed
  for each statement execute function realtime.tell_cash_operations();
create trigger tell_removed after delete on pos_shift_cash_operations referencing old table as changed
  for each statement execute function realtime.tell_cash_operations();

-- Who listens at a shared till hears of guests only while somebody is at work there.
create trigger rights_changed after insert or delete on pos_active_cashiers for each statement
  execute function realtime.rights_changed();
