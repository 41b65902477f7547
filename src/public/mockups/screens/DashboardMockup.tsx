/*
 * Draws the dashboard of a restaurant group from fixed data: today's reviews, people on shift,
 * cash, equipment, HACCP alerts and tasks, each in a section of its own. The sections take no
 * props and share no state; each reads its own data module. Equipment and HACCP figures come from
 * the same modules as their own screens, which keeps the screens in agreement. The buttons do
 * nothing.
 */
import { Clock, SlidersHorizontal } from 'lucide-react'
import type { ReactNode } from 'react'
import { counted } from '@/core/ui/counted'
import { Button } from '@/core/ui/buttons/Button'
import { Stars } from '@/core/ui/figures/Bars'
import { Section, Stat } from '@/core/ui/layout/Section'
import { Row, Rows } from '@/core/ui/lists/Rows'
import { Matter, Matters } from '@/core/ui/messages/Matters'
import { Badge } from '@/core/ui/messages/Messages'
import { formatMoney, formatWhole } from '@/core/ui/numbers'
import { MockupShell } from '../MockupShell'
import { OnlyOption, ScreenHead } from '../parts'
import { OWNER, positionOf, type Venue, venues } from '../world/company'
import { equipmentCounts } from '../world/equipment'
import { alerts } from '../world/haccp'
import { cash } from '../world/money'
import { todaysReviews, weightedMean } from '../world/reviews'
import { type Shift, stateOf, todaysShifts } from '../world/shifts'
import { tasks } from '../world/tasks'
import { MONTH, MONTH_AND_YEAR, YEAR } from '../world/time'

/** With a point, and as many stars as the nearest whole number. */
const Mean = ({ of }: { of: number }) => <Stars value={Math.round(of)} text={of.toFixed(1)} />

/**
 * The mean beside the total is weighted by the number of reviews, so a venue with two reviews
 * counts twice as much as a venue with one. Within a venue, names serve as keys and must differ.
 */
const Reviews = () => {
  // Added up from the venues rather than written down, so the headline always matches the numbers
  // in brackets below it.
  const count = todaysReviews.reduce((sum, venue) => sum + venue.count, 0)
  return (
    <Section title="Opinie Google — dziś">
      <div className="s-mockup__lead">
        <Stat hero label="opinii dziś" value={count} note={<Mean of={weightedMean(todaysReviews)} />} />
        <div className="s-mockup__venues">
          {todaysReviews.map((venue) => (
            <div key={venue.branch}>
              <h3>{venue.branch}</h3>
              <p>
                <Mean of={venue.avg} /> ({venue.count})
              </p>
              <Rows>
                {venue.employees.map(({ name, count: own, avg }) => (
                  <Row key={name} title={name} value={`${own} · ★ ${avg.toFixed(1)}`} />
                ))}
              </Rows>
            </div>
          ))}
        </div>
      </div>
    </Section>
  )
}

/**
 * Drops a missing street or city before joining, so no stray comma is left: a venue with only a
 * city shows just the city.
 */
const addressOf = ({ address_street, address_city }: Venue) => [address_street, address_city].filter(Boolean).join(', ')

/**
 * One person's shift, styled through data-state. A finished one is struck through, an upcoming one
 * gets an extra word, and any other state is shown plain.
 */
const OnShift = ({ shift }: { shift: Shift }) => {
  const state = stateOf(shift)
  // Strikes the name, time and position one by one, so each keeps its own element and style.
  const strike = (text: ReactNode) => (state === 'finished' ? <s>{text}</s> : text)
  return (
    <li data-state={state}>
      <b>{strike(shift.name)}</b>
      <span>{strike(shift.time)}</span>
      <small>{strike(positionOf(shift.name))}</small>
      {state === 'upcoming' && <small>Wkrótce</small>}
    </li>
  )
}

/**
 * Shifts are looked up by the venue object itself, not by its id, so the map must be built from
 * the same venues list; a copied venue would find nothing and the page would throw. Each person
 * may appear once per venue, because the name is the key.
 */
const People = () => (
  <Section title="Pracownicy w lokalach" tools={<Button variant="plain">Grafiki</Button>}>
    <div className="s-mockup__venues">
      {venues.map((venue) => (
        <div key={venue.id}>
          <h3>{venue.name}</h3>
          <p className="k-soft">{addressOf(venue)}</p>
          <ul className="s-mockup__shifts">
            {todaysShifts.get(venue)!.map((shift) => (
              <OnShift key={shift.name} shift={shift} />
            ))}
          </ul>
        </div>
      ))}
    </div>
  </Section>
)

/**
 * Rows show whole złoty and their notes the exact balances. The total has to be the sum of the
 * rounded balances, not the rounded sum, so that a reader who adds up the rows gets the headline.
 * The words for the count are the Polish forms for one, few and many: 1 kasa, 3 kasy, 5 kas.
 */
const Cash = () => (
  <Section title="Stany kas" note="Aktualne salda" tools={<Button variant="plain">Szczegóły</Button>}>
    <div className="s-mockup__lead">
      <Stat
        hero
        label="Łącznie w kasach"
        value={formatWhole(cash.total)}
        unit="zł"
        note={counted(cash.count, 'kasa|kasy|kas')}
      />
      <Rows>
        {cash.byBranch.map(({ name, total, registers }) => (
          <Row
            key={name}
            title={name}
            heavy
            value={`${formatWhole(total)} zł`}
            note={registers.map((register) => `${register.name} ${formatMoney(register.balance)}`).join(' · ')}
          />
        ))}
      </Rows>
    </div>
  </Section>
)

/**
 * The headline adds both counts and the line below splits them again: 2 damaged and 1 in repair
 * read as "3 problemy", then "2 uszkodzone, 1 w naprawie". The tests look for this wording and
 * order.
 */
const Equipment = () => {
  const { damaged, inRepair } = equipmentCounts
  return (
    <Section title="Stan sprzętu" note="Problemy i naprawy" tools={<Button variant="plain">Szczegóły</Button>}>
      <Matters>
        <Matter title={counted(damaged + inRepair, 'problem|problemy|problemów')}>
          {counted(damaged, 'uszkodzone|uszkodzone|uszkodzonych')}, {inRepair} w naprawie
        </Matter>
      </Matters>
    </Section>
  )
}

/**
 * Any severity other than critical is shown as a warning. The severity word is more than
 * decoration: the tests use it to tell these alerts from the equipment notice, and they expect the
 * first alert to name the device, place, temperature, limit and time.
 */
const Alerts = () => (
  <Section title="Alerty HACCP" tools={<Button variant="plain">Przejdź do modułu</Button>}>
    <Matters>
      {alerts.map(({ id, title, message, time, severity }) => (
        <Matter key={id} title={title} tone={severity === 'critical' ? 'wrong' : 'wait'}>
          <span className="s-mockup__line">{message}</span>
          <small>
            {time} · {severity === 'critical' ? 'Krytyczne' : 'Ostrzeżenie'}
          </small>
        </Matter>
      ))}
    </Matters>
  </Section>
)

/**
 * Only a task in progress gets the clock; every other status passes null as its icon.
 */
const Tasks = () => (
  <Section title="Moje zadania">
    <Rows>
      {tasks.map(({ id, title, status, branch, due }) => (
        <Row
          key={id}
          title={title}
          note={
            <>
              <Badge icon={status === 'W trakcie' ? Clock : null}>{status}</Badge> · {branch}
            </>
          }
          value={due}
        />
      ))}
    </Rows>
  </Section>
)

/**
 * The name given to the shell must be that of a menu entry, which is then marked as current. Month
 * and year are choices with a single option, so the picture shows a filter that can't leave the
 * month of the data.
 */
export const DashboardMockup = () => (
  <MockupShell active="Panel główny">
    <ScreenHead title={`Witaj ${OWNER}!`} note={`Podsumowanie za ${MONTH_AND_YEAR}`}>
      <OnlyOption label="Miesiąc" value="6">
        {MONTH}
      </OnlyOption>
      <OnlyOption label="Rok" value={YEAR}>
        {YEAR}
      </OnlyOption>
      <Button variant="plain" icon={SlidersHorizontal}>
        Dostosuj
      </Button>
    </ScreenHead>
    <Reviews />
    <People />
    <Cash />
    <Equipment />
    <Alerts />
    <Tasks />
  </MockupShell>
)
