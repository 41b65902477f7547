import { type ConsentChoice, isConsentGiven, keptConsent } from '@/core/consent/kept'
import { isOfApplication } from '@/core/routes/applicationAddresses'

const ASK_AFTER_MS = 1000

// the application does not join in the fading between the site's pages, and would take it for an error of its own
window.addEventListener('pageswap', ({ viewTransition, activation }) => {
  const next = activation?.entry.url
  if (next && isOfApplication(new URL(next).pathname)) viewTransition?.skipTransition()
})

/** Nothing measures a visit before its visitor has allowed it, and nothing is loaded for it. */
const measure = (choice: ConsentChoice) => {
  if (choice.analytics || choice.marketing)
    void import('./consent/measure').then(({ measureVisit }) => measureVisit(choice))
}

if (isConsentGiven()) measure(keptConsent())
else setTimeout(() => void import('./consent/ask').then(({ askForConsent }) => askForConsent(measure)), ASK_AFTER_MS)
