select files.bucket('expense-documents', path => 'organization/expenses',
  see => 'view expenses with subject in branch by created_by since expense_date or access invoices_ksef with subject in branch',
  add => 'edit expenses with subject in branch by created_by or create expenses with own subject '
    'or access invoices_ksef with subject in branch',
  remove => 'edit expenses with subject in branch by created_by or delete expenses with subject in branch by created_by');
select files.bucket('contract-documents', path => 'organization/contracts', see => 'view contracts with subject in branch by created_by',
  add => 'edit contracts with subject in branch by created_by or create contracts with own subject',
  remove => 'edit contracts with subject in branch by created_by or create contracts with own subject '
    'or delete contracts with subject in branch by created_by');
