-- Until now a second screen showed its orders whether it was switched on or not, also where nobody had ever set one up.
-- from customer_display_config
update customer_display_config set is_enabled = true;
insert into customer_display_config (organization_id, branch_id, is_enabled)
select organization_id, id, true from branches
where not exists (select from customer_display_config where branch_id = branches.id);
