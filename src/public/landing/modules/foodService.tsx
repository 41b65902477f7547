/*
 * Holds the content of the landing page for food businesses in general as one plain object, which
 * the default export hands to whoever renders it. There is no JSX, hook or state here: the copy
 * sits in string literals, and each icon is passed as a component reference, not as a rendered
 * element. Package names, prices and the employee limit are pulled in through the pricing imports
 * and priceOf, so the Polish text carries no typed-in amounts. Those calls run once, while the
 * module is being imported, and the finished strings stay the same until the module is loaded
 * again.
 */
import {
  Clock,
  CookingPot,
  FileText,
  MonitorSmartphone,
  Package,
  ShieldCheck,
  Users,
  Wallet,
  Wrench,
} from 'lucide-react'
import { PACKAGE_LIMITS, SINGLE_PACKAGE_IDS } from '../../pricing/catalogue'
import { getPricingPackage } from '../../pricing/offer'
import { priceOf, softwareApplication } from '../common'
import type { LandingPageConfig } from '../config'

/**
 * `satisfies` makes the compiler reject a missing or misspelt field, yet keeps the object's own
 * inferred type. The price bullets follow the order of SINGLE_PACKAGE_IDS: three ids would give
 * three "name: price" lines, an empty list none. The `!` disappears at run time, so every id in
 * that list must resolve in getPricingPackage; reading `name` from undefined would throw during
 * import and the whole page config would fail to load. The id 'complete' stands both in priceId
 * and in the cost answer of the FAQ, so switch both together or the page refers to two different
 * packages.
 */
export default {
  seoTitle: 'Program dla gastronomii — kasa, grafik, magazyn, HACCP | Kelmora',
  seoDescription:
    'Program dla restauracji, kebabu, pizzerii, kawiarni i cateringu. Kasa, kuchnia, grafik, magazyn, HACCP i faktury w jednym koncie.',
  canonical: '/program-dla-gastronomii',
  seoKeywords: 'program dla gastronomii, oprogramowanie gastronomiczne, system dla pizzerii, program dla kawiarni',
  jsonLd: softwareApplication('Kelmora', 'Program do prowadzenia lokalu gastronomicznego.'),
  priceId: 'complete',
  badge: 'Kasa, zespół, magazyn i papiery',
  h1: 'Program dla gastronomii',
  h1Highlight: 'od kasy po kontrolę',
  heroSubtitle:
    'Jedno konto dla kebabu, pizzerii, kawiarni i cateringu. Sprzedajesz na kasie, a grafik, magazyn, HACCP i faktury masz obok.',
  picture: {
    name: 'dashboard.webp',
    alt: 'Panel główny: gotówka w kasach, zespół na zmianie i sprawy, które czekają',
  },
  painPoints: [
    {
      quote: 'Piąty program i piąte hasło',
      description: 'Grafik jest w arkuszu, faktury u księgowej, a temperatury w zeszycie.',
    },
    { quote: 'Kto jutro otwiera?', description: 'Pytanie pada na grupie o północy. Odpowiedź przychodzi rano.' },
    { quote: 'Mąka skończyła się w sobotę', description: 'W zeszycie stały jeszcze dwa worki.' },
    {
      quote: 'Ile zarobiliśmy w tym miesiącu?',
      description: 'Żeby odpowiedzieć, otwierasz trzy arkusze i dzwonisz do księgowej.',
    },
  ],
  introSections: [
    {
      heading: 'Zacznij od tego, co boli najbardziej',
      paragraphs: ['Nie musisz zmieniać wszystkiego naraz. Tyle kosztuje każdy pakiet, netto za miesiąc:'],
      bullets: SINGLE_PACKAGE_IDS.map((id) => `${getPricingPackage(id)!.name}: ${priceOf(id)}`),
    },
  ],
  features: [
    { icon: MonitorSmartphone, title: 'Kasa', description: 'Na miejscu, na wynos i z dowozem.' },
    { icon: CookingPot, title: 'Kuchnia', description: 'Kucharz czyta zamówienia z ekranu, nie z kartki.' },
    { icon: Users, title: 'Grafik', description: 'Każdy widzi w telefonie, kiedy pracuje i kto szuka zastępstwa.' },
    {
      icon: Clock,
      title: 'Czas pracy',
      description: 'Telefon z Androidem, przyłożony do tagu NFC, zapisuje wejście i wyjście.',
    },
    {
      icon: Package,
      title: 'Magazyn',
      description: 'Sprzedane danie zdejmuje ze stanu składniki, które mu przypiszesz.',
    },
    { icon: ShieldCheck, title: 'HACCP', description: 'Temperatury, dostawy, czystość i odpady w jednym miejscu.' },
    { icon: FileText, title: 'Faktury', description: 'Sprzedażowe wysyłasz do KSeF, kosztowe stamtąd odbierasz.' },
    { icon: Wallet, title: 'Pieniądze', description: 'Kasy, sejf, wydatki i raport z każdego dnia.' },
    { icon: Wrench, title: 'Sprzęt i umowy', description: 'Usterki, naprawy i umowy, które niedługo się kończą.' },
  ],
  comparison: {
    withoutLabel: 'Osobne programy',
    rows: [
      { without: 'Obrót przepisujesz z kasy do arkusza', with: 'Sprzedaż z kasy jest od razu w raportach' },
      { without: 'Nowy pracownik dostaje cztery loginy', with: 'Dostaje jedno konto i prawa, które mu zaznaczysz' },
      { without: 'O badaniach przypomina kontrola', with: 'Termin badań widać na panelu, zanim minie' },
      { without: 'Cenę mozzarelli pamięta szef', with: 'Historia cen pokazuje każdy zakup' },
      { without: 'Drugi lokal zaczyna od zera', with: 'Drugi lokal dostaje kopię menu pierwszego' },
    ],
  },
  benefitsSections: [
    {
      heading: 'Każdy widzi swoje',
      paragraphs: [
        'Kucharz otwiera kuchnię, kelner salę, a księgowa faktury. Prawa zaznaczasz każdej osobie osobno, także dla jednego lokalu.',
      ],
    },
  ],
  transformation: {
    heading: 'Poniedziałek bez zeszytów',
    paragraphs: [
      'Weekend jest już w raportach. Widzisz, ile przyniósł, co trzeba dokupić i czyja umowa niedługo się kończy.',
    ],
    kicker: 'Zamiast szukać danych, podejmujesz decyzję.',
  },
  faq: [
    {
      question: 'Czy to program tylko dla restauracji?',
      answer:
        'Nie. Food truck włącza samą kasę, kawiarnia dokłada grafik, a catering faktury. Plan sali jest dla lokali, w których goście siadają.',
    },
    {
      question: 'Ile kosztuje całość?',
      answer: `Wszystkie główne moduły kosztują ${priceOf('complete')} netto miesięcznie za lokal, z ${PACKAGE_LIMITS.activeEmployees} aktywnymi pracownikami. Dodatki, na przykład QR menu, mają własne ceny w cenniku.`,
    },
    {
      question: 'Czy muszę kupić nowy sprzęt?',
      answer:
        'Do grafiku, HACCP, magazynu i faktur wystarczy telefon albo komputer, który masz. Kasa potrzebuje jeszcze drukarki fiskalnej albo kasy fiskalnej, którą już masz.',
    },
    {
      question: 'Co z danymi z poprzedniego programu?',
      answer:
        'Wpisujesz je na nowo, ale tylko raz. Dane dostawcy przychodzą z rejestru po numerze NIP, a menu z jednego lokalu kopiujesz do pozostałych.',
    },
  ],
  related: [
    {
      href: '/program-dla-restauracji',
      label: 'Program dla restauracji',
      description: 'Sala, kelnerzy i rachunki przy stolikach.',
    },
    {
      href: '/grafik-pracy-w-restauracji',
      label: 'Grafik pracy',
      description: 'Zmiany, dyspozycyjność i zastępstwa.',
    },
    { href: '/magazyn-dla-gastronomii', label: 'Magazyn', description: 'Stany, dostawy i inwentaryzacja.' },
    { href: '/haccp-w-gastronomii', label: 'HACCP', description: 'Rejestry, które pokażesz kontroli.' },
    {
      href: '/pakiet-pracownicy-czas-pracy-grafiki',
      label: 'Pakiet Pracownicy',
      description: 'Ekrany dla zespołu i szacunek oszczędności.',
    },
    {
      href: '/system-haccp-sanepid',
      label: 'Pakiet HACCP',
      description: 'Każdy rejestr na zdjęciu i kalkulator.',
    },
  ],
  ctaTitle: 'Zacznij od jednego modułu',
  ctaSubtitle: 'Wybierz to, co dziś zabiera Ci najwięcej czasu.',
} satisfies LandingPageConfig
