import { notify } from '@/core/ui'
import { isSomethingUnderWay, whatIsUnderWay } from '@/core/underWay'

const longestMs = 15 * 60_000

/** While a reason is set, a new verification of the device waits; for a quarter of an hour at most. */
export { setUnderWay as setVerificationDeferral } from '@/core/underWay'

/** Gives a question to ask whenever a verification is due: whether it may wait a little longer. */
export function createDeferral(): () => boolean {
  let since: number | null = null
  let isTold = false
  return () => {
    if (!isSomethingUnderWay()) {
      since = null
      isTold = false
      return false
    }
    since ??= Date.now()
    if (Date.now() - since > longestMs) {
      console.log('[ProtectedRoute] Limit odroczenia przekroczony — weryfikacja wymuszona')
      return false
    }
    if (!isTold)
      notify.warning('Sesja urządzenia wygasła', {
        description: 'Dokończ i opłać zamówienie — po wyczyszczeniu koszyka poprosimy o kod autoryzacji.',
        duration: 8000,
      })
    isTold = true
    console.log('[ProtectedRoute] Weryfikacja odłożona — trwa:', whatIsUnderWay())
    return true
  }
}
