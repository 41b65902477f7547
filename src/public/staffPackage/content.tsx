/*
 * Supplies the text, pictures and icons of the landing page for the staff package, as one
 * configuration object typed by `PackagePageConfig`. It contains almost no logic: the layout
 * belongs to the page that takes the object. Prices and limits that the pricing modules know are
 * read from them, so the hero, the figures and the FAQ answer follow the catalogue. The savings
 * calculator is passed in as a ready element.
 */
import {
  CalendarDays,
  Clock,
  Coins,
  GraduationCap,
  IdCard,
  KeyRound,
  ListTodo,
  Nfc,
  Repeat,
  Smartphone,
  Users,
  WandSparkles,
} from 'lucide-react'
import { EMPLOYEE_PACK, PACKAGE_LIMITS } from '../pricing/catalogue'
import { formatPackagePrice } from '../pricing/offer'
import { priceOf } from '../landing/common'
import type { PackagePageConfig } from '../packages/PackagePage'
import { SavingsCalculator } from './SavingsCalculator'

/**
 * `packageId` has to match an id in the catalogue, as does the argument of `priceOf`. Template
 * strings are evaluated once, when the module loads. Not every number is derived: the FAQ question
 * about more than 25 people is typed by hand and has to follow the limit. The answer beneath it
 * gives 29 zł for each started 25, so a team of 60 is 35 over the limit, which makes two blocks
 * and 58 zł. The kickers "01" to "06" are typed as well, so reordering `modules` means renumbering
 * them. `isPhone` marks the two pictures taken from a phone.
 */
export const staffPackage: PackagePageConfig = {
  seoTitle: 'Pakiet Pracownicy — grafik i czas pracy w gastronomii | Kelmora',
  seoDescription:
    'Pracownicy, grafiki, czas pracy NFC, zadania i szkolenia w jednym pakiecie dla gastronomii. Zobacz ekrany i policz, ile kosztują Cię pomyłki.',
  canonical: '/pakiet-pracownicy-czas-pracy-grafiki',
  seoKeywords:
    'program dla pracowników gastronomii, grafik i czas pracy, ewidencja godzin restauracja, zarządzanie zespołem restauracja',
  name: 'Pakiet Pracownicy',
  badge: 'Grafiki, godziny, umowy',
  badgeIcon: Users,
  h1: 'Zespół, grafik i godziny',
  h1Highlight: 'w jednym pakiecie',
  heroSubtitle:
    'Od pierwszej umowy do wypłaty: kto pracuje, kiedy miał być, kiedy był i ile za to dostaje. Bez przepisywania z kartki do arkusza.',
  heroBullets: ['Bez karty', `Do ${PACKAGE_LIMITS.activeEmployees} osób w cenie`, 'Zespół widzi grafik w telefonie'],
  picture: { name: 'schedule.webp', alt: 'Grafik lokalu na cały miesiąc' },
  figures: [
    [priceOf('employees'), 'netto miesięcznie za lokal'],
    [String(PACKAGE_LIMITS.activeEmployees), 'aktywnych pracowników w cenie'],
    ['2 odbicia', 'na zmianę: przyjście i wyjście'],
    ['3 języki', 'polski, angielski i ukraiński'],
  ],
  painHeading: 'Koniec miesiąca w lokalu',
  painPoints: [
    { quote: 'Ile ja mam godzin?', description: 'Pyta o to sześć osób, a każda w inny dzień.' },
    { quote: 'Umowa Niny skończyła się wczoraj', description: 'Nina stoi na zmywaku, a księgowa dzwoni.' },
    { quote: 'Zamieniliśmy się z Adamem', description: 'Wiedzą o tym oni dwaj. Grafik i wypłata nie.' },
    { quote: 'Marek dalej ma dostęp?', description: 'Odszedł w listopadzie. Hasła nikt nie zmienił.' },
  ],
  comparison: {
    withLabel: 'Z pakietem Pracownicy',
    rows: [
      { without: 'Grafik w arkuszu, zmiany na czacie', with: 'Jeden kalendarz, który widzi zespół' },
      { without: 'Godziny przepisywane z zeszytu', with: 'Godziny z odbić telefonem' },
      { without: 'Stawki w głowie kierownika', with: 'Stawki w umowie, także nocna' },
      { without: 'Różnice wychodzą po wypłacie', with: 'Różnice stoją na liście przed wypłatą' },
      { without: 'Terminy umów pamięta księgowa', with: 'Przypomnienie dwa tygodnie wcześniej' },
    ],
  },
  featuresAbout: 'Co jest w pakiecie',
  featuresHeading: 'Wszystko o ludziach w jednym miejscu',
  features: [
    { icon: IdCard, title: 'Profile', description: 'Dane, umowy, stawki, badania i skany dokumentów.' },
    { icon: WandSparkles, title: 'Generator grafiku', description: 'Z dyspozycji zespołu i zapotrzebowania lokalu.' },
    { icon: Repeat, title: 'Zastępstwa', description: 'Pytanie idzie do tych, którzy są wtedy wolni.' },
    { icon: Clock, title: 'Czas pracy', description: 'Wejścia, wyjścia i nieobecności z całego miesiąca.' },
    { icon: Coins, title: 'Zarobki', description: 'Godziny razy stawka, z premią, przelewem i gotówką.' },
    { icon: ListTodo, title: 'Zadania', description: 'Jednorazowe i codzienne checklisty z osobą i terminem.' },
    { icon: GraduationCap, title: 'Szkolenia', description: 'Lekcje i test, które piszesz dla swojej kuchni.' },
    {
      icon: KeyRound,
      title: 'Uprawnienia',
      description: 'Kelner nie widzi cudzych stawek, jeśli mu ich nie pokażesz.',
    },
    {
      icon: Smartphone,
      title: 'Telefon pracownika',
      description: 'Grafik, własne godziny i zadania pod jednym adresem.',
    },
  ],
  modulesHeading: 'Tak to wygląda',
  modulesText: 'Ekrany przykładowej pizzerii, która ma dwa lokale i dziewięć osób.',
  modules: [
    {
      icon: CalendarDays,
      kicker: '01 · Plan',
      title: 'Grafik pracy',
      lead: 'Dotykasz dnia, wybierasz osobę i godziny. Albo układasz cały miesiąc generatorem i poprawiasz wynik.',
      picture: { name: 'schedule-week.webp', alt: 'Tydzień w grafiku z godzinami każdej zmiany' },
      caption: 'Jeden tydzień',
      cards: [
        ['Podsumowanie godzin', 'Kto ma za dużo, a kto za mało wobec tego, ile chce pracować.'],
        ['Urlop w kalendarzu', 'Dzień nieobecności zajmuje miejsce zmiany.'],
      ],
    },
    {
      icon: Nfc,
      kicker: '02 · Wejście',
      title: 'Odbicie telefonem',
      lead: 'Tag NFC wisi przy drzwiach. Pracownik przykłada telefon i może zakładać fartuch.',
      picture: { name: 'time-clock-phone.webp', alt: 'Zegar czasu pracy z przyciskiem Skanuj', isPhone: true },
      caption: 'Zegar na telefonie pracownika',
      cards: [
        ['Dwa dotknięcia', 'Zegar sam wie, czy to przyjście, czy wyjście.'],
        ['Położenie', 'Można wymagać, żeby telefon był przy lokalu.'],
        ['Bez NFC', 'Kto ma telefon, który nie czyta tagów, wpisuje godziny ręcznie.'],
      ],
    },
    {
      icon: Users,
      kicker: '03 · Ludzie',
      title: 'Lista pracowników',
      lead: 'Każda osoba ma profil, do którego zaglądasz zamiast do segregatora.',
      picture: { name: 'employees.webp', alt: 'Lista pracowników ze stanowiskami' },
      caption: 'Zespół dwóch lokali',
      cards: [
        ['Umowy i stawki', 'Stała pensja albo kilka stawek za godzinę. Skan umowy leży obok.'],
        ['Terminy', 'Panel główny mówi, komu kończy się umowa, orzeczenie albo status studenta.'],
        ['Odejście z pracy', 'Dostęp znika od razu, a historia godzin zostaje.'],
      ],
    },
    {
      icon: Clock,
      kicker: '04 · Godziny',
      title: 'Karta czasu pracy',
      lead: 'Każda zmiana to jeden wiersz: wejście, wyjście, stawka i kwota.',
      picture: { name: 'work-hours.webp', alt: 'Wpisy czasu pracy ze stawką i kwotą' },
      caption: 'Wpisy ze stycznia',
      cards: [
        ['Różne stawki', 'Ta sama osoba może mieć inną stawkę na sali i w nocy.'],
        ['Ślad poprawki', 'Godziny zmienione ręcznie są oznaczone.'],
      ],
    },
    {
      icon: Coins,
      kicker: '05 · Wypłata',
      title: 'Podsumowanie zarobków',
      lead: 'Najpierw lista dni, które nie zgadzają się z grafikiem. Gdy je wyjaśnisz, kwoty są gotowe.',
      picture: { name: 'pay.webp', alt: 'Zarobki zespołu i dni do wyjaśnienia przed wypłatą' },
      caption: 'Dni do wyjaśnienia przed wypłatą',
      cards: [
        ['Przelew i gotówka', 'Osobno dla każdej osoby, z premią.'],
        ['Miesiąc po miesiącu', 'Wybierasz kilka miesięcy i widzisz, jak zmienia się koszt.'],
      ],
    },
    {
      icon: Smartphone,
      kicker: '06 · Telefon',
      title: 'Grafik w kieszeni',
      lead: 'Nie trzeba nic instalować ani wysyłać zdjęć. Zespół otwiera grafik w przeglądarce.',
      picture: { name: 'schedule-phone.webp', alt: 'Grafik miesiąca na telefonie', isPhone: true },
      caption: 'Ten sam grafik na telefonie',
      cards: [
        ['Zawsze aktualny', 'Poprawka jest widoczna w chwili, gdy ją zapiszesz.'],
        ['Nie mogę przyjść', 'Pracownik sam szuka zastępstwa na swoją zmianę.'],
        ['Przejmij zmianę', 'Chętny bierze ją jednym przyciskiem na stronie głównej.'],
      ],
    },
  ],
  calculatorHeading: 'Ile kosztują godziny liczone ręcznie?',
  calculatorText: 'Podaj wielkość zespołu i stawkę. Dostaniesz szacunek z założeniami, które możesz podważyć.',
  calculator: <SavingsCalculator />,
  packageId: 'employees',
  faq: [
    {
      question: 'Mam więcej niż 25 osób. Ile dopłacę?',
      answer: `${formatPackagePrice(EMPLOYEE_PACK.priceNet)} netto miesięcznie za każde kolejne rozpoczęte ${EMPLOYEE_PACK.size} osób. Byli pracownicy się nie liczą.`,
    },
    {
      question: 'Czy Kelmora zastąpi program kadrowy?',
      answer:
        'Nie. Nie liczy składek, podatku, nadgodzin ani dni urlopu i nic nie wysyła do ZUS. Przygotowuje dane, o które pyta księgowość.',
    },
    {
      question: 'Czy pracownik zobaczy zarobki innych?',
      answer: 'Nie, dopóki mu na to nie pozwolisz. Nowa osoba widzi tylko panel główny, a resztę włączasz sam.',
    },
    {
      question: 'Skąd wziąć tagi NFC?',
      answer: 'Ze sklepu z elektroniką. Wystarczy zwykła naklejka albo brelok, numer odczyta telefon.',
    },
  ],
  ctaTitle: 'Dodaj trzy osoby i ułóż im tydzień',
  ctaSubtitle: 'Tyle wystarczy, żeby wiedzieć, czy to dla Twojego zespołu.',
}
