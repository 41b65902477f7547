/*
 * Supplies the text of the page about stock keeping for restaurants: metadata, hero, problems,
 * explanation, features, comparison, FAQ and links. The object is found by its place in the
 * folder, not by registration, since pages.tsx globs the modules and builds a route from the
 * canonical of each. LandingPage then receives the fields as props. The lists have no fixed
 * length, because the shared components map over them; this page has nine features and five
 * comparison rows, and an entry can be added without touching the layout. The package price is
 * fetched by priceOf at import, and the other figures in the copy are plain prose.
 */
import {
  ArrowLeftRight,
  ChartPie,
  History,
  PackageMinus,
  PackagePlus,
  ScanBarcode,
  ShoppingBasket,
  TrendingUp,
  Truck,
} from 'lucide-react'
import { priceOf, softwareApplication } from '../common'
import type { LandingPageConfig } from '../config'

/**
 * The canonical path must differ from that of the other modules, because it becomes the path of
 * the route. The label „Do kupienia” occurs as a feature title, in a comparison row and in the
 * transformation paragraph, so renaming it means changing three places. Food cost is worded with
 * care in two of them: the ChartPie feature speaks of the whole venue and of dishes linked to the
 * stock, and the FAQ says that single dishes are not calculated separately but in the calculator
 * linked under related. The picture's alt text lists the columns in the image, so a new image
 * needs a new description.
 */
export default {
  seoTitle: 'Magazyn dla gastronomii — stany, dostawy, inwentaryzacja | Kelmora',
  seoDescription:
    'Magazyn dla restauracji: sprzedaż zdejmuje składniki ze stanu, lista mówi, co dokupić, a inwentaryzację zrobisz telefonem.',
  canonical: '/magazyn-dla-gastronomii',
  seoKeywords:
    'magazyn gastronomia, program magazynowy restauracja, inwentaryzacja restauracja, stany magazynowe, historia cen zakupu',
  jsonLd: softwareApplication(
    'Kelmora: magazyn',
    'Stany, dostawy, ceny zakupu i inwentaryzacja lokalu gastronomicznego.',
  ),
  priceId: 'pos',
  badge: 'Od dostawy do talerza',
  h1: 'Magazyn dla gastronomii',
  h1Highlight: 'liczy się sam',
  heroSubtitle:
    'Kasa sprzedaje pizzę, a z magazynu schodzą mąka, ser i pudełko. Rano widzisz, czego jest za mało i ile dokupić.',
  picture: {
    name: 'stock.webp',
    alt: 'Magazyn: stan, minimum i ilość do kupienia przy każdym produkcie',
  },
  painPoints: [
    {
      quote: 'Skończyła się mozzarella',
      description: 'Jest piątek, dziewiętnasta, a hurtownia zamknięta do poniedziałku.',
    },
    {
      quote: 'Zamówiłem, a stało jeszcze w chłodni',
      description: 'Dwie skrzynki śmietany czekały za sałatą. Jedna idzie do kosza.',
    },
    {
      quote: 'Liczymy towar do rana',
      description: 'Jedna osoba dyktuje, druga pisze, a trzecia przepisuje to do arkusza.',
    },
    {
      quote: 'Zawsze tyle kosztowało',
      description: 'Cena masła rośnie co miesiąc po trochu, więc nikt tego nie zauważa.',
    },
  ],
  introSections: [
    {
      heading: 'Menu połączone z półką',
      paragraphs: [
        'Przy daniu zapisujesz, co i ile z magazynu zużywa. Osobno dla rozmiaru i dla dodatku, bo duża pizza bierze więcej ciasta. Kelmora podpowiada połączenia po nazwach, a Ty je zatwierdzasz.',
        'Gdy anulujesz zamówienie, składniki wracają na stan.',
      ],
    },
  ],
  features: [
    {
      icon: ShoppingBasket,
      title: 'Do kupienia',
      description: 'Każdy produkt ma swoje minimum. Braki dodasz do listy zakupów jednym przyciskiem.',
    },
    {
      icon: PackagePlus,
      title: 'Przyjęcie dostawy',
      description: 'Cały samochód naraz: produkty, ilości, ceny, dostawca i numer faktury.',
    },
    {
      icon: TrendingUp,
      title: 'Historia cen',
      description: 'Ostatnia cena, zmiana w procentach i średnia ze wszystkich zakupów w okresie.',
    },
    {
      icon: ScanBarcode,
      title: 'Inwentaryzacja telefonem',
      description: 'Skanujesz kod albo idziesz po liście. Można liczyć w kilka osób i bez zasięgu.',
    },
    {
      icon: History,
      title: 'Historia ruchów',
      description: 'Przyjęcie, sprzedaż, strata, korekta. Widać, skąd wziął się dzisiejszy stan.',
    },
    {
      icon: PackageMinus,
      title: 'Wydania i straty',
      description: 'Stłuczoną butelkę zdejmujesz ze stanu i podajesz powód.',
    },
    {
      icon: Truck,
      title: 'Zamówienia B2B',
      description: 'Towar od partnerów w Kelmorze przyjmujesz bez przepisywania.',
    },
    {
      icon: ArrowLeftRight,
      title: 'Drugi lokal',
      description: 'Produkty i kategorie skopiujesz do niego razem. Stany każdy lokal ma własne.',
    },
    {
      icon: ChartPie,
      title: 'Food cost lokalu',
      description: 'Raport dnia mówi, jaką część sprzedaży zjadły składniki. Liczy dania połączone z magazynem.',
    },
  ],
  comparison: {
    withoutLabel: 'Na oko',
    rows: [
      { without: 'Zaglądasz do chłodni i zgadujesz', with: 'Otwierasz „Do kupienia”' },
      { without: 'Sprzedaż i towar to dwa światy', with: 'Każda sprzedaż zdejmuje składniki' },
      { without: 'Podwyżkę widać na koniec roku', with: 'Podwyżkę widać przy następnym zakupie' },
      { without: 'Po liczeniu poprawiasz arkusz', with: 'Po liczeniu stany poprawiają się same' },
      { without: 'Brak tłumaczy każdy inaczej', with: 'Widać, czego brakuje i ile' },
    ],
  },
  benefitsSections: [
    {
      heading: 'Rozmowa z dostawcą na liczbach',
      paragraphs: [
        'Przed telefonem do hurtowni otwierasz produkt i widzisz, ile za niego płaciłeś i u kogo. Przy kontrahencie stoi suma wszystkiego, co od niego kupiono.',
      ],
    },
  ],
  transformation: {
    heading: 'Czwartek, telefon do hurtowni',
    paragraphs: [
      'Otwierasz „Do kupienia” i czytasz: siedem kilo mozzarelli, dwa kilo szynki. Otwierasz jeszcze masło, widzisz podwyżkę i pytasz, skąd się wzięła.',
    ],
    kicker: 'Zamawiasz to, czego naprawdę brakuje.',
  },
  faq: [
    {
      question: 'Czy muszę łączyć z magazynem całe menu?',
      answer:
        'Nie. Zacznij od tego, co drogie albo co często się kończy. Dania bez połączenia sprzedają się jak zwykle.',
    },
    {
      question: 'Czy kasa przestanie sprzedawać, gdy stan spadnie do zera?',
      answer: 'Nie. Sprzedaż idzie dalej, a produkt dostaje oznaczenie „Stan ujemny”.',
    },
    {
      question: 'Czy Kelmora policzy food cost każdego dania?',
      answer:
        'Nie każdego osobno. Raport dnia pokazuje food cost całego lokalu, a jedno danie policzysz w darmowym kalkulatorze na tej stronie.',
    },
    {
      question: 'Czy magazyn przypomni o terminie ważności?',
      answer: 'Nie. Termin możesz zapisać przy kontroli dostawy w module HACCP, ale przypomnienia nie będzie.',
    },
    {
      question: 'W którym pakiecie jest magazyn?',
      answer: `W pakiecie POS, razem z kasą: ${priceOf('pos')} netto miesięcznie za lokal.`,
    },
  ],
  related: [
    {
      href: '/kalkulator-food-cost',
      label: 'Kalkulator food cost',
      description: 'Składniki jednego dania i ich udział w cenie.',
    },
    {
      href: '/system-pos-dla-restauracji',
      label: 'System POS',
      description: 'Sprzedaż, która zmniejsza stany.',
    },
    {
      href: '/faktury-ksef-dla-gastronomii',
      label: 'Faktury i KSeF',
      description: 'Dokumenty od tych samych dostawców.',
    },
    {
      href: '/dokumentacja/magazyn-inwentaryzacja',
      label: 'Jak policzyć magazyn',
      description: 'Instrukcja inwentaryzacji krok po kroku.',
    },
  ],
  ctaTitle: 'Policz najpierw lodówkę z serem',
  ctaSubtitle: 'Dodaj kilka produktów, ustaw minima i połącz je z jedną pizzą.',
} satisfies LandingPageConfig
