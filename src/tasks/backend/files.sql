-- Whoever sees a task may answer with photos, and takes back those of their own.
select files.bucket('task-photos', path => 'organization/tasks',
  add => 'view tasks or create tasks', remove => 'own created_by or edit tasks or delete tasks');
-- A message's photos are for those who read it. Who stored them has just written it, or is about to.
create policy answers on files."task-photos" as restrictive for select using (
  created_by = (select access.me()) or path not like '%/responses/%' or exists (
    select from public.task_responses response
    join public.task_response_attachments photo on photo.task_response_id = response.id
    where response.task_id = subject and photo.file_path = path
      -- nobody opens a photo by naming it in a message of his own
      and response.user_id = coalesce(created_by, response.user_id)));

-- Proof stays as long as its checklist; without one there is nothing to prove.
select files.bucket('checklist-attachments', path => 'checklist-photos/organization/checklist_instances',
  add => 'view tasks', change => 'own created_by', types => '{image/*}');
