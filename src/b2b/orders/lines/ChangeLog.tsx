/*
 * Shows the recorded changes of an order as a list, or nothing when there are none. Each entry is
 * split by readChange into its kind and product, and its old and new values go through writeValue
 * before they are set side by side.
 */
import { formatMoment } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Count, Row, Rows, Section } from '@/core/ui'
import type { OrderChange } from '../records/useTradeOrder'
import { readChange, writeValue } from './changes'

export const CHANGES = 'changes'

/**
 * One text for each ChangeKind; a new kind needs its entry here too.
 */
const says = {
  quantity: 'b2b.quantityChanged',
  unitPrice: 'b2b.priceChanged',
  deleted: 'b2b.lineRemoved',
  notes: 'b2b.notesChanged',
} as const

/** What the seller has changed since the order was sent, the newest first. */
export function ChangeLog({ changes }: { changes: readonly OrderChange[] }) {
  const { t } = useLanguage()
  if (changes.length === 0) return null
  return (
    <div id={CHANGES}>
      <Section
        title={
          <>
            {t('b2b.orderChanges')} <Count value={changes.length} />
          </>
        }
      >
        <Rows>
          {changes
            .toSorted((one, other) => other.created_at.localeCompare(one.created_at))
            .map((change) => {
              // A change of the notes names no product, so the title falls back to the notes text.
              // Values appear only when there was an old one, and a missing new value reads as 0.
              const { kind, product } = readChange(change)
              return (
                <Row
                  key={change.id}
                  title={product || t(says.notes)}
                  note={`${t(says[kind])} · ${formatMoment(change.created_at)}`}
                  value={
                    change.old_value && (
                      <>
                        <s className="k-soft">{writeValue(change.old_value)}</s> → {writeValue(change.new_value) ?? '0'}{' '}
                        {kind === 'deleted' && t('b2b.removedMark')}
                      </>
                    )
                  }
                />
              )
            })}
        </Rows>
      </Section>
    </div>
  )
}
