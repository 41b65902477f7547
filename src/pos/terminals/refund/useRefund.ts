import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { textOf } from '@/core/waiting'
import type { TerminalRefundResult } from './records'
import { type Refund, runRefund } from './runRefund'

/** One refund at a time, and the manager's PIN once the backend has asked for it. What it refuses is said at once. */
export function useRefund() {
  const { t } = useLanguage()
  const [pin, setPin] = useState<string | null>(null)
  const [running, setRunning] = useState(false)

  /** What the terminal has answered; nothing when it was not asked, or failed. */
  const refund = async (asked: Omit<Refund, 'managerPin'>): Promise<TerminalRefundResult | null> => {
    setRunning(true)
    try {
      const outcome = await runRefund({ ...asked, managerPin: pin ?? '' })
      if ('result' in outcome) return outcome.result
      const { needsManagerPin, error } = outcome.refusal
      if (needsManagerPin) setPin('')
      notify.error(error || t(needsManagerPin ? 'cardRefund.pinNeeded' : 'cardRefund.refused'), {
        duration: needsManagerPin ? 8000 : 10_000,
      })
    } catch (failure) {
      notify.error(t('cardRefund.failed', { reason: textOf(failure) }))
    } finally {
      setRunning(false)
    }
    return null
  }
  return { pin, setPin, running, refund }
}
