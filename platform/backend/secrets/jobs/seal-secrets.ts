import { job } from '../../jobs/job'
import { seal } from '../secrets'

/** What an earlier version kept as it was written, or a procedure did. */
export default job({
  everyMinutes: 60,
  async work({ backend: { settings }, run }) {
    const open = await run<{ id: string; value: string }>(
      `select id, value from access.secrets where value not like 'sealed:%' limit 1000`,
    )
    for (const { id, value } of open)
      await run('update access.secrets set value = $3 where id = $1 and value = $2', [id, value, seal(settings, value)])
  },
})
