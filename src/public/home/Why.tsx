/*
 * Argues for the product with three illustrated reasons, four shorter ones and a closing link to
 * sign up. Shifts, Deadlines and Price draw the illustrations from fixed text; reasons holds them
 * as ready elements, and Why sets each inside a Piece, which makes it inert and gives it a spoken
 * description. The dates in the drawings all count from one day, Friday 22 January 2027, the same
 * evening that Evening settles. Why also brings in home/below.css.
 */
import { ArrowRight } from 'lucide-react'
import { Chapter } from '../frame/Chapter'
import { Ticks } from '../frame/Ticks'
import { PageStyles } from '../frame/files'
import { Line, Piece } from './Piece'

/**
 * Each day comes with its shifts, written as hours, one space, then a name. Shifts relies on that
 * single space, so the hours use a dash with no spaces around it.
 */
const shifts = [
  ['pt 22', ['09–17 Iga', '14–22 Adam', '16–00 Jakub', '16–00 Nina']],
  ['sb 23', ['09–17 Iga', '14–22 Adam', '16–00 Nina', '17–01 Jakub']],
  ['nd 24', ['14–22 Adam', '16–00 Nina', '17–22 Marek']],
] as const

/**
 * One list per day, with the day itself as the first item. Days may differ in the number of
 * shifts: the last one has three, the others four.
 */
const Shifts = () => (
  <div className="s-shifts">
    {shifts.map(([day, people]) => (
      <ul key={day}>
        <li>{day}</li>
        {people.map((shift) => {
          // '09–17' and the name come apart at the space. Only the first two parts are kept, so a
          // surname after a second space would vanish.
          const [hours, name] = shift.split(' ')
          // The whole text is the key, since hours repeat within a day: two people start at 16 on
          // Friday.
          return (
            <li key={shift}>
              {hours} <b>{name}</b>
            </li>
          )
        })}
      </ul>
    ))}
  </div>
)

/**
 * The days left are written by hand and count from 22 January: 9 to 31 January, 12 to 3 February
 * and 21 to 12 February. Changing a date means counting again, and keeping the soonest first.
 */
const Deadlines = () => (
  <ul className="k-rows">
    <Line title="Miejski E (WA 4X118)" note="Przegląd techniczny - 31.01.2027" value="za 9 dni" />
    <Line title="Nina Kurek" note="Umowa kończy się 3 lutego 2027" value="za 12 dni" />
    <Line title="Iga Malinowska" note="Badania ważne do 12 lutego 2027" value="za 21 dni" />
  </ul>
)

/**
 * The line is a drawing, not a plot of stored prices. In SVG the vertical axis grows downwards, so
 * going from 34 to 6 shows a rise, in keeping with the +14,1%. With preserveAspectRatio set to
 * none, the line stretches to fill whatever box the styles give it.
 */
const Price = () => (
  <div className="s-price">
    <p>
      Mozzarella, ostatnia cena netto za kg
      <b>
        36,40<small> zł</small>
      </b>
      <span>
        <em>+14,1%</em> od zakupu 8 stycznia
      </span>
    </p>
    <svg viewBox="0 0 100 40" preserveAspectRatio="none" aria-hidden>
      <path d="M0 34 17 32 34 33 50 24 67 28 84 26 100 6" />
    </svg>
  </div>
)

/**
 * The text in shows becomes the hidden caption of the drawing, so it has to say what the piece
 * displays and change along with it. Titles are React keys and must differ.
 */
const reasons = [
  {
    shows: 'Grafik na trzy dni',
    piece: <Shifts />,
    title: 'Mniej przepisywania',
    text: 'Czujnik, telefon i kasa zapisują to, co inaczej trafia na kartki.',
    points: [
      'Generator proponuje grafik, Ty go poprawiasz',
      'Godziny liczą się z odbić NFC',
      'Temperatury wpisują czujniki WiFi',
      'Faktura powstaje z rachunku',
    ],
  },
  {
    shows: 'Lista terminów, które się zbliżają',
    piece: <Deadlines />,
    title: 'Spokój przy kontroli',
    text: 'Kontroler pyta, a Ty otwierasz telefon: rejestry, umowy i badania są w jednym miejscu.',
    points: [
      'Rejestry HACCP w telefonie',
      'Umowy pracowników i badania Sanepid',
      'Historia każdej transakcji i faktury',
      'Alerty o kończących się terminach',
    ],
  },
  {
    shows: 'Historia ceny mozzarelli',
    piece: <Price />,
    title: 'Wiesz gdzie idą pieniądze',
    text: 'Widać, co podrożało, u którego dostawcy i na co idzie najwięcej.',
    points: [
      'Wydatki rozbite na kategorie',
      'Historia cen od dostawców',
      'Koszty każdego auta, sprzętu, lokalu',
      'Trendy i porównania miesięczne',
    ],
  },
]

/**
 * Pairs of title and text, shown without drawings; the title doubles as the React key.
 */
const also = [
  ['Wszystko w telefonie', 'Sprzedaż, grafik i lodówki sprawdzisz z domu.'],
  ['Zespół wie co robić', 'Każdy widzi swoją zmianę i swoje zadania.'],
  ['Rośniesz? Rośniemy z Tobą', 'Drugi lokal dodajesz w tym samym koncie i kopiujesz do niego menu.'],
  ['Działa od pierwszego dnia', 'Zaczynasz od menu i kasy. Magazyn i grafik dołożysz, kiedy zechcesz.'],
] as const

export const Why = () => (
  <Chapter
    id="dlaczego-warto"
    about="Co Ci to da?"
    title={'Dlaczego warto? Bo\u00A0w końcu odzyskasz kontrolę'}
    text="Zamykanie lokalu o drugiej w nocy to liczenie kasy, przepisywanie kartek i pytanie, kto jutro otwiera. W Kelmorze te trzy rzeczy są w jednym miejscu."
  >
    <PageStyles file="home/below.css" />
    <ul className="s-why">
      {reasons.map(({ shows, piece, title, text, points }) => (
        <li key={title}>
          <Piece shows={shows}>{piece}</Piece>
          <h3>{title}</h3>
          <p>{text}</p>
          <Ticks>{points}</Ticks>
        </li>
      ))}
    </ul>
    <ul className="s-also">
      {also.map(([title, text]) => (
        <li key={title}>
          <h3>{title}</h3>
          <p>{text}</p>
        </li>
      ))}
    </ul>
    <div className="s-said">
      <div>
        <p>Załóż konto, wpisz pierwsze danie i nabij je na kasę.</p>
        <p>
          Kelmora <b>zdejmuje Ci obowiązki z głowy</b>, jeden po drugim.
        </p>
      </div>
      <a className="k-btn k-btn--primary s-call" href="/auth?tab=signup">
        Sprawdź za darmo <ArrowRight aria-hidden />
      </a>
    </div>
  </Chapter>
)
