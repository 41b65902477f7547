/*
 * Shows the payment page of a played provider and carries out the button that was pressed there.
 * Without a wish, paymentPage renders a form whose hidden fields bring the received parameters
 * back with the next request; with one, it tells the outcome through payment.tell and normally
 * redirects the guest. Some wishes delay, repeat or undo the notice, or leave out the way back.
 */
import type { Played } from './played'

/** What a guest at a payment page may do, and what a network does to the provider's notices. */
const wishes = {
  pay: 'Zapłać',
  refuse: 'Odrzuć płatność',
  late: 'Zapłać, wiadomość za 10 sekund',
  twice: 'Zapłać, wiadomość przyjdzie dwa razy',
  stay: 'Zapłać i nie wracaj do restauracji',
  leave: 'Wróć bez płacenia',
}
/** Where the provider tells of it. */
const undoing = {
  bank: 'Zapłać, a bank cofnie to za 10 sekund',
  restaurant: 'Zapłać, a restauracja odda to za 10 sekund',
}
const LATE_MS = 10_000
/**
 * How long after leaving without payment the provider tells that nothing was paid: half an hour.
 */
const GIVEN_UP_MS = 30 * 60_000

/**
 * Quotes are replaced as well, since the result stands inside quoted attributes: a double quote
 * becomes &#34; and cannot end the value.
 */
const escaped = (text: string) => text.replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`)

const style = `body{margin:0;background:#f0eee9;color:#221f1b;font:16px/1.4 Roboto,system-ui,sans-serif}
main{box-sizing:border-box;max-width:27rem;min-height:100vh;margin:0 auto;padding:2rem 1rem;background:#fff}
h1{margin:0;font-size:1.375rem}p{margin:.25rem 0 0;color:#5e594f}
strong{display:block;margin:2rem 0 1rem;padding-top:.5rem;border-top:2px solid;font-size:2.5rem;text-align:right}
button{width:100%;min-height:2.75rem;margin-top:.5rem;padding:.5rem 1rem;border:0;border-radius:6px;background:#e6e2da;color:inherit;font:inherit;font-weight:600;cursor:pointer}
button:first-of-type{min-height:3.75rem;background:#285431;color:#fff}
button:focus-visible{outline:3px solid #63a06e;outline-offset:2px}`

const page = (title: string, content: string) =>
  new Response(
    `<!doctype html><html lang="pl"><meta charset="utf-8"><meta name="viewport" content="width=device-width">
     <title>${title}</title><style>${style}</style><main><h1>${title}</h1>${content}</main></html>`,
    { headers: { 'content-type': 'text/html; charset=utf-8', 'cache-control': 'no-store' } },
  )

export async function paymentPage(payment: Played, sent: URLSearchParams, wish: string | null): Promise<Response> {
  const fields = [...sent].map(
    ([name, value]) => `<input type="hidden" name="${escaped(name)}" value="${escaped(value)}">`,
  )
  // The two ways of undoing are offered only where the payment has an undo; without it, a wish for
  // "bank" just shows the page again.
  const offered: Record<string, string> = payment.undo ? { ...wishes, ...undoing } : wishes
  if (wish === null || !(wish in offered))
    return page(
      'Płatność próbna',
      `<p>Nikt tu nie płaci prawdziwych pieniędzy.</p><strong>${payment.amount.toFixed(2).replace('.', ',')} zł</strong>
       <form method="post">${fields.join('')}${Object.entries(offered)
         .map(([name, label]) => `<button name="wish" value="${name}">${label}</button>`)
         .join('')}</form>`,
    )

  // Nobody awaits this work, so its failure is swallowed here instead of becoming an unhandled
  // rejection. The timer does not keep the process alive: a notice still waiting when it ends is
  // lost.
  const later = (work: () => Promise<void> | undefined, ms: number) =>
    setTimeout(() => void work()?.catch(() => undefined), ms).unref()
  // The late notices go out after the guest has been answered; the others are awaited, so the
  // server has been told before he returns.
  if (wish === 'late') later(() => payment.tell(true), LATE_MS)
  else if (wish === 'leave') later(() => payment.tell(false), GIVEN_UP_MS)
  else await payment.tell(wish !== 'refuse')
  // The payment was told as paid just above, so its reversal follows ten seconds after it.
  if (wish === 'bank' || wish === 'restaurant') later(() => payment.undo?.(wish), LATE_MS)
  if (wish === 'twice') await payment.tell(true)
  if (wish === 'stay') return page('Zapłacono', '<p>Tę stronę możesz zamknąć.</p>')
  // Status 303 makes the browser fetch the address with GET after the form's POST.
  return new Response(null, { status: 303, headers: { location: await payment.returnUrl(wish !== 'leave') } })
}
