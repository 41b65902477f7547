-- Pictures are cleared away after the membership has ended, so their removal asks for no membership.
select files.bucket('employee-avatars', path => 'organization/user', see => 'member',
  write => 'own or edit employees of user_id', remove => 'own or edit employees of user_id or delete employees',
  types => '{image/*}');
select files.bucket('employee-documents', path => 'organization/user',
  see => 'own or view employees of user_id or delete employees', add => 'edit employees of user_id',
  remove => 'edit employees of user_id or delete employees');
select files.bucket('contract-attachments', path => 'organization/employee_contracts', see => 'edit_fully employees',
  add => 'edit_fully employees', remove => 'edit_fully employees');
