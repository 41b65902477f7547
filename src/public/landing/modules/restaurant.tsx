/*
 * Provides the landing page content for venues with waiter service, built as a single object at
 * import time and exported for a page to render. Plain strings carry nearly all of it; priceOf and
 * softwareApplication fill in the rest before the export is available, so an exception in either
 * would make the import itself fail. The icon imported as Map hides JavaScript's built-in Map for
 * the whole module. Code added here that calls `new Map()` would get the icon component instead,
 * so rename the import first if a real map is needed.
 */
import { Armchair, Bell, CalendarClock, CookingPot, Layers, Map, Percent, ReceiptText, Split } from 'lucide-react'
import { priceOf, softwareApplication } from '../common'
import type { LandingPageConfig } from '../config'

/**
 * This page shares the 'pos' price id with the till and reservations pages, so a new amount behind
 * that id reaches all three, though the sentences around it are maintained separately. The cost
 * answer makes two lookups, 'pos' and 'extra_pos_station', and only the first is followed by
 * "netto miesięcznie". The outage answer must stay in step with the till page: both say an open
 * till keeps selling offline, and this one adds that the kitchen gets orders only once the network
 * returns. In `comparison.rows`, `with` is a reserved word, so code destructuring a row has to
 * rename it.
 */
export default {
  seoTitle: 'Program dla restauracji — plan sali, kelnerzy, kuchnia | Kelmora',
  seoDescription:
    'Program dla restauracji z obsługą kelnerską: plan stolików, otwarte rachunki, rundy dla kuchni, podział rachunku i rezerwacje.',
  canonical: '/program-dla-restauracji',
  seoKeywords: 'program dla restauracji, plan sali, obsługa stolików, program dla kelnera, podział rachunku',
  jsonLd: softwareApplication('Kelmora dla restauracji', 'Plan sali, rachunki przy stolikach i ekran kuchni.'),
  priceId: 'pos',
  badge: 'Dla lokali z kelnerami',
  h1: 'Program dla restauracji',
  h1Highlight: 'z salą na jednym ekranie',
  heroSubtitle:
    'Kelner otwiera rachunek przy stoliku, kuchnia dostaje kolejne rundy, a na planie sali widać, kto czeka i ile ma do zapłaty.',
  picture: {
    name: 'floor.webp',
    alt: 'Plan sali: stoliki ze swoim stanem i godziną rezerwacji',
  },
  painPoints: [
    {
      quote: 'Stolik osiem prosi o rachunek',
      description: 'Kelnerka poszła po niego pięć minut temu i po drodze dostała trzy zamówienia.',
    },
    { quote: 'Kto ma szóstkę?', description: 'Dwóch kelnerów jest pewnych, że ten drugi.' },
    { quote: 'Deser wyszedł z przystawką', description: 'Kuchnia dostała wszystko na jednej kartce.' },
    { quote: 'Policzmy każdemu osobno', description: 'Ośmiu gości, jeden paragon i kalkulator w telefonie.' },
  ],
  introSections: [
    {
      heading: 'Sala w kieszeni kelnera',
      paragraphs: [
        'Plan otwiera się też na telefonie. Kolor mówi, który stolik jest wolny, zajęty albo do sprzątnięcia, a na zajętym stoi kwota.',
      ],
    },
    {
      heading: 'Goście domawiają, rachunek zostaje jeden',
      paragraphs: [
        'Każdą rundę wysyłasz do kuchni osobno. Gdy jest gotowa, stolik na planie woła kelnera, choć reszta jeszcze się robi.',
      ],
    },
  ],
  features: [
    { icon: Map, title: 'Plan sali', description: 'Sale, piętra i ogródek z układem stolików takim jak u Ciebie.' },
    { icon: Armchair, title: 'Otwarty rachunek', description: 'Goście jedzą, domawiają i płacą na końcu.' },
    { icon: Split, title: 'Podział rachunku', description: 'Zaznaczasz pozycje jednej osoby i przyjmujesz zapłatę.' },
    { icon: Layers, title: 'Wspólny talerz', description: 'Kuchnia widzi, które dania mają wyjść na jednym talerzu.' },
    { icon: Bell, title: 'Wezwanie do odbioru', description: 'Na stoliku pojawia się „Odbierz!” i słychać dźwięk.' },
    {
      icon: CalendarClock,
      title: 'Rezerwacje na planie',
      description: 'Na zarezerwowanym stoliku stoi godzina, o której przyjdą goście.',
    },
    {
      icon: Percent,
      title: 'Rabaty z nazwiskiem',
      description: 'Sprawdzisz, kto ile ich dał. Możesz też wymagać powodu.',
    },
    {
      icon: ReceiptText,
      title: 'Faktura dla firmy',
      description: 'Gość podaje NIP przed zapłatą, a kasa pamięta jego firmę.',
    },
    {
      icon: CookingPot,
      title: 'Ekran kuchni',
      description: 'Na zamówieniu stoi numer stolika, a rundy są oddzielone.',
    },
  ],
  comparison: {
    withoutLabel: 'Z bloczkiem',
    rows: [
      { without: 'Kelner biegnie do kuchni z kartką', with: 'Wysyła zamówienie od stolika' },
      { without: 'Rachunek leży w szufladzie przy barze', with: 'Otwiera go każda kasa i każdy kelner' },
      { without: 'Wolne stoliki liczysz wzrokiem', with: 'Ich liczba stoi nad planem' },
      {
        without: 'Goście wyszli i nikt nie wie, czy zapłacili',
        with: 'Nieopłacony rachunek zostaje przy stoliku, aż ktoś go rozliczy',
      },
      { without: 'Na koniec kelner liczy z pamięci', with: 'Każda sprzedaż ma swojego kelnera' },
    ],
  },
  benefitsSections: [
    {
      heading: 'Kelner dostaje tyle, ile potrzebuje',
      paragraphs: ['Wystarczą mu prawa do sprzedaży i stolików. Wypłaty, faktury i grafik zespołu zostają u Ciebie.'],
    },
  ],
  transformation: {
    heading: 'Sobota, pełna sala',
    paragraphs: [
      'Stoisz przy wejściu z telefonem. Dwójka płaci, jedenastka czeka na gości o ósmej, a przy czwórce trzeba posprzątać. Nikogo nie musisz o to pytać.',
    ],
    kicker: 'Nowych gości prowadzisz prosto do stolika.',
  },
  faq: [
    {
      question: 'Czy kelner potrzebuje osobnego urządzenia?',
      answer:
        'Nie. Zamówienia wysyła ze swojego telefonu, w przeglądarce. Zapłatę przyjmijcie na kasie z drukarką, bo telefon nie wydrukuje paragonu. Gdy włączysz zmiany kasjerów, każdy sprzedający potrzebuje w Kelmorze osobnej kasy.',
    },
    {
      question: 'Co, gdy w środku wieczoru zniknie internet?',
      answer:
        'Otwarta kasa sprzedaje dalej. Kuchnia dostanie zamówienia dopiero, gdy sieć wróci, więc kasa przypomina, żeby powiedzieć jej o nich samemu.',
    },
    {
      question: 'Czy dwóch kelnerów może obsługiwać jeden stolik?',
      answer: 'Tak. Obaj widzą ten sam rachunek i mogą do niego dopisywać.',
    },
    {
      question: 'Ile to kosztuje?',
      answer: `Plan sali, rezerwacje i ekran kuchni są w pakiecie POS za ${priceOf('pos')} netto miesięcznie. Każde dodatkowe stanowisko POS to ${priceOf('extra_pos_station')}.`,
    },
  ],
  related: [
    {
      href: '/rezerwacje-stolikow-online',
      label: 'Rezerwacje stolików',
      description: 'Kto przyjdzie, o której i gdzie usiądzie.',
    },
    { href: '/system-kds-dla-kuchni', label: 'Ekran kuchni', description: 'Co kucharz widzi po wysłaniu rundy.' },
    { href: '/qr-menu-dla-restauracji', label: 'QR menu', description: 'Gdy gość woli zamówić z telefonu.' },
    {
      href: '/grafik-pracy-w-restauracji',
      label: 'Grafik pracy',
      description: 'Ilu kelnerów stanie na sali w sobotę.',
    },
  ],
  ctaTitle: 'Narysuj swoją salę',
  ctaSubtitle: 'Dodaj stoliki, przeciągnij je na miejsca i otwórz pierwszy rachunek.',
} satisfies LandingPageConfig
