/*
 * Shows what an order consists of and what it adds up to. Each item becomes a row with its VAT
 * rate, its net and VAT shares, and below them its addons and deposits. The sums then follow as a
 * definition list: discount, net, VAT per rate, deposits, the total and whatever went back to
 * cards. Both parts take their tax figures from the vat module and only format them here, so a
 * change to the arithmetic belongs there.
 */
import { useLanguage } from '@/core/texts'
import { Badge, formatAmount, formatMoney, formatNumber } from '@/core/ui'
import { type HistoryItem, type HistoryOrder, orderValue } from '../records'
import { lineVat, rateLabel, rateOf, vatBreakdown } from './vat'

function Line({ item }: { item: HistoryItem }) {
  const { t } = useLanguage()
  const { net, vat } = lineVat(item)
  // The fallback is `||` and not `??`, so an empty path also gives way to the plain variant name;
  // when both are empty the row has no variant line.
  const variant = item.variant_path_names || item.variant_name
  return (
    <li className="grid grid-cols-[1fr_auto] gap-x-4 border-t border-line py-2.5">
      <div>
        <p>
          <b>{item.product_name}</b> <Badge>{rateLabel(rateOf(item))}</Badge>
        </p>
        {variant && <p className="k-soft text-sm">{variant}</p>}
        <p className="k-soft text-sm">
          {formatNumber(item.quantity)} × {formatMoney(item.unit_price)}
        </p>
      </div>
      <div className="text-right whitespace-nowrap">
        <b>{formatMoney(item.total_price)}</b>
        <p className="k-soft text-sm">{t('posHistory.lineNet', { amount: formatMoney(net) })}</p>
        <p className="k-soft text-sm">{t('posHistory.lineVat', { amount: formatMoney(vat) })}</p>
      </div>
      {item.addons.map((addon) => (
        <p key={addon.id} className="col-span-2 flex justify-between gap-4 text-sm">
          <span>
            + {addon.addon_name} ×{formatNumber(addon.quantity)}
          </span>
          <span>{formatMoney(addon.total_price)}</span>
        </p>
      ))}
      {item.deposits.map((deposit) => (
        <p key={deposit.id} className="col-span-2 flex justify-between gap-4 text-sm text-amber">
          <span>
            {t('posHistory.deposit', { name: deposit.deposit_name })} ×{formatNumber(deposit.quantity)}
          </span>
          <span>+{formatMoney(deposit.total_amount)}</span>
        </p>
      ))}
    </li>
  )
}

export function Lines({ items }: { items: readonly HistoryItem[] }) {
  const { t } = useLanguage()
  return (
    <section>
      <h3 className="pb-2 text-lg font-bold">{t('posHistory.lines')}</h3>
      <ul>
        {items.map((item) => (
          <Line key={item.id} item={item} />
        ))}
      </ul>
    </section>
  )
}

/**
 * One row of the sums. `children` is typed as a single string, so a sign or unit has to be joined
 * to the amount in a template literal; text placed beside an expression in JSX would count as two
 * children and fail the type check.
 */
const Sum = ({ name, children, className }: { name: string; children: string; className?: string }) => (
  <div className={`flex justify-between gap-4 ${className ?? ''}`}>
    <dt>{name}</dt>
    <dd className="whitespace-nowrap">{children}</dd>
  </div>
)

function Discount({ order }: { order: HistoryOrder }) {
  const { t } = useLanguage()
  const { subtotal, discount_amount, discount_name, discount_type, discount_value, discount_note } = order
  // Without a discount the subtotal row goes too. The return has to stay below `useLanguage`,
  // because React hooks must run in the same order on every render.
  if (discount_amount <= 0) return null
  // Only a percentage is added to the name: a discount called "Lunch" with the value 10 reads
  // "Lunch (10%)", while another type shows just the name, its worth being in the amount.
  const share = discount_type === 'percentage' ? ` (${formatNumber(discount_value ?? 0)}%)` : ''
  return (
    <>
      <Sum name={t('posHistory.beforeDiscount')}>{formatMoney(subtotal)}</Sum>
      <Sum
        name={t('posHistory.discountNamed', { name: `${discount_name ?? ''}${share}` })}
        className="font-semibold text-herb"
      >
        {formatMoney(-discount_amount)}
      </Sum>
      {discount_note && <p className="k-soft text-sm">{t('posHistory.discountNote', { note: discount_note })}</p>}
    </>
  )
}

/** What the order came to, with the VAT in it. */
export function Sums({ order, returned }: { order: HistoryOrder; returned: number }) {
  const { t } = useLanguage()
  // Net and VAT are worked out from the items, but the total below comes from `orderValue` and is
  // not the sum of these rows. `returned` does not lower that total either; it follows as a
  // negative row of its own.
  const { net, vat, rates } = vatBreakdown(order.items)
  return (
    <dl className="grid gap-1 border-t border-line pt-3">
      <Discount order={order} />
      <Sum name={t('posHistory.net')}>{formatMoney(net)}</Sum>
      {rates.map(([rate, amount]) => (
        <Sum key={rate} name={t('posHistory.vat', { rate: rateLabel(rate) })} className="k-soft">
          {formatMoney(amount)}
        </Sum>
      ))}
      <Sum name={t('posHistory.vatTotal')}>{formatMoney(vat)}</Sum>
      {order.deposit_total > 0 && (
        <Sum name={t('posHistory.depositTotal')} className="text-amber">{`+${formatMoney(order.deposit_total)}`}</Sum>
      )}
      <div className="mt-2 flex items-baseline justify-between border-t-2 border-ink pt-2">
        <dt className="font-semibold">{t('posHistory.gross')}</dt>
        <dd className="text-3xl font-bold">
          {formatAmount(orderValue(order))} <small className="text-lg font-medium">zł</small>
        </dd>
      </div>
      {returned > 0 && (
        <Sum name={t('posHistory.returnedToCard')} className="font-semibold">
          {formatMoney(-returned)}
        </Sum>
      )}
    </dl>
  )
}
