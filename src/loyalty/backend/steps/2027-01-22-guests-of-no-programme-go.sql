-- from loyalty_customers
delete from loyalty_customers customer
  where not exists (select from loyalty_memberships where customer_id = customer.id);
