import { job } from '#backend/jobs/job'
import { emptyTables } from '../emptyTables'

/** A deleted branch is out of sight at once; what belonged to it goes here, and what was begun is finished by the next run. */
export default job({
  everyMinutes: 5,
  async work({ run }) {
    for (const { id } of await run<{ id: string }>('select id from branches where deleted_at is not null')) {
      await emptyTables(run, 'branches', id)
      await run('delete from branches where id = $1', [id])
    }
  },
})
