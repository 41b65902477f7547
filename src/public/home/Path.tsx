/*
 * Follows one dish through the venue, then lists what the program covers. Path walks through steps
 * to build an ordered list in which each item pairs a small drawing with a time, a role and a
 * sentence, and then walks through inside for the plain list below. The drawings reuse Line and
 * Ticket, so they share their markup with the other pictures on the home page. All figures are
 * fixed text and tell the same evening as the receipt in Evening.
 */
import { Bell } from 'lucide-react'
import type { ReactNode } from 'react'
import { Chapter } from '../frame/Chapter'
import { Pizza } from '../frame/Pizza'
import { Line, Ticket } from './Piece'

/**
 * One stop on the axis of time. The drawing is hidden from assistive technology, so the other
 * three fields must tell the story without it.
 */
interface Step {
  /**
   * Shown as written and never sorted by, so the order of the array is the order of events. Times
   * may repeat: three steps share 19:42.
   */
  time: string
  /**
   * Both the heading and the React key, so no two steps may have the same one.
   */
  who: string
  text: string
  /**
   * Rendered inside an inert block, which keeps the button within Ticket out of reach of clicks
   * and the Tab key.
   */
  sees: ReactNode
}

/**
 * The figures have to agree with each other and with Evening: table 12 takes the order, calls the
 * waiter and pays 206 zł at 20:50, the time printed on the receipt. That sum is the bill for the
 * whole table, not for the one pizza followed here. The ticket's dish has no isDone, so it reads 0
 * / 1 with an empty bar, as fits an order that has just come in. Line gives a list item, which is
 * why the stock step wraps its two in a list.
 */
const steps: readonly Step[] = [
  {
    time: '19:42',
    who: 'Kelner',
    text: 'Przyjmuje zamówienie przy stoliku 12.',
    sees: (
      <span className="s-path__dish">
        <b>Margherita</b>
        <Pizza kind="margherita" />
        <u>1</u>
      </span>
    ),
  },
  {
    time: '19:42',
    who: 'Kuchnia',
    text: 'Widzi je na ekranie, zanim kelner odejdzie.',
    sees: (
      <div className="k-kitchen">
        <Ticket number={218} table={12} wait="< 1 min" dishes={[{ name: 'Margherita' }]} />
      </div>
    ),
  },
  {
    time: '19:42',
    who: 'Magazyn',
    text: 'Odejmuje składniki przypisane do dania.',
    sees: (
      <ul className="k-rows">
        <Line title="Mozzarella" value="−0,12 kg" />
        <Line title="Kulki ciasta" value="−1 szt." />
      </ul>
    ),
  },
  {
    time: '19:51',
    who: 'Sala',
    text: 'Stolik sam woła kelnera po pizzę.',
    sees: (
      <span className="s-calls">
        <em>
          <Bell aria-hidden /> Odbierz!
        </em>
        <b>12</b>
        206 zł
      </span>
    ),
  },
  {
    time: '20:50',
    who: 'Kasa',
    text: 'Karta i paragon, a stolik czeka na sprzątnięcie.',
    sees: (
      <p className="s-sum">
        Razem
        <b>
          206<small> zł</small>
        </b>
      </p>
    ),
  },
  {
    time: '20:51',
    who: 'Ty',
    text: 'Widzisz wynik w telefonie, gdziekolwiek jesteś.',
    sees: (
      <p className="s-result">
        Sprzedaż razem
        <b>
          13 010<small> zł</small>
        </b>
        rok temu 11 504 zł
      </p>
    ),
  },
]

/**
 * Pairs of area and contents. The area serves as the React key as well as the heading, so it has
 * to stay unique.
 */
const inside = [
  [
    'Sprzedaż',
    'Kasa POS, stoliki i rezerwacje, ekran kuchni, ekran klienta, numerki, zamówienia z platform, QR menu, program lojalnościowy.',
  ],
  ['Zespół', 'Grafik, czas pracy przez NFC, urlopy, zastępstwa, umowy i badania, zadania, checklisty, szkolenia.'],
  [
    'Finanse',
    'Faktury sprzedażowe i kosztowe, KSeF, wydatki, kontrahenci, kasa podręczna, raporty dzienne i miesięczne.',
  ],
  ['Magazyn', 'Stany, przyjęcia towaru, składniki dań, historia cen, inwentaryzacja telefonem, listy zakupów.'],
  [
    'Higiena żywności',
    'Temperatury z czujników, dostawy, czystość, obróbka, odpady, działania naprawcze, raport dla Sanepidu.',
  ],
  ['Lokal', 'Sprzęt i naprawy, usterki, pojazdy, umowy z terminami, opinie Google, wiele lokali i franczyza.'],
] as const

/** One dish through all the screens, on one axis of time; then all that there is. */
export const Path = () => (
  <Chapter
    id="funkcje-szczegoly"
    about="Funkcje"
    title="Jedna margherita, cały lokal"
    text="Kelner przyjmuje zamówienie raz, a kuchnia, magazyn, kasa i Ty wiecie to samo."
  >
    <ol className="s-path">
      {steps.map(({ time, who, text, sees }) => (
        <li key={who}>
          <div className="s-path__see" inert aria-hidden data-nosnippet="">
            {sees}
          </div>
          <time>{time}</time>
          <h3>{who}</h3>
          <p>{text}</p>
        </li>
      ))}
    </ol>
    <ul className="s-inside">
      {inside.map(([title, text]) => (
        <li key={title}>
          <h3>{title}</h3>
          <p>{text}</p>
        </li>
      ))}
    </ul>
  </Chapter>
)
