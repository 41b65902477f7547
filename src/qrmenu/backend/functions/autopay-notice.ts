/*
 * Takes the provider's notice, finds the account through the order named in it, checks the notice
 * with that account, settles the order and answers with a confirmation in XML.
 */
import { refuse, webHook } from '#backend/functions/serverFunction'
import { accountFor } from '../payments/accounts'
import { confirmAutopay, orderOfNotice, readAutopay } from '../payments/autopay'
import { settle } from '../payments/settle'

/** How the provider tells that a guest has paid, or will not. */
export default webHook(['POST'], async (body, { backend }) => {
  const text = new TextDecoder().decode(body)
  const order = orderOfNotice(text)
  const account = await accountFor(backend, 'autopay', order)
  const told = account && readAutopay(account, text)
  if (!told) refuse('The notice is not signed by the provider', 401)
  // Settling comes before the confirmation, so an error here leaves none sent.
  await settle(backend, 'autopay', order, told)
  return new Response(confirmAutopay(account!, order), { headers: { 'content-type': 'application/xml' } })
})
