/*
 * Lists the calls handed in, each with a button that passes its key to `onSeen`; it keeps no
 * state, so the parent must drop seen calls. The `output` stays mounted when empty, so that screen
 * readers can announce a call added later.
 */
import { useLanguage } from '@/core/texts'
import { Button, Matter, Matters } from '@/core/ui'
import type { Call } from './calls'

/** What stands at the pass, until somebody has seen it. */
export function ReadyCalls({ calls, onSeen }: { calls: Call[]; onSeen: (keys: string[]) => void }) {
  const { t } = useLanguage()
  return (
    <output className="k-hall__ready" aria-label={t('floor.call.list')}>
      {calls.length > 0 && (
        <Matters>
          {calls.map(({ key, table, order, round }) => (
            <Matter
              key={key}
              title={order.kitchen_status === 'ready' ? t('floor.call.whole') : t('floor.call.round', { round })}
              action={<Button onClick={() => onSeen([key])}>{t('floor.call.seen')}</Button>}
            >
              {t('floor.call.where', { table: table.table_number, order: order.order_number })}
            </Matter>
          ))}
        </Matters>
      )}
    </output>
  )
}
