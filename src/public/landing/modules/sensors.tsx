/*
 * Holds the wording and settings of the public page about monitoring fridge temperatures as one
 * object with no behaviour of its own. pages.tsx collects the default exports of this folder,
 * takes canonical as the route and spreads the object into LandingPage as props. The pain points,
 * sections, features and comparison rows have the shapes that the components in parts.tsx draw.
 * Two values are computed by helpers from common: the structured data and the price inside the
 * last FAQ answer. Those calls run once, while the module loads, and since pages.tsx loads it
 * eagerly they are done before the route list is built.
 */
import {
  BellRing,
  ChartLine,
  Copy,
  FileText,
  Mail,
  MessageSquareText,
  SlidersHorizontal,
  Thermometer,
} from 'lucide-react'
import { priceOf, softwareApplication } from '../common'
import type { LandingPageConfig } from '../config'

/**
 * The export has to stay the default one, because the glob in pages.tsx reads nothing else from
 * the module. The quotes in painPoints carry no quotation marks, since Pains adds them. Each
 * quote, section heading and feature title is also a React key, so none may occur twice in its
 * list. The copy keeps two rhythms apart: the thermometer sends every five minutes, while the
 * register stores as often as the user sets, except that the first reading outside the norm is
 * stored at once. Change one of these sentences and the comparison row about hourly readings must
 * still agree with it.
 */
export default {
  seoTitle: 'Monitoring temperatury w lodówkach — czujniki WiFi | Kelmora',
  seoDescription:
    'Termometr WiFi BleBox wysyła temperaturę lodówki do rejestru HACCP. Gdy robi się za ciepło, dostajesz e-mail i alert w systemie.',
  canonical: '/monitoring-temperatury-czujniki',
  seoKeywords:
    'monitoring temperatury, czujnik temperatury lodówka, termometr WiFi gastronomia, BleBox, rejestr temperatur HACCP',
  jsonLd: softwareApplication('Kelmora: monitoring temperatury', 'Rejestr temperatur z termometrów WiFi i alerty.'),
  priceId: 'haccp',
  badge: 'Termometry WiFi',
  h1: 'Monitoring temperatury',
  h1Highlight: 'także o trzeciej w nocy',
  heroSubtitle:
    'Termometr w lodówce sam wysyła odczyty do rejestru. Gdy robi się za ciepło, dowiadujesz się, zanim otworzysz lokal.',
  picture: {
    name: 'haccp-temperatures.webp',
    alt: 'Przebieg temperatur: jedna chłodnia jest za ciepła od 17:34',
  },
  painPoints: [
    {
      quote: 'Rano w chłodni było piętnaście stopni',
      description: 'Agregat stanął w nocy, a mięso z całego tygodnia jedzie do utylizacji.',
    },
    {
      quote: 'Ktoś nie domknął drzwi',
      description: 'Nikt nie wie, jak długo były otwarte i czy towar jest jeszcze dobry.',
    },
    {
      quote: 'Chodzę z termometrem dwa razy dziennie',
      description: 'Siedem urządzeń, siedem kratek, a w sobotę i tak nikt nie ma na to czasu.',
    },
    { quote: 'W niedzielę jesteśmy zamknięci', description: 'Lodówki pracują, ale nikt na nie nie patrzy.' },
  ],
  introSections: [
    {
      heading: 'Jak to działa',
      paragraphs: [
        'Wkładasz do lodówki termometr BleBox i łączysz go z siecią WiFi lokalu. W Kelmorze wpisujesz jego numer, a potem wklejasz w nim jeden adres. Od tej chwili wysyła temperaturę co pięć minut.',
        'Do rejestru trafia odczyt tak często, jak ustawisz. Pierwszy odczyt poza normą zapisuje się od razu.',
      ],
    },
  ],
  features: [
    {
      icon: Thermometer,
      title: 'Norma każdego urządzenia',
      description: 'Mroźnia, witryna i lodówka barowa mają własną najniższą i najwyższą temperaturę.',
    },
    {
      icon: BellRing,
      title: 'Alert w systemie',
      description: 'Mówi, które urządzenie, ile ma stopni i jaka jest norma.',
    },
    {
      icon: Mail,
      title: 'E-mail do odpowiedzialnych',
      description: 'Dostają go ci, którzy mogą edytować rejestry tego lokalu.',
    },
    {
      icon: ChartLine,
      title: 'Wykres każdej lodówki',
      description: 'Szary pas to norma, linia to temperatura. Ciepłą noc widać także w widoku całego miesiąca.',
    },
    {
      icon: MessageSquareText,
      title: 'Co zrobiono',
      description: 'Przy przekroczeniu dopisujesz działanie, choćby „Drzwi były otwarte”.',
    },
    {
      icon: SlidersHorizontal,
      title: 'Czujnik albo ręka',
      description: 'Lodówki bez termometru wpisujesz sam. Wszystkie stoją na jednej liście.',
    },
    {
      icon: Copy,
      title: 'Instrukcja przy urządzeniu',
      description: 'Kroki ustawienia termometru i jego adres do skopiowania są w formularzu lodówki.',
    },
    {
      icon: FileText,
      title: 'Odczyty w raporcie',
      description: 'Temperatury z czujników są w tym samym pliku dla kontroli co reszta HACCP.',
    },
  ],
  comparison: {
    withoutLabel: 'Z termometrem w ręku',
    rows: [
      { without: 'Dwa odczyty na dobę', with: 'Odczyt nawet co godzinę' },
      { without: 'Awarię w nocy widać rano', with: 'E-mail przychodzi w nocy' },
      { without: 'Nie wiadomo, od kiedy jest za ciepło', with: 'Przy urządzeniu stoi godzina' },
      { without: 'Dzień wolny to puste kratki', with: 'Termometr nie ma wolnego' },
    ],
  },
  benefitsSections: [
    {
      heading: 'Wiesz, co zrobić z towarem',
      paragraphs: [
        'Dwadzieścia minut przy otwartych drzwiach to co innego niż sześć godzin bez prądu. Z wykresu odczytasz, kiedy temperatura wyszła z normy i jak wysoko doszła.',
      ],
    },
  ],
  transformation: {
    heading: 'E-mail o drugiej w nocy',
    paragraphs: [
      'Mroźnia ma minus dwanaście stopni i robi się cieplej. Dzwonisz do kogoś, kto mieszka obok lokalu, a on przekłada towar do drugiej zamrażarki.',
    ],
    kicker: 'Rano wzywasz serwis, a nie kontener.',
  },
  faq: [
    {
      question: 'Jakie termometry pasują?',
      answer: 'Termometry WiFi marki BleBox. W cenie pakietu ich nie ma, kupujesz je osobno.',
    },
    {
      question: 'Czy dostanę SMS?',
      answer: 'Nie. Alert przychodzi e-mailem i stoi w systemie.',
    },
    {
      question: 'Co się dzieje, gdy w lokalu nie ma internetu albo prądu?',
      answer: 'Termometr bez sieci nie wyśle odczytu. Po godzinie ciszy dostaniesz alert z godziną ostatniego odczytu.',
    },
    {
      question: 'Ile urządzeń mogę dodać?',
      answer: 'Tyle, ile masz. Za kolejną lodówkę nie dopłacasz.',
    },
    {
      question: 'W którym pakiecie jest monitoring temperatury?',
      answer: `W pakiecie HACCP, za ${priceOf('haccp')} netto miesięcznie za lokal.`,
    },
  ],
  related: [
    {
      href: '/haccp-w-gastronomii',
      label: 'HACCP w gastronomii',
      description: 'Pozostałe rejestry, od dostaw po odpady.',
    },
    {
      href: '/system-haccp-sanepid',
      label: 'Kalkulator HACCP',
      description: 'Oszacuj, ile godzin zabiera prowadzenie kartek.',
    },
    {
      href: '/magazyn-dla-gastronomii',
      label: 'Magazyn',
      description: 'Sprawdź, ile towaru stoi w chłodni i za ile.',
    },
  ],
  ctaTitle: 'Podłącz chłodnię, której najbardziej Ci szkoda',
  ctaSubtitle: 'Jeden termometr wystarczy, żeby sprawdzić, jak to działa.',
} satisfies LandingPageConfig
