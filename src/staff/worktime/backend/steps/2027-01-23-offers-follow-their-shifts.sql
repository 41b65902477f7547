-- The next plan would delete what colleagues are asked to take over, and offers tell the hours that a shift had then.
-- from shift_replacements
update schedules set generated_until = null
where generated_until is not null and id in (select schedule_id from shift_replacements where status = 'pending');
update shift_replacements offer
set branch_id = shift.branch_id, shift_date = shift.date, start_time = shift.start_time, end_time = shift.end_time
from schedules shift where shift.id = offer.schedule_id and shift.user_id = offer.requester_id and offer.status = 'pending';
