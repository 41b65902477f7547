import type { ReactNode } from 'react'
import { useLanguage } from '@/core/texts'
import { formatAmount } from '@/core/ui'
import { useTill } from '../screen/TillProvider'
import { amountsOf, useSale } from './state'

const Extra = ({ name, amount }: { name: ReactNode; amount: number }) =>
  amount === 0 ? null : (
    <p className="k-extra">
      <span>{name}</span>
      <span>{formatAmount(amount)}</span>
    </p>
  )

/** What the guest hands over, and how it comes about where that is not plain to see. */
export function CartTotals() {
  const { t } = useLanguage()
  const { allowPriceEditing } = useTill()
  const { subtotal, packagingFees, deposits, paidBefore, payNow } = useSale(amountsOf)
  const discount = useSale((sale) => sale.selectedDiscount)
  const reward = useSale((sale) => sale.loyaltyReward)
  const isEmpty = useSale((sale) => sale.cart.length === 0)
  const isSplit = useSale((sale) => sale.splitMode)
  // what is added up: the chosen lines of a split bill, else all of them with what was paid before
  const whole = isSplit ? payNow.subtotal + payNow.deposits : subtotal + deposits
  const before = isSplit ? { total: 0, discount: 0 } : paidBefore
  const isWhole = payNow.total === whole
  return (
    <>
      <Extra name={t('till.withPackaging')} amount={packagingFees} />
      <Extra name={t('till.deposit')} amount={deposits} />
      {!isWhole && (
        <>
          <Extra name={t('pos.total')} amount={whole} />
          <Extra name={discount?.name ?? t('pos.discountApplied')} amount={-(before.discount + payNow.discount)} />
          <Extra name={reward?.name} amount={-payNow.reward} />
          <Extra name={t('till.paidBefore')} amount={-before.total} />
        </>
      )}
      <p className="k-sum">
        <span>{isWhole ? t('pos.total') : t('pos.totalToPay')}</span>
        <span>
          {formatAmount(payNow.total)}
          <small> zł</small>
        </span>
      </p>
      {!isEmpty && allowPriceEditing && <p className="k-soft">{t('till.pricesEditable')}</p>}
    </>
  )
}
