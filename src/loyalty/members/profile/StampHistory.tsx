/*
 * Lists the stamps of one membership, newest first, as useStamps returns them. Each stamp becomes
 * a row: its source picks a pair of texts, and noteOf joins when, for how much and where. With no
 * stamps, or before they load, nothing is drawn.
 */
import { formatMoment } from '@/core/dates'
import { type TextKey, useLanguage } from '@/core/texts'
import { formatMoney, Row, Rows, Section } from '@/core/ui'
import { type Stamp, useStamps } from './useMember'

/**
 * The short text stands at the row's end; the long one is the title when the stamp has no order
 * number.
 */
const sources: Record<string, [short: TextKey, long: TextKey]> = {
  pos_auto: ['loyalty.profile.pos', 'loyalty.profile.fromPos'],
  manual: ['loyalty.profile.manual', 'loyalty.profile.manual'],
}

/**
 * Used for a source that the table above does not know.
 */
const bonus = ['loyalty.profile.bonus', 'loyalty.profile.bonus'] as const

/**
 * Missing parts are dropped together with their separator. An order total of 0 is dropped too, so
 * such a stamp shows only the moment and the branch.
 */
const noteOf = ({ stamped_at, pos_orders: order, branches: branch }: Stamp) =>
  [formatMoment(stamped_at), order?.total_amount ? formatMoney(order.total_amount) : null, branch?.name]
    .filter(Boolean)
    .join(' · ')

export function StampHistory({ membershipId }: { membershipId: string }) {
  const { t } = useLanguage()
  const stamps = useStamps(membershipId).data ?? []
  if (!stamps.length) return null
  return (
    <Section title={`${t('loyalty.profile.stamps')} (${stamps.length})`}>
      <Rows>
        {stamps.map((stamp) => {
          const [short, long] = sources[stamp.source] ?? bonus
          const number = stamp.pos_orders?.order_number
          return (
            <Row
              key={stamp.id}
              title={number ? t('loyalty.profile.order', { number }) : t(long)}
              note={noteOf(stamp)}
              value={t(short)}
            />
          )
        })}
      </Rows>
    </Section>
  )
}
