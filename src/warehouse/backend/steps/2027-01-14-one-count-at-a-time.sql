-- A finished count used to let others begin beside it. The newest can still be applied.
-- from inventory_counts
update inventory_counts earlier set status = 'cancelled'
where status in ('draft', 'in_progress', 'completed') and exists (
  select from inventory_counts later
  where later.branch_id = earlier.branch_id and later.status in ('draft', 'in_progress', 'completed')
    and (later.created_at, later.id) > (earlier.created_at, earlier.id));
