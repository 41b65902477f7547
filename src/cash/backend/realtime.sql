select realtime.publish('cash_registers');
select realtime.publish('cash_transactions');
select realtime.notice('cash_transactions', 'pos:branch:');
