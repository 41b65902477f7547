/*
 * Keeps the texts that the landing pages share, and the helpers that a page's configuration calls
 * for prices and product data. Prices are taken from the catalogue and formatted in one place, so
 * a change there reaches the sentences that quote them. A price is looked up among the packages
 * first and the additions after them, so a package wins if both used one id. The id has to exist
 * in one of the two, because reading the price of a missing entry throws. Importing modules call
 * this while they load, so a wrong id shows up at once.
 */
import { CreditCard, Database, Headphones, ShieldCheck, Sparkles, Wallet } from 'lucide-react'
import { EMPLOYEE_PACK, PACKAGE_LIMITS, PRICING_ADDONS, PRICING_PACKAGES } from '../pricing/catalogue'
import { formatPackagePrice } from '../pricing/offer'
import type { LandingFeature, LandingTransformation } from './config'

/** What a package or an addition costs a month, without VAT. */
export const priceOf = (id: string) =>
  formatPackagePrice([...PRICING_PACKAGES, ...PRICING_ADDONS].find((each) => each.id === id)!.priceNet)

/**
 * Used only when a page leaves its own bullets out; a page's list replaces this one and is not
 * added to it.
 */
export const DEFAULT_HERO_BULLETS = ['Nie płacisz na początek', 'Bez karty kredytowej', 'Konto zakładasz sam']

/**
 * The page uses each entry as its React key too, so a name may stand here once.
 */
export const LANDING_VENUE_TYPES = [
  'Restauracje',
  'Pizzerie',
  'Bary i puby',
  'Kawiarnie',
  'Food trucki',
  'Cateringi',
  'Sieci wielolokalowe',
]

/**
 * The chapter that shows these announces three reasons in its text, so adding or dropping one
 * means rewording it. The staff limit, the pack size and the pack price are put into the sentence
 * when the module loads.
 */
export const LANDING_WHY_US: readonly LandingFeature[] = [
  {
    icon: Sparkles,
    title: 'Wszystko w jednym koncie',
    description:
      'Kasa, grafik, magazyn, HACCP i faktury mają jedno logowanie i te same dane. To, co sprzeda kelner, widzi kuchnia, magazyn i raport.',
  },
  {
    icon: CreditCard,
    title: 'Cena, którą widać',
    description: `Bierzesz jeden pakiet, kilka albo wszystkie. Ponad ${PACKAGE_LIMITS.activeEmployees} osób dopłacasz ${formatPackagePrice(EMPLOYEE_PACK.priceNet)} netto za każde kolejne ${EMPLOYEE_PACK.size}. Wszystkie ceny stoją w cenniku.`,
  },
  {
    icon: ShieldCheck,
    title: 'Na polskie przepisy',
    description:
      'Paragony z drukarki fiskalnej, faktury do KSeF i rejestry HACCP. Po polsku, a dla zespołu także po angielsku i ukraińsku.',
  },
]

/**
 * Shown as an ordered list under a heading that speaks of three steps, so both the order and the
 * number matter. The titles are the keys and must differ.
 */
export const LANDING_STEPS = [
  {
    title: 'Załóż konto',
    description: 'Podajesz NIP, a nazwę i adres firmy bierzemy z rejestru. Bez karty i bez umowy na papierze.',
  },
  {
    title: 'Ustaw swój lokal',
    description: 'Wpisujesz menu, dodajesz ludzi i podłączasz to, co masz: drukarkę, terminal, czujnik.',
  },
  {
    title: 'Sprzedawaj',
    description: 'Dotykasz dania na kasie i przyjmujesz zapłatę. Resztę modułów dołożysz, kiedy zechcesz.',
  },
] as const

/**
 * Each line finishes the heading "To jest dla Ciebie, jeśli:", so it has to read as a condition
 * spoken to the owner.
 */
export const LANDING_FOR_YOU = [
  'Masz dość kartek, arkuszy i trzymania wszystkiego w głowie.',
  'Chcesz wiedzieć, co dzieje się w lokalu, kiedy Cię w nim nie ma.',
  'Wolisz jeden system od pięciu.',
  'Chcesz spokojnie otworzyć drzwi kontroli.',
]

/**
 * The counterpart, with tongue in cheek: each line names a trouble nobody wants, as a reason to
 * give the product up. Plain drawbacks of the product would break the joke.
 */
export const LANDING_NOT_FOR_YOU = [
  'Lubisz niespodzianki przy liczeniu kasy.',
  'Masz nieograniczony czas na grafiki i wypłaty.',
  'Nie przeszkadza Ci, że towar znika z magazynu.',
  'Wolisz tłumaczyć kontrolerowi, gdzie jest segregator.',
]

/**
 * Shown on each landing page near its end. The promise of no card is repeated in the hero bullets,
 * the steps and the closing lines, so it has to change everywhere at once.
 */
export const LANDING_GUARANTEES: readonly LandingFeature[] = [
  {
    icon: Wallet,
    title: 'Zaczynasz za 0 zł',
    description: 'Zakładasz konto i sprawdzasz system na własnym lokalu. Karty nie podajesz.',
  },
  {
    icon: CreditCard,
    title: 'Płacisz za miesiąc',
    description: 'Ceny w cenniku są miesięczne. Nie kupujesz roku z góry.',
  },
  {
    icon: Database,
    title: 'Twoje dane są Twoje',
    description: 'Inne firmy widzą tylko to, co sam im udostępnisz. Organizację z jej danymi usuniesz w ustawieniach.',
  },
  {
    icon: Headphones,
    title: 'Wsparcie po polsku',
    description: 'Instrukcje krok po kroku leżą w dokumentacji, a na pytania odpowiadamy po polsku.',
  },
]

/**
 * Taken whole or not at all: a page with its own transformation but no kicker shows none, as
 * nothing is merged in from here.
 */
export const DEFAULT_TRANSFORMATION: LandingTransformation = {
  heading: 'Poranek, w którym nikt nie dzwoni',
  paragraphs: [
    'Pijesz kawę i otwierasz telefon. Wczorajsza kasa jest policzona i widać, czy się zgadza. Lodówki trzymały temperaturę. Na dziś brakuje jednej osoby, a ktoś z zespołu już zgłosił się na zastępstwo.',
    'Jedziesz do lokalu po to, żeby zająć się gośćmi, a nie papierami.',
  ],
  kicker: 'Lokal pracuje. Ty decydujesz, kiedy do niego zaglądasz.',
}

/** What search engines are told of the product; its page adds the price. */
export const softwareApplication = (name: string, description: string) => ({
  '@context': 'https://schema.org',
  '@type': 'SoftwareApplication',
  name,
  description,
  applicationCategory: 'BusinessApplication',
  operatingSystem: 'Web, Android, iOS',
})
