/*
 * Lists the latest unexplained entries as rows and opens a single dialog for them. A row passes
 * its own entry to open and the button in the header passes null, so both ways go through the same
 * two states. The number of entries left out is worked out from a total that comes with the rows.
 */
import { useState } from 'react'
import { afterPage } from '@/core/routes'
import { useLanguage } from '@/core/texts'
import { Button, Row, Rows } from '@/core/ui'
import { WidgetSection } from '../../grid/WidgetSection'
import type { MissingTimesheetEntry } from './missing'
import { useEntryForm } from './useEntryForm'
import { useEntryWords } from './words'

const MissingTimesheetsDialog = afterPage(
  async () => (await import('./MissingTimesheetsDialog')).MissingTimesheetsDialog,
  ({ open }) => open,
)

export function MissingTimesheetsWidget({ data: entries }: { data: MissingTimesheetEntry[] }) {
  const { t } = useLanguage()
  const { shiftOf, ageOf } = useEntryWords()
  const formOf = useEntryForm()
  const [isOpen, setOpen] = useState(false)
  const [chosen, setChosen] = useState<MissingTimesheetEntry | null>(null)
  const open = (entry: MissingTimesheetEntry | null) => {
    setChosen(entry)
    setOpen(true)
  }
  // The total is read from the first row: 14 unexplained with 10 rows at hand leave 4. Without
  // rows it is 0 - 0, and the line below the list stays hidden.
  const more = (entries[0]?.unexplained ?? 0) - entries.length
  return (
    <WidgetSection
      title={t('dashboard.missingTimesheets')}
      note={
        <Button variant="plain" onClick={() => open(null)}>
          {t('dashboard.showAll')}
        </Button>
      }
    >
      <Rows>
        {entries.map((entry) => (
          <Row
            key={entry.schedule_id}
            title={entry.full_name || t('dashboard.unknownEmployee')}
            note={shiftOf(entry)}
            value={ageOf(entry)}
            to={formOf(entry)}
            onOpen={() => open(entry)}
          />
        ))}
      </Rows>
      {more > 0 && <p className="k-soft">{t('dashboard.andMore', { count: more })}</p>}
      <MissingTimesheetsDialog open={isOpen} onOpenChange={setOpen} entry={chosen} />
    </WidgetSection>
  )
}
