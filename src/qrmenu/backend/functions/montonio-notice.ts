import { refuse, webHook } from '#backend/functions/serverFunction'
import { readJson } from '#backend/json'
import { accountFor } from '../payments/accounts'
import { orderOfToken, readMontonio } from '../payments/montonio'
import { settle } from '../payments/settle'

/** How the provider tells that a guest has paid, or will not. */
export default webHook(['POST'], async (body, { backend }) => {
  const sent = readJson(new TextDecoder().decode(body)) as { orderToken?: unknown } | null
  const order = orderOfToken(sent?.orderToken)
  const account = order && (await accountFor(backend, 'montonio', order))
  const told = account && (await readMontonio(account, String(sent!.orderToken)))
  if (!told) refuse('The notice is not signed by the provider', 401)
  await settle(backend, 'montonio', order!, told)
  return {}
})
