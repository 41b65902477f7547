import type { ReactNode } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, DialogFooter } from '@/core/ui'
import { ManagerPin } from './ManagerPin'
import { OpenRefunds } from './OpenRefunds'
import type { OpenRefund, useOpenRefunds } from './useOpenRefunds'
import type { useRefund } from './useRefund'

/** What may have gone back already is settled first: no impatient press gives it once more. */
export function RefundBody({
  unsettled,
  reading: { isPending, settle },
  refunding: { pin, setPin, running },
  action,
  onGive,
  onReturned,
  onClose,
  children,
}: {
  unsettled: readonly OpenRefund[]
  reading: ReturnType<typeof useOpenRefunds>
  refunding: ReturnType<typeof useRefund>
  /** says what the terminal is asked for */
  action: string
  onGive: () => Promise<unknown>
  /** an earlier refund has reached the guest after all */
  onReturned: (refund: OpenRefund) => void
  onClose: () => void
  children: ReactNode
}) {
  const { t } = useLanguage()
  if (unsettled.length > 0 && !running)
    return (
      <OpenRefunds
        refunds={unsettled}
        onSettle={async (refund, isReturned) => {
          await settle(refund, isReturned)
          if (isReturned) onReturned(refund)
        }}
      />
    )
  return (
    <>
      <div className="grid gap-5">
        {children}
        <ManagerPin pin={pin} onChange={setPin} />
      </div>
      <DialogFooter>
        <Button disabled={running} onClick={onClose}>
          {t('cardRefund.cancel')}
        </Button>
        <Button variant="primary" busy={running} disabled={isPending} onClick={onGive}>
          {action}
        </Button>
      </DialogFooter>
    </>
  )
}
