select files.bucket('expense-documents', path => 'organization/expenses', see => 'delete expenses',
  add => 'create expenses or edit expenses,invoices_ksef', remove => 'edit expenses or delete expenses');
select files.bucket('contract-documents', path => 'organization/contracts', see => 'delete contracts',
  add => 'create contracts or edit contracts',
  remove => 'edit contracts or delete contracts or create contracts signed created_by');
