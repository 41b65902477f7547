/*
 * Takes the figures from the day's printouts: fiscal report, cancelled receipts, card terminal,
 * packaging deposits and other payments. Typed amounts go through change, and figures from the
 * tills in pos are offered beside them but enter the report on a press. PosComparison leads from
 * fetching the tills' sales over a yes-or-no question to a match or a mismatch. Its answer,
 * pos_fiscal_match, is shared with the fiscal amount field, which keeps it up to date.
 */
import { Check } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { Button, Field, formatMoney, MoneyInput, NumberInput, Textarea } from '@/core/ui'
import { DailyReportAttachmentUpload } from '../attachments/DailyReportAttachmentUpload'
import type { PartProps } from './tabs'
import type { PosSales } from './useReportSources'

/** What the day's printouts say. */
export function FiscalTab({
  values,
  change,
  attachments,
  canChange,
  pos,
  onAnswer,
}: PartProps & { pos: PosSales | undefined; onAnswer: () => void }) {
  const { t } = useLanguage()
  // Either figure above zero brings up the field for the reason; null counts as zero.
  const isCancelled = (values.cancelled_receipts_count ?? 0) > 0 || (values.cancelled_receipts_amount ?? 0) > 0
  // Builds the input for one amount column. With 980 from the tills and the question answered,
  // typing 950.50 sets pos_fiscal_match to false and typing 980 sets it back to true; an emptied
  // field gives false. Before the answer the match stays null, so that typing alone cannot answer
  // the question.
  const money = (
    name:
      | 'fiscal_report_amount'
      | 'cancelled_receipts_amount'
      | 'card_terminal_amount'
      | 'packaging_deposits_amount'
      | 'other_payments_amount',
  ) => (
    <MoneyInput
      placeholder="0,00"
      disabled={!canChange}
      value={values[name]}
      onValueChange={(amount) =>
        change({
          [name]: amount,
          // once given, the answer follows the amount
          ...(name === 'fiscal_report_amount' &&
            values.pos_fiscal_match !== null && { pos_fiscal_match: amount === values.pos_sales_amount }),
        })
      }
    />
  )
  // Offers the tills' amount below a field. It stays away when the tills have none or zero, and
  // when the field already says the same: with 18 from the tills and an empty field the offer
  // shows, and taking it makes both 18, so it disappears.
  const byTill = (name: 'packaging_deposits_amount' | 'other_payments_amount', amount: number | undefined) =>
    canChange &&
    Boolean(amount) &&
    values[name] !== amount && (
      <p className="k-help">
        {t('dailyReports.fromPos', { amount: formatMoney(amount!) })}{' '}
        <button
          type="button"
          className="text-herb underline underline-offset-4"
          onClick={() => {
            change({ [name]: amount })
            // Asks for the save after the change, without waiting for a field to be left: this
            // button is gone as soon as the amounts agree.
            onAnswer()
          }}
        >
          {t('dailyReports.take')}
        </button>
      </p>
    )
  return (
    <div className="k-form">
      <h2>{t('dailyReports.fiscalReport')}</h2>
      <div className="k-wide grid grid-cols-[minmax(0,1fr)_auto] items-end gap-2">
        <Field label={t('dailyReports.fiscalReportAmount')} required>
          {money('fiscal_report_amount')}
        </Field>
        <DailyReportAttachmentUpload
          type="fiscal_report"
          label={t('dailyReports.fiscalReportPhoto')}
          {...{ attachments, canChange }}
        />
        <div className="col-span-2">
          <PosComparison {...{ values, change, pos, canChange, onAnswer }} />
        </div>
      </div>
      <Field short label={t('dailyReports.cancelledReceiptsCount')}>
        <NumberInput
          placeholder="0"
          decimals={0}
          disabled={!canChange}
          value={values.cancelled_receipts_count}
          onValueChange={(cancelled_receipts_count) => change({ cancelled_receipts_count })}
        />
      </Field>
      <Field short label={t('dailyReports.cancelledReceiptsAmount')}>
        {money('cancelled_receipts_amount')}
      </Field>
      {isCancelled && (
        <Field className="k-wide" label={t('dailyReports.cancelledReceiptsReason')}>
          <Textarea
            rows={2}
            disabled={!canChange}
            placeholder={t('dailyReports.cancelledReceiptsReasonPlaceholder')}
            value={values.cancelled_receipts_reason ?? ''}
            onValueChange={(cancelled_receipts_reason) => change({ cancelled_receipts_reason })}
          />
        </Field>
      )}

      <h2>{t('dailyReports.cardTerminal')}</h2>
      <div className="k-wide grid grid-cols-[minmax(0,1fr)_auto] items-end gap-2">
        <Field label={t('dailyReports.cardTerminalAmount')} required>
          {money('card_terminal_amount')}
        </Field>
        <DailyReportAttachmentUpload
          type="card_terminal"
          label={t('dailyReports.cardTerminalPhoto')}
          {...{ attachments, canChange }}
        />
      </div>

      <h2>{t('dailyReports.beside')}</h2>
      <div className="k-short">
        <Field label={t('dailyReports.packagingDeposits')} help={t('dailyReports.packagingDepositsHelp')}>
          {money('packaging_deposits_amount')}
        </Field>
        {byTill('packaging_deposits_amount', pos?.packaging_deposits)}
      </div>
      <div className="k-short">
        <Field label={t('dailyReports.otherPayments')} help={t('dailyReports.otherPaymentsHelp')}>
          {money('other_payments_amount')}
        </Field>
        {byTill('other_payments_amount', pos?.other_payments)}
      </div>
    </div>
  )
}

/** Whether the fiscal report says the same as the tills. */
function PosComparison({
  values,
  change,
  pos,
  canChange,
  onAnswer,
}: Pick<PartProps, 'values' | 'change' | 'canChange'> & { pos: PosSales | undefined; onAnswer: () => void }) {
  const { t } = useLanguage()
  // Two nullable values make the steps: no amount taken yet, taken but unanswered, then match or
  // mismatch. The checks below must keep this order, as the later ones rely on taken being a
  // number.
  const { pos_sales_amount: taken, pos_fiscal_match: isMatch, fiscal_report_amount: fiscal } = values
  // The fetch copies the tills' sales into the report, and from then on the comparison uses that
  // copy and not pos. Without sales above zero, or where nothing can be changed, nothing is shown.
  if (taken === null)
    return (
      canChange &&
      (pos?.sales ?? 0) > 0 && (
        <Button onClick={() => change({ pos_sales_amount: pos!.sales })}>{t('dailyReports.fetchFromPos')}</Button>
      )
    )
  const answer = (pos_fiscal_match: boolean) => {
    // Yes also writes the tills' amount into the fiscal field, in the same change, so that answer
    // and amount cannot disagree: with 980 taken, both read 980. No leaves the field as it is, to
    // be typed from the printout.
    change({ pos_fiscal_match, ...(pos_fiscal_match && { fiscal_report_amount: taken }) })
    onAnswer()
  }
  // Compared with null on purpose: false is an answer as well and must not bring the question
  // back.
  if (isMatch === null)
    return (
      <div className="grid gap-2 rounded-md bg-paper p-3">
        <p>
          {t('dailyReports.posSalesAmount')}: <b>{formatMoney(taken)}</b>
        </p>
        <p>{t('dailyReports.confirmFiscalMatch')}</p>
        <div className="flex flex-wrap gap-2">
          <Button disabled={!canChange} onClick={() => answer(true)}>
            {t('dailyReports.fiscalMatchYes')}
          </Button>
          <Button disabled={!canChange} onClick={() => answer(false)}>
            {t('dailyReports.fiscalMatchNo')}
          </Button>
        </div>
      </div>
    )
  if (isMatch)
    return (
      <p className="k-help flex gap-1.5">
        <Check aria-hidden className="size-4.5!" /> {t('dailyReports.posFiscalMatch')} ({formatMoney(taken)})
      </p>
    )
  // The difference is given without a sign: 980 taken and 950.50 reported show 29.50. With the
  // fiscal field empty the amount reads as 0 and the difference is left out, since there is
  // nothing to compare yet.
  return (
    <p className="text-sm text-red">
      <b>{t('dailyReports.posFiscalMismatch')}</b>
      <br />
      POS: {formatMoney(taken)} | {t('dailyReports.fiscalReportAmount')}: {formatMoney(fiscal ?? 0)}
      {fiscal !== null && ` | ${t('dailyReports.posFiscalDifference')}: ${formatMoney(Math.abs(taken - fiscal))}`}
    </p>
  )
}
