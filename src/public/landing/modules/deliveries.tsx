/*
 * Describes the landing page about taking orders from delivery platforms at the till. It is a
 * single constant object that the landing page component can render, with no logic beyond two
 * helper calls made while the module loads: one for the structured data and one for the price in
 * an answer. The texts follow one order along its way, from the ringing till through acceptance
 * and the bill to the kitchen, and the features, comparison and questions rely on that same order
 * of events. What the object leaves out, such as hero bullets and breadcrumbs, is filled in by the
 * landing page.
 */
import {
  BarChart3,
  Bike,
  CirclePause,
  Link2Off,
  MessageSquareWarning,
  Tags,
  Timer,
  UtensilsCrossed,
} from 'lucide-react'
import { priceOf, softwareApplication } from '../common'
import type { LandingPageConfig } from '../config'

/**
 * The id in priceId is the one the cost answer looks up, so the quoted price and the page's other
 * price figures belong to the same addition. Five platforms are named or counted in the
 * description, the hero, the pains, the comparison and the questions; a sixth would touch them
 * all. The no-break space in the h1 keeps "Uber Eats" on one line. Answers must stay plain
 * strings, as they go into the structured data too. With satisfies, a missing or misspelt field
 * fails the type check, while the object keeps its own narrower type.
 */
export default {
  seoTitle: 'Integracja Uber Eats, Bolt Food i Wolt z kasą | Kelmora',
  seoDescription:
    'Zamówienia z Uber Eats, Bolt Food, Wolt, Glovo i Pyszne na jednej kasie: wspólne menu, jedna pauza i paragon bez przepisywania.',
  canonical: '/integracja-uber-eats-bolt-wolt',
  seoKeywords: 'integracja Uber Eats, integracja Wolt, integracja Bolt Food, integracja Glovo, Pyszne POS',
  jsonLd: softwareApplication('Kelmora Dostawy', 'Zamówienia z platform dostaw na kasie restauracji.'),
  priceId: 'delivery_integration',
  badge: 'Także Glovo i Pyszne',
  h1: 'Integracja Uber\u00A0Eats, Bolt i Wolt',
  h1Highlight: 'z Twoją kasą',
  heroSubtitle: 'Zamówienia z pięciu platform przychodzą na jeden ekran. Przyjmujesz je i nabijasz bez przepisywania.',
  picture: {
    name: 'delivery.webp',
    alt: 'Zamówienie z Uber Eats czeka na przyjęcie, z uwagą gościa i czasem przygotowania',
  },
  painPoints: [
    { quote: 'Który tablet teraz dzwoni?', description: 'Na ladzie leży ich pięć, a każdy ma własną ładowarkę.' },
    {
      quote: 'Sprzedaliśmy pizzę, której nie ma',
      description: 'Na jednej platformie ją wyłączono, na trzech została.',
    },
    { quote: 'Kurier już stoi, a kuchnia nic nie wie', description: 'Zamówienie przyjęto, ale nikt go nie przepisał.' },
    { quote: 'Ile właściwie sprzedał Wolt?', description: 'Odpowiedź jest w panelu, do którego hasło miał Tomek.' },
  ],
  introSections: [
    {
      heading: 'Droga jednego zamówienia',
      paragraphs: [
        'Kasa dzwoni i pokazuje, co zamówiono. Wybierasz czas przygotowania i przyjmujesz, a dania układają się na rachunku. Gdy go nabijesz, rusza kuchnia.',
      ],
    },
    {
      heading: 'Połączenie robimy my',
      paragraphs: ['Lokal łączy z platformami zespół Kelmory. Umowy z nimi i ich prowizje zostają po Twojej stronie.'],
    },
  ],
  features: [
    {
      icon: UtensilsCrossed,
      title: 'Jedno menu dla wszystkich',
      description: 'Bierzesz je z kasy, poprawiasz nazwy i zdjęcia, wysyłasz na platformy.',
    },
    { icon: Tags, title: 'Ceny dla każdej platformy', description: 'Wolt może być droższy, a kasa zostaje bez zmian.' },
    {
      icon: Link2Off,
      title: 'Brak wyłączasz raz',
      description: 'Danie wyłączone na kasie schodzi z platform, a reguła zdejmuje też te, które od niego zależą.',
    },
    { icon: CirclePause, title: 'Pauza', description: 'Na kwadrans, godzinę albo do odwołania, wszędzie naraz.' },
    { icon: Timer, title: 'Więcej czasu', description: 'W szczycie dodajesz 15 minut do nowych zamówień.' },
    { icon: Bike, title: 'Kurier', description: 'Widać, czy jedzie, czeka, czy wiezie już jedzenie.' },
    {
      icon: MessageSquareWarning,
      title: 'Alergie i uwagi',
      description: 'Czytasz je, zanim przyjmiesz zamówienie.',
    },
    {
      icon: BarChart3,
      title: 'Raport dostaw',
      description: 'Jak długo zamówienia czekały, kto je przyjął i kiedy była pauza.',
    },
  ],
  comparison: {
    withoutLabel: 'Osobne tablety',
    rows: [
      { without: 'Każde zamówienie wklepujesz drugi raz', with: 'Dania są już na rachunku' },
      { without: 'Podwyżkę wpisujesz w pięciu panelach', with: 'Zmieniasz cenę raz i wysyłasz menu' },
      { without: 'Odrzucasz, szukając właściwej aplikacji', with: 'Odrzucasz na kasie i podajesz powód' },
      { without: 'Wieczorem sumujesz pięć raportów', with: 'Przy zamknięciu zmiany stoi suma z każdej platformy' },
    ],
  },
  benefitsSections: [
    {
      heading: 'Nieznane danie? Wskazujesz je raz',
      paragraphs: [
        'Jeśli platforma przyśle coś, czego kasa nie zna, wskazujesz właściwy produkt i zapisujesz to na przyszłość. Przy następnym zamówieniu kasa już nie pyta.',
      ],
    },
  ],
  transformation: {
    heading: 'Mecz, deszcz i czterdzieści pizz',
    paragraphs: [
      'Zamówienia spływają z każdej strony. Dodajesz kwadrans, a gdy piec jest pełny, wstrzymujesz platformy na pół godziny. Sala dalej je na czas.',
    ],
    kicker: 'Tempo ustala kuchnia, nie telefon.',
  },
  faq: [
    {
      question: 'Które platformy można podłączyć?',
      answer: 'Uber Eats, Wolt, Bolt Food, Glovo i Pyszne.',
    },
    {
      question: 'Ile kosztuje integracja?',
      answer: `Dodatek kosztuje ${priceOf('delivery_integration')} netto miesięcznie za lokal, niezależnie od liczby platform. Potrzebny jest też pakiet POS albo Kompleksowy.`,
    },
    {
      question: 'Czy zamówienia mogą przyjmować się same?',
      answer: 'Tak, po czasie, który ustawisz. Na kasę nabija je dalej człowiek.',
    },
    {
      question: 'Skąd kuchnia wie o zamówieniu?',
      answer: 'Widzi je po nabiciu na kasę. Jeśli ktoś o tym zapomni, kasa przypomina, że kuchnia czeka.',
    },
    {
      question: 'Co, gdy w lokalu nie ma internetu?',
      answer: 'Nowe zamówienia wtedy nie dochodzą, a ekran o tym mówi. Przyjmij je w aplikacji platformy.',
    },
  ],
  related: [
    { href: '/system-pos-dla-restauracji', label: 'System POS', description: 'Kasa, na którą trafiają zamówienia.' },
    { href: '/system-kds-dla-kuchni', label: 'Ekran kuchni', description: 'Dostawy i sala w jednej kolejce.' },
    { href: '/magazyn-dla-gastronomii', label: 'Magazyn', description: 'Ile sera zjadły dostawy.' },
  ],
  ctaTitle: 'Schowaj tablety do szuflady',
  ctaSubtitle: 'Załóż konto i napisz do nas. Połączymy lokal z platformami.',
} satisfies LandingPageConfig
