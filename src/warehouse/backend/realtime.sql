-- Several people count one branch: each sees what the others have counted, and that the count is over.
select realtime.publish('inventory_counts');
select realtime.publish('inventory_count_items');
-- Several people fill one shopping list.
select realtime.publish('shopping_list_categories');
select realtime.publish('shopping_list_items');
select realtime.publish('shopping_list_notes');
select realtime.publish('shopping_list_photos');
