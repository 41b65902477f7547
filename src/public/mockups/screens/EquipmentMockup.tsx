/*
 * Draws the equipment screen: four figures, a register of devices and a table of contracts. The
 * tables take their rows from the equipment data and the figures take ready counts from the same
 * module. States are stored as the Polish words shown, and two lookup tables turn them into
 * badges. The phone settings on columns say which part a cell plays in the narrow layout.
 */
import { Bell, Plus, Wrench } from 'lucide-react'
import { Button } from '@/core/ui/buttons/Button'
import { Figures, Section, Stat } from '@/core/ui/layout/Section'
import { Badge } from '@/core/ui/messages/Messages'
import { formatWhole } from '@/core/ui/numbers'
import { Table } from '@/core/ui/tables/Table'
import { MockupShell } from '../MockupShell'
import { ScreenHead } from '../parts'
import { contracts, equipment, equipmentCounts } from '../world/equipment'
import { writtenDay } from '../world/time'

/**
 * Keyed by the status as the data spells it. The badge repeats the same word, and the tests count
 * these words to check the figures above the table, so change key, label and data together.
 */
const conditions = {
  Sprawny: <Badge>Sprawny</Badge>,
  'W naprawie': (
    <Badge tone="wait" icon={Wrench}>
      W naprawie
    </Badge>
  ),
  Uszkodzony: <Badge tone="wrong">Uszkodzony</Badge>,
}

/**
 * The same for contracts. The state is not worked out here from the end date; it comes with the
 * data, and a test compares it with the date shown.
 */
const terms = {
  Aktywna: <Badge>Aktywna</Badge>,
  'Wygasa wkrótce': (
    <Badge tone="wait" icon={null}>
      Wygasa wkrótce
    </Badge>
  ),
  Wygasła: (
    <Badge tone="wrong" icon={null}>
      Wygasła
    </Badge>
  ),
}

/**
 * Rows are known by the device code, which must therefore be unique. The head "Status" is how the
 * tests find the column.
 */
const Devices = () => (
  <Section title="Ewidencja urządzeń">
    <Table
      rows={equipment}
      rowKey={({ code }) => code}
      columns={[
        { key: 'code', head: 'Kod', cell: ({ code }) => code, phone: 'meta' },
        { key: 'type', head: 'Typ', cell: ({ type }) => type, phone: 'meta' },
        { key: 'model', head: 'Marka / model', cell: ({ model }) => <b>{model}</b>, phone: 'title' },
        { key: 'serial', head: 'Nr seryjny', cell: ({ serial }) => serial },
        { key: 'status', head: 'Status', cell: ({ status }) => conditions[status], phone: 'state' },
        { key: 'branch', head: 'Lokal', cell: ({ branch }) => branch },
        { key: 'person', head: 'Osoba odpowiedzialna', cell: ({ person }) => person },
        { key: 'bought', head: 'Data zakupu', cell: ({ bought }) => writtenDay(bought) },
      ]}
    />
  </Section>
)

/**
 * This must stay the second table on the screen, because the tests reach it by position. The
 * contract number is the row key, so no two contracts may share one.
 */
const Contracts = () => (
  <Section title="Umowy i terminy">
    <Table
      rows={contracts}
      rowKey={({ number }) => number}
      columns={[
        { key: 'type', head: 'Typ', cell: ({ type }) => type, phone: 'meta' },
        { key: 'provider', head: 'Dostawca', cell: ({ provider }) => <b>{provider}</b>, phone: 'title' },
        { key: 'number', head: 'Numer umowy', cell: ({ number }) => number },
        { key: 'branch', head: 'Lokal', cell: ({ branch }) => branch },
        { key: 'start', head: 'Data rozpoczęcia', cell: ({ start }) => writtenDay(start) },
        { key: 'end', head: 'Data zakończenia', cell: ({ end }) => writtenDay(end), phone: 'meta', before: 'do' },
        {
          key: 'cost',
          head: 'Koszt miesięczny',
          // Whole złoty only: grosze in a monthly cost would not be seen here.
          cell: ({ cost }) => `${formatWhole(cost)} zł`,
          money: true,
          phone: 'sum',
        },
        { key: 'status', head: 'Status', cell: ({ status }) => terms[status], phone: 'state' },
        {
          key: 'reminder',
          head: 'Przypomnienia',
          // The number is the days of notice, so 30 reads "30 dni". A contract with no reminder
          // gets no badge.
          cell: ({ reminder }) => reminder && <Badge icon={Bell}>{reminder} dni</Badge>,
        },
      ]}
    />
  </Section>
)

/**
 * Open faults are the damaged devices alone; those in repair have a figure of their own. The
 * dashboard adds the two, so 2 and 1 here appear there as 3 problems.
 */
export const EquipmentMockup = () => (
  <MockupShell active="Sprzęt">
    <ScreenHead title="Sprzęt i umowy" note="Urządzenia, usterki i terminy — z przypomnieniami zanim będzie za późno">
      <Button variant="primary" icon={Plus}>
        Dodaj urządzenie
      </Button>
    </ScreenHead>
    <Figures>
      <Stat label="Urządzenia" value={equipmentCounts.devices} />
      <Stat label="Usterki otwarte" value={equipmentCounts.damaged} tone="wrong" />
      <Stat label="W naprawie" value={equipmentCounts.inRepair} />
      <Stat label="Przeglądy w 30 dni" value={equipmentCounts.inspections} />
    </Figures>
    <Devices />
    <Contracts />
  </MockupShell>
)
