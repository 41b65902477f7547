/*
 * Renders every page once, parses the HTML and compares what the screens say with one another, so
 * that invented data stays consistent. The checks read visible text, not the data modules: small
 * readers find a screen by its address, then a figure, a table column or a number after given
 * words. Labels, column heads and class names in the screens are therefore part of what these
 * tests rely on. Rewording one of them makes a lookup fail even when the numbers are right.
 */
import { expect, it } from 'vitest'
import { renderPage } from '../frame/render'
import pages from './pages'
import { weightedMean } from './world/reviews'

/**
 * String hands a path back unchanged, so a script's address in the page is its source path, which
 * the last test compares.
 */
const files = { style: String, script: String, picture: () => null }
/**
 * Built while the module loads: a page that throws while rendering fails the whole file, not one
 * test.
 */
const documents = new Map(
  pages.map((page) => [page.path, new DOMParser().parseFromString(renderPage(page, files), 'text/html')]),
)
/**
 * An unknown name has no document, so this throws instead of letting a check pass on nothing.
 */
const screen = (name: string) => documents.get(`/mockupy/${name}`)!.querySelector('main')!

/**
 * Squeezes every run of white space, no-break spaces too, into one plain space. The number reader
 * needs that, as it accepts only plain spaces between digits.
 */
const said = (element: Element | null | undefined) => (element?.textContent ?? '').replace(/\s+/g, ' ').trim()
/** "1 234,50 zł" is 1234.5, and so is a number in the middle of words. */
const number = (text: string) =>
  Number(/[−\d](\d| (?=\d))*(,\d+)?/.exec(text)?.[0].replaceAll(' ', '').replace(',', '.').replace('−', '-'))
/**
 * Reads the first number after the words, up to their next occurrence. The words must be on the
 * screen, and text without a digit gives NaN.
 */
const numberAfter = (name: string, words: string) => number(said(screen(name)).split(words)[1]!)

/**
 * Finds a figure by its exact label. The first dd is the value and the second, if there is one,
 * the hint, kept both as a number and as words because some hints name a device.
 */
const figure = (name: string, label: string) => {
  const found = [...screen(name).querySelectorAll('.k-stat')].find((each) => said(each.querySelector('dt')) === label)!
  const [value, hint] = [...found.querySelectorAll('dd')].map(said)
  return { value: number(value!), hint: hint && number(hint), words: hint }
}
/**
 * Gives the td cells of each body row as text, in the order of the columns; table picks one when a
 * screen has several.
 */
const rows = (name: string, table = 0) =>
  [...screen(name).querySelectorAll('table')[table]!.querySelectorAll('tbody tr')].map((row) =>
    [...row.querySelectorAll('td')].map(said),
  )
/**
 * Looks the column up by its head, so columns may change places, but the head must match to the
 * letter.
 */
const column = (name: string, head: string, table = 0) => {
  const heads = [...screen(name).querySelectorAll('table')[table]!.querySelectorAll('th')].map(said)
  return rows(name, table).map((cells) => cells[heads.indexOf(head)]!)
}
const count = (texts: readonly string[], wanted: string) => texts.filter((text) => text === wanted).length

// Costs are checked against the purchases, wages against work time, and the hint under wages
// against the number of shifts in the schedule.
it('the money of July is the same on every screen, and adds up', () => {
  const [revenue, costs, wages, result] = [
    'Przychód — lipiec',
    'Koszty — lipiec',
    'Wynagrodzenia',
    'Wynik miesiąca',
  ].map((label) => figure('faktury', label))
  expect(costs!.value).toBe(numberAfter('faktury-zakupowe', 'Brutto:'))
  expect(costs!.hint).toBe(numberAfter('faktury-zakupowe', 'Wszystkie wyniki'))
  // Compared to within half a grosz, since adding decimals such as 0.1 and 0.2 is not exact in
  // floating point.
  expect(numberAfter('faktury-zakupowe', 'Netto:') + numberAfter('faktury-zakupowe', 'VAT:')).toBeCloseTo(costs!.value)
  expect(wages!.value).toBe(figure('czas-pracy', 'Wynagrodzenia').value)
  expect(wages!.hint).toBe(numberAfter('grafik', 'Piec na Lipowej ·'))
  expect(result!.value).toBe(revenue!.value - costs!.value - wages!.value)
  // The hint is the result as a percentage of revenue, with one decimal: 250 of 1000 would have to
  // read 25,0.
  expect(result!.hint).toBeCloseTo((100 * result!.value) / revenue!.value, 1)
})

it('tills, the cart and work time are reckoned right', () => {
  const tills = [...screen('panel').querySelectorAll('.k-rows li')].filter((row) => said(row).includes('Kasa '))
  const total = figure('panel', 'Łącznie w kasach')
  expect(total.hint).toBe(tills.length)
  // Each balance is rounded before adding, as the rows show whole złoty. Balances of 10,50 and
  // 20,50 make 11 + 21 = 32, while rounding their sum would give 31 and disagree with the rows.
  expect(total.value).toBe(
    tills.reduce((sum, till) => {
      const balance = number(said(till.querySelector('small')))
      expect(number(said(till.querySelector('strong')))).toBe(Math.round(balance))
      return sum + Math.round(balance)
    }, 0),
  )

  // The number at the head of the bill counts pieces, not lines: two coffees and one cake make 3.
  // Prices plus the amount after SUP must make the total.
  const lines = [...screen('pos').querySelectorAll('.k-line')]
  const sum = (part: string) => lines.reduce((all, line) => all + number(said(line.querySelector(part))), 0)
  expect(sum('.k-amount')).toBe(number(said(screen('pos').querySelector('.k-bill__head span'))))
  expect(sum('.k-line__price') + numberAfter('pos', 'SUP')).toBeCloseTo(numberAfter('pos', 'Razem'))

  for (const [, , from, to, ...amounts] of rows('czas-pracy')) {
    // Turns "08:30" into 8.5 hours. A row has to end on the day it began: 22:00 to 06:00 would
    // come out as −16.
    const [came, left] = [from!, to!].map((clock) => Number(clock.slice(0, 2)) + Number(clock.slice(3)) / 60)
    const [hours, rate, base, bonus, pay] = amounts.map(number)
    expect(hours).toBeCloseTo(left! - came!)
    expect(base).toBeCloseTo(hours! * rate!)
    expect(pay).toBeCloseTo(base! + bonus!)
  }
})

// The grid has 35 cells: two before the first of July, 31 days and two after. Cells without a day
// read as 0.
it('the schedule counts its shifts, and July begins in the third column', () => {
  const days = [...screen('grafik').querySelectorAll('.k-month > li')]
  const shifts = screen('grafik').querySelectorAll('.k-month__entry').length
  expect([numberAfter('grafik', 'pracowników ·'), numberAfter('grafik', 'Obsadzone:')]).toEqual([shifts, shifts])
  expect(days.map((day) => Number(said(day.querySelector('time'))))).toEqual([
    0,
    0,
    ...Array.from({ length: 31 }, (_, index) => index + 1),
    0,
    0,
  ])
  expect(days.filter((day) => day.matches('[data-today]')).map((day) => said(day.querySelector('time')))).toEqual([
    '27',
  ])
})

it('what is broken, too warm or unanswered is the same wherever it is told', () => {
  const conditions = column('sprzet', 'Status')
  const [damaged, inRepair] = [count(conditions, 'Uszkodzony'), count(conditions, 'W naprawie')]
  expect([figure('sprzet', 'Usterki otwarte').value, figure('sprzet', 'W naprawie').value]).toEqual([damaged, inRepair])
  expect(said(screen('panel'))).toMatch(
    new RegExp(`${damaged + inRepair} problem.* ?${damaged} uszkodz.*, ${inRepair} w`),
  )

  // Cells are taken by position here, so moving a column in the HACCP history breaks this part: 0
  // is the time, 2 the device, 3 the temperature, 4 the range and 5 the state.
  const readings = rows('haccp')
  const tooWarm = readings.filter((cells) => cells[5] === 'Alert!')
  const beyond = figure('haccp', 'Przekroczenia normy')
  // The equipment notice on the dashboard uses the same kind of list, so HACCP alerts are told
  // apart by their severity word.
  const alerts = [...screen('panel').querySelectorAll('.k-alerts li')]
    .map(said)
    .filter((alert) => /Kryt|Ostrz/.test(alert))
  expect(beyond.value).toBe(tooWarm.length)
  expect(number(said(screen('haccp').querySelector('.k-count')))).toBe(alerts.length)
  // Each reading out of range must be described in full by the first alert: device, place,
  // temperature, upper limit and clock time.
  for (const [time, , device, temp, range] of tooWarm) {
    expect(beyond.words).toContain(device)
    const place = said(screen('haccp').querySelector('.k-select'))
    for (const part of [device!, place, temp!, range!.split(' - ')[1]!, time!.slice(-5)])
      expect(alerts[0]).toContain(part)
  }
  for (const [, , , temp, range, state] of readings) {
    // The range is split at a hyphen between spaces, while a negative number begins with the true
    // minus sign. With a hyphen instead, −18 would be read as 18.
    const [min, max] = range!.split(' - ').map(number)
    // Both limits belong to the range: with 0 to 4, a reading of 4 is OK and 4,1 is not. A
    // confirmed reading must lie outside it too.
    expect(number(temp!) >= min! && number(temp!) <= max!).toBe(state === 'OK')
  }

  const opinions = [...screen('opinie').querySelectorAll('.s-mockup__reviews > li')].map(said)
  expect(figure('opinie', 'Bez odpowiedzi').value).toBe(
    opinions.filter((opinion) => opinion.includes('Czeka na odpowiedź')).length,
  )
  expect(figure('opinie', 'Średnia ocena').value).toBe(numberAfter('opinie', 'średnia'))
  expect(figure('panel', 'opinii dziś').value).toBe(opinions.filter((opinion) => opinion.includes('DZIŚ')).length)
})

it('a contract is as its end says', () => {
  // Turns 27.07.2026 into 2026-07-27, a form in which comparing text is the same as comparing
  // dates.
  const ends = column('sprzet', 'Data zakończenia', 1).map((day) => day.split('.').toReversed().join('-'))
  const expected = ends.map((day) => {
    // A contract that ends on 27 July itself is not yet expired, and one that ends on 10 September
    // is already active.
    if (day < '2026-07-27') return 'Wygasła'
    return day < '2026-09-10' ? 'Wygasa wkrótce' : 'Aktywna'
  })
  expect(column('sprzet', 'Status', 1)).toEqual(expected)
  // The data must hold all three states, or one of the rules above would go untested.
  expect(new Set(expected).size).toBe(3)
})

it('weighs the mean of the branches by their reviews', () => {
  // (4 × 2 + 5 × 1) / 3 is 4.33, while a plain mean of the two would be 4.5.
  const mean = weightedMean([
    { avg: 4, count: 2 },
    { avg: 5, count: 1 },
  ])
  expect(mean.toFixed(1)).toBe('4.3')
})

// Pairs each address with the menu entry that must be marked as current. The shift exchange has no
// entry of its own and stands under the schedule. A new mockup needs a row here to be covered.
it.each([
  ['panel', 'Panel główny'],
  ['pos', 'POS'],
  ['faktury', 'Faktury sprzedażowe'],
  ['faktury-zakupowe', 'Faktury zakupowe'],
  ['grafik', 'Grafik'],
  ['gielda-zastepstw', 'Grafik'],
  ['czas-pracy', 'Czas pracy'],
  ['haccp', 'HACCP'],
  ['opinie', 'Opinie Google'],
  ['sprzet', 'Sprzęt'],
])('%s stands under %s, is kept from search engines, leads nowhere and sends nothing', (name, entry) => {
  const page = documents.get(`/mockupy/${name}`)!
  expect([...page.querySelectorAll('.k-entry[aria-current]')].map(said)).toEqual([entry])
  expect(page.head.innerHTML).toContain('content="noindex, nofollow"')
  // A button inside a screen needs type="button", since one of type submit fails here just as a
  // link or a form does.
  expect(page.querySelectorAll('a, form, button[type=submit], template')).toHaveLength(0)
  expect([...page.querySelectorAll('script[src]')].map((script) => script.getAttribute('src'))).toEqual([
    'mockups/frame.script.ts',
  ])
})
