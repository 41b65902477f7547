/*
 * Draws a static screen of working time and pay: four monthly figures and a table of entries. Both
 * come from the work hours world, which also feeds the wages shown on the invoices screen, so the
 * two screens agree. Pay is not calculated here; the cells only format what each entry holds.
 */
import { Download, Nfc, PenLine, Plus } from 'lucide-react'
import { Button } from '@/core/ui/buttons/Button'
import { counted } from '@/core/ui/counted'
import { Figures, Section, Stat } from '@/core/ui/layout/Section'
import { Badge } from '@/core/ui/messages/Messages'
import { formatMoney, formatWhole, written } from '@/core/ui/numbers'
import { Table } from '@/core/ui/tables/Table'
import { MockupShell } from '../MockupShell'
import { ScreenHead } from '../parts'
import { MONTH_AND_YEAR, writtenDay } from '../world/time'
import { workEntries, workMonth } from '../world/workHours'

/**
 * The number in the section title is the month's count of entries, which need not equal the number
 * of rows listed. Rows are keyed by employee, so the sample may hold one entry per person. Hours
 * are written with two decimals, so 8.5 reads as 8,50. The total is its own field, so a changed
 * rate or bonus does not alter it in this table. The word 'lipcu' is fixed text and has to be
 * changed by hand along with the month.
 */
export const WorkHoursMockup = () => (
  <MockupShell active="Czas pracy">
    <ScreenHead title="Czas pracy i wynagrodzenia" note="Zarządzaj czasem pracy, nieobecnościami i wypłatami">
      <Button variant="plain" icon={Nfc}>
        Rejestracja NFC
      </Button>
      <Button variant="plain" icon={Download}>
        Eksport
      </Button>
      <Button variant="primary" icon={Plus}>
        Dodaj wpis
      </Button>
    </ScreenHead>
    <Figures>
      <Stat label="Godziny w lipcu" value={formatWhole(workMonth.hours)} unit="h" />
      <Stat label="Wynagrodzenia" value={formatWhole(workMonth.wages)} unit="zł" />
      <Stat label="Nadgodziny" value={workMonth.overtime} unit="h" />
      <Stat label="Braki w ewidencji" value={counted(workMonth.missing, 'wpis|wpisy|wpisów')} />
    </Figures>
    <Section title={`Wpisy czasu pracy (${workMonth.entries})`}>
      <Table
        aria-label={`Wpisy czasu pracy, ${MONTH_AND_YEAR}`}
        rows={workEntries}
        rowKey={({ employee }) => employee}
        columns={[
          { key: 'employee', head: 'Pracownik', cell: ({ employee }) => <b>{employee}</b>, phone: 'title' },
          { key: 'date', head: 'Data', cell: ({ date }) => writtenDay(date), phone: 'meta' },
          { key: 'from', head: 'Przyjście', cell: ({ from }) => from, phone: 'meta' },
          { key: 'to', head: 'Wyjście', cell: ({ to }) => to, phone: 'meta', before: 'do' },
          { key: 'hours', head: 'Godziny', cell: ({ hours }) => written(hours, 2, 2), number: true },
          { key: 'rate', head: 'Stawka', cell: ({ rate }) => formatMoney(rate), money: true },
          { key: 'base', head: 'Podstawa', cell: ({ base }) => formatMoney(base), money: true },
          { key: 'bonus', head: 'Premia', cell: ({ bonus }) => formatMoney(bonus), money: true },
          { key: 'total', head: 'Razem', cell: ({ total }) => formatMoney(total), money: true, phone: 'sum' },
          {
            key: 'source',
            head: 'Źródło',
            // Only the exact source 'NFC' gets the NFC icon; whatever else an entry holds is shown
            // with a pen.
            cell: ({ source }) => <Badge icon={source === 'NFC' ? Nfc : PenLine}>{source}</Badge>,
            phone: 'state',
          },
        ]}
      />
    </Section>
  </MockupShell>
)
