/*
 * Gathers the landing page content for petty cash: deposits (KP), withdrawals (KW), transfers to
 * the safe and cash sent between locations. One idea holds the blocks together, namely that every
 * entry changes a balance shown beside it, and the problems, features and FAQ all lean on it. Like
 * the other landing modules here, it exports one object typed through `satisfies`, and the
 * type-only import of LandingPageConfig is erased, so it adds no run-time dependency. priceOf is
 * called twice during import, since the feature belongs to two packages, and both results are
 * fixed into a single FAQ answer.
 */
import { ArrowRightLeft, BadgeCheck, FileDown, FilePen, Landmark, Receipt, Scale, Truck, UserPen } from 'lucide-react'
import { priceOf, softwareApplication } from '../common'
import type { LandingPageConfig } from '../config'

/**
 * priceId holds one package, 'pos', while the FAQ quotes two prices, for 'pos' and for 'finance'.
 * If the packages that include petty cash change, check both places, along with the package names
 * typed into the answer. Some statements set limits on what is promised and should survive
 * rewording: document numbers are unique but not consecutive, and petty cash does not replace a
 * fiscal cash register. In the closing scene the difference is zero, meaning the counted notes and
 * coins match the balance, and the surplus sent to the safe is the cash above the drawer limit
 * from the feature card, not a counting error.
 */
export default {
  seoTitle: 'Kasa podręczna — KP, KW i sejf w restauracji | Kelmora',
  seoDescription:
    'Kasa podręczna dla gastronomii: wpłaty KP, wypłaty KW, przeniesienia do sejfu i między lokalami. Stan kasy wynika z każdego wpisu.',
  canonical: '/kasa-podreczna-kp-kw',
  seoKeywords: 'kasa podręczna, KP KW, druk KP, druk KW, raport kasowy, gotówka w restauracji, sejf',
  jsonLd: softwareApplication('Kelmora: kasa podręczna', 'Wpłaty KP, wypłaty KW i stan każdej kasy w lokalu.'),
  priceId: 'pos',
  badge: 'Szuflada, kasetka, sejf',
  h1: 'Kasa podręczna KP i KW',
  h1Highlight: 'co do złotówki',
  heroSubtitle:
    'Ktoś bierze pięćdziesiąt złotych na lód i od razu to zapisuje. Stan kasy zmienia się w tej samej chwili, a dokument jest gotowy do podpisu.',
  picture: {
    name: 'petty-cash.webp',
    alt: 'Sejf lokalu: stan, wpłaty i wypłaty z opisem i osobą',
  },
  painPoints: [
    { quote: 'Wziąłem stówę na zakupy', description: 'Paragon zginął, reszta wróciła do innej szuflady.' },
    { quote: 'W sejfie powinno być więcej', description: 'Wiesz, że coś się nie zgadza. Nie wiesz, od którego dnia.' },
    { quote: 'Druczki KP się skończyły', description: 'Ktoś wypisuje pokwitowanie na odwrocie zamówienia.' },
    {
      quote: 'Zawiozłem gotówkę do drugiego lokalu',
      description: 'Tam mówią, że dostali mniej. Nikt tego nie przeliczył przy odbiorze.',
    },
  ],
  introSections: [
    {
      heading: 'Każda kasa ma swój stan',
      paragraphs: [
        'Dodajesz szufladę przy barze, kasetkę w biurze i sejf. W każdej widać, ile w niej jest teraz i ile było po każdej wpłacie i wypłacie.',
        'Przy wypłacie większej niż zawartość kasy zobaczysz ostrzeżenie, zanim ją zapiszesz.',
      ],
    },
  ],
  features: [
    { icon: FilePen, title: 'KP i KW', description: 'Kwota, za co i gotowe. PDF ma miejsce na dwa podpisy.' },
    {
      icon: ArrowRightLeft,
      title: 'Przeniesienie do sejfu',
      description: 'Jeden wpis zmienia obie kasy, więc nic nie ginie po drodze.',
    },
    {
      icon: Truck,
      title: 'Gotówka w drodze',
      description: 'Pieniądze do innego lokalu czekają, aż ktoś je tam przeliczy i przyjmie.',
    },
    {
      icon: Receipt,
      title: 'Zakupy za gotówkę',
      description: 'Wydatek opłacony z kasy sam robi wypłatę i prowadzi do swojego dokumentu.',
    },
    {
      icon: Landmark,
      title: 'Limit w szufladzie',
      description: 'Ustawiasz, ile może zostać na noc. Przy nadwyżce raport dzienny proponuje przeniesienie do sejfu.',
    },
    { icon: UserPen, title: 'Kto i kiedy', description: 'Przy wpisie stoi, kto go dodał i kto go potem zmienił.' },
    {
      icon: BadgeCheck,
      title: 'Weryfikacja',
      description: 'Odhaczasz wpisy, które zgadzają się z papierem. Reszta czeka.',
    },
    { icon: Scale, title: 'Liczenie na koniec dnia', description: 'Wpisujesz nominały, a raport podaje różnicę.' },
    {
      icon: FileDown,
      title: 'Raport kasowy',
      description: 'Wpłaty, wypłaty i saldo końcowe z wybranych dni w jednym PDF.',
    },
  ],
  comparison: {
    withoutLabel: 'Z bloczkiem',
    rows: [
      { without: 'Saldo liczysz kalkulatorem', with: 'Saldo stoi nad listą' },
      { without: 'Pokwitowanie wypisuje się dwa razy', with: 'Dokument pobierasz z wpisu' },
      { without: 'Paragon i wypłata leżą osobno', with: 'Wypłata prowadzi do wydatku' },
      { without: 'Manko odkrywasz po miesiącu', with: 'Różnicę widać przy zamknięciu dnia' },
    ],
  },
  benefitsSections: [
    {
      heading: 'Od różnicy do jednego wpisu',
      paragraphs: [
        'Szukasz po kwocie, opisie albo osobie. Ponieważ przy każdym wierszu stoi stan po nim, łatwo znaleźć dzień, od którego kasa się nie zgadza.',
      ],
    },
  ],
  transformation: {
    heading: 'Po zamknięciu',
    paragraphs: [
      'Wpisujesz, ile masz banknotów i monet, a obok pojawia się różnica: zero. Nadwyżka idzie do sejfu. Przy wypłacie na zakupy stoi numer paragonu.',
    ],
    kicker: 'Gasisz światło i idziesz do domu.',
  },
  faq: [
    {
      question: 'Czy numery KP i KW idą po kolei?',
      answer:
        'Nie. Każdy dokument ma własny numer, ale nie kolejny. Jeśli księgowość wymaga kolejnych, ustal to z nią wcześniej.',
    },
    {
      question: 'Czy to zastępuje kasę fiskalną?',
      answer: 'Nie. Kasa podręczna pilnuje gotówki. Paragony drukuje drukarka fiskalna podłączona do kasy POS.',
    },
    {
      question: 'Czy pracownik zobaczy, ile jest w sejfie?',
      answer: 'Tylko gdy dasz mu dostęp do kas. Możesz też ograniczyć, ile dni wstecz widzi.',
    },
    {
      question: 'Czy da się poprawić wpis z zeszłego tygodnia?',
      answer:
        'Tak, jeśli masz do tego prawo. Stany od tego dnia policzą się jeszcze raz, a przy wpisie zostanie, kto go zmienił.',
    },
    {
      question: 'W którym pakiecie są kasy?',
      answer: `W pakiecie POS za ${priceOf('pos')} i w pakiecie Koszty i przychody za ${priceOf('finance')}, netto miesięcznie za lokal.`,
    },
  ],
  related: [
    { href: '/faktury-ksef-dla-gastronomii', label: 'Faktury i KSeF', description: 'Koszty, które płacisz przelewem.' },
    {
      href: '/system-pos-dla-restauracji',
      label: 'System POS',
      description: 'Zmiany kasjerów i utarg, który trafia do kasy.',
    },
    {
      href: '/dokumentacja/raporty-dzienne-gotowka',
      label: 'Jak policzyć gotówkę',
      description: 'Instrukcja na koniec dnia i co robić przy różnicy.',
    },
  ],
  ctaTitle: 'Przelicz szufladę i wpisz jej stan',
  ctaSubtitle: 'Od tej chwili każda wpłata i wypłata ma swój wiersz.',
} satisfies LandingPageConfig
