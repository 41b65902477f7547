/*
 * Answers requests to the sample gateway over the web. The credential in the header picks the
 * organisation whose setting holds it; the sample gateway is then opened for that organisation,
 * told its number of active notices, and given the request.
 */
import { service } from '#backend/database/database'
import { refuse, webHook } from '#backend/functions/serverFunction'
import { openStandIn, SAMPLE_CREDENTIAL } from '../gateway/sampleGateway'

const asked = '?path='

/** The sample restaurant's gateway for its screens. Only super administrators can read the credential that opens it. */
export default webHook(['GET', 'POST', 'DELETE'], async (body, { backend, request }) => {
  const credential = request.headers.get('authorization')?.replace(/^Bearer /, '') ?? ''
  const [owner] = credential.startsWith(SAMPLE_CREDENTIAL)
    ? await backend.database.run<{ id: string; notices: number }>(
        service,
        `select organization_id as id, (
           select count(*)::integer from wa_notifications notice
           where notice.organization_id = setting.organization_id and is_active) as notices
         from app_settings setting where key = 'wa_api_password' and value = $1`,
        [credential],
      )
    : []
  // Comes before the opening, which needs the owner found above.
  if (!owner || !request.url.search.startsWith(asked)) refuse('Unauthorized', 401)
  const standIn = await openStandIn(backend, owner.id, credential)
  standIn.activeNotifications = owner.notices
  // What follows the prefix becomes the path: ?path=/send goes to /api/send. The body is passed on
  // for POST only, as a GET request cannot be built with one.
  const { method } = request
  return standIn.fetch(
    new Request(`http://gateway/api${request.url.search.slice(asked.length)}`, {
      method,
      ...(method === 'POST' && { body: new Uint8Array(body) }),
    }),
  )
})
