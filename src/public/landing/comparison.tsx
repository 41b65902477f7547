/*
 * Builds the configuration of a landing page that sets Kelmora beside another product, for either
 * of two places in the settings. The other product's name, path and facts are read from the
 * settings when the function is called, while everything said of Kelmora is written here. Prices
 * come from the price list through the shared helper and are put into the sentences as the module
 * loads. The result is plain data for the landing page, which adds the shared chapters and the
 * defaults for what is left out.
 */
import {
  Clock,
  FileText,
  MonitorSmartphone,
  Receipt,
  ShieldCheck,
  Users,
  UtensilsCrossed,
  Wallet,
  Wifi,
} from 'lucide-react'
import { setting } from '../frame/settings'
import { priceOf, softwareApplication } from './common'
import type { LandingPageConfig } from './config'

/**
 * Worked out once and used both in the comparison and in the answer about cost, so the two can't
 * quote different sums. The id is the same as the page's priceId below, from which the landing
 * page takes its other price figures; change them together.
 */
const complete = priceOf('complete')

/**
 * Kelmora's side of the comparison, one statement to an entry. The entries are later joined with
 * line breaks into a single cell, so their order here is the order on the page. The delivery price
 * is looked up under its own id, as it comes on top of the complete package.
 */
const ours = [
  `Wszystkie główne moduły kosztują ${complete} netto miesięcznie za lokal.`,
  'Otwarta kasa sprzedaje także bez internetu.',
  'Grafik, czas pracy, HACCP, magazyn i faktury są w tym samym koncie co kasa.',
  `Zamówienia z platform dostaw trafiają na tę samą kasę, za ${priceOf('delivery_integration')} więcej.`,
  'Ekrany dla zespołu są po polsku, angielsku i ukraińsku.',
]

/**
 * Compares Kelmora with a product that the site's owner names. Of the other product the page says only what he has written in
 * the settings.
 */
export function comparisonWith(place: 1 | 2): LandingPageConfig {
  // The place picks a family of settings: for 1 the name is in COMPARED_PRODUCT_1, the path in
  // COMPARED_PRODUCT_1_PATH and the facts in COMPARED_PRODUCT_1_FACTS. A third product needs its
  // three settings and a wider type for the parameter.
  const name = setting(`COMPARED_PRODUCT_${place}`)
  // The path setting has to come without a leading slash, since one is added here: "porownanie"
  // gives "/porownanie", while "/porownanie" would give two slashes. The comparison has a single
  // row, with the owner's facts in one cell and our lines in the other, both in the same kind of
  // span. The facts are passed to React as text, so tags written in the setting would appear as
  // characters. The structured data describes Kelmora alone. With no transformation, hero bullets
  // or breadcrumbs given, the landing page fills in its own.
  return {
    seoTitle: `Alternatywa dla ${name} — system POS dla gastronomii | Kelmora`,
    seoDescription: `Szukasz systemu w miejsce ${name}? Sprawdź, co jest w Kelmorze, ile kosztuje i jak zacząć.`,
    canonical: `/${setting(`COMPARED_PRODUCT_${place}_PATH`)}`,
    jsonLd: softwareApplication('Kelmora', 'Program dla gastronomii i system POS dla restauracji.'),
    priceId: 'complete',
    badge: 'Porównanie',
    h1: `Alternatywa dla ${name}`,
    heroSubtitle: 'Zmiana kasy to dużo pracy, więc najpierw porównaj spokojnie. Tu jest to, co wiemy o obu systemach.',
    picture: { name: 'till.webp', alt: 'Kasa Kelmory: dania na kafelkach i rachunek' },
    // nothing here may be read as a judgement of the other product
    painHeading: 'Kiedy warto porównać',
    painPoints: [
      { quote: 'Kończy się nam umowa', description: 'Dobra chwila, żeby policzyć wszystko od nowa.' },
      { quote: 'Otwieramy drugi lokal', description: 'Sprawdź, ile kosztuje następna kasa i czy skopiujesz menu.' },
      { quote: 'Kasa to jedno, a grafik drugie', description: 'Policz, ile płacisz za wszystkie programy razem.' },
      { quote: 'Kupujemy nowe tablety', description: 'Zanim zapłacisz, zapytaj, z którym systemem zadziałają.' },
    ],
    introSections: [
      {
        heading: 'Jak porównywać systemy',
        paragraphs: [
          'Weź jeden zwykły piątek: otwarcie zmiany, zamówienie do stolika, płatność na pół, zwrot, dostawa z platformy, zamknięcie kasy. Przejdź go w obu systemach i licz dotknięcia.',
        ],
      },
      {
        heading: 'Co sprawdzić przed zmianą',
        paragraphs: ['Zapytaj oba systemy o to samo:'],
        bullets: [
          'ile kosztuje drugi lokal i druga kasa',
          'czy obsłuży Twoją drukarkę i terminal',
          'co działa bez internetu',
          'jak zabierzesz swoje dane',
        ],
      },
    ],
    features: [
      {
        icon: MonitorSmartphone,
        title: 'Kasa POS',
        description: 'Na tablecie i komputerze, z wariantami i dodatkami.',
      },
      { icon: Wifi, title: 'Sprzedaż bez sieci', description: 'Kasa sprzedaje dalej, a zamówienia dosyła później.' },
      { icon: UtensilsCrossed, title: 'Stoliki i kuchnia', description: 'Plan sali i ekran kuchenny.' },
      { icon: Receipt, title: 'Paragony', description: 'Z drukarki fiskalnej, prosto z rachunku.' },
      { icon: FileText, title: 'Faktury i KSeF', description: 'Faktura z rachunku i wysyłka do KSeF.' },
      { icon: Users, title: 'Grafik', description: 'Zmiany, dyspozycyjność i zastępstwa.' },
      { icon: Clock, title: 'Czas pracy', description: 'Wejścia i wyjścia z telefonu, zsumowane w godziny.' },
      { icon: ShieldCheck, title: 'HACCP', description: 'Rejestry w telefonie, gotowe na kontrolę.' },
      { icon: Wallet, title: 'Kasy i sejf', description: 'Każda wpłata i wypłata z opisem i osobą.' },
    ],
    comparison: {
      withoutLabel: name,
      withLabel: 'Kelmora',
      rows: [
        {
          without: <span className="s-facts">{setting(`COMPARED_PRODUCT_${place}_FACTS`)}</span>,
          with: <span className="s-facts">{ours.join('\n')}</span>,
        },
      ],
    },
    benefitsSections: [
      {
        heading: 'Zacznij obok, nie zamiast',
        paragraphs: [
          'Załóż konto, wpisz dziesięć dań i sprzedawaj przez jeden spokojny dzień. Stary system niech czeka.',
        ],
      },
      {
        heading: 'Jedno konto dla całego lokalu',
        paragraphs: ['To, co sprzeda kasa, widzi magazyn, kuchnia i raport. Nikt niczego nie przepisuje.'],
      },
    ],
    faq: [
      {
        question: 'Ile kosztuje Kelmora?',
        answer: `Wszystkie główne moduły kosztują ${complete} netto miesięcznie za lokal. Można też wziąć jeden pakiet.`,
      },
      { question: 'Czy muszę podać kartę?', answer: 'Nie. Konto zakładasz bez karty i na początek nic nie płacisz.' },
      {
        question: 'Czy kasa działa bez internetu?',
        answer: 'Tak. Otwarta kasa sprzedaje dalej, a zamówienia wysyła, kiedy sieć wróci.',
      },
      {
        question: 'Na czym działa Kelmora?',
        answer:
          'W przeglądarce, na tablecie, komputerze i telefonie. Z drukarką fiskalną łączy się okno kasy na komputerze.',
      },
      {
        question: 'Gdzie znajdę instrukcje?',
        answer: 'W dokumentacji na tej stronie, krok po kroku dla każdego modułu.',
      },
    ],
    related: [
      { href: '/system-pos-dla-restauracji', label: 'System POS', description: 'Co potrafi kasa.' },
      { href: '/program-dla-gastronomii', label: 'Program dla gastronomii', description: 'Cały system w skrócie.' },
      {
        href: '/blog/porownanie-systemow-pos-2026',
        label: 'Jak porównać systemy POS',
        description: 'Artykuł: o co pytać, zanim podpiszesz umowę.',
      },
    ],
    ctaTitle: 'Porównaj na własnym lokalu',
    ctaSubtitle: 'Konto zakładasz sam, bez karty. Na początek nic nie płacisz.',
  }
}
