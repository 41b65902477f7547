-- What stood once for each person stands now for each person and employer: it goes to the company in which he worked at
-- last, or to all of his when that is none of them.
-- from profiles, organization_people
create schema staff;
alter table profiles set schema staff;
alter table staff.profiles rename to people;
alter table organization_people set schema staff;
alter table staff.organization_people rename to employments;

update staff.employments said set
  employment_status = person.employment_status,
  is_pos_terminal = person.is_pos_terminal,
  require_device_code_for_login = person.require_device_code_for_login,
  require_nfc_for_login = person.require_nfc_for_login,
  require_location_for_login = person.require_location_for_login,
  require_location_for_nfc = person.require_location_for_nfc,
  position = person.position,
  department = person.department,
  hire_date = person.hire_date,
  contract_type = person.contract_type,
  contract_end_date = person.contract_end_date,
  payment_type = person.payment_type,
  salary_amount = person.salary_amount,
  additional_employment_info = person.additional_employment_info,
  bank_account_number = person.bank_account_number
from staff.people person
where person.id = said.user_id and (said.organization_id = person.organization_id or not exists (
  select from staff.employments present
  where present.user_id = person.id and present.organization_id = person.organization_id));

-- each company has had the contracts that it made
update staff.employments said set termination_date = (
  select case when count(*) = count(end_date) then max(end_date) end
  from employee_contracts where user_id = said.user_id and organization_id = said.organization_id);

update auth.sessions here set verified_for = person.organization_id from staff.people person where person.id = here.user_id;

alter table staff.people
  drop column employment_status, drop column is_pos_terminal, drop column require_device_code_for_login,
  drop column require_nfc_for_login, drop column require_location_for_login, drop column require_location_for_nfc,
  drop column position, drop column department, drop column hire_date, drop column contract_type,
  drop column contract_end_date, drop column payment_type, drop column salary_amount,
  drop column additional_employment_info, drop column bank_account_number, drop column termination_date;
