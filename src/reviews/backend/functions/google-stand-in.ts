import { isLocal } from '#backend/auth/redirects'
import { isOwnMachine } from '#backend/functions/address'
import { refuse, webHook } from '#backend/functions/serverFunction'
import { standInPage } from '../standIn/page'

/** Google's consent page for the sample restaurant, and where somebody plays its guests. Nobody else may open it. */
export default webHook(['GET', 'POST'], async (body, context) =>
  isLocal(context.backend) && isOwnMachine(context.request.address)
    ? standInPage(new URLSearchParams(new TextDecoder().decode(body)), context)
    : refuse('Not found', 404),
)
