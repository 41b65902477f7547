select realtime.publish('pos_orders');
select realtime.publish('pos_order_notices');
-- the guests' order board follows a branch without sign-in
select realtime.hint('pos_orders');
select realtime.notice('pos_orders', 'pos:branch:');
