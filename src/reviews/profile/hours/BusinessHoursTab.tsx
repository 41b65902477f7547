/*
 * Edits the opening hours of a branch: the usual week, special days and single services. The
 * loaded hours are never changed; edits are kept apart, and hoursWith lays them over the hours at
 * each render to get what is shown. Hours read anew therefore come in under edits not saved yet.
 * Every control goes through `change`, directly or by way of `except` and `setService`, and the
 * save bar shows while countOf finds changes. Saving sends the edits and clears them only on
 * success.
 */
import { Plus, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { writeDay, writeDays, writeHours, writeWeekday } from '@/core/dates'
import { DayHoursRow } from '@/core/openingHours'
import { useLanguage } from '@/core/texts'
import {
  Button,
  changesOf,
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuTrigger,
  IconButton,
  notify,
  SaveBar,
  Section,
} from '@/core/ui'
import { FromGoogle } from '../FromGoogle'
import type { Hours } from '../listing'
import { RefreshButton } from '../RefreshButton'
import { countOf, type HourEdits, hoursWith, lacksTime, noEdits } from './edits'
import { ExceptionDialog } from './ExceptionDialog'
import { type DayMap, type SpecialHoursEntry, WEEK_DAYS, withException } from './periods'
import { useBusinessHours, useUpdateBusinessHours } from './useBusinessHours'

/**
 * Services that can be added, in the order of the menu. Each id is also looked up in the texts for
 * its name.
 */
const MORE_HOURS_TYPES = [
  'DELIVERY',
  'PICKUP',
  'TAKEOUT',
  'DRIVE_THROUGH',
  'HAPPY_HOUR',
  'KITCHEN',
  'BREAKFAST',
  'BRUNCH',
  'LUNCH',
  'DINNER',
  'SENIOR_HOURS',
  'ONLINE_SERVICE_HOURS',
  'ACCESS',
]
/**
 * Spans handed to every day's row, the same for the usual week and for services.
 */
const usual = { from: '09:00', to: '22:00' }
const added = { from: '17:00', to: '22:00' }

/** When the branch is open: usually, on special days, and for single services. */
export function BusinessHoursTab({ credentialsId }: { credentialsId: string }) {
  const found = useBusinessHours(credentialsId)
  return <FromGoogle from={found}>{(hours) => <Editor {...{ credentialsId, hours, found }} />}</FromGoogle>
}

/**
 * Mounted once the hours are there. It also gets the query itself, which the refresh button needs.
 */
function Editor({
  credentialsId,
  hours,
  found,
}: {
  credentialsId: string
  hours: Hours
  found: ReturnType<typeof useBusinessHours>
}) {
  const { t } = useLanguage()
  const update = useUpdateBusinessHours(credentialsId)
  const [edits, setEdits] = useState<HourEdits>(noEdits)
  const [isAdding, setAdding] = useState(false)
  // The loaded hours in the same form as `now`, so that days can be compared one to one.
  const before = hoursWith(hours, noEdits)
  const now = hoursWith(hours, edits)
  const changes = countOf(hours, edits)
  // Merges the top level only: a new `week` or `services` replaces the old one, so callers spread
  // what was there into it.
  const change = (more: Partial<HourEdits>) => setEdits((all) => ({ ...all, ...more }))
  // Special days are edited by steps, functions from list to list, which are kept in order. A
  // removal goes by the start date and not by position, so it still fits when the loaded list has
  // changed.
  const except = (step: HourEdits['exceptions'][number]) => change({ exceptions: [...edits.exceptions, step] })
  // Null marks a service as removed, and an empty object adds one with no days changed yet.
  // Removing the key instead would only undo the edits.
  const setService = (id: string, days: Partial<DayMap> | null) =>
    change({ services: { ...edits.services, [id]: days } })
  const typeName = (id: string) => t('googleProfile.openingHours.types', id)
  // Compared with the edited services, not the loaded ones, so one that was just added is not
  // offered twice.
  const free = MORE_HOURS_TYPES.filter((id) => !now.services.some(({ hoursTypeId }) => hoursTypeId === id))

  const save = async () => {
    // The whole result is checked, days nobody touched included. One missing time stops the save
    // before anything is sent, and the edits stay.
    if (lacksTime(now.week) || now.services.some(({ days }) => lacksTime(days)))
      return notify.error(t('googleProfile.openingHours.missing'))
    // what was refused stays, and the reason has been said
    await update.mutateAsync(edits).then(
      () => setEdits(noEdits),
      () => {},
    )
  }
  return (
    <div className="k-listing">
      <Section title={t('googleProfile.openingHours.regular')} tools={<RefreshButton from={found} />}>
        <Week days={now.week} before={before.week} onChange={(days) => change({ week: { ...edits.week, ...days } })} />
      </Section>

      <Section
        title={t('googleProfile.openingHours.special')}
        tools={
          <Button variant="plain" icon={Plus} onClick={() => setAdding(true)}>
            {t('googleProfile.openingHours.addException')}
          </Button>
        }
      >
        {now.exceptions.length === 0 && <p className="k-soft">{t('googleProfile.openingHours.noExceptions')}</p>}
        <ul>
          {now.exceptions.map((entry, place) => (
            <Exception
              key={`${entry.date} ${place}`}
              entry={entry}
              onRemove={() => except((all) => all.filter(({ date }) => date !== entry.date))}
            />
          ))}
        </ul>
      </Section>

      <Section
        title={t('googleProfile.openingHours.services')}
        note={t('googleProfile.openingHours.servicesNote')}
        tools={
          free.length > 0 && (
            <DropdownMenu>
              <DropdownMenuTrigger>
                <Button variant="plain" icon={Plus}>
                  {t('googleProfile.openingHours.addService')}
                </Button>
              </DropdownMenuTrigger>
              <DropdownMenuContent>
                {free.map((id) => (
                  <DropdownMenuItem key={id} onClick={() => setService(id, {})}>
                    {typeName(id)}
                  </DropdownMenuItem>
                ))}
              </DropdownMenuContent>
            </DropdownMenu>
          )
        }
      >
        {now.services.length === 0 && <p className="k-soft">{t('googleProfile.openingHours.noServices')}</p>}
        {now.services.map(({ hoursTypeId: id, days }) => (
          <div key={id} className="pb-5">
            <header className="flex items-center justify-between gap-4">
              <h3>{typeName(id)}</h3>
              <Button variant="plain" onClick={() => setService(id, null)}>
                {t('googleProfile.openingHours.removeService')}
              </Button>
            </header>
            <Week
              days={days}
              before={before.services.find(({ hoursTypeId }) => hoursTypeId === id)?.days}
              onChange={(changed) => setService(id, { ...edits.services[id], ...changed })}
            />
          </div>
        ))}
      </Section>

      <ExceptionDialog
        open={isAdding}
        onAdd={(entry) => except((all) => withException(all, entry))}
        onClose={() => setAdding(false)}
      />
      {changes > 0 && (
        <SaveBar
          changes={changes}
          onDiscard={() => setEdits(noEdits)}
          onSave={save}
          busy={update.isPending}
          label={t('googleProfile.openingHours.save')}
        />
      )}
    </div>
  )
}

/**
 * Seven rows for the usual week or for one service. It reports only the day that changed; the
 * caller merges that into its edits.
 */
function Week({
  days,
  before,
  onChange,
}: {
  days: DayMap
  before?: DayMap
  onChange: (changed: Partial<DayMap>) => void
}) {
  const { locale } = useLanguage()
  return (
    <ul className="text-sm">
      {WEEK_DAYS.map((day, place) => {
        // the first of January 2024 was a Monday
        const name = writeWeekday(`2024-01-0${place + 1}`, locale)
        // Each day is compared by itself with the loaded one. A service that was just added has no
        // `before`, so none of its days is marked as changed.
        return (
          <DayHoursRow
            key={day}
            label={name.charAt(0).toLocaleUpperCase() + name.slice(1)}
            hours={days[day]}
            usual={usual}
            added={added}
            orMidnight
            isChanged={before && day in changesOf<Partial<DayMap>>(before, { [day]: days[day] })}
            onChange={(hours) => onChange({ [day]: hours })}
          />
        )
      })}
    </ul>
  )
}

/**
 * One special day or a run of days. The times are read only when it is not closed.
 */
function Exception({ entry, onRemove }: { entry: SpecialHoursEntry; onRemove: () => void }) {
  const { t, locale } = useLanguage()
  const { date, lastDate, isClosed, openTime, closeTime } = entry
  // A single day has the same first and last date and is written as one; otherwise both ends are
  // named. The label of the remove button uses the same text.
  const name = date === lastDate ? writeDay(date, locale, { brief: true }) : writeDays(date, lastDate, locale)
  return (
    <li className="flex min-h-14 items-center gap-4 border-t border-line py-1 text-sm">
      <b className="flex-1 font-semibold">{name}</b>
      {isClosed ? (
        <span className="text-red">{t('googleProfile.openingHours.closed')}</span>
      ) : (
        <span>{writeHours(openTime, closeTime)}</span>
      )}
      <IconButton
        icon={Trash2}
        label={t('googleProfile.openingHours.removeException', { day: name })}
        onClick={onRemove}
      />
    </li>
  )
}
