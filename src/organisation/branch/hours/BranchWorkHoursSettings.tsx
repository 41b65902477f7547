/*
 * Shows a branch's opening hours as one row per weekday, with switches for open and around the
 * clock and two time inputs between them. The hook useWorkHours holds the state: each input sends
 * its day and the one field that changed to change, and the row is then drawn again from now.
 * There is no save button here; the page gets save and discard through handle and learns through
 * onUnsaved how many days differ. Rows appear once the stored hours have loaded.
 */
import { CircleAlert } from 'lucide-react'
import { useEffect, useImperativeHandle } from 'react'
import { useModulePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Loaded, RecordHead, Switch, TimeInput, useKitTexts } from '@/core/ui'
import type { SavedPanelProps } from '../panel'
import { lacksTime, useWorkHours } from './useWorkHours'

/**
 * Five columns shared by the heading and the day rows: open switch, day name, from, to, around the
 * clock. The spans in the rows rely on this count: a closed day fills the last three columns with
 * one text, and a day open around the clock leaves the two time columns blank, so the second
 * switch keeps its place.
 */
const columns =
  'grid grid-cols-[3rem_4rem_4.75rem_4.75rem_minmax(0,1fr)] items-center gap-x-2 md:grid-cols-[3rem_11.5rem_6rem_6rem_minmax(0,1fr)] md:gap-x-3'

/** On which days and in which hours the branch is open. */
export default function BranchWorkHoursSettings({ branchId, organizationId, handle, onUnsaved }: SavedPanelProps) {
  const { t } = useLanguage()
  const kit = useKitTexts()
  // Without the right to edit, the week can still be read, but its switches and time inputs don't
  // respond.
  const disabled = !useModulePermissions('branches').canEdit
  // One string holds the short names, parted by spaces, and is indexed by day below. Its words
  // must therefore stand in the order of the day numbers, counted from 0, with no space inside a
  // name.
  const shortNames = kit.weekdays.split(' ')
  const { hours, week, changes, change, save, discard } = useWorkHours(branchId, organizationId)
  // There is no dependency list on purpose of freshness: save closes over the week of the current
  // render, so the handle is replaced after each render. A handle kept from an earlier render
  // would write earlier entries.
  useImperativeHandle(handle, () => ({ save, discard }))
  // Runs after each render and so may report the same number repeatedly. The receiver has to
  // settle when the number is unchanged, or page and panel would keep rendering each other.
  useEffect(() => onUnsaved(changes))

  return (
    <>
      <RecordHead title={t('branchHours.title')}>{t('branchHours.description')}</RecordHead>
      <Loaded from={hours}>
        {() => (
          <ul className="text-sm">
            <li className={`${columns} min-h-8 text-xs text-soft`} aria-hidden>
              <span className="col-start-3">{t('branchHours.from')}</span>
              <span>{t('branchHours.to')}</span>
              <span className="justify-self-end text-right">{t('branchHours.allDay')}</span>
            </li>
            {week.map(({ day, name, now, isChanged }) => (
              <li key={day} className={`${columns} min-h-14 border-t border-line py-1`}>
                <Switch
                  disabled={disabled}
                  aria-label={`${t(name)}: ${t('branchHours.open')}`}
                  value={now.is_open}
                  onValueChange={(is_open) => change(day, { is_open })}
                />
                <b className={now.is_open ? 'font-semibold' : 'font-semibold text-soft'}>
                  <span className="max-md:hidden">{t(name)}</span>
                  <abbr className="no-underline md:hidden" title={t(name)}>
                    {shortNames[day]}
                  </abbr>
                  {isChanged && <span className="k-changed"> {kit.changed}</span>}
                </b>
                {!now.is_open ? (
                  <span className="col-span-3 text-soft">{t('branchHours.closed')}</span>
                ) : (
                  <>
                    {now.is_24h ? (
                      <span className="col-span-2" />
                    ) : (
                      (['opening', 'closing'] as const).map((end) => (
                        <TimeInput
                          disabled={disabled}
                          key={end}
                          aria-label={`${t(name)} ${t(end === 'opening' ? 'branchHours.from' : 'branchHours.to')}`}
                          aria-invalid={!now[end] || undefined}
                          value={now[end]}
                          onValueChange={(time) => change(day, { [end]: time })}
                        />
                      ))
                    )}
                    <Switch
                      disabled={disabled}
                      className="justify-self-end"
                      aria-label={`${t(name)}: ${t('branchHours.allDay')}`}
                      value={now.is_24h}
                      onValueChange={(is_24h) => change(day, { is_24h })}
                    />
                  </>
                )}
                {lacksTime(now) && (
                  <p className="k-error col-span-full md:col-start-3" role="alert">
                    <CircleAlert aria-hidden /> {t('branchHours.missing')}: {t(name)}
                  </p>
                )}
              </li>
            ))}
          </ul>
        )}
      </Loaded>
      <p className="k-help pt-3 pb-5">{t('branchHours.note')}</p>
    </>
  )
}
