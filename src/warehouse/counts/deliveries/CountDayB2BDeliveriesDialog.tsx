/*
 * Shows one yes-or-no question for each delivery and hands all answers back together on
 * confirming. What is chosen here lives in local state and lies over the answers the caller passes
 * in; saving is left to the caller. The button stays disabled until each delivery has an answer
 * from one of the two.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import {
  Button,
  Dialog,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  formatWhole,
  Matter,
  Matters,
  YesNo,
} from '@/core/ui'
import type { CountDayDelivery } from './useCountDayDeliveries'

/** Asks of deliveries that are in the stock already whether the goods are there, too. */
export function CountDayB2BDeliveriesDialog({
  open,
  onOpenChange,
  deliveries,
  answered,
  onConfirm,
}: {
  open: boolean
  onOpenChange: (open: boolean) => void
  deliveries: Omit<CountDayDelivery, 'arrived'>[]
  answered: CountDayDelivery[]
  onConfirm: (answers: CountDayDelivery[]) => Promise<unknown>
}) {
  const { t, count } = useLanguage()
  // Holds only what was chosen in this dialog, by orderId, so earlier answers need not be copied
  // into state.
  const [given, setGiven] = useState<Record<string, boolean>>({})
  // Null means not answered yet and must stay distinct from false. Because ?? passes over only
  // null and undefined, a No chosen here wins over an earlier Yes.
  const answerOf = ({ orderId }: { orderId: string }) =>
    given[orderId] ?? answered.find((answer) => answer.orderId === orderId)?.arrived ?? null
  // Built from the listed deliveries, so answers to orders that are not listed are left out. Null
  // would turn into arrived here, which the disabled button prevents.
  const confirm = () =>
    onConfirm(deliveries.map((delivery) => ({ ...delivery, arrived: answerOf(delivery) !== false })))
  return (
    <Dialog open={open} onOpenChange={onOpenChange}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>{t('stocktaking.deliveries.title')}</DialogTitle>
          <DialogDescription>{t('stocktaking.deliveries.text')}</DialogDescription>
        </DialogHeader>
        <Matters>
          {deliveries.map((delivery) => (
            <Matter
              key={delivery.orderId}
              title={delivery.sellerOrgName}
              answers={
                <YesNo
                  className="col-span-full *:flex-1"
                  aria-label={delivery.sellerOrgName}
                  yes={t('stocktaking.deliveries.yes')}
                  no={t('stocktaking.deliveries.no')}
                  value={answerOf(delivery)}
                  onValueChange={(arrived) => setGiven({ ...given, [delivery.orderId]: arrived })}
                />
              }
            >
              {t('stocktaking.deliveries.order', {
                number: delivery.orderNumber,
                products: count(delivery.items.length, 'stocktaking.deliveries.products'),
                pieces: formatWhole(delivery.items.reduce((sum, { quantity }) => sum + quantity, 0)),
              })}
            </Matter>
          ))}
        </Matters>
        <DialogFooter>
          <Button variant="primary" disabled={deliveries.some((one) => answerOf(one) === null)} onClick={confirm}>
            {t('common.confirm')}
          </Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  )
}
