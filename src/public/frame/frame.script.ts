import { type ConsentChoice, isConsentGiven, keptConsent } from '@/core/consent/kept'

const ASK_AFTER_MS = 1000

/** Nothing measures a visit before its visitor has allowed it, and nothing is loaded for it. */
const measure = (choice: ConsentChoice) => {
  if (choice.analytics || choice.marketing)
    void import('./consent/measure').then(({ measureVisit }) => measureVisit(choice))
}

if (isConsentGiven()) measure(keptConsent())
else setTimeout(() => void import('./consent/ask').then(({ askForConsent }) => askForConsent(measure)), ASK_AFTER_MS)
