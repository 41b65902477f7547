select files.bucket('haccp_documents', path => 'branch', see => 'view haccp',
  add => 'create haccp or edit haccp', remove => 'delete haccp');
