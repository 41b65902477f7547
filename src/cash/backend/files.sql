select files.bucket('daily-reports', path => 'organization/daily_reports',
  add => 'edit daily_reports or create daily_reports with own subject',
  remove => 'edit daily_reports or create daily_reports with own subject or delete daily_reports',
  max_bytes => 10 * 1024 * 1024, types => '{image/*,application/pdf}');
