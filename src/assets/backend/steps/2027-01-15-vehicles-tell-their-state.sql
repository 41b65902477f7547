-- The state follows from the sale and from whether a vehicle is in use, which no page had kept in step.
-- from vehicles.status
update vehicles set is_active = false where status in ('sprzedany', 'nieaktywny') and sale_date is null;
alter table vehicles drop column status;
