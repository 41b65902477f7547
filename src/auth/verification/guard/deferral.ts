import { notify } from '@/core/ui'

const longestMs = 15 * 60_000

/** What is under way on the screens of this page and should be finished before somebody has to verify the device. */
const reasons = new Set<string>()

/** While a reason is set, a new verification of the device waits; for a quarter of an hour at most. */
export function setVerificationDeferral(reason: string, isUnderWay: boolean): void {
  if (isUnderWay) reasons.add(reason)
  else reasons.delete(reason)
}

/** Whether a screen of this page holds a reason. */
export const isSomethingUnderWay = () => reasons.size > 0

/** Gives a question to ask whenever a verification is due: whether it may wait a little longer. */
export function createDeferral(): () => boolean {
  let since: number | null = null
  let isTold = false
  return () => {
    if (reasons.size === 0) {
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
    console.log('[ProtectedRoute] Weryfikacja odłożona — trwa:', [...reasons].join(', '))
    return true
  }
}
