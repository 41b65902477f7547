/*
 * Draws the temperature register of one venue: module tabs, three figures for the day and the
 * history of readings. Readings, limits and alerts come from the HACCP data, which also feeds the
 * dashboard, so a reading out of range is told the same way in both places. The tabs and buttons
 * have no handlers, so the screen stays on the temperature tab.
 */
import {
  BookOpen,
  Check,
  Download,
  Pencil,
  Plus,
  RefreshCw,
  Refrigerator,
  Thermometer,
  Trash2,
  TrendingUp,
} from 'lucide-react'
import { Button, IconButton } from '@/core/ui/buttons/Button'
import { Figures, Section, Stat } from '@/core/ui/layout/Section'
import { Badge } from '@/core/ui/messages/Messages'
import { counted } from '@/core/ui/counted'
import { formatWhole } from '@/core/ui/numbers'
import { Table } from '@/core/ui/tables/Table'
import { MockupShell } from '../MockupShell'
import { ChoiceBox, ScreenHead } from '../parts'
import { alerts, beyondRange, degrees, devices, HACCP_VENUE, planned, readings, readingsOfMonth } from '../world/haccp'
import { TODAY, writtenDay } from '../world/time'

/**
 * Only the alerts tab carries a number. It is the length of the alert list that the dashboard
 * shows, and a test holds the two equal.
 */
const tabs = [
  { value: 'dashboard', label: 'Dashboard' },
  { value: 'temperature', label: 'Temperatura' },
  { value: 'delivery', label: 'Dostawy' },
  { value: 'cleanliness', label: 'Czystość' },
  { value: 'thermal', label: 'Obróbka termiczna' },
  { value: 'cooling', label: 'Schładzanie' },
  { value: 'waste', label: 'Odpady' },
  { value: 'ddd', label: 'DDD' },
  { value: 'documents', label: 'Dokumentacja' },
  { value: 'alerts', label: 'Alerty', badge: alerts.length },
  { value: 'export', label: 'Eksport' },
]

/**
 * Real buttons with tab roles, but without handlers; type="button" keeps them from counting as
 * submit buttons, which the tests forbid.
 */
const Tabs = () => (
  <div className="k-tabs" role="tablist" aria-label="System HACCP">
    {tabs.map(({ value, label, badge }) => {
      // The chosen tab is fixed, and has to match the register drawn below. Undefined leaves
      // data-active off the others, since an attribute that is present but empty would still match
      // a style for it.
      const isChosen = value === 'temperature'
      return (
        <button
          key={value}
          type="button"
          role="tab"
          className="k-tab"
          aria-selected={isChosen}
          data-active={isChosen ? '' : undefined}
        >
          {label}
          {badge && (
            <span className="k-count" data-tone="wrong">
              {badge}
            </span>
          )}
        </button>
      )
    })}
  </div>
)

/**
 * The first figure counts only today's readings, while the second covers every day in the history
 * and must equal the number of rows marked "Alert!". Readings already confirmed are not among
 * them. "Komplet" is fixed text, not worked out from the two numbers, so look at it again when the
 * readings or the plan change.
 */
const Today = () => (
  <Figures>
    <Stat
      label="Odczyty dzisiaj"
      value={readings.filter(({ date }) => date === TODAY).length}
      note={
        <>
          z {planned} zaplanowanych <Badge icon={Check}>Komplet</Badge>
        </>
      }
    />
    <Stat
      label="Przekroczenia normy"
      value={beyondRange.length}
      tone="wrong"
      note={
        <>
          wymaga działania korygującego <Badge tone="wrong">{beyondRange.map(({ device }) => device).join(', ')}</Badge>
        </>
      }
    />
    <Stat
      label="Urządzenia pod kontrolą"
      value={devices}
      note={
        <>
          lodówki, zamrażarki, chłodnie <Badge icon={Thermometer}>{HACCP_VENUE}</Badge>
        </>
      }
    />
  </Figures>
)

/**
 * A confirmed reading was out of range too, but has been dealt with, so it looks as calm as a good
 * one. The tests match "OK" and "Alert!" to the letter.
 */
const states = {
  ok: <Badge icon={Check}>OK</Badge>,
  alert: <Badge tone="wrong">Alert!</Badge>,
  confirmed: <Badge icon={Check}>Potwierdzone</Badge>,
}

/**
 * Date and device together make the row key, so a device can have one reading a day here; a second
 * would need the time in the key. The note counts the readings of the whole month, not the rows
 * shown.
 */
const History = () => (
  <Section title="Historia odczytów" note={`${counted(readingsOfMonth, 'odczyt|odczyty|odczytów')} w wybranym okresie`}>
    <Table
      rows={readings}
      rowKey={({ date, device }) => date + device}
      isWrong={({ state }) => state === 'alert'}
      columns={[
        {
          key: 'time',
          head: 'Data i godzina',
          // The clock comes last because the tests take the final five characters, such as 14:30,
          // and look for them in the alert.
          cell: ({ date, clock }) => `${writtenDay(date)} ${clock}`,
          phone: 'meta',
        },
        { key: 'location', head: 'Lokalizacja', cell: ({ location }) => location },
        { key: 'device', head: 'Urządzenie', cell: ({ device }) => <b>{device}</b>, phone: 'title' },
        {
          key: 'temp',
          head: 'Temperatura',
          // The arrow only repeats what the state says and is hidden from screen readers. It
          // points up, which suits a reading above the limit.
          cell: ({ temp, state }) => (
            <>
              {degrees(temp)}°C {state === 'alert' && <TrendingUp aria-hidden />}
            </>
          ),
          number: true,
          phone: 'sum',
        },
        {
          key: 'range',
          head: 'Zakres',
          // The hyphen between spaces is what the tests split the range at. Limits are shown
          // whole, so one such as 4,5 would not appear exactly, and a reading near it could seem
          // to have the wrong state.
          cell: ({ min, max }) => `${formatWhole(min)}°C - ${formatWhole(max)}°C`,
          number: true,
        },
        { key: 'state', head: 'Status', cell: ({ state }) => states[state], phone: 'state' },
        {
          key: 'action',
          head: 'Działanie',
          // An open alert asks for confirmation; other rows show the action that was taken, or
          // false when there was none.
          cell: ({ state, action }) =>
            state === 'alert' ? <Button variant="plain">Potwierdź</Button> : (action ?? false),
        },
        {
          key: 'tools',
          head: 'Akcje',
          // The same two tools on every row, whatever its state. Icons alone need the labels to
          // have a name.
          cell: () => (
            <>
              <IconButton icon={Pencil} label="Edytuj" />
              <IconButton icon={Trash2} label="Usuń" />
            </>
          ),
        },
      ]}
    />
  </Section>
)

/**
 * The venue in the choice box is the one named in the figures, and the alert on the dashboard must
 * name it too. The tests read it from the first choice box on the screen, so another one placed
 * before it would mislead them.
 */
export const HaccpMockup = () => (
  <MockupShell active="HACCP">
    <ScreenHead
      title="System HACCP"
      note={
        <Button variant="plain" icon={BookOpen}>
          Dokumentacja
        </Button>
      }
    >
      <ChoiceBox>{HACCP_VENUE}</ChoiceBox>
      <Button variant="plain" icon={RefreshCw}>
        Odśwież
      </Button>
      <Button icon={Download}>Eksport dla Sanepid</Button>
    </ScreenHead>
    <Tabs />
    <div className="s-mockup__bar">
      <div className="k-soft">
        <h2>Rejestr temperatury</h2>
        Monitoring temperatury urządzeń chłodniczych
      </div>
      <Button icon={Refrigerator}>Urządzenia</Button>
      <Button variant="primary" icon={Plus}>
        Dodaj odczyt
      </Button>
    </div>
    <Today />
    <History />
  </MockupShell>
)
