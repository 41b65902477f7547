-- Stamps alone knew who collected on a sale, and stayed after a void. Nobody had noted which sale brought which points.
-- from loyalty_stamps.pos_order_id
insert into loyalty_sales (order_id, organization_id, membership_id, visit, sold_at, is_counted)
  select sold.id, sold.organization_id, membership_id, sold.id, sold.created_at, true
  from loyalty_stamps join pos_orders sold on sold.id = pos_order_id
  on conflict do nothing;
