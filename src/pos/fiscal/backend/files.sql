-- Photos of a shift, of a register's fiscal report and of voided receipts, taken again whenever one is blurred.
select files.bucket('cashier-report-attachments', see => 'access pos,reports,cash_registers,daily_reports',
  write => 'access pos,reports,cash_registers,daily_reports', remove => 'own created_by or pos_cash_scope:all pos',
  types => '{image/*,application/pdf}');
