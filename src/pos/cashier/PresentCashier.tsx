import type { ReactNode } from 'react'
import { usePosTerminal } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { Button } from '@/core/ui'

/** Who works on a shared till, and the way to somebody else; on other devices what stands there instead. */
export function PresentCashier({ doing, children }: { doing: 'sells' | 'works'; children: ReactNode }) {
  const { t } = useLanguage()
  const { isTerminal, activeCashier, clearCashier } = usePosTerminal()
  if (!isTerminal || !activeCashier) return children
  return (
    <>
      <span>{t(`cashierPin.${doing}`, { name: activeCashier.cashier_name })}</span>
      <Button variant="plain" onClick={clearCashier}>
        {t('cashierPin.change')}
      </Button>
    </>
  )
}
