import { isOwnMachine } from '#backend/functions/address'
import { refuse, webHook } from '#backend/functions/serverFunction'
import { paymentPage } from '../payments/standIn/page'
import { findPlayed } from '../payments/standIn/played'

/** The payment pages of both providers on a machine of its own. Whoever opens them pays without money: nobody else may. */
export default webHook(['GET', 'POST'], async (body, { backend, request }) => {
  if (!isOwnMachine(request.address)) refuse('Not found', 404)
  const sent = request.method === 'GET' ? request.url.searchParams : new URLSearchParams(new TextDecoder().decode(body))
  const wish = sent.get('wish')
  sent.delete('wish')
  const payment = await findPlayed(backend, sent)
  return payment ? paymentPage(payment, sent, wish) : refuse('Not found', 404)
})
