-- How much of a training's lessons everybody, or one of them, has done, and the end of a training that has no quiz.
create function access.follow_lessons(training uuid, assignment uuid default null) returns void
language sql security definer set search_path = ''
as $$
  with course as materialized (
    select (select count(*) from public.training_modules module
        join public.training_lessons lesson on lesson.module_id = module.id where module.training_id = known.id) as lessons,
      exists (select from public.training_questions where training_id = known.id) as has_quiz
    from public.trainings known where known.id = training
  ), done as (
    select given.id, count(progress.id) filter (where progress.completed) as lessons, max(progress.completed_at) as latest
    from public.training_assignments given
    left join public.training_lesson_progress progress on progress.assignment_id = given.id
    where given.training_id = training and (assignment is null or given.id = assignment)
    group by given.id
  ), state as (
    select done.id, latest, coalesce(round(100.0 * done.lessons / nullif(course.lessons, 0)), 0) as percent,
      done.lessons > 0 and done.lessons = course.lessons and not has_quiz as is_over
    from done cross join course
  )
  update public.training_assignments given set
    progress_percent = percent,
    status = case when is_over then 'completed' else status end,
    completed_at = case when is_over then coalesce(completed_at, latest) else completed_at end
  from state where given.id = state.id and (progress_percent <> percent or is_over and status <> 'completed')
$$;

-- Lessons and the quiz change while people are in the middle of a training. Who has done all that is left has finished.
create function access.follow_course() returns trigger
language plpgsql security definer set search_path = ''
as $$
declare
  changed jsonb := to_jsonb(coalesce(new, old));
begin
  perform access.follow_lessons(coalesce((changed ->> 'training_id')::uuid, (
    select training_id from public.training_modules where id = (changed ->> 'module_id')::uuid)));
  return null;
end
$$;
create trigger follow_course after insert or delete on training_lessons for each row execute function access.follow_course();
create trigger follow_course after delete on training_modules for each row execute function access.follow_course();
create trigger follow_course after delete on training_questions for each row execute function access.follow_course();
