select realtime.publish('pos_terminals');
select realtime.publish('pos_products');
