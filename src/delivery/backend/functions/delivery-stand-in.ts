import { isLocal } from '#backend/auth/redirects'
import { refuse, webHook } from '#backend/functions/serverFunction'
import { standInPage } from '../standIn/page'

const isOwnMachine = (address: string) => /^(::1|(::ffff:)?127\.[\d.]+)$/.test(address)

/** The page from which somebody plays the platforms on a machine of his own. It makes orders: nobody else may open it. */
export default webHook(['GET', 'POST'], async (body, context) =>
  isLocal(context.backend) && isOwnMachine(context.request.address)
    ? standInPage(new URLSearchParams(new TextDecoder().decode(body)), context)
    : refuse('Not found', 404),
)
