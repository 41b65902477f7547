/*
 * Counts the tables per status and lists the statuses in the order of `TABLE_STATUSES`, with a
 * live mark at the end if `isLive` is set.
 */
import { useLanguage } from '@/core/texts'
import { Live } from '@/core/ui'
import { TABLE_STATUS_CONFIG, TABLE_STATUSES } from '../tables/statuses'
import type { TableWithStatus } from '../tables/useTables'

/** What the tables' colours mean, and how many there are of each. */
export function RoomLegend({ tables, isLive }: { tables: TableWithStatus[]; isLive: boolean }) {
  const { t } = useLanguage()
  return (
    <ul className="k-hall__legend" aria-label={t('floor.legend')}>
      {TABLE_STATUSES.map((status) => {
        // A status without tables is left out. The comparison below matters, as React would print
        // a bare 0.
        const number = tables.filter((table) => table.status === status).length
        return (
          number > 0 && (
            <li key={status}>
              <span className="k-spot" data-status={status} aria-hidden>
                <i />
              </span>
              {`${t(TABLE_STATUS_CONFIG[status].label)}: ${number}`}
            </li>
          )
        )
      })}
      {isLive && (
        <li className="ml-auto">
          <Live>Live</Live>
        </li>
      )}
    </ul>
  )
}
