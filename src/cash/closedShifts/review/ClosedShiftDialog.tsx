import { useQueryClient } from '@tanstack/react-query'
import { Pencil, RefreshCw, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { useFormState, useWatch } from 'react-hook-form'
import type { Row } from '@/core/client/tables'
import { formatClock } from '@/core/dates'
import { round2 } from '@/core/money'
import { newestRow } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Alert,
  Button,
  Drawer,
  DrawerContent,
  Form,
  MoneyInput,
  SubmitButton,
  TabPanel,
  Tabs,
  Textarea,
  toast,
  useForm,
  useKitTexts,
} from '@/core/ui'
import { correctShift, recalculateShift } from '../corrections'
import { CashMoves } from './CashMoves'
import { EditHistory } from './EditHistory'
import { type Entries, entriesOf, entriesSchema, toCorrections } from './entries'
import { useReportPhotos } from './useReportPhotos'
import { Settlement } from './Settlement'
import { operationsKey } from './useReview'

type Shift = Row<'pos_cashier_shifts'>

interface ClosedShiftDialogProps {
  open: boolean
  onOpenChange: (open: boolean) => void
  /** as it was last loaded; the caller loads it again when `onUpdated` is called */
  shift: Shift
  userName?: string
  mode: 'view' | 'edit'
  isManager: boolean
  onUpdated: () => Promise<void>
  /** On a phone, whose list has no room for them, a manager finds these here. */
  onEdit?: () => void
  onDelete?: () => void
}

function useOpeningHours() {
  const { t, currentLanguage } = useLanguage()
  return ({ opened_at, closed_at }: Shift) => {
    const day = new Date(opened_at).toLocaleDateString(currentLanguage, {
      weekday: 'long',
      day: 'numeric',
      month: 'long',
      year: 'numeric',
    })
    // a hyphen's place is where a line may end, but not between two hours
    return closed_at
      ? `${day}, ${formatClock(opened_at)}\u2060–\u2060${formatClock(closed_at)}`
      : `${day}, ${t('closedShifts.since')} ${formatClock(opened_at)}`
  }
}

/** The settlement of one closed shift; a manager corrects it, and everybody sees who did. */
export function ClosedShiftDialog({
  open,
  onOpenChange,
  shift,
  userName,
  mode,
  isManager,
  ...rest
}: ClosedShiftDialogProps) {
  const { t } = useLanguage()
  const [tab, setTab] = useState<'settlement' | 'history'>('settlement')
  const hours = useOpeningHours()
  const isEditing = mode === 'edit' && isManager
  const View = isEditing ? Correction : Review
  return (
    <Drawer open={open} onOpenChange={onOpenChange} closeOnOutsideClick={false}>
      <DrawerContent
        title={t(isEditing ? 'shiftReview.editTitle' : 'shiftReview.title')}
        description={
          <>
            {userName && (
              <>
                <b>{userName}</b> —{' '}
              </>
            )}
            {hours(shift)}
          </>
        }
      >
        <Tabs
          value={tab}
          onValueChange={setTab}
          tabs={[
            { value: 'settlement', label: t('shiftReview.settlement') },
            { value: 'history', label: t('shiftReview.history') },
          ]}
        >
          <TabPanel value="settlement" keep className="pt-6">
            {shift.corrected_at && (
              <Alert variant="wait" className="mb-6">
                {t('shiftReview.correctedSince')}
              </Alert>
            )}
            <View shift={shift} isManager={isManager} onClose={() => onOpenChange(false)} {...rest} />
          </TabPanel>
          <TabPanel value="history" className="pt-6">
            <EditHistory shiftId={shift.id} />
          </TabPanel>
        </Tabs>
      </DrawerContent>
    </Drawer>
  )
}

type ViewProps = Pick<ClosedShiftDialogProps, 'shift' | 'isManager' | 'onUpdated' | 'onEdit' | 'onDelete'> & {
  onClose: () => void
}

function Review({ shift, isManager, onUpdated, onEdit, onDelete, onClose }: ViewProps) {
  const { t } = useLanguage()
  const photos = useReportPhotos(shift, onUpdated)
  return (
    <>
      <Settlement
        shift={shift}
        entries={entriesOf(shift)}
        photos={photos}
        note={shift.notes_close}
        moves={<CashMoves shift={shift} isEditing={false} onUpdated={onUpdated} />}
      />
      <ActionBar
        apart={
          isManager && (
            <span className="flex lg:hidden">
              <Button variant="plain" icon={Trash2} className="text-red" onClick={onDelete}>
                {t('closedShifts.remove')}
              </Button>
              <Button variant="plain" icon={Pencil} onClick={onEdit}>
                {t('closedShifts.edit')}
              </Button>
            </span>
          )
        }
      >
        <Button onClick={onClose}>{t('closedShifts.close')}</Button>
      </ActionBar>
    </>
  )
}

function Correction({ shift, onUpdated, onClose }: ViewProps) {
  const { t } = useLanguage()
  const queryClient = useQueryClient()
  const photos = useReportPhotos(shift, onUpdated)
  const [isRecalculating, setRecalculating] = useState(false)
  const form = useForm(entriesSchema, {
    values: entriesOf(shift),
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
  const put = <Name extends keyof Entries>(name: Name, value: Entries[Name]) =>
    form.setValue(name, value as never, { shouldDirty: true })
  const fail = (problem: string) =>
    toast({ title: t('closedShifts.error'), description: problem, variant: 'destructive' })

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
    const corrections = toCorrections(changes)
    if (!corrections) {
      toast({ title: t('shiftReview.unchanged'), description: t('shiftReview.unchangedText') })
      return false
    }
    const problem = await correctShift({ p_shift_id: shift.id, ...corrections })
    if (problem !== null) {
      fail(problem || t('shiftReview.notSaved'))
      return false
    }
    toast({ title: t('shiftReview.saved'), description: t('shiftReview.savedText') })
    await afterwards()
  }
  const recalculate = async () => {
    setRecalculating(true)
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
