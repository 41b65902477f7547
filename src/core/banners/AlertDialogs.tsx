/*
 * Two dialogs share one `shown` value: 'list' opens the list of alerts, an alert object opens the
 * form for that alert, and null or undefined opens neither. The caller holds that value and
 * changes it through onShow, so going from the list to one alert closes the first dialog and opens
 * the second in one step. The form saves through the mutation it is handed, and closes by itself
 * only when this answer was the first for the reading.
 */
import { CircleAlert } from 'lucide-react'
import { useState } from 'react'
import { useNavigate } from 'react-router'
import { inPoland } from '@/core/dates'
import { type TextIn, useLanguage } from '@/core/texts'
import {
  Button,
  cx,
  Dialog,
  DialogClose,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Field,
  notify,
  Textarea,
  useLast,
} from '@/core/ui'
import { alertsKey, degrees, inWords, isOutOfRange, nameOf, rangeOf, readingsOf } from './alertWords'
import type { Shown } from './HaccpAlertBanner'
import type { TemperatureAlert, useTemperatureAlerts } from './useTemperatureAlerts'

interface DialogsProps {
  alerts: readonly TemperatureAlert[]
  /**
   * The total that the backend counted, which can exceed alerts.length: with 55 waiting and 50
   * rows delivered the title says 55 above a list of 50.
   */
  count: number
  acknowledge: ReturnType<typeof useTemperatureAlerts>['acknowledgeAlert']
  /**
   * Undefined until something has been opened for the first time; both dialogs treat it like null.
   */
  shown?: Shown
  onShow: (shown: Shown) => void
}

/** The list of all alerts, and the note of what was done about one. */
export default function AlertDialogs(props: DialogsProps) {
  const { shown, onShow } = props
  // A dialog reports opening as well as closing. Opening is decided by `shown` alone, so only a
  // report of false is passed on, as null.
  const close = (open: boolean) => !open && onShow(null)
  return (
    <>
      <Dialog open={shown === 'list'} onOpenChange={close}>
        <AlertList {...props} />
      </Dialog>
      <Dialog open={Boolean(shown) && shown !== 'list'} onOpenChange={close}>
        <Acknowledgement {...props} />
      </Dialog>
    </>
  )
}

/**
 * Keeps the order and the selection of the query, without sorting or filtering. The second button
 * of a row hands its alert to onShow, which puts the form in the place of this list.
 */
function AlertList({ alerts, count, onShow }: DialogsProps) {
  const { t } = useLanguage()
  const navigate = useNavigate()
  const text = (key: TextIn<'haccp.haccpAlertBanner'>) => t(`haccp.haccpAlertBanner.${key}`)
  return (
    <DialogContent size="large" className="max-h-[80dvh]">
      <DialogHeader>
        <DialogTitle className="flex items-center gap-2">
          <CircleAlert aria-hidden className="text-red" />
          {count} {text(alertsKey(count))}
        </DialogTitle>
      </DialogHeader>
      <ul className="divide-y divide-line">
        {alerts.map((alert) => (
          <li key={alert.reading_id} className="flex flex-wrap items-center gap-x-4 gap-y-2 py-3">
            <div className="grow basis-64 text-sm">
              <h3>{alert.branch_name}</h3>
              <p>{nameOf(alert)}</p>
              <p>
                <strong className={cx(isOutOfRange(alert) && 'text-red')}>{degrees(alert.temperature)}</strong> (
                {rangeOf(alert, text('range'), '–')})
              </p>
              <time className="text-soft" dateTime={alert.reading_time}>
                {new Date(alert.reading_time).toLocaleString(undefined, inPoland)}
              </time>
            </div>
            <div className="flex gap-2">
              <Button
                onClick={() => {
                  // `shown` belongs to the caller, so it is reset here and not left to the change
                  // of page.
                  onShow(null)
                  void navigate(readingsOf(alert))
                }}
              >
                {text('check')}
              </Button>
              <Button onClick={() => onShow(alert)}>{text('acknowledge')}</Button>
            </div>
          </li>
        ))}
      </ul>
      <DialogFooter>
        <DialogClose>
          <Button>{t('common.cancel')}</Button>
        </DialogClose>
      </DialogFooter>
    </DialogContent>
  )
}

function Acknowledgement({ acknowledge, shown, onShow }: DialogsProps) {
  const { t } = useLanguage()
  // typeof null is 'object' as well, so a closed dialog passes null through, while 'list' and
  // undefined are turned into null. What reaches useLast is an alert or null, never the string.
  const alert = useLast(typeof shown === 'object' ? shown : null)
  // Without an alert there is neither a reading id to save under nor anything to describe.
  if (!alert) return null
  return (
    <DialogContent>
      <DialogHeader>
        <DialogTitle>{t('haccp.haccpAlertBanner.acknowledgeTitle')}</DialogTitle>
        <DialogDescription>{inWords(alert, t('haccp.haccpAlertBanner.range'))}</DialogDescription>
      </DialogHeader>
      <CorrectiveAction id={alert.reading_id} acknowledge={acknowledge} onDone={() => onShow(null)} />
    </DialogContent>
  )
}

/**
 * The typed text lives in this component's own state, apart from the list of alerts, so a refetch
 * that drops the alert does not wipe what somebody is writing.
 */
function CorrectiveAction({
  id,
  acknowledge,
  onDone,
}: Pick<DialogsProps, 'acknowledge'> & { id: string; onDone: () => void }) {
  const { t } = useLanguage()
  const [correctiveAction, setCorrectiveAction] = useState('')
  const [isLate, setLate] = useState(false)
  const submit = async () => {
    try {
      // mutateAsync, because the outcome decides what happens to the dialog: it rejects on failure
      // and otherwise tells whether the update found the reading still unanswered.
      const { isFirst } = await acknowledge.mutateAsync({ readingId: id, correctiveAction })
      // Set after every answer from the backend. If a colleague was faster, isFirst is false, the
      // field shows the message and the dialog stays open with the text.
      setLate(!isFirst)
      if (!isFirst) return
    } catch {
      // told already; what was typed stays
      return
    }
    // Reached only when this answer was stored, so a late or failed one neither closes the dialog
    // nor reports success.
    onDone()
    notify.success(t('haccp.alertAcknowledged'))
  }
  return (
    <>
      <Field
        label={t('haccp.haccpAlertBanner.correctiveActionRequired')}
        error={isLate && t('haccp.haccpAlertBanner.answeredBefore')}
      >
        <Textarea
          placeholder={t('haccp.haccpAlertBanner.correctiveActionPlaceholder')}
          value={correctiveAction}
          onValueChange={setCorrectiveAction}
        />
      </Field>
      <DialogFooter>
        <DialogClose>
          <Button>{t('common.cancel')}</Button>
        </DialogClose>
        <Button variant="primary" disabled={acknowledge.isPending} onClick={submit}>
          {t('haccp.haccpAlertBanner.submit')}
        </Button>
      </DialogFooter>
    </>
  )
}
