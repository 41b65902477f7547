/*
 * Turns the figures of a shift into accounts: sales by way of payment, and the cash expected in
 * the drawer. `useCardLines` returns bare lines instead, for a caller to place in an account.
 * Totals arrive already worked out; the sales by card are the one amount derived here. A line that
 * does not apply becomes `false` in its list.
 */
import { Ban } from 'lucide-react'
import type { ReactNode } from 'react'
import { round2 } from '@/core/money'
import { useLanguage } from '@/core/texts'
import { Account, type AccountLine, type AccountSum, formatMoney } from '@/core/ui'
import type { CardExtras, DrawerCash, ShiftSales, Takings } from './figures'

/** What a shift sold, by the way it was paid. */
export function SalesFigures({ title, sales }: { title: ReactNode; sales: ShiftSales }) {
  const { t } = useLanguage()
  // Cash and card are shown even at 0. Delivery and transfer need an amount or something voided:
  // with amount 0 and 20 voided the line still appears, so the voided sum is not lost. The number
  // of orders is left out when it is 0.
  const line = (name: string, { amount, orders, voided }: Takings, isAlways = false): AccountLine | false =>
    (isAlways || amount !== 0 || voided > 0) && {
      label: (
        <>
          {orders > 0 ? `${name} (${orders})` : name}
          {/* beside the amounts and not among them: they have it taken off already */}
          {voided > 0 && (
            <small className="ml-2 text-sm text-red">{t('shiftFigures.voided', { amount: formatMoney(voided) })}</small>
          )}
        </>
      ),
      value: amount,
    }
  // `sales.other` is a plain number without orders or voided sums, so it bypasses `line`.
  return (
    <Account
      title={title}
      lines={[
        line(t('shiftFigures.cash'), sales.cash, true),
        line(t('shiftFigures.card'), sales.card, true),
        line(t('shiftFigures.delivery'), sales.delivery),
        line(t('shiftFigures.transfer'), sales.transfer),
        sales.other !== 0 && { label: t('shiftFigures.other'), value: sales.other },
        { label: t('shiftFigures.total', { count: sales.orders }), value: sales.total, result: true },
      ]}
    >
      {sales.voidedOrders > 0 && (
        <p className="flex items-center gap-1 text-sm text-red">
          <Ban aria-hidden className="size-4" />
          {t('shiftFigures.voidedTotal', { count: sales.voidedOrders, amount: formatMoney(sales.voidedAmount) })}
        </p>
      )}
    </Account>
  )
}

/** What the terminal's report should say, and why that is more or less than the sales by card. */
export function useCardLines({ tips, cashback, refunds }: CardExtras, total: number): (AccountLine | false)[] {
  // Being a hook because of this call, it must run unconditionally in a component, even where its
  // lines end up unused.
  const { t } = useLanguage()
  // Works back from the total: 500 with tips 20, cashback 50 and refunds 30 gives sales of 460,
  // and the lines lead from there to 500 again. Rounding keeps floating-point remainders from
  // making `sales !== total` true. Where tips and refunds cancel out, the sales line is dropped
  // but theirs remain.
  const sales = round2(total - tips - cashback + refunds)
  return [
    sales !== total && { label: t('shiftFigures.cardSales'), value: sales },
    tips !== 0 && { label: t('shiftFigures.cardTips'), value: tips, signed: true },
    cashback !== 0 && { label: t('shiftFigures.cardCashback'), value: cashback, signed: true },
    refunds !== 0 && { label: t('shiftFigures.cardRefunds'), value: -refunds, signed: true },
    { label: t('shiftReview.cardByPos'), value: total },
  ]
}

/** How much cash should be in the drawer, and why. */
export function DrawerFigures({
  title,
  drawer,
  openingField,
  counted,
  sum,
}: {
  title: ReactNode
  drawer: DrawerCash
  /** takes the place of the opening cash while it is corrected */
  openingField?: ReactNode
  /**
   * Placed right after the expected cash, so the two can be compared.
   */
  counted?: AccountLine
  sum?: AccountSum
}) {
  const { t } = useLanguage()
  // Amounts that leave the drawer are held as positive numbers and negated only for display.
  // `expected` is taken as it comes: a corrected opening in `openingField` does not change it, so
  // the caller has to pass a recalculated `drawer`. When it is null, a dash is shown.
  const { opening, cashSales, toSafe, cashback, paidIn, paidOut, expected } = drawer
  return (
    <Account
      title={title}
      lines={[
        { label: t('shiftFigures.opening'), value: openingField ?? opening },
        { label: t('shiftFigures.cashSales'), value: cashSales, signed: true },
        toSafe > 0 && { label: t('shiftFigures.toSafe'), value: -toSafe, signed: true },
        cashback !== 0 && { label: t('shiftFigures.cashback'), value: -cashback, signed: true },
        paidIn > 0 && { label: t('shiftFigures.paidIn'), value: paidIn, signed: true },
        paidOut > 0 && { label: t('shiftFigures.paidOut'), value: -paidOut, signed: true },
        { label: t('shiftFigures.expected'), value: expected ?? '—', result: true },
        counted ?? false,
      ]}
      sum={sum}
    />
  )
}
