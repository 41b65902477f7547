select files.bucket('daily-reports', path => 'organization/daily_reports', see => 'delete daily_reports',
  add => 'create daily_reports or edit daily_reports',
  remove => 'edit daily_reports or delete daily_reports or create daily_reports signed created_by',
  max_bytes => 10 * 1024 * 1024, types => '{image/*,application/pdf}');
