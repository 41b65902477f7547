import type { ReactNode } from 'react'
import { useLanguage } from '@/core/texts'
import { More, Rows } from '@/core/ui'

const AT_ONCE = 5

/** What comes first in a list; the rest opens in its place. */
export function FirstRows<Item>({ rows, children }: { rows: readonly Item[]; children: (row: Item) => ReactNode }) {
  const { t } = useLanguage()
  const rest = rows.slice(AT_ONCE)
  return (
    <>
      <Rows>{rows.slice(0, AT_ONCE).map(children)}</Rows>
      {rest.length > 0 && (
        <More title={t('dashboard.andMore', { count: rest.length })} late>
          <Rows>{rest.map(children)}</Rows>
        </More>
      )}
    </>
  )
}
