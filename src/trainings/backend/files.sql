-- Pictures and files of lessons. They outlive the training that they were stored for: other lessons may show them, too.
select files.bucket('trainings', see => 'manage trainings or (access.reads_training_file(organization_id, path))',
  add => 'create trainings or edit trainings');

-- The files that a lesson shows, without their endings.
create function access.lesson_files(organization uuid, content_url text, content_text text) returns setof text
language sql immutable set search_path = ''
as $$
  select distinct split_part(substr(piece, strpos(piece, organization::text)), '.', 1)
  from regexp_split_to_table(concat_ws('"', content_url, content_text), '["''?#<>]+') piece
  where strpos(piece, organization::text) > 0
$$;

-- Notes when a lesson that shows a file is changed or goes: from then on the file may be one that nobody shows.
create function access.note_lesson_files() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  update files.trainings file set updated_at = now()
  from (
    select organization_id, name from earlier,
      access.lesson_files(organization_id, content_url, content_text) name) shown
  where file.organization_id = shown.organization_id and split_part(file.path, '.', 1) = shown.name;
  return null;
end
$$;
create trigger note_files_of_changed after update on training_lessons referencing old table as earlier
  for each statement execute function access.note_lesson_files();
create trigger note_files_of_removed after delete on training_lessons referencing old table as earlier
  for each statement execute function access.note_lesson_files();
