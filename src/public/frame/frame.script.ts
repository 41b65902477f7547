import { type ConsentChoice, isConsentGiven, keptConsent } from '@/core/consent/kept'
import { isOfApplication } from '@/core/routes/applicationAddresses'

const ASK_AFTER_MS = 1000

// the application does not join in the fading between the site's pages, and would take it for an error of its own
window.addEventListener('pageswap', ({ viewTransition, activation }) => {
  const next = activation?.entry.url
  if (next && isOfApplication(new URL(next).pathname)) viewTransition?.skipTransition()
})

const ignore = () => {}
// programs that block measuring may keep its script away
const follow = (choice: ConsentChoice) =>
  void import('./consent/measure').then(({ measureVisit }) => measureVisit(choice)).catch(ignore)
const ask = () => import('./consent/ask').then(({ askForConsent }) => askForConsent(follow))

/** Nothing measures a visit before its visitor has allowed it, and nothing is loaded for it. */
if (!isConsentGiven()) setTimeout(() => void ask().catch(ignore), ASK_AFTER_MS)
else if (keptConsent().analytics || keptConsent().marketing) follow(keptConsent())

const again = document.querySelector<HTMLAnchorElement>('[data-consent=again]')
again?.addEventListener('click', (event) => {
  event.preventDefault()
  // a page left open over a new release finds its scripts gone
  ask().catch(() => window.location.assign(again.href))
})
