/*
 * Lists the logged edits of a shift, each with its editor, moment, field, and old and new value.
 * The logs hold every value as text, so written picks the reading by field name: JSON for
 * platforms and photos, a leading number as money, and anything else as it stands. Names of fields
 * and platforms that are not known here fall back to the raw ones, so a new kind of log entry
 * still shows.
 */
import { DELIVERY_PLATFORMS } from '@/core/constants'
import { formatMoment } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { formatMoney, Loaded } from '@/core/ui'
import { useEditLogs } from './useReview'

/** What history calls the fields of a shift. */
const SHIFT_EDIT_FIELD_LABELS = {
  opening_cash: 'shiftReview.fields.opening_cash',
  closing_cash: 'shiftReview.fields.closing_cash',
  terminal_card_amount: 'shiftReview.fields.terminal_card_amount',
  declared_delivery_amount: 'shiftReview.fields.declared_delivery_amount',
  declared_transfer_amount: 'shiftReview.fields.declared_transfer_amount',
  delivery_sales: 'shiftReview.fields.delivery_sales',
  notes_close: 'shiftReview.fields.notes_close',
  cash_in: 'shiftReview.fields.cash_in',
  cash_out: 'shiftReview.fields.cash_out',
  attachments: 'shiftReview.fields.attachments',
  verified_at: 'shiftReview.fields.verified_at',
} as const

const platformName = (platform: string) => DELIVERY_PLATFORMS.find(({ id }) => id === platform)?.name ?? platform

/** A logged value, as people read it. */
function written(field: string, value: string | null, photoName: (key: string) => string): string {
  // Null and an empty text both show as a dash, such as a note before it was first written.
  if (!value) return '—'
  if (field === 'delivery_sales') {
    const parts = JSON.parse(value) as { platform: string; declared_amount: number }[]
    return parts.map((part) => `${platformName(part.platform)} ${formatMoney(part.declared_amount)}`).join(', ') || '—'
  }
  // Only the keys of the photos are shown, not their file references. An empty object gives a
  // dash.
  if (field === 'attachments')
    return (
      Object.keys(JSON.parse(value) as object)
        .map(photoName)
        .join(', ') || '—'
    )
  // Reads an amount with an optional text after one space: "50 taxi" gives 50 and "taxi", "12.5"
  // gives the amount alone. The s flag lets the text run over several lines. A timestamp does not
  // match and is returned unchanged.
  const [, amount, rest] = /^(-?\d+(?:\.\d+)?)(?: (.*))?$/s.exec(value) ?? []
  // A note may begin with a number, as in "20 rolls missing", and must not turn into money.
  if (!amount || field === 'notes_close') return value
  return [formatMoney(Number(amount)), rest].filter(Boolean).join(', ')
}

export function EditHistory({ shiftId }: { shiftId: string }) {
  const { t } = useLanguage()
  const logs = useEditLogs(shiftId)
  if (!logs.data) return <Loaded from={logs}>{() => null}</Loaded>
  if (!logs.data.length) return <p className="text-soft">{t('shiftReview.noHistory')}</p>
  // Takes apart the photo keys that Settlement gives out: "terminal", or "delivery_" followed by
  // the platform's id.
  const photoName = (key: string) =>
    key === 'terminal' ? t('shiftReview.terminalPhoto') : platformName(key.replace('delivery_', ''))
  return (
    <ul className="grid grid-cols-1 gap-5">
      {logs.data.map(({ id, editor, edited_at, field_name, old_value, new_value }) => {
        const label = SHIFT_EDIT_FIELD_LABELS[field_name as keyof typeof SHIFT_EDIT_FIELD_LABELS]
        return (
          <li key={id}>
            <p className="flex flex-wrap justify-between gap-x-4">
              <b>{editor}</b>
              <span className="text-sm text-soft">{formatMoment(edited_at)}</span>
            </p>
            <p className="text-soft">{t('shiftReview.changed', { field: label ? t(label) : field_name })}</p>
            <p>
              <span className="text-red">{written(field_name, old_value, photoName)}</span> →{' '}
              <span className="text-herb">{written(field_name, new_value, photoName)}</span>
            </p>
          </li>
        )
      })}
    </ul>
  )
}
