/*
 * Lays out a closed shift's money by kind: sales, cash, card, delivery and transfer, each kind of
 * money with what was declared and how far that is from the till. Stored figures come from shift,
 * declared ones from entries, which in a correction hold what is being typed, so the differences
 * are worked out here at each render. The field and platformField callbacks swap amounts for
 * inputs; without them the same layout is read-only. Delivery appears if there were such sales or
 * platforms were recorded, transfer only if there were sales.
 */
import type { ReactNode } from 'react'
import { DELIVERY_PLATFORMS } from '@/core/constants'
import type { Row } from '@/core/client/tables'
import { round2 } from '@/core/money'
import { useLanguage } from '@/core/texts'
import { Account, type AccountLine } from '@/core/ui'
import { ShiftDifferenceBadge } from '../ShiftDifferenceBadge'
import { DrawerFigures, SalesFigures, useCardLines } from '../Figures'
import { cardExtrasOf, settledDrawer, settledSales } from '../figures'
import type { Entries } from './entries'
import { ReportPhoto } from './ReportPhoto'
import type { useReportPhotos } from './useReportPhotos'

/** Above this many złoty somebody has to look into a difference. */
const TOLERATED = 10

/**
 * The entries that are one plain amount. Amounts per platform go through platformField, and the
 * note comes ready-made.
 */
type Declared =
  | 'opening_cash'
  | 'closing_cash'
  | 'terminal_card_amount'
  | 'declared_delivery_amount'
  | 'declared_transfer_amount'

/**
 * What was declared, typed or stored, against what the till says; while nothing is typed, the stored difference. Null where
 * nobody has ever declared anything, as in a shift that was closed without figures.
 */
const compared = (declared: number | null, expected: number | null, stored: number | null) =>
  declared === null ? stored : round2(declared - (expected ?? 0))

/**
 * The same tolerance applies to card, delivery and transfer; the cash difference is drawn by
 * DrawerFigures and gets its tone below.
 */
const DifferenceLine = ({ label, value }: { label: string; value: number | null }) => (
  <Account lines={[{ label, value: <ShiftDifferenceBadge value={value} tolerated={TOLERATED} />, result: true }]} />
)

/** A closed shift's settlement: what it sold, then each kind of money with what was declared of it. */
export function Settlement({
  shift,
  entries,
  field,
  platformField,
  note,
  moves,
  photos,
}: {
  shift: Row<'pos_cashier_shifts'>
  entries: Entries
  /** takes the place of a declared amount while it is corrected */
  field?: (name: Declared, label: string) => ReactNode
  /**
   * The place is the index in entries.delivery_sales, by which Correction finds the platform to
   * change.
   */
  platformField?: (place: number, label: string) => ReactNode
  /**
   * Without a note, null or empty, the whole section with its heading is left out.
   */
  note: ReactNode
  moves: ReactNode
  photos: ReturnType<typeof useReportPhotos>
}) {
  const { t } = useLanguage()
  // The presence of field is the only sign of a correction; it also decides whether photos can be
  // changed.
  const isEditing = Boolean(field)
  // An input if there is one, else the amount, else a dash. A declared 0 shows as 0, because only
  // null falls through.
  const declared = (name: Declared, label: string): AccountLine => ({
    label,
    value: field?.(name, label) ?? entries[name] ?? '—',
  })
  // The stored expectation already contains the stored opening cash, so only the change in it is
  // added. With 800 expected and the opening corrected from 200 to 250, it becomes 850. An emptied
  // opening counts as the stored one, so the expectation stays at 800. Null stays null.
  const expected =
    shift.expected_cash === null
      ? null
      : round2(shift.expected_cash + (entries.opening_cash ?? shift.opening_cash) - shift.opening_cash)
  // With 845 counted against 850 this gives -5 and the tone "wait". Exactly 10 either way is still
  // "wait", 10.01 is "wrong", and 0 has no tone. Null shows the text that nothing was counted
  // instead of a figure.
  const cashDifference = compared(entries.closing_cash, expected, shift.cash_difference)
  const cardLines = useCardLines(cardExtrasOf(shift), shift.pos_card_total ?? 0)
  const platforms = entries.delivery_sales
  return (
    <div className="grid grid-cols-1 gap-8">
      <SalesFigures title={t('shiftReview.byMethod')} sales={settledSales(shift)} />
      <div className="grid grid-cols-1 gap-4">
        <DrawerFigures
          title={t('shiftReview.cashTitle')}
          drawer={{ ...settledDrawer(shift), expected }}
          openingField={field?.('opening_cash', t('shiftFigures.opening'))}
          counted={declared('closing_cash', t('shiftReview.counted'))}
          sum={{
            label: t('shiftReview.cashDifference'),
            value: cashDifference ?? undefined,
            note: cashDifference === null ? t('shiftReview.notCounted') : undefined,
            difference: true,
            tone: !cashDifference ? undefined : Math.abs(cashDifference) > TOLERATED ? 'wrong' : 'wait',
          }}
        />
        {moves}
      </div>
      <div className="grid grid-cols-1 gap-2">
        <Account
          title={t('shiftReview.terminalTitle')}
          lines={[...cardLines, declared('terminal_card_amount', t('shiftReview.declaredCard'))]}
        >
          <DifferenceLine
            label={t('shiftReview.cardDifference')}
            value={compared(entries.terminal_card_amount, shift.pos_card_total, shift.card_difference)}
          />
        </Account>
        <ReportPhoto
          photoKey="terminal"
          label={t('shiftReview.terminalPhoto')}
          addLabel={t('shiftReview.addTerminalPhoto')}
          {...{ photos, isEditing }}
        />
      </div>
      {((shift.total_delivery_sales ?? 0) > 0 || platforms.length > 0) && (
        <Account
          title={t('shiftReview.deliveryTitle')}
          lines={[{ label: t('shiftReview.deliveryByPos'), value: shift.pos_delivery_total ?? 0 }]}
        >
          {platforms.map(({ platform, declared_amount }, place) => {
            // A platform missing from the constants still gets its line, under its id.
            const name = DELIVERY_PLATFORMS.find(({ id }) => id === platform)?.name ?? platform
            return (
              <div key={platform}>
                <Account lines={[{ label: name, value: platformField?.(place, name) ?? declared_amount }]} />
                <ReportPhoto
                  photoKey={`delivery_${platform}`}
                  label={name}
                  addLabel={t('shiftReview.addPhoto')}
                  {...{ photos, isEditing }}
                />
              </div>
            )
          })}
          <Account lines={[declared('declared_delivery_amount', t('shiftReview.declaredDelivery'))]}>
            <DifferenceLine
              label={t('shiftReview.deliveryDifference')}
              value={compared(entries.declared_delivery_amount, shift.pos_delivery_total, shift.delivery_difference)}
            />
          </Account>
        </Account>
      )}
      {(shift.total_transfer_sales ?? 0) > 0 && (
        <Account
          title={t('shiftReview.transferTitle')}
          lines={[
            { label: t('shiftReview.transferByPos'), value: shift.pos_transfer_total ?? 0 },
            declared('declared_transfer_amount', t('shiftReview.declaredTransfer')),
          ]}
        >
          <DifferenceLine
            label={t('shiftReview.transferDifference')}
            value={compared(entries.declared_transfer_amount, shift.pos_transfer_total, shift.transfer_difference)}
          />
        </Account>
      )}
      {note && (
        <section className="grid grid-cols-1 gap-2">
          <h2>{t('shiftReview.noteTitle')}</h2>
          {note}
        </section>
      )}
    </div>
  )
}
