/*
 * Draws each branch as a fold with a time axis of its people. A branch that carries its people
 * starts open and is drawn from them; for one where they are null, PeopleOf fetches them. Both
 * ways end in People, which sets the range of the axis and splits long lists. The same daysAhead
 * must go down every path, as it picks the day to fetch and whether the current hour is marked.
 */
import { Phone } from 'lucide-react'
import { warsawClock, writeHours } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Loaded, More, TimeAxis, useNow } from '@/core/ui'
import { type BranchOnShift, hoursOf, type PersonOnShift, spanOf, usePeopleOnShift } from './shifts'

interface Of {
  /** 0 is today */
  daysAhead: number
}

/** The branches in which somebody works, the first of them open. */
export function BranchesOnShift({
  branches,
  daysAhead,
  noteOf,
  empty,
}: Of & { branches: readonly BranchOnShift[]; noteOf: (branch: BranchOnShift) => string; empty: string }) {
  if (branches.length === 0) return <p className="k-soft">{empty}</p>
  return branches.map((branch) => (
    <More
      key={branch.branch_id}
      title={branch.name}
      note={noteOf(branch)}
      open={branch.people !== null || undefined}
      late={branch.people === null}
    >
      {branch.address && <p className="k-help">{branch.address}</p>}
      {branch.people ? (
        <People people={branch.people} daysAhead={daysAhead} />
      ) : (
        <PeopleOf branch={branch} daysAhead={daysAhead} />
      )}
    </More>
  ))
}

/**
 * A component of its own, because a hook cannot be called for some branches and not for others
 * inside the map.
 */
function PeopleOf({ branch, daysAhead }: Of & { branch: BranchOnShift }) {
  const people = usePeopleOnShift(branch, daysAhead)
  return <Loaded from={people}>{(found) => <People people={found} daysAhead={daysAhead} />}</Loaded>
}

const AT_ONCE = 15

function People({ people, daysAhead }: Of & { people: readonly PersonOnShift[] }) {
  const { t } = useLanguage()
  const now = useNow(60_000)
  if (people.length === 0) return null
  // Taken from all the people, not just those drawn, so that the axis behind the fold has the same
  // scale as the first. An empty list must be turned away before this, since the minimum and
  // maximum of nothing are infinite.
  const hours = hoursOf(people)
  // The mark for now is in hours of the day: 52,200,000 ms give 14.5, which is half past two. Any
  // other day gets no mark.
  const draw = (some: readonly PersonOnShift[]) => (
    <TimeAxis
      {...hours}
      now={daysAhead === 0 ? (warsawClock(now) / 3_600_000) % 24 : undefined}
      spans={some.map((person) => ({
        id: person.shift_id,
        title: person.full_name ?? t('nav.employees'),
        note: person.job,
        ...spanOf(person),
        state: person.state === 'done' || person.state === 'coming' ? person.state : undefined,
        end: <Hours person={person} />,
      }))}
    />
  )
  const rest = people.slice(AT_ONCE)
  return (
    <>
      {draw(people.slice(0, AT_ONCE))}
      {rest.length > 0 && (
        <More title={t('dashboard.andMore', { count: rest.length })} late>
          {draw(rest)}
        </More>
      )}
    </>
  )
}

/**
 * The number to call is left out once the shift is done.
 */
function Hours({ person }: { person: PersonOnShift }) {
  const { t } = useLanguage()
  return (
    <>
      {person.phone && person.state !== 'done' && (
        <a href={`tel:${person.phone}`} aria-label={`${person.full_name ?? ''} ${person.phone}`}>
          <Phone aria-hidden />
          <span>{person.phone}</span>
        </a>
      )}
      <span className="k-clock__fits">
        {person.is_absence && `${t('dashboard.absent')} `}
        {person.state === 'coming' && `${t('dashboard.soon')} `}
        {writeHours(person.starts, person.ends)}
      </span>
    </>
  )
}
