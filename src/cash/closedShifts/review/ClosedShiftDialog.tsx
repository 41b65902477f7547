/*
 * A drawer that shows one shift in two tabs, the settlement and the history of its edits. The
 * dialog holds the chosen tab and picks the view for the first one: Correction for a manager in
 * edit mode, Review for everybody else. Both views take the same props and build the same
 * Settlement, Review with plain values and Correction with inputs. Closing from inside a view runs
 * through onOpenChange(false), so the caller alone decides whether the drawer is open.
 */
import { Pencil, Trash2 } from 'lucide-react'
import { useState } from 'react'
import type { Row } from '@/core/client/tables'
import { formatClock, toPolishDay, writeDay, writeHours } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { ActionBar, Alert, Button, Drawer, DrawerContent, TabPanel, Tabs } from '@/core/ui'
import { CashMoves } from './CashMoves'
import { EditHistory } from './EditHistory'
import { entriesOf } from './entries'
import { useReportPhotos } from './useReportPhotos'
import { Settlement } from './Settlement'
import { Correction } from './Correction'
import type { ViewProps } from './view'

type Shift = Row<'pos_cashier_shifts'>

/**
 * The views' onClose is left out because the dialog makes it from onOpenChange. The remaining view
 * props that it does not use itself pass through in rest.
 */
interface ClosedShiftDialogProps extends Omit<ViewProps, 'onClose'> {
  open: boolean
  onOpenChange: (open: boolean) => void
  userName?: string
  mode: 'view' | 'edit'
}

function useOpeningHours() {
  const { t, locale } = useLanguage()
  // The day is that of the opening, also for a shift that ends after midnight. Without closed_at
  // the text gives only the time since when it has been open.
  return ({ opened_at, closed_at }: Shift) => {
    const day = writeDay(toPolishDay(opened_at), locale, { weekday: true, begins: true })
    return closed_at
      ? `${day}, ${writeHours(formatClock(opened_at), formatClock(closed_at))}`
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
  // Edit mode alone is not enough: without isManager the dialog keeps the reading view and its
  // title.
  const isEditing = mode === 'edit' && isManager
  // The two are different components, so a change of mode mounts the other one afresh, and amounts
  // typed in Correction but not saved are dropped.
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

/**
 * Settlement gets no field or platformField here, which makes it read-only, its photos included.
 * The buttons to remove and edit appear for managers, and only below the lg breakpoint.
 */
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
