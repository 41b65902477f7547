-- Pictures and files of lessons. They outlive the training that they were stored for: other lessons may show them, too.
select files.bucket('trainings', see => 'manage trainings or (access.reads_training_file(organization_id, path))',
  add => 'create trainings or edit trainings');
