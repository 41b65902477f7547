import { TriangleAlert } from 'lucide-react'
import type { Row } from '@/core/client/tables'
import { useLanguage } from '@/core/texts'
import { Alert, AlertTitle } from '@/core/ui'

/** A difference between a sale that had happened and what the backend knew. */
interface Deviation {
  what: string
  /** the dish, the discount or the other order */
  name?: string
  /** amounts as they are written, "7,50 zł" */
  expected?: string
  stored?: string
}
declare module '@/core/client/schema' {
  interface Shapes {
    'pos_orders.deviations': Deviation[]
  }
}

const said = [
  'price',
  'total',
  'payments',
  'discount',
  'note',
  'loyalty_code',
  'method',
  'order',
  'platform_order',
  'terminal',
  'shift',
  'no_shift',
] as const

/** Where something is missing, the sentence is another one. */
const sentence = ({ what, name, expected }: Deviation) => {
  const known = said.find((one) => one === what)
  if (!known) return 'other'
  if (what === 'price' && !expected) return 'unlisted'
  if (what === 'discount' && !name) return 'lostDiscount'
  if (known === 'loyalty_code') return name ? 'loyaltyCode' : 'lostCode'
  if (what === 'platform_order' && !name) return 'calledOff'
  if (known === 'no_shift') return 'noShift'
  return known
}

/** What an order was stored in spite of, for whoever has to answer for it. */
export function Deviations({ order: { deviations } }: { order: Pick<Row<'pos_orders'>, 'deviations'> }) {
  const { t } = useLanguage()
  if (!deviations?.length) return null
  return (
    <Alert variant="wait">
      <TriangleAlert aria-hidden />
      <AlertTitle>{t('posOrderDetails.deviations.title')}</AlertTitle>
      {deviations.map((deviation, place) => {
        const { name = '', expected = '', stored = '' } = deviation
        return <p key={place}>{t(`posOrderDetails.deviations.${sentence(deviation)}`, { name, expected, stored })}</p>
      })}
    </Alert>
  )
}
