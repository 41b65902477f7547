select realtime.publish('pos_shift_cash_operations');
select realtime.publish('reprint_requests');
