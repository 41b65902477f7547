import { type Agenda, timeAt } from '../agenda'
import type { Method, Receipt } from '../books'
import { change } from '../company/bakery'
import { type DishName, dishes } from '../company/menu'
import type { Person } from '../person'
import { closing, rotaOf } from '../rota'
import type { Bill } from '../till/bill'
import type { Till } from '../till/Till'
import type { World } from '../world'

const menu = Object.keys(dishes) as DishName[]
const ways: Method[][] = [['cash'], ['card'], ['cash'], ['card'], ['blik'], ['cash', 'card']]

function someBill(throws: World['throws']): Bill {
  const count = 1 + throws(3)
  const start = throws(menu.length)
  const chosen = Array.from({ length: count }, (_, index) => menu[(start + 2 * index) % menu.length]!)
  const bill = { dishes: chosen.map((dish): Bill['dishes'][number] => [dish, 1 + throws(3)]) }
  if (throws(12) === 0) return { ...bill, methods: ['delivery'], platform: 'wolt' }
  return { ...bill, methods: ways[throws(ways.length)]!, discount: (['regular', 'voucher'] as const)[throws(12)] }
}

interface Turn {
  cashier: Person
  /** minutes after midnight */
  from: number
  until: number
  guests: number
  /** so much too much is typed as what lies in the drawer */
  misread?: number
}

/** One cashier's turn at a till: guests come, now and then one is back with what was wrong, and the drawer is counted. */
function serve(
  { throws, books }: World,
  agenda: Agenda,
  till: Till,
  { cashier, from, until, guests, misread }: Turn,
): void {
  agenda.at(timeAt(from), () => till.opens(cashier, misread))
  const sold: Receipt[] = []
  // somebody brings back what he bought the day before
  if (agenda.number % 4 === 0)
    agenda.at(timeAt(from + 1), async () => {
      const bought = books.receipts.findLast(({ branch, day }) => branch === till.branch.id && day < agenda.day)
      if (bought) await till.voids(bought, 'Zwrot')
    })
  const moments = Array.from({ length: guests }, () => from + 1 + throws(until - from - 10))
  for (const [index, moment] of moments.toSorted((one, other) => one - other).entries()) {
    agenda.at(timeAt(moment), async () => void sold.push(await till.sells(someBill(throws))))
    if (index % 12 === 7)
      agenda.at(timeAt(moment + 2), () => till.voids(sold.splice(throws(sold.length), 1)[0]!, 'Pomyłka'))
  }
  agenda.at(timeAt(until), () => till.closes(change))
}

/** The line is cut for a while, and once a week until the next morning. */
function cut(agenda: Agenda, till: Till): void {
  if (agenda.number % 3 === 0) {
    agenda.at('11:00', async () => till.losesNetwork())
    agenda.at('12:10', () => till.findsNetwork())
  }
  if (agenda.number % 7 === 2) agenda.at('18:30', async () => till.losesNetwork())
  if (agenda.number % 7 === 3) agenda.at('05:45', () => till.findsNetwork())
}

/** What lies there in the evening goes for half its price. */
const clearUp = ({ tills }: World) =>
  tills.market.sells({
    dishes: [
      ['bun', 3],
      ['roll', 5],
    ],
    methods: ['cash'],
    isHalfPrice: true,
  })

export function planSales(world: World, agenda: Agenda): void {
  const { tills } = world
  const { morning, evening, station } = rotaOf(world, agenda.number)
  cut(agenda, tills.market)
  serve(world, agenda, tills.market, { cashier: morning, from: 6 * 60, until: 13 * 60 + 55, guests: 14 })
  const misread = agenda.number % 6 === 2 ? 20_00 : 0
  serve(world, agenda, tills.market, { cashier: evening, from: 14 * 60, until: 20 * 60, guests: 14, misread })
  agenda.at('19:55', () => clearUp(world))
  if (agenda.number < closing)
    serve(world, agenda, tills.station, { cashier: station, from: 6 * 60 + 30, until: 18 * 60, guests: 14 })
}
