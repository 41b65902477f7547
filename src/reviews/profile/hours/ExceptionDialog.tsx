/*
 * Collects other opening hours for a single day and passes them to the caller as one entry. The
 * whole draft sits in one state object; the inputs patch it through change, and add turns it into
 * an entry, resets it and closes the dialog. Nothing is sent to Google from here. The Add button
 * guards the data: it stays disabled until there is a date and, for an open day, both times.
 */
import { useState } from 'react'
import { getPolishToday } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import {
  Button,
  DateInput,
  Dialog,
  DialogContent,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Field,
  Switch,
  TimeInput,
} from '@/core/ui'
import type { SpecialHoursEntry } from './periods'

/**
 * The times are filled in although the day starts as closed, so turning the switch off shows 09:00
 * to 22:00 at once.
 */
const blank = { date: null as string | null, isClosed: true, openTime: '09:00', closeTime: '22:00' }

/** One day with other hours. What was typed waits for the next opening until it is added. */
export function ExceptionDialog({
  open,
  onAdd,
  onClose,
}: {
  open: boolean
  onAdd: (entry: SpecialHoursEntry) => void
  onClose: () => void
}) {
  const { t } = useLanguage()
  const [{ date, isClosed, openTime, closeTime }, setEntry] = useState(blank)
  // Merges into the latest draft, so one change does not undo another made before the next render.
  // An emptied time is kept as '', which disables Add.
  const change = (changes: Partial<typeof blank>) => setEntry((entry) => ({ ...entry, ...changes }))
  const add = () => {
    // The date cannot be null here because Add is disabled without one. Both ends are the same
    // day, even for a night such as 20:00 to 01:00: specialHoursToWire moves the end on.
    onAdd({ date: date!, lastDate: date!, isClosed, openTime, closeTime })
    setEntry(blank)
    onClose()
  }
  return (
    <Dialog open={open} onOpenChange={onClose}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>{t('googleProfile.openingHours.exceptionTitle')}</DialogTitle>
        </DialogHeader>
        <Field label={t('googleProfile.openingHours.date')} short>
          <DateInput min={getPolishToday()} value={date} onValueChange={(day) => change({ date: day })} />
        </Field>
        <Switch
          label={t(`googleProfile.openingHours.${isClosed ? 'closedAllDay' : 'otherHours'}`)}
          value={isClosed}
          onValueChange={(closed) => change({ isClosed: closed })}
        />
        {!isClosed && (
          <div className="flex items-center gap-2">
            <TimeInput
              className="w-24"
              aria-label={t('googleProfile.openingHours.from')}
              value={openTime || null}
              onValueChange={(time) => change({ openTime: time ?? '' })}
            />
            –
            <TimeInput
              className="w-24"
              orMidnight
              aria-label={t('googleProfile.openingHours.to')}
              value={closeTime || null}
              onValueChange={(time) => change({ closeTime: time ?? '' })}
            />
          </div>
        )}
        <DialogFooter>
          <Button onClick={onClose}>{t('common.cancel')}</Button>
          <Button variant="primary" disabled={!date || (!isClosed && !(openTime && closeTime))} onClick={add}>
            {t('common.add')}
          </Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  )
}
