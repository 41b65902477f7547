/*
 * Turns the sale into rows of amounts and one large figure below them. amountsOf gives the parts
 * of the next payment and dueOf takes off what cards have paid already; the cash received is then
 * held against what is left. Nothing computed here is stored: only the received amount is written
 * back, passed through cleaned on every change, and the figures follow from it.
 */
import type { ReactNode } from 'react'
import { useLanguage } from '@/core/texts'
import { formatAmount, formatMoney, readNumber } from '@/core/ui'
import { amountsOf, sale, type SaleState, useSale } from '../../cart/state'
import { changeOf, saleAmounts } from '../../records/saleAmounts'
import { dueOf } from '../due'
import { usePaymentMethods } from '../methods'
import { cleaned, inPieces } from './change'

const Row = ({ name, children }: { name: ReactNode; children: ReactNode }) => (
  <p className="k-extra">
    <span>{name}</span>
    <span>{children}</span>
  </p>
)

/** What a reward does to the bill, and why it does nothing. */
function Reward() {
  const { t } = useLanguage()
  const code = useSale(({ loyaltyReward }) => loyaltyReward)
  const isSplit = useSale(({ splitMode }) => splitMode)
  const { payNow, rewardApplies } = useSale(amountsOf)
  if (!code) return null
  // Asked before the minimum order value, so that a split bill gets this reason and not one about
  // the amount.
  if (isSplit) return <p className="k-soft">{t('till.noRewardInParts')}</p>
  if (!rewardApplies && code.min_order_value)
    return (
      <p className="k-soft">{t('till.rewardNeeds', { name: code.name, amount: formatMoney(code.min_order_value) })}</p>
    )
  // A reward that takes nothing off, and has no minimum to name, leaves no row at all.
  return payNow.reward > 0 ? (
    <Row name={t('till.reward', { name: code.name })}>{formatAmount(-payNow.reward)}</Row>
  ) : null
}

/** What the whole rest of the bill comes to. */
const unpaidTotal = ({ cart, collected, selectedDiscount: discount }: SaleState) =>
  saleAmounts({ cart, collected, discount }).payNow.total

/** What the guest pays and gets back; the one large figure is what the cashier does next. */
export function Summary() {
  const { t } = useLanguage()
  const methods = usePaymentMethods()
  const state = useSale((now) => now)
  const { selectedDiscount: discount } = state
  // When only a part is paid, the row for the remainder is the whole unpaid total less this
  // payment: with 80 unpaid and 30 paid now it shows 50.
  const { payNow, isPartial, packagingFees } = amountsOf(state)
  // At most one of amount and excess is above zero. With a total of 45 and 50 charged, amount is 0
  // and excess is 5.
  const { total, charged, amount, excess } = dueOf(state)
  // In a mixed payment the received amount plays no part, even if the method chosen earlier was
  // cash.
  const isCash = !state.mixedPayment && methods.some((one) => one.is_cash_based && one.code === state.paymentMethodCode)
  // Null stands for no cash payment or no readable number, which is not the same as 0: a received
  // 0 makes the full amount missing.
  const received = isCash ? readNumber(state.receivedAmount) : null
  // Above zero the guest gave too little, below zero there is change. For 47.50 to pay, 40
  // received gives 7.50 missing, while 50 gives -2.50, which inPieces turns into "2 zł, 50 gr".
  const missing = received === null ? 0 : amount - received

  let figure: [string, number] = [t('pos.totalToPay'), amount]
  // The figure now shows what is missing or the change, so the amount to pay moves to a row of its
  // own. In a split bill without card charges that row is left out, because the row for the chosen
  // lines already shows the same amount.
  if (received !== null)
    figure = missing > 0 ? [t('till.isMissing'), missing] : [t('pos.change'), changeOf(received, amount)]
  return (
    <>
      {discount && payNow.discount > 0 && (
        <Row name={`${t('pos.discountApplied')} (${discount.name})`}>
          <s>{formatAmount(payNow.subtotal)}</s> {formatAmount(-payNow.discount)}
        </Row>
      )}
      <Reward />
      {payNow.deposits > 0 && <Row name={t('till.withDeposit')}>{formatAmount(payNow.deposits)}</Row>}
      {packagingFees > 0 && !state.splitMode && <Row name={t('till.withPackaging')}>{formatAmount(packagingFees)}</Row>}
      {state.splitMode && (
        <Row name={t('till.partOfBill', { count: state.splitSelection.length })}>{formatAmount(total)}</Row>
      )}
      {isPartial && <Row name={t('till.stillToPay')}>{formatAmount(unpaidTotal(state) - total)}</Row>}
      {charged > 0 && <Row name={t('till.paidByCard')}>{formatAmount(-charged)}</Row>}
      {received !== null && (!state.splitMode || charged > 0) && (
        <Row name={t('pos.totalToPay')}>{formatAmount(amount)}</Row>
      )}
      {isCash && (
        <label className="k-extra">
          <span>{t('pos.receivedAmount')}</span>
          <input
            className="k-received"
            inputMode="none"
            placeholder="0,00"
            value={state.receivedAmount}
            onChange={({ target }) => sale.set({ receivedAmount: cleaned(target.value) })}
          />
        </label>
      )}
      <p className="k-sum" aria-live="polite" data-tone={missing > 0 ? 'wrong' : undefined}>
        <span>{figure[0]}</span>
        <span>{formatAmount(figure[1])}</span>
      </p>
      {received !== null && missing < 0 && <p className="k-soft k-money">{inPieces(-missing)}</p>}
      {excess > 0 && <p className="k-error">{t('till.cardPaidTooMuch', { amount: formatMoney(excess) })}</p>}
    </>
  )
}
