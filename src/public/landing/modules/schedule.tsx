/*
 * Builds the content object for the staff-scheduling landing page, from search metadata down to
 * the closing call to action. The copy follows one sequence that its sections share: staffing
 * needs and availability go in, a generator produces a preview, and nothing changes until the
 * preview is saved. The cost estimate and the understaffing warning both belong to the stage
 * before saving, so wording that moves them later would conflict with the first intro section. As
 * the module exports plain data with icon references, editing text needs no change to logic, while
 * a new feature tile needs its icon added to this import.
 */
import {
  CalendarDays,
  CalendarOff,
  Coins,
  FileDown,
  Layers,
  Moon,
  Repeat,
  Smartphone,
  WandSparkles,
} from 'lucide-react'
import { priceOf, softwareApplication } from '../common'
import type { LandingPageConfig } from '../config'

/**
 * This page is priced under 'employees', and the amount appears in one place, the last FAQ answer;
 * the search description has none. The 11-hour rest limit is typed into both the first intro
 * section and the labour-code answer, so the two must change together, while the 12-hour shift
 * limit stands only in the answer. An example with the copy's own numbers: a shift from 18:00 to
 * 2:00 counts as one shift of 8 hours, under the 12-hour limit, and with 11 hours of rest the next
 * could start at 13:00 without a warning. The reservations and restaurant pages link to this
 * canonical path as literal text.
 */
export default {
  seoTitle: 'Grafik pracy w restauracji — generator i zastępstwa | Kelmora',
  seoDescription:
    'Grafik pracy dla gastronomii: dyspozycyjność, generator miesiąca, zastępstwa jednym zapytaniem i porównanie z przepracowanymi godzinami.',
  canonical: '/grafik-pracy-w-restauracji',
  seoKeywords:
    'grafik pracy restauracja, program do grafików, grafik pracowników gastronomia, zastępstwa, dyspozycyjność',
  jsonLd: softwareApplication(
    'Kelmora: grafik pracy',
    'Grafik dla lokalu gastronomicznego z generatorem i zastępstwami.',
  ),
  priceId: 'employees',
  badge: 'Grafik dla zespołu na zmiany',
  h1: 'Grafik pracy w restauracji',
  h1Highlight: 'gotowy do poprawek',
  heroSubtitle:
    'Kelmora zna godziny lokalu i to, kto kiedy może pracować. Z tego układa cały miesiąc, a Ty poprawiasz to, co wiesz lepiej.',
  picture: {
    name: 'schedule.webp',
    alt: 'Grafik na styczeń: zmiany zespołu w kalendarzu miesiąca',
  },
  painPoints: [
    {
      quote: 'Układam grafik w niedzielę do północy',
      description: 'Obok arkusza leży telefon z dwudziestoma wiadomościami, kto kiedy nie może.',
    },
    {
      quote: 'Szefie, jutro nie przyjdę',
      description: 'Jest dwudziesta druga, a Ty zaczynasz dzwonić od góry listy.',
    },
    { quote: 'Nie widziałem nowej wersji', description: 'Na grupie są trzy zdjęcia grafiku i każde jest inne.' },
    {
      quote: 'W sobotę było nas za mało, we wtorek za dużo',
      description: 'Ile osób potrzeba o której godzinie, wie tylko jedna osoba.',
    },
  ],
  introSections: [
    {
      heading: 'Miesiąc układa się z trzech rzeczy',
      paragraphs: [
        'Raz wpisujesz, ilu ludzi potrzeba i na jakich stanowiskach. Zespół podaje, kiedy może pracować i ile godzin chce. Generator łączy jedno z drugim i pokazuje podgląd.',
        'Nic się nie zmienia, dopóki go nie zapiszesz. Podgląd mówi też, gdzie brakuje obsady i kto miałby mniej niż 11 godzin odpoczynku.',
      ],
    },
    {
      heading: 'Ktoś nie może przyjść',
      paragraphs: [
        'Naciskasz jego zmianę i „Szukaj zastępstwa”. Kto jest wolny, dostaje e-mail i prośbę na stronie głównej. Zmianę bierze pierwszy chętny, a grafik poprawia się sam.',
      ],
    },
  ],
  features: [
    {
      icon: WandSparkles,
      title: 'Generator',
      description: 'Pierwszeństwo ma ten, komu najwięcej brakuje do jego godzin. Zmiany wpisane ręcznie zostają.',
    },
    {
      icon: CalendarDays,
      title: 'Miesiąc, tydzień, lista',
      description: 'Cały zespół naraz albo tylko jedna osoba.',
    },
    { icon: Repeat, title: 'Zastępstwa', description: 'Prosi o nie kierownik albo sam pracownik, w swojej zmianie.' },
    {
      icon: Layers,
      title: 'Stanowiska',
      description: 'Pizzer dostaje zmiany przy piecu, a kelnerka na sali. Jedna osoba może umieć jedno i drugie.',
    },
    { icon: Moon, title: 'Zmiany po północy', description: 'Od 18:00 do 2:00 to jedna zmiana.' },
    {
      icon: CalendarOff,
      title: 'Urlopy i zwolnienia',
      description: 'Stoją w tym samym kalendarzu, a generator omija te dni.',
    },
    {
      icon: Coins,
      title: 'Szacowany koszt',
      description: 'Zanim zapiszesz miesiąc, widzisz, ile będzie kosztował przy stawkach z umów.',
    },
    { icon: Smartphone, title: 'Zmiany w telefonie', description: 'Pracownik widzi każdą poprawkę od razu.' },
    { icon: FileDown, title: 'PDF na ścianę', description: 'Drukujesz ten widok, który masz na ekranie.' },
  ],
  comparison: {
    withoutLabel: 'Z arkuszem',
    rows: [
      { without: 'Dyspozycje zbierasz z wiadomości', with: 'Każdy ma swoje godziny w profilu' },
      { without: 'Zastępstwa szukasz przez telefon', with: 'Wysyłasz jedno zapytanie do wolnych osób' },
      { without: 'Krąży kilka wersji grafiku', with: 'Jest jedna i widzi ją cały zespół' },
      { without: 'Koszt znasz po wypłacie', with: 'Szacunek masz przed zapisaniem' },
      { without: 'Brak ludzi wychodzi w piątek wieczorem', with: 'Podgląd pokazuje niepełną obsadę' },
    ],
  },
  benefitsSections: [
    {
      heading: 'Przed wypłatą porównasz plan z pracą',
      paragraphs: [
        'Godziny z grafiku stoją obok godzin z odbić. Lista pokazuje tylko dni, które się różnią: ktoś nie przyszedł, został dłużej albo zapomniał się wypisać.',
      ],
    },
  ],
  transformation: {
    heading: 'Piątek, szesnasta',
    paragraphs: [
      'Tomek nie przyjdzie. Wysyłasz zapytanie i wracasz do gości. Gdy zaglądasz do grafiku, na jego zmianie stoi już Kuba.',
    ],
    kicker: 'Nikt nie musiał dzwonić.',
  },
  faq: [
    {
      question: 'Czy grafik układa sztuczna inteligencja?',
      answer:
        'Nie. Układają go zasady, które znasz: zapotrzebowanie lokalu, dyspozycyjność, stanowiska i liczba dni pracy z rzędu.',
    },
    {
      question: 'Czy pracownik sam wpisze, kiedy może pracować?',
      answer: 'Tak, gdy otworzysz mu jego profil w uprawnieniach. Możesz też wpisać to za niego.',
    },
    {
      question: 'Czy Kelmora pilnuje kodeksu pracy?',
      answer:
        'Podgląd generatora ostrzega przed odpoczynkiem krótszym niż 11 godzin i zmianą dłuższą niż 12. Nadgodzin i norm system nie liczy.',
    },
    {
      question: 'Mam dwa lokale i wspólnych ludzi. Czy to zadziała?',
      answer: 'Tak. Pracownika przypisujesz do obu lokali, a każdy lokal ma swój grafik.',
    },
    {
      question: 'Ile kosztuje grafik?',
      answer: `Jest w pakiecie Pracownicy, za ${priceOf('employees')} netto miesięcznie za lokal.`,
    },
  ],
  related: [
    {
      href: '/pakiet-pracownicy-czas-pracy-grafiki',
      label: 'Pakiet Pracownicy',
      description: 'Wszystko dla zespołu i kalkulator oszczędności.',
    },
    {
      href: '/ewidencja-czasu-pracy-nfc',
      label: 'Ewidencja czasu pracy NFC',
      description: 'Telefon przy drzwiach zapisuje wejście i wyjście.',
    },
    {
      href: '/kalkulator-kosztow-pracownika',
      label: 'Kalkulator kosztów pracownika',
      description: 'Od kwoty brutto do kosztu jednej godziny.',
    },
  ],
  ctaTitle: 'Ułóż następny miesiąc tutaj',
  ctaSubtitle: 'Dodaj zespół, wpisz godziny i zobacz podgląd.',
} satisfies LandingPageConfig
