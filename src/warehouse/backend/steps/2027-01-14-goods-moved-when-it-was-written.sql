-- The column's own default would say that all goods moved today.
-- from inventory_movements
alter table inventory_movements add column if not exists happened_at timestamptz;
alter table inventory_movements alter column happened_at type timestamptz using least(happened_at, created_at);
