/*
 * Describes the landing page that sells the HACCP registers, again as a single default-exported
 * object checked against LandingPageConfig. The content follows a reader's path: search metadata
 * and hero first, then everyday problems, the registers themselves, a before-and-after table,
 * questions and links to related pages. Almost everything is fixed text; the package price is the
 * one value worked out at load, through priceOf, while softwareApplication turns a name and a
 * short description into the jsonLd value. The nine lucide icons are used once each, one per
 * feature card, so dropping a card also leaves an import to remove.
 */
import { Bug, ClipboardCheck, FileDown, FolderClock, QrCode, Snowflake, SprayCan, Trash2, Truck } from 'lucide-react'
import { priceOf, softwareApplication } from '../common'
import type { LandingPageConfig } from '../config'

/**
 * The canonical path is also a `related` href in the food service page, and nothing ties the two
 * strings together, so a renamed address has to be changed in both places. The same package id
 * feeds priceId and the price quoted in the last FAQ answer. Figures inside the copy, such as the
 * certificate alert 30 days ahead, are plain text: if the product's notice period changes, this
 * sentence will not follow. The first intro section has `bullets` and the second leaves them out,
 * so code reading these sections must cope with the field being absent. The typographic quotes „ ”
 * can stand inside single-quoted strings without escaping.
 */
export default {
  seoTitle: 'HACCP w gastronomii — rejestry w telefonie | Kelmora',
  seoDescription:
    'Rejestry HACCP dla restauracji: temperatury, dostawy, czystość, obróbka, chłodzenie, odpady i DDD. Na kontrolę pobierasz jeden plik PDF.',
  canonical: '/haccp-w-gastronomii',
  seoKeywords: 'HACCP gastronomia, rejestry HACCP, dokumentacja HACCP restauracja, kontrola Sanepidu, GHP, DDD',
  jsonLd: softwareApplication('Kelmora HACCP', 'Rejestry higieny żywności i raport na kontrolę Sanepidu.'),
  priceId: 'haccp',
  badge: 'Rejestry higieny żywności',
  h1: 'HACCP w gastronomii',
  h1Highlight: 'bez segregatora',
  heroSubtitle:
    'Temperatury, dostawy i mycie zapisujesz w telefonie, w chwili, gdy się dzieją. Na kontrolę pobierasz z tego jeden plik PDF.',
  picture: {
    name: 'haccp.webp',
    alt: 'Strona HACCP: temperatury lodówek z ostatniej doby i lista zadań na dziś',
  },
  painPoints: [
    {
      quote: 'Temperatury wpiszę wieczorem',
      description: 'Wieczorem nikt nie pamięta, ile było rano. Cała kolumna ma ten sam długopis i te same cyfry.',
    },
    {
      quote: 'Segregator jest w drugim lokalu',
      description: 'Kontrolerka czeka, a Ty prosisz kogoś o zdjęcia kartek.',
    },
    { quote: 'Myślałam, że ty to umyłeś', description: 'Lista wisi na ścianie, ale podpisów brakuje od czwartku.' },
    {
      quote: 'Firma od szkodników była chyba w maju',
      description: 'Protokół leży w jakiejś szufladzie, a następnej wizyty nikt nie zapisał.',
    },
  ],
  introSections: [
    {
      heading: 'Każdy rejestr ma swoją kartę',
      paragraphs: [
        'Karta „Dziś” mówi, czego jeszcze brakuje: która lodówka jest bez odczytu i których miejsc nikt nie sprawdził. Resztę wpisujesz tam, gdzie stoisz.',
      ],
      bullets: [
        'temperatury lodówek i mroźni',
        'kontrole dostaw',
        'czystość i higiena osób',
        'obróbka cieplna',
        'chłodzenie ugotowanych potraw',
        'odpady',
        'szkodniki (DDD)',
        'działania naprawcze',
      ],
    },
    {
      heading: 'Zły wynik ma ciąg dalszy',
      paragraphs: [
        'Gdy lodówka jest za ciepła, system pyta, co zrobiono: towar przeniesiony, towar wyrzucony, serwis wezwany. Odpowiedź zostaje przy odczycie i stoi w raporcie.',
      ],
    },
  ],
  features: [
    {
      icon: QrCode,
      title: 'Kod QR na lodówce',
      description: 'Telefon skanuje etykietę i od razu otwiera wpis temperatury tego urządzenia.',
    },
    {
      icon: Truck,
      title: 'Kontrola dostaw',
      description: 'Temperatura, opakowania, terminy i decyzja: przyjęta, przyjęta z uwagami albo odrzucona.',
    },
    {
      icon: SprayCan,
      title: 'Czystość',
      description: 'Odhaczasz listę dla danego miejsca. Ocena „Źle” robi z kontroli alert.',
    },
    {
      icon: Snowflake,
      title: 'Chłodzenie potraw',
      description:
        'System zna czas, w którym zupa ma ostygnąć. Gdy minie, a nikt nie wpisał temperatury, pojawi się alert.',
    },
    { icon: Trash2, title: 'Odpady', description: 'Co wyrzucono, ile, dlaczego i za ile w przybliżeniu.' },
    {
      icon: Bug,
      title: 'DDD',
      description: 'Protokoły firmy, stacje sprawdzane między wizytami i data następnej wizyty.',
    },
    {
      icon: FolderClock,
      title: 'Dokumenty z terminem',
      description: 'Procedury i certyfikaty leżą obok rejestrów. Alert przypomni o tych, które tracą ważność.',
    },
    {
      icon: ClipboardCheck,
      title: 'Audyty',
      description: 'Wynik każdej kontroli, jej zalecenia i dzień, do którego trzeba coś poprawić.',
    },
    {
      icon: FileDown,
      title: 'Raport dla Sanepidu',
      description: 'Tydzień, miesiąc albo kwartał w jednym PDF. Przekroczenia są pogrubione.',
    },
  ],
  comparison: {
    withoutLabel: 'Z segregatorem',
    rows: [
      { without: 'Odczyty dopisywane na koniec dnia', with: 'Godzina zapisuje się razem z odczytem' },
      { without: 'Nie wiadomo, czego dziś brakuje', with: 'Brakujące wpisy stoją na karcie „Dziś”' },
      { without: 'Kartki z trzech lokali w trzech miejscach', with: 'Lokal wybierasz z listy' },
      { without: 'Przed kontrolą szukasz protokołów', with: 'Pobierasz PDF za wybrany okres' },
      { without: 'Certyfikat wygasa po cichu', with: 'Alert przychodzi 30 dni wcześniej' },
    ],
  },
  benefitsSections: [
    {
      heading: 'Kontrola bez szukania',
      paragraphs: [
        'Wybierasz okres i pobierasz raport. Wpisy stoją w nim po kolei, rejestr po rejestrze, razem z opisanymi działaniami. Możesz go pokazać na telefonie albo wydrukować.',
      ],
    },
  ],
  transformation: {
    heading: 'Kontroler puka o jedenastej',
    paragraphs: [
      'Otwierasz raport z ostatniego miesiąca. Pyta o chłodnię z dziewiątego, a Ty pokazujesz ten dzień i to, co wtedy zrobiono.',
    ],
    kicker: 'Kuchnia w tym czasie pracuje dalej.',
  },
  faq: [
    {
      question: 'Czy Kelmora napisze mi księgę HACCP?',
      answer:
        'Nie. Plan i procedury dla Twojej kuchni przygotowujesz sam albo z technologiem. Gotowe pliki wgrywasz do „Dokumentów”, a Kelmora prowadzi codzienne rejestry.',
    },
    {
      question: 'Czy potrzebuję czujników temperatury?',
      answer: 'Nie. Temperatury możesz wpisywać ręcznie. Czujnik WiFi dodasz do każdej lodówki osobno, kiedy zechcesz.',
    },
    {
      question: 'Czy do rejestrów dodam zdjęcia?',
      answer: 'Do codziennych wpisów nie. Pliki dodasz w „Dokumentach”, na przykład skan certyfikatu.',
    },
    {
      question: 'Kto z zespołu może robić wpisy?',
      answer: 'Ten, komu włączysz moduł HACCP w uprawnieniach. Ekrany są po polsku, angielsku i ukraińsku.',
    },
    {
      question: 'Ile kosztuje moduł HACCP?',
      answer: `Pakiet HACCP kosztuje ${priceOf('haccp')} netto miesięcznie za lokal.`,
    },
  ],
  related: [
    {
      href: '/system-haccp-sanepid',
      label: 'System HACCP od środka',
      description: 'Każdy rejestr na zdjęciu i kalkulator oszczędności.',
    },
    {
      href: '/monitoring-temperatury-czujniki',
      label: 'Czujniki temperatury',
      description: 'Lodówki zapisują się same, także w nocy.',
    },
    {
      href: '/szkolenia-pracownikow-online',
      label: 'Szkolenia online',
      description: 'Nowa osoba uczy się higieny, zanim wejdzie na kuchnię.',
    },
  ],
  ctaTitle: 'Zacznij od jednej lodówki',
  ctaSubtitle: 'Dodaj ją, naklej kod QR i wpisz pierwszą temperaturę.',
} satisfies LandingPageConfig
