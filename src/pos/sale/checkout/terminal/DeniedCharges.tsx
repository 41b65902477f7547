/*
 * Lists refused charges that turned out to be taken and keeps asking about the others. Charges
 * from the shared list start without wasTaken and are polled; once it is set, they appear as an
 * alert that stays until the cashier confirms the refund.
 */
import { useEffect } from 'react'
import { formatClock } from '@/core/dates'
import { inBold, useLanguage } from '@/core/texts'
import { Button, confirm, formatMoney } from '@/core/ui'
import { checkDenied, type DeniedCharge, forgetDenied, useDeniedCharges } from './deniedCharges'

const ASK_EVERY_MS = 15_000

/** Money that a terminal took although somebody said that it had not: the guest has paid twice. */
export function DeniedCharges() {
  const { t } = useLanguage()
  const denied = useDeniedCharges()
  const isAsking = denied.some(({ wasTaken }) => !wasTaken)
  // Depends on the flag and not on the list, so changes to the list do not restart the timer while
  // something is still open.
  useEffect(() => {
    if (!isAsking) return
    const timer = setInterval(() => void checkDenied(), ASK_EVERY_MS)
    return () => clearInterval(timer)
  }, [isAsking])

  async function settle(one: DeniedCharge): Promise<void> {
    const isReturned = await confirm({
      title: t('till.moneyBack', { amount: formatMoney(one.charge.amount) }),
      text: t('till.refundTaken'),
      action: t('till.guestHasMoney'),
      keep: t('till.notYet'),
    })
    // Any other answer leaves the alert standing.
    if (isReturned) forgetDenied(one)
  }
  return denied
    .filter(({ wasTaken }) => wasTaken)
    .map((one) => (
      <div key={one.charge.key} className="k-alert" data-tone="wrong" role="alert">
        <p>
          {inBold(t('till.takenAfterAll', { amount: formatMoney(one.charge.amount), time: formatClock(one.deniedAt) }))}
        </p>
        <Button className="mt-2" onClick={() => void settle(one)}>
          {t('till.refunded')}
        </Button>
      </div>
    ))
}
