-- from cash_transactions.balance_after
insert into cash_register_days (cash_register_id, day, moved)
select cash_register_id, transaction_date, sum(access.cash_in(transaction_type, amount)) from cash_transactions group by 1, 2;

alter table cash_transactions drop column balance_after;

update cash_transactions set category = 'Raport dzienny' where category = 'Raport dobowy';
