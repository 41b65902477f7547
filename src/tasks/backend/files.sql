-- Whoever sees a task may answer with photos, and takes back those of their own.
select files.bucket('task-photos', path => 'organization/tasks', see => 'own created_by or delete tasks',
  add => 'view tasks or create tasks', remove => 'own created_by or edit tasks or delete tasks');
select files.bucket('checklist-attachments', path => 'checklist-photos/organization', see => 'view tasks',
  add => 'view tasks', remove => 'view tasks');
