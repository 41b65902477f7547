-- Whoever sees a task may answer with photos, and takes back those of their own.
select files.bucket('task-photos', path => 'organization/tasks', see => 'own created_by or delete tasks',
  add => 'view tasks or create tasks', remove => 'own created_by or edit tasks or delete tasks');
-- Proof stays as long as its checklist; without one there is nothing to prove.
select files.bucket('checklist-attachments', path => 'checklist-photos/organization/checklist_instances',
  see => 'delete tasks', add => '(exists (select from public.checklist_instances run where run.id = subject))',
  change => 'own created_by', types => '{image/*}');
