/*
 * Renews one template for the people of an organization who have it applied, and returns how many
 * renewals succeeded. The signed-in user and the admin check come first, so a failure there ends
 * the call before anybody is read or renewed.
 */
import type { ServerFunctions } from '@/core/client/schema'
import { serverFunction } from '#backend/functions/serverFunction'

type Called = ServerFunctions['renew-permission-template']

/** One person after the other, so that a till never waits longer than for one of them. */
export default serverFunction<Called['body'], Called['result']>(
  async ({ organizationId, templateId }, { run, requireUser }) => {
    await requireUser()
    await run('select access.require_admin($1)', [organizationId])
    const people = await run<{ user_id: string }>(
      'select user_id from user_applied_templates where template_id = $1 and organization_id = $2',
      [templateId, organizationId],
    )
    let updatedCount = 0
    for (const { user_id } of people) {
      const [renewed] = await run<{ done: boolean }>('select admin_renew_permission_template($1, $2, $3) as done', [
        organizationId,
        user_id,
        templateId,
      ])
      // Only a true answer counts; a false one or a missing row leaves the total alone, and the
      // loop goes on.
      if (renewed?.done) updatedCount++
    }
    return { updatedCount }
  },
)
