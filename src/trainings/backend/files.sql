select files.bucket('trainings', path => 'organization/trainings', see => 'create trainings or edit trainings',
  add => 'create trainings or edit trainings');
