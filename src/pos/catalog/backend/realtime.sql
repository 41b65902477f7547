select realtime.publish('pos_terminals');
select realtime.publish('pos_products');
select realtime.publish('pos_product_variants');
