/*
 * Marks an organisation as deleted and sets its erasure for 30 days later; no data goes here,
 * since the nightly job erases what is due. The caller must be signed in, type the phrase and
 * administer the organisation before the update runs with the service's rights.
 */
import type { ServerFunctions } from '@/core/client/schema'
import { asService } from '#backend/auth/accounts'
import { refuse, serverFunction } from '#backend/functions/serverFunction'
import texts from '../../settings/texts'

type Called = ServerFunctions['delete-organization']

/** As somebody reads and types it in any of the languages. */
const phrases: readonly unknown[] = texts.settings.deleteOrgConfirmPhrase

export default serverFunction<Called['body'], Called['result']>(
  async ({ organizationId, confirmationPhrase }, { backend, run, requireUser }) => {
    const uid = await requireUser()
    if (!phrases.includes(confirmationPhrase)) refuse('Nieprawidłowa fraza potwierdzenia')
    const [held] = await run<{ administers: boolean }>('select $1::uuid = any (access.admin_orgs()) as administers', [
      organizationId,
    ])
    if (!held?.administers) refuse('Organizację może usunąć tylko jej administrator', 403)
    // No row comes back for an organisation already marked, so a second call cannot push the 30
    // days further, nor for one that has a super_admin.
    const [deleted] = await asService(backend)(
      `update organizations set deleted_at = now(), deletion_scheduled_at = now() + interval '30 days', deleted_by = $2
       where id = $1 and deleted_at is null
         and not exists (select from user_roles where organization_id = $1 and role = 'super_admin')
       returning id`,
      [organizationId, uid],
    )
    const [caller] = await run<{ operates: boolean }>('select access.operator() as operates')
    // Only an operator's deletion is logged, and only if a row changed.
    if (deleted && caller!.operates)
      await asService(backend)(`select access.log_deed('moved to the trash', $1, $2)`, [organizationId, uid])
    return deleted ? {} : { error: 'Tej organizacji nie można usunąć' }
  },
)
