/*
 * Supplies everything the HACCP sales page says: search texts, hero, pains, comparison, modules,
 * calculator and questions, gathered in one typed object. Nearly all of it is fixed Polish text,
 * evaluated once when the module loads. The monthly price and the employee limit are the
 * exceptions: they come from the pricing code, so a change there reaches this page without an edit
 * here. pages.tsx spreads the object into PackagePage as props and takes the route from it. The
 * calculator travels the same way, as a ready element that the page only has to place.
 */
import {
  BellRing,
  Bug,
  ClipboardCheck,
  ClipboardList,
  IdCard,
  ShieldCheck,
  SprayCan,
  Thermometer,
  Trash2,
  Truck,
  Wifi,
} from 'lucide-react'
import { PACKAGE_LIMITS } from '../pricing/catalogue'
import { priceOf } from '../landing/common'
import type { PackagePageConfig } from '../packages/PackagePage'
import { SavingsCalculator } from './SavingsCalculator'

/**
 * canonical is both the search address and the route in pages.tsx, so changing it moves the page.
 * packageId and the argument of priceOf name the same package and must change together. The 6 in
 * featuresHeading counts the entries of modules, not the nine cards in features, and the kickers
 * are numbered by hand from 01 to 06; a seventh module needs the heading and its own kicker
 * written too. Pairs in figures and cards are positional: the figure or title comes first, its
 * explanation second. Icons are passed as components, not as elements, so the page decides how to
 * draw them.
 */
export const haccpSystem: PackagePageConfig = {
  seoTitle: 'System HACCP dla restauracji — gotowy na Sanepid | Kelmora',
  seoDescription:
    'System HACCP na telefonie i tablecie: temperatury z czujników WiFi, dostawy, czystość, odpady, DDD i badania pracowników. Zobacz ekrany i policz oszczędność.',
  canonical: '/system-haccp-sanepid',
  seoKeywords:
    'system HACCP, HACCP online, HACCP aplikacja, dokumentacja HACCP, kontrola Sanepid, monitoring temperatur HACCP, GHP, HACCP restauracja',
  name: 'System HACCP',
  badge: 'Rejestry GHP i HACCP',
  badgeIcon: ShieldCheck,
  h1: 'HACCP, który',
  h1Highlight: 'pamięta za Ciebie',
  heroSubtitle: (
    <>
      Czujniki zapisują temperatury, zespół odhacza mycie na tablecie. Gdy chłodnia robi się za ciepła, dostajesz
      e-mail, <b>zanim</b> towar pójdzie do kosza.
    </>
  ),
  heroBullets: ['Bez karty', 'Polski, angielski i ukraiński', 'Telefon, tablet i komputer'],
  picture: {
    name: 'haccp-temperatures.webp',
    alt: 'Rejestr temperatur: siedem urządzeń, jedna chłodnia jest za ciepła',
  },
  figures: [
    ['8', 'rejestrów w jednym raporcie PDF'],
    ['co godzinę', 'odczyt z czujnika, także w nocy'],
    ['30 dni', 'wcześniej alert o dokumencie, który traci ważność'],
    [priceOf('haccp'), 'netto miesięcznie za lokal'],
  ],
  painHeading: 'Co wychodzi przy kontroli',
  painPoints: [
    {
      quote: 'Temperatury wpisuję z głowy tydzień wstecz',
      description: 'Kontroler pyta o jeden odczyt i widzi cały tydzień zapisany naraz.',
    },
    {
      quote: 'Lodówka padła w nocy, towar do kosza',
      description: 'Stanęła w piątek po zamknięciu. Ktoś zauważył to w sobotę o dziewiątej.',
    },
    {
      quote: 'Orzeczenie kucharki skończyło się w marcu',
      description: 'Nikt nie zajrzał do teczki, a ona stoi przy garnkach do dziś.',
    },
    {
      quote: 'Protokoły DDD w jakiejś szufladzie',
      description: 'Firma była, zapłacona jest, a papieru nie ma.',
    },
  ],
  comparison: {
    rows: [
      { without: 'Segregatory i podpisy w pośpiechu', with: 'Wszystkie rejestry w telefonie' },
      { without: 'Temperatury z pamięci', with: 'Odczyty z termometrów BleBox' },
      { without: 'Zepsuta lodówka zauważona rano', with: 'E-mail po pierwszym złym odczycie' },
      { without: 'Badanie wody sprzed dwóch lat', with: 'Alert, zanim dokument straci ważność' },
      { without: 'Protokoły DDD w szufladzie', with: 'Protokół przepisany zaraz po wizycie' },
      { without: 'Przed kontrolą układasz kartki', with: 'Wybierasz okres i pobierasz PDF' },
    ],
  },
  featuresAbout: 'Co jest w środku',
  featuresHeading: '6 modułów. 1 aplikacja. 0 segregatorów.',
  features: [
    { icon: Thermometer, title: 'Monitoring temperatur (CCP)', description: 'Lodówki, mroźnie, chłodnie i witryny.' },
    {
      icon: BellRing,
      title: 'Alerty krytyczne',
      description: 'E-mail i czerwony pasek, dopóki ktoś nie opisze działania.',
    },
    { icon: SprayCan, title: 'Checklisty GHP', description: 'Kuchnia, sala, magazyn i toalety, każde z własną listą.' },
    { icon: Truck, title: 'Karty przyjęcia dostaw', description: 'Od czystości auta po numer partii.' },
    { icon: Trash2, title: 'Rejestr odpadów', description: 'Powód, waga, wartość i firma, która odbiera olej.' },
    { icon: Bug, title: 'Ochrona DDD', description: 'Wizyty firmy i kontrole stacji między nimi.' },
    { icon: IdCard, title: 'Książeczki Sanepid', description: 'Ważność orzeczenia i jego skan w profilu osoby.' },
    { icon: Wifi, title: 'Czujniki BleBox', description: 'Termometr WiFi łączysz z lodówką w jej ustawieniach.' },
    { icon: ClipboardCheck, title: 'Audyty wewnętrzne', description: 'Ocena, zalecenia i termin poprawek.' },
  ],
  modulesHeading: 'Każdy moduł na ekranie',
  modulesText: 'Zdjęcia są z działającego systemu, z przykładowej pizzerii.',
  modules: [
    {
      icon: Thermometer,
      kicker: 'Moduł 01 · CCP',
      title: 'Monitoring temperatur',
      lead: 'Odczyt sprzed miesiąca znajdziesz po dacie, z godziną i z dokładnością do dziesiątej części stopnia.',
      picture: { name: 'haccp-devices.webp', alt: 'Lista urządzeń chłodniczych z ich normami' },
      caption: 'Urządzenia jednego lokalu i ich normy',
      cards: [
        [
          'Ewidencja urządzeń',
          'Nazwa, miejsce, rodzaj oraz najniższa i najwyższa temperatura. Za kolejne nie dopłacasz.',
        ],
        ['Pomiary ręczne i automatyczne', 'Wpis z telefonu i odczyt z czujnika trafiają na jedną oś czasu.'],
        ['Wykresy', 'Ostatnia doba albo wybrany okres. Przekroczenie jest czerwone.'],
        ['Działania naprawcze', 'Przekroczenie czeka, aż ktoś opisze, co zrobił z towarem.'],
      ],
    },
    {
      icon: Truck,
      kicker: 'Moduł 02 · Brama bezpieczeństwa',
      title: 'Przyjęcie dostaw',
      lead: 'Złą dostawę najłatwiej zatrzymać w drzwiach. Formularz prowadzi po tym, co trzeba wtedy obejrzeć.',
      picture: { name: 'haccp-deliveries.webp', alt: 'Lista kontroli dostaw, jedna dostawa odrzucona przy 11,8 °C' },
      caption: 'Kontrole z ostatniego miesiąca',
      cards: [
        ['Dostawca i transport', 'Kierowca, numer auta i jego czystość.'],
        ['Partia i termin', 'Każdy produkt ma ilość, numer partii i datę ważności.'],
        ['Decyzja', 'Przyjęta, przyjęta z uwagami albo odrzucona z powodem.'],
      ],
    },
    {
      icon: SprayCan,
      kicker: 'Moduł 03 · GHP / GMP',
      title: 'Higiena i czystość',
      lead: 'Lista ze ściany przenosi się na tablet. Nad rejestrem widać, których miejsc dziś jeszcze nikt nie sprawdził.',
      picture: { name: 'haccp-cleanliness.webp', alt: 'Rejestr czystości: kuchnia sprawdzona, trzy miejsca czekają' },
      caption: 'Kuchnia gotowa, reszta do sprawdzenia',
      cards: [
        ['Miejsca i listy', 'Kuchnia ma inne punkty niż toaleta.'],
        ['Higiena osób', 'Ręce i odzież sprawdzasz przy tej samej kontroli.'],
        ['Środki czystości', 'Przy sprzątaniu zapisujesz, czego użyto.'],
      ],
    },
    {
      icon: Trash2,
      kicker: 'Moduł 04 · Straty',
      title: 'Rejestr odpadów',
      lead: 'Kontroli pokazuje, co zrobiono ze złym towarem. Tobie mówi, ile to kosztowało.',
      picture: { name: 'haccp-waste.webp', alt: 'Rejestr odpadów: suma strat i wykres powodów' },
      caption: 'Straty z ostatniego miesiąca',
      cards: [
        ['Powód, waga, wartość', 'Wystarczy kilka dotknięć przy koszu.'],
        ['Dlaczego wyrzucamy', 'Wykres dzieli straty na powody.'],
        ['Utylizacja', 'Bioodpady, zmieszane albo odbiór specjalny, z firmą i numerem dokumentu.'],
      ],
    },
    {
      icon: Bug,
      kicker: 'Moduł 05 · DDD',
      title: 'Ochrona przed szkodnikami',
      lead: 'Historia wizyt i ustaleń jest w jednym miejscu, razem z datą następnej.',
      picture: { name: 'haccp-pests.webp', alt: 'Protokoły DDD i data następnej wizyty' },
      caption: 'Protokoły i następna wizyta',
      cards: [
        ['Stacje', 'Numer, rodzaj i miejsce każdej pułapki, karmnika i lampy.'],
        ['Protokoły wizyt', 'Firma, technik, użyte środki i to, co znaleziono.'],
        ['Kontrole między wizytami', 'Ślady szkodników zapisuje każdy, kto ma dostęp do rejestru.'],
      ],
    },
    {
      icon: ClipboardList,
      kicker: 'Moduł 06 · Teczka sanitarna',
      title: 'E-dokumentacja',
      lead: 'Procedury, badania wody i umowy na odpady są w dokumentach HACCP. Orzeczenia trzymasz w profilach osób, z pakietu Pracownicy.',
      picture: { name: 'sanitary-paper.webp', alt: 'Orzeczenie kelnera: wygasa za 6 dni' },
      caption: 'Orzeczenie, które zaraz wygaśnie',
      cards: [
        ['Książeczki pracownicze', 'Ma, w trakcie albo nie ma. Ze skanem i datą.'],
        ['Procedury i instrukcje', 'Pliki z wersją i ważnością. O końcu terminu przypomina alert.'],
        ['Audyty wewnętrzne', 'Zapisujesz własne kontrole i te urzędowe.'],
      ],
    },
  ],
  calculatorHeading: 'Ile kosztują Cię kartki?',
  calculatorText: 'Wpisz swoje liczby. Wynik to szacunek, a założenia stoją pod nim.',
  calculator: <SavingsCalculator />,
  packageId: 'haccp',
  faq: [
    {
      question: 'Czy Kelmora gwarantuje, że kontrola pójdzie dobrze?',
      answer:
        'Nie. Kontroler ocenia kuchnię, a nie program. System pilnuje, żeby wpisy były robione na czas i żeby dało się je pokazać.',
    },
    {
      question: 'Czy książeczki pracowników są w pakiecie HACCP?',
      answer:
        'Profile pracowników należą do pakietu Pracownicy. Pakiet HACCP ma wszystkie rejestry, dokumenty i alerty.',
    },
    {
      question: 'Czy jest mapa pułapek albo zdjęcia przy wpisach?',
      answer: 'Nie. Stacje są na liście, z numerem i opisem miejsca, a wpisy są tekstowe.',
    },
    {
      question: 'Ile osób może robić wpisy?',
      answer: `W cenie pakietu jest do ${PACKAGE_LIMITS.activeEmployees} aktywnych pracowników. Każdy ma własne konto i własne uprawnienia.`,
    },
    {
      question: 'Od czego zacząć?',
      answer: 'Od listy lodówek. Potem dodaj miejsca do sprzątania i daj zespołowi dostęp do modułu HACCP.',
    },
  ],
  ctaTitle: 'Następny wpis zrób w telefonie',
  ctaSubtitle: 'Zakładasz konto, dodajesz lodówkę i wpisujesz temperaturę. Karty nie podajesz.',
}
