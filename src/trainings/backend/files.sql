select files.bucket('trainings', path => 'organization/trainings', add => 'create trainings or edit trainings');
