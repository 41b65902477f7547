/*
 * Draws the fields for one register's report and keeps nothing itself: values come from the entry,
 * and each change goes up as a partial entry for the owner to merge. The amount decides what else
 * is shown. Once there is one, it is compared with the till's sales, and a difference adds a field
 * for its explanation. The photo is left to its own component.
 */
import {
  Alert,
  AlertTitle,
  Button,
  Field,
  formatAmount,
  formatMoney,
  normalizeDecimalInput,
  Textarea,
  TextInput,
} from '@/core/ui'
import { compareReport, type RegisterToConfirm, type ReportEntry } from './report'
import { ReportPhoto } from './ReportPhoto'

/** What the printed report of one register says, beside what the till has sold there. */
export function ReportForm({
  register,
  entry,
  onChange,
  requirePhoto,
  onPrintDailyReport,
  isPrintingDailyReport = false,
}: {
  register: RegisterToConfirm
  entry: ReportEntry
  /**
   * Gets just the field that changed; the others have to be kept by whoever holds the entry.
   */
  onChange: (changed: Partial<ReportEntry>) => void
  /**
   * Marks the photo as required on the screen; whether the report may be sent is decided outside
   * the form.
   */
  requirePhoto: boolean
  /**
   * Left out, there is no button, and the report has to be printed at the fiscal printer itself.
   */
  onPrintDailyReport?: () => unknown
  isPrintingDailyReport?: boolean
}) {
  // Worked out for an empty amount too, so both places that show a result check first that
  // something was typed. An explanation stays in the entry while its field is hidden, and is there
  // again if the amounts differ once more.
  const { isDifferent } = compareReport(entry, register)
  return (
    <div className="grid gap-4">
      <p className="rounded-md bg-paper p-4">
        <strong className="block">{register.cash_register_name}</strong>
        Sprzedaż w POS: {formatMoney(register.pos_total)}
      </p>
      <p>Wydrukuj raport dobowy z kasy fiskalnej i wpisz kwotę sprzedaży z tego raportu.</p>
      {onPrintDailyReport && (
        <Button busy={isPrintingDailyReport} disabled={isPrintingDailyReport} onClick={onPrintDailyReport}>
          {isPrintingDailyReport ? 'Drukuję raport...' : 'Drukuj raport dobowy'}
        </Button>
      )}
      <Field label="Kwota z raportu fiskalnego (zł)">
        <TextInput
          // oxlint-disable-next-line jsx-a11y/no-autofocus -- the dialog was opened to type it
          autoFocus
          autoComplete="off"
          inputMode="decimal"
          placeholder="0.00"
          value={entry.amount}
          onValueChange={(text) => onChange({ amount: normalizeDecimalInput(text) })}
        />
      </Field>
      {entry.amount !== '' && <Comparison entry={entry} register={register} />}
      {entry.amount !== '' && isDifferent && (
        <Field label="Wyjaśnienie różnicy (opcjonalnie)">
          <Textarea
            rows={3}
            placeholder="Opisz dlaczego kwoty się różnią..."
            value={entry.reason}
            onValueChange={(reason) => onChange({ reason })}
          />
        </Field>
      )}
      <ReportPhoto photo={entry.photo} isRequired={requirePhoto} onChange={(photo) => onChange({ photo })} />
    </div>
  )
}

/**
 * Drawn only for a typed amount. Equal amounts give one short line; otherwise the difference
 * stands above both sums, with a plus put before it when it is positive.
 */
function Comparison({ entry, register }: { entry: ReportEntry; register: RegisterToConfirm }) {
  const { amount, difference, isDifferent } = compareReport(entry, register)
  if (!isDifferent) return <p className="rounded-md bg-herb-tint p-4 font-semibold text-herb">Kwoty zgodne</p>
  return (
    <Alert variant="destructive">
      <AlertTitle>
        Niezgodność: {difference > 0 && '+'}
        {formatMoney(difference)}
      </AlertTitle>
      Fiskalny: {formatAmount(amount)} zł vs POS: {formatMoney(register.pos_total)}
    </Alert>
  )
}
