-- Photos of a shift, of a register's fiscal report and of voided receipts, taken again whenever one is blurred.
select files.bucket('cashier-report-attachments', path => 'organization/pos_cashier_shifts',
  see => 'access pos,reports,cash_registers,daily_reports', write => 'access pos,reports,cash_registers,daily_reports',
  types => '{image/*,application/pdf}');
