/*
 * Lists under a cart line what its packaging costs and which deposits it carries. The fees come
 * from the links in saleRules for the line's product and variant, less those already in the price,
 * while the deposits come ready counted from the line. An optional fee is switched through
 * toggleDeclinedFee, which works out the line's charges and total anew, so the sums in the
 * headings are read from the line.
 */
import { Package } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { Badge, Checkbox, formatAmount } from '@/core/ui'
import { linksOf } from '../records/charges'
import { isFixed, toggleDeclinedFee } from './lines'
import { type SaleLine, saleRules } from './state'

/**
 * A single piece gets no sign; 6 gives " ×6", with the space that parts it from the name.
 */
const times = (quantity: number) => (quantity === 1 ? '' : ` ×${quantity}`)

/** The packaging that costs extra, also what the guest does without. */
export const shownFees = ({ product_id, variant_id }: SaleLine) =>
  linksOf(saleRules.get().charges.fees, product_id, variant_id).filter((fee) => !fee.include_in_price)

/** Packaging and deposits of a line; the guest may do without some of the packaging. */
export function LineCharges({ item: line }: { item: SaleLine }) {
  const { t } = useLanguage()
  // Taken from the rules and not from line.sup_items, which drops a declined fee: it has to stay
  // visible to be taken back.
  const fees = shownFees(line)
  return (
    <>
      {fees.length > 0 && (
        <div className="k-charges">
          <p>
            <b>{t('till.packagingFees')}</b>
            {line.sup_total && <span>+{formatAmount(line.sup_total)}</span>}
          </p>
          {fees.map(({ packaging_id, packaging_name, quantity, unit_price, is_optional }) => {
            // A declined fee keeps its place and its amount, struck through by name only, while
            // line.sup_total leaves it out.
            const isDeclined = Boolean(line.declined_sup?.includes(packaging_id))
            // Packaging is set per piece sold: 2 boxes at 0.35 on a line of 3 make 6 units and
            // 2.10. The deposits below need no such step, as computeDeposits was already given the
            // line's quantity.
            const units = quantity * line.quantity
            const name = (
              <span className={isDeclined ? 'line-through' : undefined}>
                {packaging_name}
                {times(units)}
              </span>
            )
            return (
              <p key={packaging_id}>
                {is_optional ? (
                  <Checkbox
                    disabled={isFixed(line)}
                    value={!isDeclined}
                    onValueChange={() => toggleDeclinedFee(line.lineId, packaging_id)}
                    label={
                      <>
                        {name} <Badge>{t('till.optional')}</Badge>
                      </>
                    }
                  />
                ) : (
                  <span>
                    <Package aria-hidden /> {name}
                  </span>
                )}
                <span>{formatAmount(units * unit_price)}</span>
              </p>
            )
          })}
        </div>
      )}
      {line.deposit_items && (
        <div className="k-charges">
          <p>
            <b>{t('till.legalDeposit')}</b>
            <span>+{formatAmount(line.deposit_total ?? 0)}</span>
          </p>
          {line.deposit_items.map(({ deposit_type_id, deposit_name, quantity, total_amount }) => (
            <p key={deposit_type_id}>
              <span>
                {deposit_name}
                {times(quantity)}
              </span>
              <span>{formatAmount(total_amount)}</span>
            </p>
          ))}
          <p>{t('till.notOnReceipt')}</p>
        </div>
      )}
    </>
  )
}
