-- Until now a rate's present amount counted for all earlier work; what it is today stays with that work.
-- from timesheets
update timesheets set hourly_rate = rate.hourly_rate from contract_hourly_rates rate
where rate.id = timesheets.hourly_rate_id and timesheets.hourly_rate is null;
-- A wage that was paid in cash says what an hour was worth then.
update timesheets set hourly_rate = round((paid.amount - coalesce(bonus_amount, 0)) * 60 / worked_minutes, 2)
from cash_transactions paid
where paid.timesheet_id = timesheets.id and worked_minutes > 0 and paid.amount >= coalesce(bonus_amount, 0)
  and paid.amount <> round(worked_minutes * timesheets.hourly_rate / 60, 2) + coalesce(bonus_amount, 0);
