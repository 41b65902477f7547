import { job } from '#backend/jobs/job'

/** Whoever runs the server reads in its log who did what to which company. */
export default job({
  everyMinutes: 1,
  async work({ backend, run }) {
    const deeds = await run<{ line: string }>(
      'with told as (delete from operator_deeds returning id, line) select line from told order by id',
    )
    for (const { line } of deeds) backend.log('info', `Operator: ${line}`)
  },
})
