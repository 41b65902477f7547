/*
 * Describes the table-booking landing page as static data: search metadata, selling copy,
 * questions and links gathered in one exported object. The copy presents bookings as something
 * staff enter, and the hero, the second intro section and the first two FAQ answers all rest on
 * that. A change to how guests book or get notified therefore has to be carried through each of
 * those places, or the page contradicts itself. The only computed parts are the structured data
 * and one price, both worked out when the module first loads.
 */
import { CalendarClock, CalendarRange, MessageSquareText, PhoneCall, ShieldCheck, UserX } from 'lucide-react'
import { priceOf, softwareApplication } from '../common'
import type { LandingPageConfig } from '../config'

/**
 * priceId is 'pos' because bookings have no price of their own: the last FAQ answer says they cost
 * nothing beyond that package and looks up the same id. The times in the copy depend on each
 * other. A table turns reserved an hour and a half ahead, so a 20:00 booking marks it from 18:30.
 * Visits run from one to four hours, so a party seated at eight can leave table nine free at 21:00
 * at the earliest, which is the hour offered in the `transformation` story. Changing the shortest
 * visit would break that example.
 */
export default {
  seoTitle: 'Rezerwacje stolików w restauracji — na planie sali | Kelmora',
  seoDescription:
    'Rezerwacje stolików zapisane przez obsługę: godzina, liczba osób i telefon gościa, bez dwóch rodzin przy jednym stoliku.',
  canonical: '/rezerwacje-stolikow-online',
  seoKeywords: 'rezerwacje stolików, rezerwacja stolika online, program do rezerwacji, książka rezerwacji restauracja',
  jsonLd: softwareApplication('Kelmora Rezerwacje', 'Książka rezerwacji połączona z planem sali.'),
  priceId: 'pos',
  badge: 'Zeszyt rezerwacji w telefonie',
  h1: 'Rezerwacje stolików',
  h1Highlight: 'na planie sali',
  heroSubtitle:
    'Gość dzwoni, Ty wpisujesz godzinę i stolik, a kelner widzi to na sali. Strony, na której goście rezerwują sami, Kelmora nie ma.',
  picture: {
    name: 'reservations.webp',
    alt: 'Rezerwacje na dziś: godzina, gość z telefonem, stolik i stan',
  },
  painPoints: [
    { quote: 'Dwie rodziny, jeden stolik', description: 'Jedną zapisała rano Ola, drugą po południu Kuba.' },
    { quote: 'Gdzie jest ten numer telefonu?', description: 'Goście spóźniają się pół godziny, a serwetka zniknęła.' },
    { quote: 'Stół stał pusty cały wieczór', description: 'Kartka „rezerwacja” leżała na nim do zamknięcia.' },
    { quote: 'Miało być krzesełko dla dziecka', description: 'Wiedziała o nim tylko osoba, która odebrała telefon.' },
  ],
  introSections: [
    {
      heading: 'Zapisujesz w trakcie rozmowy',
      paragraphs: [
        'Wybierasz stolik, dzień i godzinę. Pod spodem widać, kto siedzi tam wcześniej i później. Zajętej godziny program nie przyjmie.',
      ],
    },
    {
      heading: 'Przypomina sali, nie gościom',
      paragraphs: ['Kelmora nie wysyła gościom wiadomości i nie pobiera zadatków. Robi za to porządek wśród obsługi.'],
    },
  ],
  features: [
    {
      icon: CalendarClock,
      title: 'Stolik czeka na gości',
      description: 'Półtorej godziny wcześniej wolny stolik zmienia się na planie w zarezerwowany.',
    },
    {
      icon: ShieldCheck,
      title: 'Jedna rezerwacja na godzinę',
      description: 'Nawet gdy dwie osoby zapisują ją w tej samej chwili.',
    },
    { icon: PhoneCall, title: 'Telefon pod palcem', description: 'Dotykasz numeru i pytasz, czy goście jadą.' },
    { icon: MessageSquareText, title: 'Uwagi', description: 'Tort, krzesełko i alergia stoją przy nazwisku.' },
    { icon: CalendarRange, title: 'Dzień na osi czasu', description: 'Widać, kto kiedy siada i na jak długo.' },
    { icon: UserX, title: 'Kto nie przyszedł', description: 'Zaznaczasz niestawienie się i stolik jest znów wolny.' },
  ],
  comparison: {
    withoutLabel: 'Zeszyt przy barze',
    rows: [
      { without: 'Zapisuje ten, kto stoi obok', with: 'Zapisuje każdy, komu na to pozwolisz, także z domu' },
      { without: 'Zmiana godziny to skreślenie i strzałka', with: 'Zmieniasz godzinę, a plan sali idzie za nią' },
      { without: 'Długość wizyty na oko', with: 'Od godziny do czterech, do wyboru' },
      { without: 'Goście siedzą, a zeszyt o tym nie wie', with: 'Jedno dotknięcie i stolik jest zajęty' },
    ],
  },
  benefitsSections: [
    {
      heading: 'Kelner nie musi pytać',
      paragraphs: [
        'Na planie sali przy stoliku stoi godzina rezerwacji. Kto prowadzi gości z ulicy, od razu wie, gdzie ich nie sadzać.',
      ],
    },
  ],
  transformation: {
    heading: 'Walentynki bez przepraszania',
    paragraphs: [
      'Wszystkie stoliki na ósmą są rozdane. Dzwoni kolejna para, a Ty widzisz, że dziewiątka zwalnia się o dwudziestej pierwszej, i to proponujesz.',
    ],
    kicker: 'Nikt nie stoi przy drzwiach z pretensją.',
  },
  faq: [
    {
      question: 'Czy goście mogą rezerwować sami przez internet?',
      answer: 'Nie. Rezerwację przyjmuje obsługa, przez telefon albo w lokalu, i wpisuje ją do Kelmory.',
    },
    {
      question: 'Czy gość dostanie SMS albo e-mail?',
      answer: 'Nie. Numer i adres są dla obsługi, żeby mogła się odezwać.',
    },
    {
      question: 'Czy muszę narysować plan sali?',
      answer: 'Tak, bo rezerwacja należy do stolika. Stoliki dodajesz raz i przeciągasz na miejsca.',
    },
    {
      question: 'Co z dużą grupą?',
      answer: 'Jedna rezerwacja obejmuje jeden stolik. Grupę, która się przy nim nie zmieści, zapisujesz na kilka.',
    },
    {
      question: 'Ile kosztują rezerwacje?',
      answer: `Nic ponad pakiet POS, czyli ${priceOf('pos')} netto miesięcznie za lokal.`,
    },
  ],
  related: [
    {
      href: '/program-dla-restauracji',
      label: 'Program dla restauracji',
      description: 'Plan sali, na którym stoją rezerwacje.',
    },
    {
      href: '/system-pos-dla-restauracji',
      label: 'System POS',
      description: 'Rachunek, gdy goście już usiądą.',
    },
    { href: '/grafik-pracy-w-restauracji', label: 'Grafik pracy', description: 'Obsada na wieczór z rezerwacjami.' },
  ],
  ctaTitle: 'Wpisz rezerwacje na sobotę',
  ctaSubtitle: 'Dodaj stoliki i przepisz jedną stronę z zeszytu. Tyle wystarczy, żeby porównać.',
} satisfies LandingPageConfig
