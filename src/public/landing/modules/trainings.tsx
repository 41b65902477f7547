/*
 * Provides the content of the page about online staff training, from search metadata to the final
 * call to action. It contains no markup: pages.tsx turns the object into a route with a
 * LandingPage element, and the layout is decided there and in the shared parts. The features pair
 * an imported icon component with a title and a description. The structured data and the quoted
 * package price are worked out on import by the helpers from common, and the rest is fixed text. A
 * change here therefore affects this one page, unless the canonical path changes, which links
 * elsewhere may repeat.
 */
import {
  BookOpenText,
  ChartNoAxesColumn,
  CircleHelp,
  Clapperboard,
  Eye,
  Hourglass,
  LockKeyhole,
  WifiOff,
} from 'lucide-react'
import { priceOf, softwareApplication } from '../common'
import type { LandingPageConfig } from '../config'

/**
 * The two introSections belong to one list, and Sections draws such a list as a single chapter
 * with an article for each heading, so a further topic is a further entry and not a new field.
 * Neither has bullets, which leaves the tick list out. comparison gives withoutLabel but no
 * withLabel, so Difference falls back to its default heading for the right column. The paths in
 * related are written out by hand and have to follow when a target page moves. The limits stated
 * in the FAQ, such as no ready-made courses and no certificates, bound what the features above may
 * promise.
 */
export default {
  seoTitle: 'Szkolenia pracowników online dla gastronomii | Kelmora',
  seoDescription:
    'Napisz szkolenie raz: krótkie lekcje ze zdjęciem lub filmem i test na koniec. Nowa osoba przejdzie je w telefonie, a Ty zobaczysz wynik.',
  canonical: '/szkolenia-pracownikow-online',
  seoKeywords:
    'szkolenia pracowników gastronomia, szkolenie online restauracja, wdrożenie pracownika, test dla pracowników',
  jsonLd: softwareApplication('Kelmora: szkolenia', 'Lekcje i testy dla zespołu lokalu gastronomicznego.'),
  priceId: 'employees',
  badge: 'Lekcje i test w telefonie',
  h1: 'Szkolenia pracowników online',
  h1Highlight: 'przed pierwszą zmianą',
  heroSubtitle:
    'Jak zamknąć kuchnię, myć krajalnicę i odpowiedzieć na pytanie o alergeny. Piszesz to raz, a każda nowa osoba czyta to sama.',
  picture: {
    name: 'training.webp',
    alt: 'Lekcja o myciu rąk, obok spis treści szkolenia',
  },
  painPoints: [
    {
      quote: 'Nikt mi tego nie pokazał',
      description: 'Pokazano. W sobotę, w biegu, między jednym zamówieniem a drugim.',
    },
    {
      quote: 'Tłumaczę to piąty raz w tym roku',
      description: 'Ludzie się zmieniają, a Ty znowu stoisz przy zmywarce i opowiadasz.',
    },
    { quote: 'U nas robiło się to inaczej', description: 'Każda zmiana uczy po swojemu i każda ma inny sos.' },
    { quote: 'Gość pytał o orzechy', description: 'Kelner powiedział, że chyba nie ma.' },
  ],
  introSections: [
    {
      heading: 'Krótkie lekcje zamiast instrukcji na ścianie',
      paragraphs: [
        'Szkolenie ma moduły, a w nich lekcje na kilka minut: tekst, obraz albo film z YouTube lub Vimeo. Wybierasz, kto ma je przejść i do kiedy. Ta osoba znajdzie je na swojej liście.',
      ],
    },
    {
      heading: 'Test, który coś mówi',
      paragraphs: [
        'Pytania układasz sam: jedna odpowiedź, kilka albo prawda i fałsz. Ustalasz próg zaliczenia i liczbę podejść. Potem widzisz, na czym zespół się myli.',
      ],
    },
  ],
  features: [
    {
      icon: BookOpenText,
      title: 'Edytor lekcji',
      description: 'Nagłówki, kroki, wyróżnione zdania i pliki do pobrania.',
    },
    { icon: Clapperboard, title: 'Film w lekcji', description: 'Wklejasz adres i film odtwarza się na stronie.' },
    {
      icon: Eye,
      title: 'Podgląd',
      description: 'Oglądasz szkolenie oczami pracownika. Nic się przy tym nie zapisuje.',
    },
    {
      icon: LockKeyhole,
      title: 'Najpierw szkolenie',
      description: 'Możesz sprawić, że otworzy się zamiast innych stron. Kasa, kuchnia i zegar pracy działają nadal.',
    },
    {
      icon: ChartNoAxesColumn,
      title: 'Postęp każdej osoby',
      description: 'Ukończone lekcje, czas nad nimi, wynik testu i ostatnie wejście.',
    },
    {
      icon: Hourglass,
      title: 'Termin',
      description: 'Dajesz na przykład siedem dni. Pracownik widzi datę przy szkoleniu.',
    },
    {
      icon: CircleHelp,
      title: 'Odpowiedzi zostają ukryte',
      description: 'Kto rozwiązuje test, nie zobaczy, która odpowiedź była dobra.',
    },
    {
      icon: WifiOff,
      title: 'Czytanie bez sieci',
      description: 'Gdy zniknie zasięg, otwarta lekcja zostaje, a postęp zapisze się później.',
    },
  ],
  comparison: {
    withoutLabel: 'Szkolenie w biegu',
    rows: [
      { without: 'Każdy słyszy coś innego', with: 'Każdy czyta to samo' },
      { without: '„Zrozumiałeś?” „Tak”', with: 'Test z progiem zaliczenia' },
      { without: 'Nie pamiętasz, kto co przeszedł', with: 'Lista uczestników z wynikiem' },
      { without: 'Wraca z pytaniem do Ciebie', with: 'Wraca do lekcji' },
    ],
  },
  benefitsSections: [
    {
      heading: 'Pierwszy dzień zaczyna się wcześniej',
      paragraphs: [
        'Nowa osoba dostaje konto i czyta lekcje w domu albo w tramwaju. Na zmianie pokazujesz jej już tylko to, czego nie da się napisać.',
      ],
    },
  ],
  transformation: {
    heading: 'Pierwszy dzień nowej kelnerki',
    paragraphs: [
      'Wie już, co odpowiedzieć gościowi z alergią i gdzie odkłada się deski do mięsa. Wczoraj zaliczyła test.',
    ],
    kicker: 'Zostaje Wam czas, żeby przejść się po sali.',
  },
  faq: [
    {
      question: 'Czy są gotowe szkolenia?',
      answer: 'Nie. Piszesz własne, bo tylko Ty wiesz, jak pracuje Twoja kuchnia.',
    },
    {
      question: 'Czy pracownik dostanie certyfikat albo zaświadczenie BHP?',
      answer: 'Nie. Kelmora pokazuje wynik i datę, ale zaświadczeń nie wystawia. Szkolenia BHP załatwiasz jak dotąd.',
    },
    {
      question: 'Czy mogę zmienić szkolenie, które ktoś już zaczął?',
      answer: 'Tak. Zmiany widać od razu, także u tych, którzy są w trakcie.',
    },
    {
      question: 'Co, jeśli ktoś nie zda?',
      answer:
        'Lekcje zostają otwarte i może spróbować jeszcze raz, jeśli ma podejścia. Możesz też przydzielić mu szkolenie od nowa.',
    },
    {
      question: 'Ile kosztują szkolenia?',
      answer: `Są w pakiecie Pracownicy, razem z grafikiem i zadaniami. Pakiet kosztuje ${priceOf('employees')} netto miesięcznie za lokal.`,
    },
  ],
  related: [
    {
      href: '/haccp-w-gastronomii',
      label: 'HACCP w gastronomii',
      description: 'Rejestry, których warto nauczyć od pierwszego dnia.',
    },
    {
      href: '/grafik-pracy-w-restauracji',
      label: 'Grafik pracy',
      description: 'Pierwsza zmiana nowej osoby i jej zastępstwa.',
    },
    {
      href: '/pakiet-pracownicy-czas-pracy-grafiki',
      label: 'Pakiet Pracownicy',
      description: 'Szkolenia, grafik i czas pracy na zdjęciach.',
    },
  ],
  ctaTitle: 'Napisz pierwszą lekcję',
  ctaSubtitle: 'Weź to, co tłumaczysz najczęściej. Wystarczy kilka zdań i jedno zdjęcie.',
} satisfies LandingPageConfig
