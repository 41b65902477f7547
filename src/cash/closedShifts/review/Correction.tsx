/*
 * The settlement as a form: the shift's stored figures are its values, and Settlement gets inputs
 * in place of the amounts, the delivery platforms and the note. Each keystroke goes through put
 * into the form, and the watched entries flow back into Settlement, so its differences follow the
 * typing. Saving turns the changed fields into parameters, asks about the next shift if the
 * counted cash changed, and then calls correctShift. Recalculating is a separate action that does
 * not save the form. After either one succeeds, afterwards refreshes the shift and its edit
 * history.
 */
import { useQueryClient } from '@tanstack/react-query'
import { RefreshCw } from 'lucide-react'
import { useState } from 'react'
import { useFormState, useWatch } from 'react-hook-form'
import { formatMoment } from '@/core/dates'
import { round2 } from '@/core/money'
import { failureText, newestRow } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Button,
  confirm,
  Form,
  formatMoney,
  MoneyInput,
  SubmitButton,
  Textarea,
  toast,
  useForm,
  useKitTexts,
} from '@/core/ui'
import { correctShift, findTakenOver, recalculateShift } from '../corrections'
import { CashMoves } from './CashMoves'
import { type Entries, entriesOf, entriesSchema, toCorrections } from './entries'
import { Settlement } from './Settlement'
import { useReportPhotos } from './useReportPhotos'
import { operationsKey } from './useReview'
import type { ViewProps } from './view'

/** The settlement with what a manager may correct in it. */
export function Correction({ shift, onUpdated, onClose }: ViewProps) {
  const { t } = useLanguage()
  const queryClient = useQueryClient()
  const photos = useReportPhotos(shift, onUpdated)
  const [isRecalculating, setRecalculating] = useState(false)
  const form = useForm(entriesSchema, {
    values: entriesOf(shift),
    // Goes through the same entriesOf as the values above, so the row read anew has the same shape
    // and the two can be compared field by field.
    newest: async () => entriesOf(await newestRow('pos_cashier_shifts', shift.id)),
  })
  const entries = useWatch({ control: form.control }) as Entries
  const { takeTheirs } = useKitTexts()
  const { errors } = useFormState({ control: form.control })
  /** where somebody else has corrected the same meanwhile */
  const said = (name: keyof Entries) =>
    errors[name] && (
      <p className="text-sm whitespace-normal text-red">
        {errors[name].message}{' '}
        <button type="button" className="underline" onClick={() => form.resetField(name)}>
          {takeTheirs}
        </button>
      </p>
    )
  // React Hook Form does not mark a field as changed by setValue unless shouldDirty is set.
  const put = <Name extends keyof Entries>(name: Name, value: Entries[Name]) =>
    form.setValue(name, value as never, { shouldDirty: true })
  const fail = (problem: string) =>
    toast({ title: t('closedShifts.error'), description: problem, variant: 'destructive' })

  // The declared total follows its parts: with 100 and 50, changing the second to 70.25 puts
  // 170.25 into the total. An emptied platform counts as 0. It does not work the other way: a
  // total typed by hand leaves the platforms as they are until one of them is changed again.
  const changePlatform = (place: number, amount: number | null) => {
    const platforms = entries.delivery_sales.map((entry, at) =>
      at === place ? { ...entry, declared_amount: amount ?? 0 } : entry,
    )
    put('delivery_sales', platforms)
    put('declared_delivery_amount', round2(platforms.reduce((sum, { declared_amount }) => sum + declared_amount, 0)))
  }

  const afterwards = async () => {
    await Promise.all([onUpdated(), queryClient.invalidateQueries({ queryKey: ['shift-edit-logs', shift.id] })])
  }
  const save = async (_: Entries, changes: Partial<Entries>) => {
    // Null also when the only changes are emptied amounts, since those are not sent. Every path on
    // which nothing was stored returns false.
    const corrections = toCorrections(changes)
    if (!corrections) {
      toast({ title: t('shiftReview.unchanged'), description: t('shiftReview.unchangedText') })
      return false
    }
    // Present only if the counted cash was changed, and null if it was emptied. Only a real
    // number, 0 included, leads to the search for a shift that took this cash over. The search
    // comes before the save, so if it fails nothing has been written yet.
    const counted = changes.closing_cash
    let next
    try {
      next = typeof counted === 'number' ? await findTakenOver(shift) : null
    } catch (error) {
      fail(failureText(error))
      return false
    }
    // False without a question when no shift took the cash over. Otherwise it is the manager's
    // answer, and the correction is saved whichever way it goes. Here counted is surely a number,
    // because next is looked up only then.
    const p_next_opening =
      next !== null &&
      (await confirm({
        title: t('shiftReview.takenOver'),
        text: t('shiftReview.takenOverText', {
          opened: formatMoment(next.opened_at),
          amount: formatMoney(next.opening_cash),
          counted: formatMoney(counted!),
        }),
        action: t('shiftReview.correctNext'),
        keep: t('shiftReview.keepNext'),
        danger: false,
      }))
    const problem = await correctShift({ p_shift_id: shift.id, ...corrections, p_next_opening })
    // Null means success. An empty string is still a failure, only one without a text, so the
    // check is against null and the general message fills in.
    if (problem !== null) {
      fail(problem || t('shiftReview.notSaved'))
      return false
    }
    toast({ title: t('shiftReview.saved'), description: t('shiftReview.savedText') })
    await afterwards()
  }
  const recalculate = async () => {
    setRecalculating(true)
    // Only the shift's id is sent, so amounts typed but not yet saved play no part in the result.
    // On success the list of cash operations is fetched anew too, which afterwards alone does not
    // do.
    const problem = await recalculateShift(shift.id)
    if (problem !== null) fail(problem || t('shiftReview.notRecalculated'))
    else {
      toast({ title: t('shiftReview.recalculated'), description: t('shiftReview.recalculatedText') })
      await Promise.all([afterwards(), queryClient.invalidateQueries({ queryKey: operationsKey(shift.id) })])
    }
    setRecalculating(false)
  }
  return (
    <Form
      form={form}
      onSubmit={save}
      foot={
        <ActionBar
          apart={
            <Button variant="plain" icon={RefreshCw} busy={isRecalculating} onClick={recalculate}>
              {t('shiftReview.recalculate')}
            </Button>
          }
        >
          <Button onClick={onClose}>{t('closedShifts.cancel')}</Button>
          <SubmitButton>{t('shiftReview.save')}</SubmitButton>
        </ActionBar>
      }
    >
      <Settlement
        shift={shift}
        entries={entries}
        photos={photos}
        field={(name, label) => (
          <>
            <MoneyInput
              className="text-right"
              aria-label={label}
              aria-invalid={Boolean(errors[name])}
              value={entries[name]}
              onValueChange={(amount) => put(name, amount)}
            />
            {said(name)}
          </>
        )}
        platformField={(place, label) => (
          <MoneyInput
            className="text-right"
            aria-label={label}
            value={entries.delivery_sales[place]!.declared_amount}
            onValueChange={(amount) => changePlatform(place, amount)}
          />
        )}
        note={
          <>
            <Textarea
              aria-label={t('shiftReview.noteTitle')}
              aria-invalid={Boolean(errors.notes_close)}
              placeholder={t('shiftReview.notePlaceholder')}
              rows={2}
              value={entries.notes_close ?? ''}
              onValueChange={(text) => put('notes_close', text)}
            />
            {said('notes_close')}
          </>
        }
        moves={<CashMoves shift={shift} isEditing onUpdated={afterwards} />}
      />
    </Form>
  )
}
