/*
 * Lists the entries of the `unsent` store that carry a refusal, and renders nothing while there
 * are none. The button takes them out of the store, which makes the banner disappear without any
 * state of its own.
 */
import { useStore } from '@/core/store'
import { useLanguage } from '@/core/texts'
import { Banner, Button } from '@/core/ui'
import { formatStock } from '../../shared/units'
import { dismissRefused, unsent } from './entries'

/** What was counted here and came into no stocktaking: nobody finds out later that it is missing. */
export function RefusedEntries() {
  const { t, count } = useLanguage()
  const refused = [...useStore(unsent, ({ entries }) => entries).values()].filter(({ refusal }) => refusal)
  if (refused.length === 0) return null
  // Three products refused for the same reason give one paragraph, which also keeps the reasons
  // unique as keys.
  const reasons = [...new Set(refused.map(({ refusal }) => refusal))]
  return (
    <Banner
      tone="wrong"
      className="my-4"
      action={<Button onClick={dismissRefused}>{t('stocktaking.dismissRefused')}</Button>}
    >
      <b>{count(refused.length, 'stocktaking.refused')}</b>
      {reasons.map((reason) => (
        <p key={reason}>{reason}</p>
      ))}
      <ul>
        {refused.map(({ itemId, product, quantity, unit }) => (
          <li key={itemId}>
            {product}: {quantity === null ? '—' : formatStock(quantity, unit)}
          </li>
        ))}
      </ul>
    </Banner>
  )
}
