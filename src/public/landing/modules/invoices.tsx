/*
 * Builds the content for the landing page about KSeF invoices, covering both directions: sales
 * invoices going out from the till and purchase invoices coming in from suppliers. The two intro
 * sections set up that split, and the feature cards, comparison rows and FAQ keep returning to it,
 * so a change to one flow usually touches several blocks. The object is assembled once at import,
 * with priceOf and softwareApplication as its two function calls, and then exported without
 * further processing. Because those calls run at load, ../common has to be initialised first; an
 * import cycle leading from it back here could break that order.
 */
import { BadgeCheck, Banknote, FilePlus2, Inbox, Layers, Mail, Receipt, Repeat, Send } from 'lucide-react'
import { priceOf, softwareApplication } from '../common'
import type { LandingPageConfig } from '../config'

/**
 * The package id is 'finance' although the page speaks of invoices, because they are sold inside a
 * wider package, as the last FAQ answer says. That answer calls priceOf with the same id, so the
 * two must move together, and the package name beside it is typed by hand. Numbers in the story
 * have to add up when edited: seven invoices wait, five already have a location and category, and
 * two are left to fill in, 5 + 2 = 7. The petty cash page links to this canonical path, and
 * `related` here links back to that page, so renaming either address means editing both modules.
 */
export default {
  seoTitle: 'Faktury KSeF dla gastronomii — wysyłka i odbiór | Kelmora',
  seoDescription:
    'Wystawiaj faktury z kasy i wysyłaj je do KSeF. Faktury od dostawców pobierasz z KSeF i jednym przyciskiem robisz z nich wydatki.',
  canonical: '/faktury-ksef-dla-gastronomii',
  seoKeywords: 'KSeF gastronomia, faktury KSeF restauracja, program do faktur, e-faktura, faktura do paragonu',
  jsonLd: softwareApplication(
    'Kelmora: faktury i KSeF',
    'Faktury sprzedaży i zakupu dla lokalu gastronomicznego, z KSeF.',
  ),
  priceId: 'finance',
  badge: 'Krajowy System e-Faktur',
  h1: 'Faktury KSeF dla gastronomii',
  h1Highlight: 'prosto z kasy',
  heroSubtitle:
    'Gość podaje NIP przy płaceniu, a faktura idzie do KSeF. W drugą stronę wracają faktury od dostawców i czekają na Ciebie na liście.',
  picture: {
    name: 'invoices.webp',
    alt: 'Lista faktur sprzedaży z kwotami i stanem płatności',
  },
  painPoints: [
    { quote: 'Poproszę fakturę', description: 'Za gościem stoi kolejka, a Ty przepisujesz nazwę firmy z telefonu.' },
    {
      quote: 'Hurtownia przysłała już trzy upomnienia',
      description: 'Faktura była w mailu, którego nikt nie otwiera.',
    },
    {
      quote: 'Dwudziestego księgowa pisze o braki',
      description: 'Zbierasz papiery z auta, szuflady i kieszeni fartucha.',
    },
    { quote: 'Zapłaciliśmy to dwa razy', description: 'Raz z papieru, raz z PDF. Numer był ten sam.' },
  ],
  introSections: [
    {
      heading: 'Od Ciebie do gościa',
      paragraphs: [
        'Kasjer wpisuje NIP, a dane firmy pobiera z rejestru. Fakturę do zamówienia wystawia kasa albo Ty, z historii zamówień. Każdą inną, na przykład za przyjęcie, wystawiasz w biurze.',
      ],
    },
    {
      heading: 'Od dostawcy do Ciebie',
      paragraphs: [
        'System sam pobiera z KSeF nowe faktury zakupu. Wybierasz lokal i kategorię, naciskasz „Utwórz wydatek” i przechodzisz do następnej. Kelmora może zapamiętać sprzedawcę, a wtedy jego faktury przychodzą już opisane.',
      ],
    },
  ],
  features: [
    {
      icon: Send,
      title: 'Wysyłka do KSeF',
      description: 'Pojedynczo, kilka naraz albo automatycznie. Numer KSeF stoi na fakturze.',
    },
    {
      icon: BadgeCheck,
      title: 'UPO pod ręką',
      description: 'Potwierdzenie i plik XML pobierasz z faktury, której dotyczą.',
    },
    {
      icon: Inbox,
      title: 'Faktury od dostawców',
      description: 'Pobierają się tak często, jak ustawisz. Starsze pobierzesz za wybrane dni.',
    },
    {
      icon: Layers,
      title: 'Podział na lokale',
      description: 'Jeden rachunek za prąd rozłożysz na dwa lokale, kwotami albo po równo.',
    },
    {
      icon: FilePlus2,
      title: 'Pro forma, zaliczka, korekta',
      description: 'Przy korekcie wpisujesz, jak ma być. Różnicę liczy system.',
    },
    {
      icon: Repeat,
      title: 'Faktury cykliczne',
      description: 'Stały odbiorca dostaje fakturę w wybranym dniu miesiąca.',
    },
    { icon: Mail, title: 'PDF e-mailem', description: 'Wysyłasz go z faktury, z własnym logo.' },
    {
      icon: Banknote,
      title: 'Dane do przelewów',
      description: 'Nieopłacone faktury zebrane według dostawców, z kontem, tytułem i kwotą do skopiowania.',
    },
    {
      icon: Receipt,
      title: 'Ostrzeżenie o powtórce',
      description: 'Gdy ktoś wpisał już ten dokument, zobaczysz go, zanim zapiszesz drugi.',
    },
  ],
  comparison: {
    withoutLabel: 'Z osobnym programem',
    rows: [
      { without: 'Rachunek przepisujesz do faktury', with: 'Pozycje przechodzą z zamówienia' },
      { without: 'Faktur od dostawców szukasz w poczcie', with: 'Czekają na jednej liście' },
      { without: 'Kategorię wybierasz co miesiąc od nowa', with: 'Zapamiętany sprzedawca ma ją wpisaną' },
      { without: 'Błąd z KSeF czytasz w innym oknie', with: 'Powód odrzucenia stoi na fakturze' },
      { without: 'Nie wiadomo, kto zapłacił', with: 'Stan płatności widać na liście' },
    ],
  },
  benefitsSections: [
    {
      heading: 'Koszty bez przepisywania',
      paragraphs: [
        'Faktura z KSeF staje się wydatkiem w wybranej kategorii. W raportach zobaczysz potem, ile lokal wydał na mięso, a ile na czynsz.',
        'Księgowości możesz założyć konto, które tylko ogląda. Sama otworzy dokumenty i załączniki.',
      ],
    },
  ],
  transformation: {
    heading: 'Poniedziałek, zanim otworzysz',
    paragraphs: [
      'Na liście czeka siedem faktur od dostawców. Pięć ma już lokal i kategorię, dwie uzupełniasz. Potem kopiujesz dane do przelewów.',
    ],
    kicker: 'Żadnej nie trzeba było szukać.',
  },
  faq: [
    {
      question: 'Czego potrzebuję, żeby połączyć lokal z KSeF?',
      answer: 'Certyfikatu z Aplikacji Podatnika KSeF, z prawem do wystawiania i przeglądania faktur.',
    },
    {
      question: 'Czy mogę poprawić fakturę po wysłaniu?',
      answer: 'Faktury przyjętej przez KSeF nie da się zmienić. Wystawiasz do niej korektę.',
    },
    {
      question: 'Mam kilka spółek. Czy każda może mieć własne połączenie?',
      answer: 'Tak. Łączysz każdą firmę po jej NIP-ie i wybierasz, które lokale wystawiają pod nią faktury.',
    },
    {
      question: 'Czy Kelmora wyśle JPK albo zaksięguje faktury?',
      answer: 'Nie. To zostaje w programie księgowym.',
    },
    {
      question: 'Ile kosztują faktury i KSeF?',
      answer: `Są w pakiecie Koszty i przychody, za ${priceOf('finance')} netto miesięcznie za lokal.`,
    },
  ],
  related: [
    { href: '/system-pos-dla-restauracji', label: 'System POS', description: 'Kasa, przy której gość podaje NIP.' },
    { href: '/magazyn-dla-gastronomii', label: 'Magazyn', description: 'Towar z wydatku przyjmiesz od razu na stan.' },
    {
      href: '/kasa-podreczna-kp-kw',
      label: 'Kasa podręczna',
      description: 'Faktury zapłacone gotówką, z dokumentem KW.',
    },
    {
      href: '/dokumentacja/ksef-integracja',
      label: 'Jak połączyć firmę z KSeF',
      description: 'Instrukcja krok po kroku.',
    },
  ],
  ctaTitle: 'Połącz firmę z KSeF',
  ctaSubtitle: 'Pobierz faktury z ostatnich dni i zobacz, ile z nich już znasz.',
} satisfies LandingPageConfig
