import { job } from '#backend/jobs/job'

/** The gateway keeps what it has sent; here a message is needed until its shift is long over. */
export default job({
  at: '03:35',
  isFinal: true,
  work: ({ run }) =>
    run(
      `delete from wa_pending_messages where due_at < now() - interval '7 days' and status not in ('pending', 'sending')`,
    ),
})
