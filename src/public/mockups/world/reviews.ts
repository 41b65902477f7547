/*
 * Joins written guest opinions with the shifts, so that a review knows who was at work when it was
 * posted. The opinions become reviews first; the number of waiting ones and today's means by
 * branch and by person are then drawn from those. All of it runs once, when the module loads, so
 * the helpers have to stand above the lists that call them.
 */
import { lipowa, type Person, rynek, type Venue, venues, wodna } from './company'
import { peopleAt, shiftsOn, todaysShifts } from './shifts'
import { dayOfMonth, TODAY, YESTERDAY } from './time'

interface Opinion {
  name: string
  rating: number
  date: string
  clock: string
  venue: Venue
  text: string
  /**
   * Left out while the guest still waits for an answer; waitingReviews counts these, here 1.
   */
  reply?: string
}

const opinions: readonly Opinion[] = [
  {
    name: 'Marta K.',
    rating: 5,
    date: TODAY,
    clock: '14:20',
    venue: lipowa,
    text: 'Ciasto cienkie, brzegi chrupiące, a pizza była na stole po dziesięciu minutach.',
    reply: 'Dziękujemy, Pani Marto. Do zobaczenia przy piecu.',
  },
  {
    name: 'Paweł Z.',
    rating: 4,
    date: TODAY,
    clock: '13:35',
    venue: rynek,
    text: 'Miła obsługa i dobra lemoniada. Na rachunek trzeba było chwilę poczekać.',
  },
  {
    name: 'Tomasz R.',
    rating: 2,
    date: TODAY,
    clock: '12:50',
    venue: wodna,
    text: 'Czekaliśmy na zamówienie ponad godzinę, a pizza przyszła letnia.',
    reply: 'Przepraszamy, Panie Tomaszu. W porze obiadu zabrakło nam rąk, od jutra jest nas przy piecu więcej.',
  },
  {
    name: 'Hanna W.',
    rating: 4,
    date: TODAY,
    clock: '12:15',
    venue: lipowa,
    text: 'Sycąca capricciosa i szybki lunch w dobrej cenie.',
    reply: 'Dziękujemy. Lunch czeka codziennie do 16:00.',
  },
  {
    name: 'Karolina S.',
    rating: 5,
    date: YESTERDAY,
    clock: '18:32',
    venue: lipowa,
    text: 'Burrata, dobre wino i kelner, który wszystko potrafi doradzić.',
    reply: 'Dziękujemy, przekażemy zespołowi.',
  },
]

/**
 * Only today has shifts for each of the three venues. For another day shiftsOn knows just the
 * first restaurant, so an older opinion has to be of lipowa, as the one from yesterday is.
 */
const shiftsThen = ({ date, venue }: Opinion) =>
  date === TODAY ? todaysShifts.get(venue)! : shiftsOn(dayOfMonth(date))

export const reviews = opinions.map((opinion) => ({
  ...opinion,
  today: opinion.date === TODAY,
  branch: opinion.venue.name,
  shift: peopleAt(shiftsThen(opinion), opinion.clock),
}))

export const reviewMonth = { listings: venues.length, total: 1284, mean: 4.7, count: 96, answeredIn: '1 h 20 min' }
export const waitingReviews = reviews.filter(({ reply }) => !reply).length

interface Rated {
  avg: number
  count: number
}

/**
 * Weighs each mean by its number of reviews: 4.5 of two, 4 of one and 2 of one make 15 / 4 = 3.75,
 * where a plain mean of the three would be 3.5. With no parts it is 0 / 0, so NaN.
 */
export const weightedMean = (parts: readonly Rated[]) =>
  parts.reduce((sum, { avg, count }) => sum + avg * count, 0) / parts.reduce((sum, { count }) => sum + count, 0)

/**
 * An empty list gives NaN with a count of 0, and weightedMean would pass that NaN on, as NaN * 0
 * is NaN too.
 */
const rated = (own: readonly { rating: number }[]): Rated => ({
  avg: own.reduce((sum, { rating }) => sum + rating, 0) / own.length,
  count: own.length,
})

/** Today's reviews of each branch, and of whoever was there. */
export const todaysReviews = venues.map(({ name: branch }) => {
  const own = reviews.filter((review) => review.today && review.branch === branch)
  // One review may name several people and one person may be in several reviews; the Set keeps
  // each name once. A review counts in full for everybody on shift, so the employees' counts may
  // add up to more than the branch's.
  const people = [...new Set(own.flatMap(({ shift }) => shift))]
  const employees = people.map((name: Person) => ({ name, ...rated(own.filter(({ shift }) => shift.includes(name))) }))
  return { branch, ...rated(own), employees }
})
