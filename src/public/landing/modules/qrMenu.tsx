/*
 * Holds the content of the landing page for the menu guests open from a QR code, ending in a
 * single config object that is checked against the shared page type. Data flows one way: the
 * helpers from ../common turn an id or a name and description into values while the literal is
 * built, and the result is exported without further steps. Nothing is fetched or awaited here, so
 * priceOf has to return its text synchronously. The imported icon called Image hides the browser's
 * global Image constructor throughout this module, so `new Image()` here would not create a
 * picture element.
 */
import { BellRing, CreditCard, Eye, Image, ListFilter, Palette, QrCode, Wheat } from 'lucide-react'
import { priceOf, softwareApplication } from '../common'
import type { LandingPageConfig } from '../config'

/**
 * The id 'qr_menu' is written separately in priceId and in two priceOf calls, so moving the page
 * to another price means changing all three together. Here the visuals are a `phones` array, whose
 * order follows a guest's path: menu, then dish options, then checkout. The second intro section
 * has one paragraph ending in a colon that leads into `bullets`, so the list has to be shown
 * straight after it. The canonical path is also written out as a link in the restaurant page's
 * `related` list; renaming it here alone would leave that link on the old path.
 */
export default {
  seoTitle: 'QR menu dla restauracji — zamówienie i płatność z telefonu | Kelmora',
  seoDescription: `Menu pod kodem QR: gość wybiera danie, zamawia i płaci w telefonie, bez instalowania aplikacji. ${priceOf('qr_menu')} netto miesięcznie za lokal.`,
  canonical: '/qr-menu-dla-restauracji',
  seoKeywords: 'QR menu, menu QR, kod QR na stolik, zamawianie przy stoliku, elektroniczna karta dań',
  jsonLd: softwareApplication('Kelmora QR Menu', 'Menu pod kodem QR z zamawianiem i płatnością przy stoliku.'),
  priceId: 'qr_menu',
  badge: 'Karta dań w telefonie gościa',
  h1: 'QR menu dla restauracji',
  h1Highlight: 'z zamówieniem i płatnością',
  heroSubtitle: 'Gość skanuje kod ze stolika, wybiera danie i zamawia. Niczego nie instaluje i nie czeka na kartę.',
  phones: [
    { name: 'guest-menu-phone.webp', alt: 'Menu w telefonie gościa, z cenami i alergenami' },
    { name: 'guest-dish-phone.webp', alt: 'Margherita: wybór rozmiaru i dodatków' },
    { name: 'guest-checkout-phone.webp', alt: 'Podsumowanie zamówienia z wyborem płatności' },
  ],
  painPoints: [
    { quote: 'Ta karta jest nieaktualna', description: 'Ceny zmieniły się we wtorek, a druk będzie w piątek.' },
    {
      quote: 'Czy ktoś do nas podejdzie?',
      description: 'Goście chcą jeszcze po lemoniadzie, ale kelner utknął w ogródku.',
    },
    { quote: 'A są w tym orzechy?', description: 'Kelner idzie zapytać kuchnię i wraca po pięciu minutach.' },
    { quote: 'Kartą, ale terminal jest zajęty', description: 'Trzy stoliki czekają z płaszczami w rękach.' },
  ],
  introSections: [
    {
      heading: 'To samo menu co na kasie',
      paragraphs: [
        'Dania, rozmiary, dodatki i ceny przychodzą z kasy. Poprawiasz je w jednym miejscu, a gość widzi zmianę, gdy otworzy menu.',
      ],
    },
    {
      heading: 'Ty decydujesz, ile może telefon',
      paragraphs: ['Ustawiasz to dla każdego lokalu osobno:'],
      bullets: [
        'samo czytanie karty',
        'zamówienie z zapłatą u obsługi',
        'zamówienie z płatnością online',
        'zamawianie tylko z kodu na stoliku',
      ],
    },
  ],
  features: [
    {
      icon: QrCode,
      title: 'Kod na każdy stolik',
      description: 'Drukujesz wszystkie naraz. Przy zamówieniu stoi numer stolika.',
    },
    {
      icon: BellRing,
      title: 'Obsługa przyjmuje',
      description: 'Kasa pokazuje nowe zamówienie. Możesz też puścić je prosto do kuchni.',
    },
    { icon: CreditCard, title: 'Płatność online', description: 'BLIK, karta i przelew przez Autopay albo Montonio.' },
    { icon: Eye, title: 'Stan zamówienia', description: 'Gość widzi w telefonie, że danie się robi albo jest gotowe.' },
    { icon: Wheat, title: 'Alergeny', description: 'Stoją przy daniu, zanim ktoś o nie zapyta.' },
    { icon: Image, title: 'Zdjęcia i filmy', description: 'Pokazujesz je albo zostawiasz same nazwy i ceny.' },
    { icon: Palette, title: 'Twoje logo i kolory', description: 'Możesz dodać też zdjęcie w tle i godziny otwarcia.' },
    { icon: ListFilter, title: 'Wybrane kategorie', description: 'Cała karta albo na przykład same napoje i desery.' },
  ],
  comparison: {
    withoutLabel: 'Karta z drukarni',
    rows: [
      { without: 'Nowa cena to nowy wydruk', with: 'Zmieniasz cenę na kasie' },
      { without: 'Brakujące danie skreślasz długopisem', with: 'Wyłączone danie znika z menu gościa' },
      { without: '„Bez cebuli” trzeba zapamiętać', with: 'Gość wpisuje uwagę, a kucharz ją czyta' },
      { without: 'Kelner zapisuje i przepisuje', with: 'Zamówienie jest już na kasie' },
    ],
  },
  benefitsSections: [
    {
      heading: 'Kelner zostaje',
      paragraphs: [
        'Kto woli rozmowę, zamawia jak dotąd. Przy stoliku widać oba rachunki, ten z telefonu i ten od kelnera.',
      ],
    },
  ],
  transformation: {
    heading: 'Ciepła niedziela w ogródku',
    paragraphs: [
      'Wszystkie stoliki zajęte, dwie osoby na zmianie. Goście sami domawiają lemoniadę, a kelnerzy noszą tace zamiast notesów.',
    ],
    kicker: 'Nikt nie macha ręką, żeby zamówić.',
  },
  faq: [
    { question: 'Czy gość musi coś zainstalować?', answer: 'Nie. Kod otwiera stronę w przeglądarce telefonu.' },
    {
      question: 'Ile kosztuje QR menu?',
      answer: `Dodatek kosztuje ${priceOf('qr_menu')} netto miesięcznie za lokal. Za płatności online rozliczasz się z ich operatorem.`,
    },
    {
      question: 'Czy kuchnia zacznie gotować przed zapłatą?',
      answer:
        'Jak ustawisz. Przy płatności online możesz kazać jej poczekać na pieniądze. Kto płaci u obsługi, płaci po jedzeniu albo przy odbiorze.',
    },
    {
      question: 'Czy menu jest też po angielsku?',
      answer: 'Przyciski są po polsku. Nazwy i opisy dań piszesz sam, więc możesz dodać w nich drugi język.',
    },
    {
      question: 'Czy ktoś zamówi dla żartu, siedząc w domu?',
      answer:
        'Wymagaj stolika i zostaw przyjmowanie obsłudze. Wtedy do kuchni trafia tylko to, co ktoś z zespołu zobaczył i potwierdził.',
    },
  ],
  related: [
    { href: '/system-pos-dla-restauracji', label: 'System POS', description: 'Kasa, z której bierze się to menu.' },
    { href: '/system-kds-dla-kuchni', label: 'Ekran kuchni', description: 'Gdzie ląduje zamówienie z telefonu.' },
    {
      href: '/program-dla-restauracji',
      label: 'Program dla restauracji',
      description: 'Stoliki, kelnerzy i rachunki.',
    },
  ],
  ctaTitle: 'Połóż kod na jednym stoliku',
  ctaSubtitle: 'Włącz menu, wydrukuj kod i zeskanuj go własnym telefonem.',
} satisfies LandingPageConfig
