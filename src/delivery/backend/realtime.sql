select realtime.publish('uber_eats_orders');
select realtime.publish('wolt_orders');
select realtime.publish('bolt_food_orders');
select realtime.publish('glovo_orders');
select realtime.publish('pyszne_orders');
select realtime.publish('hubrise_orders');
select realtime.publish('hubrise_connections');
