/*
 * Asks for the reports of several registers in one dialog, one register after another. What is
 * typed is kept here together with the id of its register, and the form below only shows it and
 * reports changes. Submitting hands the entry to the caller and moves on once that answers true.
 * The place in the list is tied to the array it was counted in, so a new array starts from its
 * first register. While the list is loading or has failed, a spinner or a retry takes the form's
 * place.
 */
import { useState } from 'react'
import { writeDay } from '@/core/dates'
import {
  Alert,
  AlertDialog,
  AlertDialogContent,
  AlertDialogDescription,
  AlertDialogFooter,
  AlertDialogHeader,
  AlertDialogTitle,
  AlertTitle,
  Button,
  formatAmount,
  Spinner,
  useLast,
} from '@/core/ui'
import {
  EMPTY_ENTRY,
  type FiscalConfirmationInput,
  isReportComplete,
  type RegisterToConfirm,
  type ReportEntry,
  toConfirmation,
} from './report'
import { ReportDay } from './ReportDay'
import { ReportForm } from './ReportForm'

export interface ExistingReport {
  branch_name: string
  register_name: string
  fiscal_amount: number
}

export interface FiscalReportConfirmationDialogProps {
  /**
   * Not enough by itself: the dialog also needs a register that waits, or a list that is loading
   * or has failed.
   */
  open: boolean
  /** The same array until the list is read anew: another one is walked through from its beginning. */
  registers: readonly RegisterToConfirm[]
  reportDate: string
  /** true once it is stored */
  onSubmit: (report: FiscalConfirmationInput) => Promise<boolean>
  /**
   * Blocks a second submit as well as both ways out while the caller stores the report.
   */
  isSubmitting: boolean
  /**
   * Goes before isError: with both set, the spinner is shown.
   */
  isLoading?: boolean
  isError?: boolean
  onRetry?: () => unknown
  onPrintDailyReport?: () => unknown
  isPrintingDailyReport?: boolean
  /**
   * This and onSkip each bring their own button; left out, the button is not drawn.
   */
  onClose?: () => void
  onSkip?: () => void
  existingReports?: readonly ExistingReport[]
  /**
   * Has an effect only together with onDateChange.
   */
  allowDateChange?: boolean
  onDateChange?: (day: string) => void
  requirePhoto?: boolean
}

/** Walks through the registers whose printed daily reports somebody has to compare with what the till has sold. */
export default function FiscalReportConfirmationDialog(props: FiscalReportConfirmationDialogProps) {
  const {
    open,
    registers,
    isLoading = false,
    isError = false,
    isSubmitting,
    onClose,
    onSkip,
    requirePhoto = false,
  } = props
  // The array is stored beside the position, so no effect has to reset it. At position 1 of [Bar,
  // Ogród, Piwnica], a new [Ogród, Piwnica] fails the comparison below and is read from 0, which
  // is Ogród and not Piwnica.
  const [place, setPlace] = useState({ registers, position: 0 })
  const position = place.registers === registers ? place.position : 0
  // Undefined once the position has passed the last register, which closes the dialog: after the
  // third of three the position is 3.
  const waiting = registers[position]
  const register = useLast(waiting ?? null)

  // what was typed belongs to one register, also when another till confirms it meanwhile
  const [typed, setTyped] = useState({ register: '', entry: EMPTY_ENTRY })
  // An entry typed for another register counts as empty, so 90 typed for Ogród does not turn up
  // under Piwnica when the list shrinks.
  const entry = typed.register === register?.cash_register_id ? typed.entry : EMPTY_ENTRY
  const change = (changed: Partial<ReportEntry>) =>
    register && setTyped({ register: register.cash_register_id, entry: { ...entry, ...changed } })

  const submit = async () => {
    // Checked here too, as Enter in a field submits the form without the button. It goes by
    // waiting and not by register, so nothing is sent after the last one.
    if (!waiting || isSubmitting || !isReportComplete(entry, requirePhoto)) return
    // When it was not stored, the amount and the place stay as they are and the same report can be
    // sent again.
    if (!(await props.onSubmit(toConfirmation(entry, waiting)))) return
    setTyped({ register: '', entry: EMPTY_ENTRY })
    // Keeps the array this submit began with. If another has come during the wait, the two no
    // longer match and the new one is walked from its beginning, so no register in it is passed
    // over.
    setPlace({ registers, position: position + 1 })
  }
  const waysOut = (
    <>
      {onClose && (
        <Button disabled={isSubmitting} onClick={onClose}>
          Anuluj
        </Button>
      )}
      {onSkip && (
        <Button disabled={isSubmitting} onClick={onSkip}>
          Pomiń
        </Button>
      )}
    </>
  )

  return (
    <AlertDialog open={open && (isLoading || isError || waiting !== undefined)}>
      <AlertDialogContent>
        {isLoading ? (
          <div className="flex items-center gap-4">
            <AlertDialogTitle className="sr-only">Ładowanie</AlertDialogTitle>
            <Spinner />
            Sprawdzam raporty fiskalne...
          </div>
        ) : isError ? (
          <>
            <AlertDialogHeader>
              <AlertDialogTitle>Błąd sprawdzania raportów</AlertDialogTitle>
              <AlertDialogDescription>
                Nie udało się sprawdzić statusu raportów fiskalnych. Sprawdź połączenie z internetem i spróbuj ponownie.
              </AlertDialogDescription>
            </AlertDialogHeader>
            <AlertDialogFooter>
              {waysOut}
              <Button variant="primary" onClick={props.onRetry}>
                Spróbuj ponownie
              </Button>
            </AlertDialogFooter>
          </>
        ) : (
          register && (
            <form
              className="contents"
              onSubmit={(event) => {
                // Without this the browser would send the form itself and load the page anew.
                event.preventDefault()
                void submit()
              }}
            >
              <AlertDialogHeader>
                <AlertDialogTitle>Raport fiskalny za {writeDay(props.reportDate, 'pl')}</AlertDialogTitle>
              </AlertDialogHeader>
              {props.allowDateChange && props.onDateChange && (
                <ReportDay value={props.reportDate} onChange={props.onDateChange} />
              )}
              <ExistingReports day={props.reportDate} reports={props.existingReports} />
              {registers.length > 1 && (
                <p className="k-soft mb-2">
                  Kasa {position + 1} z {registers.length}
                </p>
              )}
              <ReportForm
                key={register.cash_register_id}
                {...{ register, entry, requirePhoto }}
                onChange={change}
                onPrintDailyReport={props.onPrintDailyReport}
                isPrintingDailyReport={props.isPrintingDailyReport}
              />
              <AlertDialogFooter>
                {waysOut}
                <Button
                  type="submit"
                  variant="primary"
                  busy={isSubmitting}
                  disabled={isSubmitting || !isReportComplete(entry, requirePhoto)}
                >
                  Zatwierdź raport
                </Button>
              </AlertDialogFooter>
            </form>
          )
        )}
      </AlertDialogContent>
    </AlertDialog>
  )
}

/**
 * Shows reports that exist already for the day, as a notice that does not hinder confirming; with
 * none it takes no room.
 */
function ExistingReports({ day, reports = [] }: { day: string; reports?: readonly ExistingReport[] }) {
  if (reports.length === 0) return null
  return (
    <Alert>
      <AlertTitle>Istniejące raporty za {writeDay(day, 'pl')}:</AlertTitle>
      {reports.map((report, place) => (
        <p key={place}>
          {report.branch_name} {report.register_name && `— ${report.register_name}`}:{' '}
          {formatAmount(report.fiscal_amount)} zł
        </p>
      ))}
    </Alert>
  )
}
