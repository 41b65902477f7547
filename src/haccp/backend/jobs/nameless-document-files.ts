import { job } from '#backend/jobs/job'

/** Clears away files that were stored for a document which then was not saved. */
export default job({
  at: '03:40',
  isFinal: true,
  work: ({ run }) =>
    run(`
      delete from files.haccp_documents stored
      where created_at < now() - interval '1 day' and not exists (
        select from haccp_documents document
        where document.organization_id = stored.organization_id
          -- an old document holds the whole address, in which the file's ending may be written otherwise
          and strpos(document.file_url, split_part(stored.path, '.', 1)) > 0)`),
})
