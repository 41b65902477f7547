import { refuse, webHook } from '#backend/functions/serverFunction'
import { isLocal } from '#backend/auth/redirects'
import { standInPage } from '../standIn/page'

/** The page from which somebody plays the platforms on a machine of his own. */
export default webHook(['GET', 'POST'], async (body, context) =>
  isLocal(context.backend)
    ? standInPage(new URLSearchParams(new TextDecoder().decode(body)), context)
    : refuse('Not found', 404),
)
