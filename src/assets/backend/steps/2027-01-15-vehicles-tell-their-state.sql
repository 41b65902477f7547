-- The state follows from the sale and from whether a vehicle is in use, which no page had kept in step.
-- from vehicles.status
update vehicles set is_active = false where status in ('sprzedany', 'nieaktywny') and sale_date is null;
alter table vehicles drop column status;
-- nobody drives what was sold
update employee_vehicles set return_date = sale_date from vehicles
where vehicles.id = vehicle_id and return_date is null and assigned_date <= sale_date;
