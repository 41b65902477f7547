-- Nobody knows on which device somebody had said who sells: they say so again.
-- from pos_active_cashiers.terminal_user_id
delete from pos_active_cashiers;
