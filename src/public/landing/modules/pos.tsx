/*
 * Supplies the Polish content of the point-of-sale landing page as one default-exported object,
 * with no component or rendering logic of its own. The object literal is evaluated once, on first
 * import. At that moment priceOf and softwareApplication run, and their results are stored as
 * finished values. Later imports receive the same object, so a change made to it by one consumer
 * would be seen by the others. The icons are stored as component references, not as elements, so
 * whatever draws the feature list has to render them itself. LandingPageConfig is a type-only
 * import and leaves nothing at runtime.
 */
import { CreditCard, KeyRound, Monitor, Printer, Scale, Settings2, Tv, Wallet, WifiOff } from 'lucide-react'
import { priceOf, softwareApplication } from '../common'
import type { LandingPageConfig } from '../config'

/**
 * The `satisfies` at the end checks this literal against LandingPageConfig, so a missing or
 * misspelt key fails type checking, while the object keeps its own inferred type. Amounts come
 * from priceOf instead of being typed into the copy: the 'pos' id is looked up for the search
 * description and again for the FAQ answer on a second till, which adds 'extra_pos_station'.
 * Strings holding such a call need backticks; in ordinary quotes the placeholder would appear
 * literally. The sentences add "netto miesięcznie" but no currency, so the returned value must
 * read as a complete price.
 */
export default {
  seoTitle: 'System POS dla restauracji — kasa, która działa bez internetu | Kelmora',
  seoDescription: `System POS z wariantami i dodatkami, drukarką fiskalną i zmianami kasjerów. Pakiet POS: ${priceOf('pos')} netto miesięcznie.`,
  canonical: '/system-pos-dla-restauracji',
  seoKeywords: 'system POS, POS dla restauracji, kasa dla restauracji, program do kasy, kasa na tablecie',
  jsonLd: softwareApplication('Kelmora POS', 'Kasa dla restauracji z drukarką fiskalną i pracą bez internetu.'),
  priceId: 'pos',
  badge: 'Kasa',
  h1: 'System POS dla restauracji',
  h1Highlight: 'także bez internetu',
  heroSubtitle:
    'Dotykasz dania, wybierasz rozmiar i dodatki, przyjmujesz zapłatę. Drukarka wydaje paragon, a kuchnia już gotuje.',
  picture: {
    name: 'till.webp',
    alt: 'Kasa: dania na kafelkach i rachunek z sumą i przyciskiem „Zapłać”',
  },
  painPoints: [
    { quote: 'Internet padł w piątek o dwudziestej', description: 'Kolejka stoi, a na kasie kręci się kółko.' },
    { quote: 'Połowa kartą, połowa gotówką', description: 'Kasjer liczy na kartce i nabija dwa razy.' },
    { quote: 'Brakuje stu złotych', description: 'Na kasie stały trzy osoby i żadna nic nie wie.' },
    { quote: 'Paragon wyszedł czy nie?', description: 'Drukarka zamrugała, więc ktoś drukuje jeszcze raz.' },
  ],
  introSections: [
    {
      heading: 'Bez sieci sprzedajesz dalej',
      paragraphs: [
        'Otwarta kasa zapisuje sprzedaż na urządzeniu i wysyła ją, gdy internet wróci. Nagrody i kupony stałych gości muszą na niego poczekać.',
      ],
    },
    {
      heading: 'Każdy paragon raz',
      paragraphs: [
        'Jeśli drukarka nie potwierdzi wydruku, kasa pyta, czy paragon wyszedł. Dopiero po odpowiedzi drukuje brakujący.',
      ],
    },
  ],
  features: [
    {
      icon: Settings2,
      title: 'Warianty i dodatki',
      description: 'Rozmiar, ciasto i sosy, z ceną albo pierwszą sztuką gratis.',
    },
    {
      icon: Wallet,
      title: 'Zmiany kasjerów',
      description: 'Każdy liczy szufladę na początku i na końcu. Przy różnicy stoi nazwisko.',
    },
    { icon: KeyRound, title: 'PIN zamiast logowania', description: 'Kilka osób sprzedaje na jednym tablecie.' },
    {
      icon: CreditCard,
      title: 'Płatności na części',
      description: 'Część gotówką, część kartą, albo każdy za siebie.',
    },
    { icon: Printer, title: 'Drukarka fiskalna', description: 'Modele online firm Posnet i Novitus.' },
    { icon: WifiOff, title: 'Kolejka wysyłki', description: 'Widać, ile sprzedaży czeka jeszcze na sieć.' },
    { icon: Monitor, title: 'Ekran klienta', description: 'Gość czyta swoje zamówienie, zanim zapłaci.' },
    { icon: Tv, title: 'Numerki', description: 'Na telewizorze widać, co się robi i co można odebrać.' },
    { icon: Scale, title: 'Na wagę i w zestawie', description: 'Antipasti za kilogram i lunch z wyborem dań.' },
  ],
  comparison: {
    withoutLabel: 'Sama kasa fiskalna',
    rows: [
      { without: 'Nabijasz numer towaru', with: 'Dotykasz kafelka z nazwą dania' },
      { without: 'Danie się skończyło, a ktoś je sprzedał', with: 'Wyłączone danie jest przekreślone na każdej kasie' },
      { without: 'Pomyłkę opisujesz na kartce', with: 'Przy anulowanym zamówieniu stoi godzina i powód' },
      { without: 'Obrót znasz po raporcie dobowym', with: 'Sprzedaż z dziś sprawdzasz w telefonie' },
      { without: 'Fakturę wypisujesz od nowa', with: 'Powstaje z zamówienia, które już nabito' },
    ],
  },
  benefitsSections: [
    {
      heading: 'Magazyn liczy się przy okazji',
      paragraphs: ['Przypisz do pizzy mąkę, ser i sos. Kasa odejmie je przy każdej sprzedaży.'],
    },
  ],
  transformation: {
    heading: 'Zamknięcie kasy o północy',
    paragraphs: [
      'Ola liczy banknoty i wpisuje kwotę z terminala. Program pokazuje, ile powinno być w szufladzie i ile przyszło z platform dostaw.',
    ],
    kicker: 'Zmiana jest zamknięta, zanim wystygnie piec.',
  },
  faq: [
    {
      question: 'Na czym uruchomię kasę?',
      answer:
        'Na komputerze, tablecie albo telefonie z przeglądarką. Z drukarką w sieci lokalu łączy się okno kasy na komputerze. Zwykła przeglądarka tego nie potrafi.',
    },
    {
      question: 'Jakie drukarki obsługuje?',
      answer:
        'Drukarki fiskalne online firm Posnet i Novitus oraz Fawag Box. Na prawdziwej drukarce Novitus kasa jeszcze nie drukowała, a Elzab nie udostępnia opisu swojego protokołu, więc jego drukarek nie sprawdziliśmy. Drukarki ESC/POS działają, ale nie drukują paragonów fiskalnych.',
    },
    {
      question: 'Czy mogę zostawić obecną kasę fiskalną?',
      answer: 'Tak. Paragon wydajesz wtedy z niej, a w Kelmorze potwierdzasz, że wyszedł.',
    },
    {
      question: 'Ile kosztuje druga kasa?',
      answer: `Pakiet POS kosztuje ${priceOf('pos')} netto miesięcznie za lokal, a każde dodatkowe stanowisko ${priceOf('extra_pos_station')}.`,
    },
    {
      question: 'Co zrobić, gdy kasjer się pomyli?',
      answer:
        'Przed zapłatą zmienić ilość albo usunąć pozycję. Po zapłacie anulować zamówienie, podać powód i oddać gościowi pieniądze.',
    },
  ],
  related: [
    { href: '/system-kds-dla-kuchni', label: 'Ekran kuchni', description: 'Dokąd idzie zamówienie po zapłacie.' },
    {
      href: '/integracja-uber-eats-bolt-wolt',
      label: 'Platformy dostaw',
      description: 'Uber Eats, Bolt i Wolt na tej samej kasie.',
    },
    { href: '/faktury-ksef-dla-gastronomii', label: 'Faktury i KSeF', description: 'Co dzieje się z NIP-em gościa.' },
    { href: '/kasa-podreczna-kp-kw', label: 'Kasa podręczna', description: 'Wpłaty i wypłaty poza sprzedażą.' },
  ],
  ctaTitle: 'Wpisz pięć dań i sprzedaj pierwsze',
  ctaSubtitle: 'Kasę wypróbujesz w przeglądarce, zanim podłączysz drukarkę.',
} satisfies LandingPageConfig
