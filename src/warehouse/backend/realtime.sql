-- Several people count one branch: each sees what the others have counted, and that the count is over.
select realtime.publish('inventory_counts');
select realtime.publish('inventory_count_items');
