/*
 * Draws a live preview of the deal from the values being typed, before anything is validated or
 * saved. It watches the whole form, so each change redraws the tile.
 */
import { Tag } from 'lucide-react'
import { useWatch } from 'react-hook-form'
import { useLanguage } from '@/core/texts'
import { formatMoney, formatNumber } from '@/core/ui'
import type { DealForm } from './dealForm'
import './dealTile.css'

/** The deal as the guests' application shows it, among others that are only hinted at. */
export function DealTile({ form }: { form: DealForm }) {
  const { t } = useLanguage()
  const { title, description, deal_type, value, promo_price } = useWatch({ control: form.control })
  // The form holds złoty, so 15.5 is formatted as it is, without the division by 100 that stored
  // grosze need. The ?? 0 is for a field that is still empty.
  const off =
    deal_type === 'free_item'
      ? t('loyalty.deals.free')
      : deal_type === 'discount_percent'
        ? `-${formatNumber(value ?? 0)}%`
        : `-${formatMoney(value ?? 0)}`
  // The typeof check lets a promo price of 0 show, while an empty one is left out. The discount is
  // different: 0 hides it.
  return (
    <ul className="loyalty-offers">
      <li>
        {typeof promo_price === 'number' && <span>{formatMoney(promo_price)}</span>}
        {Boolean(value) && <span data-off="">{off}</span>}
        <Tag aria-hidden />
        <b>{title?.trim() || t('loyalty.deals.titleOfDeal')}</b>
        {description && <p>{description}</p>}
      </li>
      {[1, 2, 3].map((place) => (
        <li key={place} data-hint="" aria-hidden />
      ))}
    </ul>
  )
}
