/*
 * Edits the shifts that a branch needs, with a number of people for each day, either in the
 * template or for a single month. The shifts and their unsaved state live in useRequirements; this
 * panel hands it whole new lists through needs.change, and gives save and discard to its parent
 * through handle. A shift is known by its place in the list, and table and dialog both refer to it
 * that way.
 */
import { Plus } from 'lucide-react'
import { useEffect, useImperativeHandle, useState } from 'react'
import { getPolishToday, writeMonth } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Button, Loaded, MonthInput, RecordHead, Section, Select, useLast } from '@/core/ui'
import { ForEditors } from '../ForEditors'
import type { SavedPanelProps } from '../panel'
import type { Shift } from './requirements'
import { ShiftDialog } from './ShiftDialog'
import { ShiftTable } from './ShiftTable'
import { usePositions } from './usePositions'
import { TEMPLATE, useRequirements } from './useRequirements'

/**
 * A new shift begins with one person on each of the seven days. The array is shared, so counts
 * must be changed on a copy, as with() does below.
 */
const everyDay = Array<number>(7).fill(1)

/** How many people the branch needs, of which position and when; the schedule is filled from it. */
export default function BranchStaffingRequirementsSettings({
  branchId,
  organizationId,
  handle,
  onUnsaved,
}: SavedPanelProps) {
  const { t, currentLanguage } = useLanguage()
  const positions = usePositions(organizationId).data
  const needs = useRequirements(branchId, organizationId)
  const { month, shifts, changes, save, discard } = needs
  // Without a dependency list the handle is renewed after each render, so the parent calls the
  // current save and discard and not ones that hold old shifts.
  useImperativeHandle(handle, () => ({ save, discard }))
  // Runs after each render too, which keeps the parent's knowledge of unsaved changes up to date.
  useEffect(() => onUnsaved(changes))

  /** The place of the shift that is open; a new one stands behind the last. */
  const [opened, setOpened] = useState<number | null>(null)
  // The dialog takes its content from shown, but whether it is open and which place is saved go by
  // opened, which is null after closing.
  const shown = useLast(opened)
  const close = () => setOpened(null)

  // Year and month of today's date in Poland. Used on switching from the template to a month, and
  // when the month field is emptied.
  const thisMonth = getPolishToday().slice(0, 7)
  const isMonth = month !== TEMPLATE
  const monthName = isMonth ? writeMonth(month, currentLanguage, { within: true }) : ''
  // Replaces one place in a copy of the list. With three shifts, place 3 lies behind the last, so
  // nothing is cut out and the shift is appended; new and edited shifts can thus share this call.
  // From the table, a count of 0 arrives here as null.
  const put = (place: number, shift: Shift) => needs.change(shifts.toSpliced(place, 1, shift))

  return (
    <>
      <RecordHead title={t('staffing.title')}>
        {t('staffing.about')} {isMonth ? t('staffing.aboutMonth', { month: monthName }) : t('staffing.aboutTemplate')}
      </RecordHead>
      <div className="mt-3 flex flex-wrap gap-2">
        <Select
          className="w-auto"
          aria-label={t('staffing.scope')}
          value={isMonth}
          onValueChange={(ofMonth) => void needs.choose(ofMonth ? thisMonth : TEMPLATE)}
          options={[
            { value: false, label: t('staffing.template') },
            { value: true, label: t('staffing.month') },
          ]}
        />
        {isMonth && (
          <MonthInput
            className="w-auto"
            aria-label={t('staffing.monthName')}
            value={month}
            onValueChange={(next) => void needs.choose(next ?? thisMonth)}
          />
        )}
      </div>
      {positions?.length === 0 ? (
        <p className="mt-4 text-soft">{t('staffing.noPositions')}</p>
      ) : (
        <Loaded from={needs.stored}>
          {() => (
            <ForEditors>
              {shifts.length > 0 ? (
                <ShiftTable
                  label={t('staffing.title')}
                  shifts={shifts}
                  positions={positions ?? []}
                  onOpen={setOpened}
                  onCount={(place, day, count) =>
                    put(place, { ...shifts[place]!, counts: shifts[place]!.counts.with(day, count || null) })
                  }
                />
              ) : (
                <p className="mt-4 text-soft">{t(isMonth ? 'staffing.noneInMonth' : 'staffing.none')}</p>
              )}
              <Button variant="plain" icon={Plus} className="mt-2 -ml-4" onClick={() => setOpened(shifts.length)}>
                {t('staffing.add')}
              </Button>
              {needs.fromTemplate.length > 0 && (
                <Section title={t('staffing.fromTemplate')}>
                  <ShiftTable
                    label={t('staffing.fromTemplate')}
                    shifts={needs.fromTemplate}
                    positions={positions ?? []}
                  />
                </Section>
              )}
            </ForEditors>
          )}
        </Loaded>
      )}
      <p className="k-help pt-3 pb-5">{t('staffing.note')}</p>
      <ShiftDialog
        open={opened !== null}
        shift={shifts[shown ?? shifts.length] ?? null}
        positions={positions ?? []}
        onSave={(shift) => {
          // The counts are set in the table, so an edited shift keeps those it had. A new one
          // finds nothing at its place and takes everyDay.
          put(opened!, { ...shift, counts: shifts[opened!]?.counts ?? everyDay })
          close()
        }}
        onRemove={() => {
          // Later shifts move up by one place, so opened would now point to the next one; closing
          // right away prevents that.
          needs.change(shifts.toSpliced(opened!, 1))
          close()
        }}
        onClose={close}
      />
    </>
  )
}
