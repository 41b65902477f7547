/*
 * Lets an operator take back a deletion while its time has not yet come. Clearing the schedule is
 * what keeps the erasing jobs away, as they pick organisations by that date.
 */
import type { ServerFunctions } from '@/core/client/schema'
import { asService } from '#backend/auth/accounts'
import { requireOperator } from '#backend/functions/requireOperator'
import { serverFunction } from '#backend/functions/serverFunction'

type Called = ServerFunctions['restore-organization']

export default serverFunction<Called['body'], Called['result']>(async ({ organizationId }, context) => {
  const { backend } = context
  const operator = await requireOperator(context, 'Organizację może przywrócić tylko operator')
  // once its time is up, parts of it may be gone already
  const [restored] = await asService(backend)(
    `update organizations set deleted_at = null, deletion_scheduled_at = null, deleted_by = null, deletion_reason = null
       where id = $1 and deletion_scheduled_at > now() returning id`,
    [organizationId],
  )
  if (restored) await asService(backend)(`select access.log_deed('restored', $1, $2)`, [organizationId, operator])
  // An organisation that was never deleted ends here too: its date is null, which is not later
  // than now.
  return restored ? {} : { error: 'Tej organizacji nie można już przywrócić' }
})
