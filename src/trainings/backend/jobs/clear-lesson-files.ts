import { job } from '#backend/jobs/job'

/** Clears away files that no lesson has shown for a day. Nobody can delete them by hand, as another lesson may show them. */
export default job({
  at: '03:45',
  isFinal: true,
  work: ({ run }) =>
    run(`
      with shown as materialized (
        select organization_id, name from training_lessons lesson,
          access.lesson_files(lesson.organization_id, content_url, content_text) name)
      delete from files.trainings
      where updated_at < now() - interval '1 day'
        and (organization_id, split_part(path, '.', 1)) not in (select organization_id, name from shown)`),
})
