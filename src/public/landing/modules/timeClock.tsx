/*
 * Describes the page about recording working time with an NFC tag, purely as data. The object
 * passes through pages.tsx, where canonical becomes the path and the remaining fields reach
 * LandingPage as props together with it. From there the text is split by purpose: search metadata,
 * the hero, the problem, the explanation, the features and the closing call. The price in the FAQ
 * is not typed in but asked from priceOf while the module loads, so a change in the price list
 * reaches the sentence without an edit here. Icons are imported as components and handed over
 * undrawn.
 */
import { BanknoteArrowDown, Calculator, ListChecks, MapPin, Moon, Nfc, PencilLine, UserCheck } from 'lucide-react'
import { priceOf, softwareApplication } from '../common'
import type { LandingPageConfig } from '../config'

/**
 * satisfies checks the object against LandingPageConfig without widening it, so a missing or
 * misspelt field fails in type checking while the literal values keep their own types. The id
 * employees stands twice, in priceId and in the priceOf call of the last answer, and both must
 * name the same package or the page would quote two prices. Some promises are repeated as well:
 * the location check is for chosen people in both the MapPin feature and the FAQ, and hours
 * corrected by hand appear in a feature and in two answers. Edit such pairs together.
 */
export default {
  seoTitle: 'Ewidencja czasu pracy NFC w gastronomii | Kelmora',
  seoDescription:
    'Pracownik przykłada telefon do taga NFC i zapisuje wejście lub wyjście. Kelmora liczy godziny, mnoży je przez stawki i porównuje z grafikiem.',
  canonical: '/ewidencja-czasu-pracy-nfc',
  seoKeywords: 'ewidencja czasu pracy, rejestracja czasu pracy NFC, godziny pracy gastronomia, odbicie telefonem',
  jsonLd: softwareApplication('Kelmora: czas pracy', 'Rejestracja wejść i wyjść telefonem przy tagu NFC.'),
  priceId: 'employees',
  badge: 'Wejście i wyjście telefonem',
  h1: 'Ewidencja czasu pracy',
  h1Highlight: 'z taga NFC przy drzwiach',
  heroSubtitle:
    'Naklejka przy wejściu i telefon pracownika zastępują zeszyt. Godziny od razu mnożą się przez stawkę z umowy.',
  picture: {
    name: 'work-hours.webp',
    alt: 'Lista wejść i wyjść ze stawką i kwotą za każdą zmianę',
  },
  painPoints: [
    {
      quote: 'Wpisałem się od dziesiątej',
      description: 'Przyszedł za piętnaście jedenasta. W zeszycie wszyscy są punktualni.',
    },
    {
      quote: 'Dziesiątego siadam do godzin',
      description: 'Kartki, zdjęcia kartek i kalkulator. Jedna pomyłka i zaczynasz od nowa.',
    },
    { quote: 'Dostałam za mało', description: 'Ona ma swoje zapiski, Ty swoje, a prawdy nie ma nikt.' },
    { quote: 'Kto wczoraj zamykał?', description: 'Grafik mówi jedno, a ludzie zamienili się między sobą.' },
  ],
  introSections: [
    {
      heading: 'Telefon do taga i do pracy',
      paragraphs: [
        'Przyklejasz tag NFC tam, gdzie zespół wchodzi do pracy, i dodajesz jego numer w ustawieniach lokalu. Pracownik otwiera zegar, naciska „Skanuj” i przykłada telefon.',
        'Pierwsze odbicie to przyjście, następne to wyjście. Tag z innego lokalu nie zadziała.',
      ],
    },
  ],
  features: [
    {
      icon: Nfc,
      title: 'Zwykły tag',
      description: 'Wystarczy naklejka albo brelok NFC. Czytnika na ścianie nie montujesz.',
    },
    {
      icon: MapPin,
      title: 'Tylko na miejscu',
      description: 'Możesz wymagać, żeby telefon był w pobliżu lokalu. Włączasz to wybranym osobom.',
    },
    {
      icon: Calculator,
      title: 'Kilka stawek',
      description: 'Sala, bar i noc mogą być płatne inaczej. Podwyżka nie zmienia dawnych godzin.',
    },
    {
      icon: ListChecks,
      title: 'Dni do wyjaśnienia',
      description: 'Brak wyjścia, praca bez zmiany w grafiku i godziny wpisane dwa razy stoją na jednej liście.',
    },
    {
      icon: Moon,
      title: 'Praca po północy',
      description: 'Zegar wie, że zmiana zaczęła się wczoraj, i pyta, czy ją zakończyć.',
    },
    {
      icon: BanknoteArrowDown,
      title: 'Wypłata z kasy',
      description: 'Płacisz gotówką? Kwota od razu wychodzi z kasy, którą wskażesz.',
    },
    {
      icon: PencilLine,
      title: 'Poprawki z oznaczeniem',
      description: 'Godziny zmienione ręcznie mają swój znak na liście.',
    },
    {
      icon: UserCheck,
      title: 'Własne godziny',
      description: 'Pracownik widzi swoje wpisy i wie, skąd wzięła się kwota.',
    },
  ],
  comparison: {
    withoutLabel: 'Z zeszytem',
    rows: [
      { without: 'Godzinę wpisuje się z pamięci', with: 'Godzinę zapisuje odbicie' },
      { without: 'Sumujesz na koniec miesiąca', with: 'Suma rośnie po każdej zmianie' },
      { without: 'Kolega wpisuje kolegę', with: 'Każdy odbija się na swoim koncie' },
      { without: 'O braku wyjścia dowiadujesz się przy wypłacie', with: 'Brak wyjścia widać na liście' },
    ],
  },
  benefitsSections: [
    {
      heading: 'Wypłata w jednej tabeli',
      paragraphs: [
        'Dla każdej osoby widzisz godziny, podstawę i premię oraz to, ile dostaje przelewem, a ile gotówką. Najpierw wyjaśniasz różnice z grafikiem, potem płacisz.',
      ],
    },
  ],
  transformation: {
    heading: 'Dzień przed wypłatą',
    paragraphs: [
      'Otwierasz podsumowanie. Trzy dni są do wyjaśnienia: jedna osoba nie odbiła wyjścia, dwie zostały dłużej. Poprawiasz je i robisz przelewy.',
    ],
    kicker: 'Kalkulator zostaje w szufladzie.',
  },
  faq: [
    {
      question: 'Czy zadziała na każdym telefonie?',
      answer:
        'Nie. W przeglądarce tagi czyta Chrome na Androidzie, gdy telefon ma NFC. Przeglądarka iPhone’a ich nie czyta: wtedy godziny wpisuje się ręcznie.',
    },
    {
      question: 'Czy mogę zabronić wpisywania godzin ręcznie?',
      answer: 'Tak, osobno w każdym lokalu. Pracownicy będą się tylko odbijać, a godziny nadal poprawi kierownik.',
    },
    {
      question: 'Czy system liczy nadgodziny i składki?',
      answer: 'Nie. Daje godziny, stawki i kwoty, z których policzy je księgowość.',
    },
    {
      question: 'Czy Kelmora śledzi, gdzie jest pracownik?',
      answer: 'Nie. Położenie sprawdza tylko przy odbiciu i tylko u osób, którym to włączysz.',
    },
    {
      question: 'Ile to kosztuje?',
      answer: `Czas pracy jest w pakiecie Pracownicy: ${priceOf('employees')} netto miesięcznie za lokal. Tagi kupujesz osobno.`,
    },
  ],
  related: [
    {
      href: '/pakiet-pracownicy-czas-pracy-grafiki',
      label: 'Ile kosztują pomyłki w godzinach',
      description: 'Kalkulator na stronie pakietu Pracownicy.',
    },
    { href: '/grafik-pracy-w-restauracji', label: 'Grafik pracy', description: 'Plan, z którym porównasz odbicia.' },
    { href: '/kasa-podreczna-kp-kw', label: 'Kasa podręczna', description: 'Skąd wychodzą wypłaty w gotówce.' },
  ],
  ctaTitle: 'Przyklej pierwszy tag',
  ctaSubtitle: 'Na próbę wystarczy jeden telefon i jedna naklejka.',
} satisfies LandingPageConfig
