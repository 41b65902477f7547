-- Until now a rate's present amount counted for all earlier work; what it is today stays with that work.
-- from timesheets
update timesheets set hourly_rate = rate.hourly_rate from contract_hourly_rates rate
where rate.id = timesheets.hourly_rate_id and timesheets.hourly_rate is null;
