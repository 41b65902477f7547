/*
 * Holds the four troubles of an owner's day and builds, for each, the small mock screen that
 * answers it. The screens are made of the shared building blocks from Piece and filled with fixed
 * Polish text, so nothing is fetched and no state is kept. The exported list creates the screen
 * elements while the module loads, which is why the components, being constants, have to stand
 * above it. Numbers that appear in a heading, in a screen and in a caption are typed separately
 * and have to be changed together.
 */
import { Check, Download } from 'lucide-react'
import type { ReactNode } from 'react'
import { Account, Line, Piece, Ticket } from './Piece'

/**
 * The piece is a ready element, not a component, so whoever shows the list places it as it is and
 * passes no props. Solutions are pairs in a fixed order, title first and explanation second; the
 * labels in the tuple type only document that order.
 */
interface Problem {
  problem: string
  description: string
  piece: ReactNode
  solutions: readonly (readonly [title: string, desc: string])[]
}

/**
 * Name, permitted range, last reading. The readings are finished text with a decimal comma, and
 * each lies inside its range, for example 4,7 between 2 and 6. The name also serves as the React
 * key, so it has to be unique; the position in the list decides the shape of the curve.
 */
const coolers = [
  ['Chłodnia warzywna', '2 do 6 °C', '4,7 °C'],
  ['Witryna deserów', '2 do 8 °C', '4,4 °C'],
  ['Mroźnia', '−25 do −18 °C', '−21,6 °C'],
] as const

/** A cooler's day: it warms up, the compressor starts, it cools down. */
const curveOf = (cooler: number) =>
  Array.from({ length: 61 }, (_, step) => {
    // Two sine waves around 20 reach at most 3.5 + 1.5 = 5 either way, so the line stays between
    // 15 and 25, inside the band that the SVG path draws from 8 to 32. The cooler's index shifts
    // both waves, so the three lines differ. No random number is used, so each render gives the
    // same curve.
    const height = 20 + 3.5 * Math.sin(step * 1.9 + cooler) + 1.5 * Math.sin(step * 0.7 + 2 * cooler)
    // The 61 steps run from 0 to 60, so x goes from 0 to 300, the full width of the viewBox. For
    // cooler 1 at step 0 the height is 20 + 2.95 + 1.36, which gives "0 24.3". In SVG y grows
    // downwards, so a larger height is drawn lower.
    return `${step * 5} ${height.toFixed(1)}`
  }).join(' ')

/**
 * The footer figure follows from the story: 3 coolers × 24 hourly readings × 31 days = 2 232.
 * Adding a cooler means working it out again. The button is a span, because this is a picture of
 * the product and nothing here can be pressed.
 */
const Temperatures = () => (
  <Piece shows="Temperatury trzech chłodni z całego miesiąca i przycisk „Raport dla Sanepidu”">
    <ul className="s-traces">
      {coolers.map(([name, range, last], index) => (
        <li key={name}>
          <span>
            {name}
            <small>{range}</small>
          </span>
          <svg viewBox="0 0 300 40" preserveAspectRatio="none" aria-hidden>
            <path d="M0 8h300v24H0z" />
            <polyline points={curveOf(index)} />
          </svg>
          <b>{last}</b>
        </li>
      ))}
    </ul>
    <p className="s-piece__foot">
      <span>31 dni, 2 232 odczyty</span>
      <span className="k-btn">
        <Download aria-hidden />
        Raport dla Sanepidu
      </span>
    </p>
  </Piece>
)

/**
 * Shared by both rows of the replacement list, so the wording and the tick stay the same in each.
 */
const available = (
  <>
    Dostępny <Check aria-hidden />
  </>
)

/**
 * Both people are free for the whole shift, since 14:00–23:00 and 10:00–23:00 each cover
 * 16:00–23:00. The two rows also match the "2 / 6" in the footer, which is typed text and doesn't
 * count them.
 */
const Replacement = () => (
  <Piece shows="Lista osób, które mogą przejąć zmianę, i przycisk „Wyślij zapytanie”">
    <h4>Szukaj zastępstwa</h4>
    <p>Piątek, 22 stycznia, 16:00–23:00</p>
    <ul className="k-rows">
      <Line title="Ewa Dudek" note="Dostępny: 14:00–23:00 · pasujące stanowisko" value={available} />
      <Line title="Paweł Król" note="Dostępny: 10:00–23:00 · pasujące stanowisko" value={available} />
    </ul>
    <p className="s-piece__foot">
      <span>2 / 6 dostępnych</span>
      <span className="k-btn">Wyślij zapytanie</span>
    </p>
  </Piece>
)

/**
 * Between them the two tickets show what the caption promises: waiting time, remarks and a ticked
 * dish. The late mark is set by hand and isn't worked out here from the 12 minutes, so changing
 * the time leaves the mark as it was.
 */
const Kitchen = () => (
  <Piece shows="Ekran kuchni: dwa zamówienia z czasem, uwagami i odhaczonymi daniami" isDark>
    <div className="k-kitchen">
      <Ticket
        number={214}
        table={7}
        wait="12 min"
        isLate
        dishes={[
          { name: 'Capricciosa', size: '32 cm', isDone: true },
          { name: 'Parma i rukola', size: '32 cm', note: 'bez rukoli' },
        ]}
      />
      <Ticket
        number={216}
        table={3}
        wait="7 min"
        note="Alergia: orzechy"
        dishes={[{ name: 'Quattro formaggi', size: '32 cm' }, { name: 'Diavola' }]}
      />
    </div>
  </Piece>
)

/**
 * The difference is typed, not calculated: 1 400,50 counted less 1 542,50 expected is −142,00. The
 * same 142 zł stands in the caption and in the problem's heading, so a new sum has to go into all
 * of them.
 */
const MissingCash = () => (
  <Piece shows="Rozliczenie zmiany: w kasie brakuje 142 zł">
    <Account
      lines={[
        ['Przeniesienia do sejfu', '−800,00'],
        ['Oczekiwana gotówka', '1 542,50', true],
        ['Policzona gotówka', '1 400,50', true],
      ]}
      difference="−142,00"
      isWrong
    />
    <p className="s-piece__foot">
      <span className="k-btn">Do sejfu</span>
      <span className="k-btn">Wpłata/Wypłata</span>
    </p>
  </Piece>
)

/** One day of an owner: what goes wrong at which hour, and the piece of the product that answers. */
export const problems: readonly Problem[] = [
  {
    problem: '11:20. Sanepid stoi w drzwiach',
    description: 'Segregator leży na zapleczu, a ostatni wpis jest z zeszłego wtorku.',
    piece: <Temperatures />,
    solutions: [
      ['Czujniki piszą dziennik', 'Co godzinę, także w nocy i w święta.'],
      ['Raport dla Sanepidu', 'Osiem rejestrów z miesiąca w jednym pliku PDF.'],
      ['Terminy badań', 'Przypomnienie 30 dni przed końcem.'],
      ['Checklisty w telefonie', 'Zespół odhacza mycie i dostawy.'],
    ],
  },
  {
    problem: '16:05. Kucharza nie ma',
    description: 'Dzwonisz po ludziach, a pierwsze zamówienia już wchodzą.',
    piece: <Replacement />,
    solutions: [
      ['Zastępstwa', 'Wolni dostają zapytanie. Kto pierwszy je przyjmie, ma zmianę w grafiku.'],
      ['Generator grafiku', 'Zna dyspozycje i stanowiska, podaje koszt.'],
      ['Odbicie telefonem', 'Przy tagu NFC w lokalu. Różnice z grafikiem widać na liście.'],
      ['Wypłaty', 'Godziny razy stawka i premia, dla każdej osoby.'],
    ],
  },
  {
    problem: '19:40. Pełna\u00A0sala, a bony giną',
    description: 'Kelner krzyczy do kuchni, kuchnia krzyczy do kelnera.',
    piece: <Kitchen />,
    solutions: [
      ['Ekran zamiast bonów', 'Kolejka, czas i uwagi, czytelne z dwóch metrów.'],
      ['Zamówienie przy stoliku', 'Kelner wysyła rundę z telefonu.'],
      ['Dostawy w tej samej kolejce', 'Bez pięciu tabletów przy kasie.'],
      ['QR menu', 'Gość zamawia i płaci sam.'],
    ],
  },
  {
    problem: '23:30. W kasie brakuje 142 zł',
    description: 'Wszyscy chcą do domu, a Ty liczysz trzeci raz.',
    piece: <MissingCash />,
    solutions: [
      ['Kasa wie, ile powinno być', 'Gotówka, karty i platformy osobno.'],
      ['Każda wypłata ma ślad', 'Kwotę, godzinę i osobę.'],
      ['Zmiana po zmianie', 'Wiesz, na której powstała różnica.'],
      ['Raporty dzienne', 'Utarg, terminal i platformy z każdego dnia.'],
    ],
  },
]
