/*
 * Holds the table of contents of the help centre as plain data: categories, and in each the titles
 * and slugs of its articles. The articles' texts live in Markdown files; helpArticles walks
 * through this table and joins each slug with its file. The order here is therefore the order on
 * the start page, in the contents beside an article and in the links to the next one. An article
 * that is not listed here gets no entry in helpArticles, even if its file exists.
 */
import {
  Briefcase,
  Building2,
  CalendarDays,
  ClipboardList,
  Clock,
  CreditCard,
  FileText,
  Package,
  Receipt,
  Truck,
  Users,
  Warehouse,
  type LucideIcon,
} from 'lucide-react'

/**
 * One line of the contents. It holds only what is needed to find and name an article; description
 * and text are read from the file.
 */
export interface HelpArticleLink {
  /**
   * Needs to be clear only within its category: "Przegląd modułu" occurs in several. For the
   * browser's tab the category is added unless the title already contains it or the file's head
   * has a different title of its own. So this title in Grafik becomes "Przegląd modułu – Grafik",
   * while "Moduł Lokale — zarządzanie oddziałami" stays as it is. The comparison minds capitals:
   * "stan magazynu" does not count as containing "Magazyn".
   */
  title: string
  /**
   * Names two things at once: the file ./articles/<slug>.md and the address /dokumentacja/<slug>.
   * Renaming one means renaming the file too, and links to the old address no longer fit. It must
   * be unique across all categories, not just in its own, because the address does not contain the
   * category. It cannot be worked out from the category's id either: obsluga-integracji belongs to
   * delivery.
   */
  slug: string
}

/**
 * A module of the application with its articles. Each article keeps a reference to this very
 * object, and articlesIn compares by that reference, so categories are to be passed on as they are
 * and not copied or rebuilt.
 */
export interface HelpCategory {
  /**
   * Serves as the React key on the start page, so no two categories may share it. The addresses of
   * the articles do not depend on it.
   */
  id: string
  /**
   * Shown as the heading of the category and in the trail and badge of its articles. It is also
   * searched as the group of each article and may end up in the page title, so changing it changes
   * more than a heading.
   */
  title: string
  /**
   * The component itself, not a rendered element: the pages take it out under the capitalised name
   * Icon, since JSX would read a lower-case name as an HTML tag. Several categories may share an
   * icon, as both kinds of invoices do.
   */
  icon: LucideIcon
  /**
   * In reading order. The first one has a special part: it carries the category's name as an
   * additional title in the search, so an overview or the most general article belongs there. The
   * last one has no link to a next article.
   */
  articles: readonly HelpArticleLink[]
}

/** The help centre's contents, in the order in which they are shown and read. */
export const DOC_CATEGORIES: readonly HelpCategory[] = [
  {
    id: 'lokale',
    title: 'Lokale',
    icon: Building2,
    articles: [{ title: 'Moduł Lokale — zarządzanie oddziałami', slug: 'lokale' }],
  },
  {
    id: 'pracownicy',
    title: 'Pracownicy',
    icon: Users,
    articles: [
      { title: 'Dane osobowe', slug: 'pracownicy-dane-osobowe' },
      { title: 'Zatrudnienie i umowy', slug: 'pracownicy-zatrudnienie' },
      { title: 'Czas pracy', slug: 'pracownicy-czas-pracy' },
      { title: 'ZUS i Urząd Skarbowy', slug: 'pracownicy-zus' },
      { title: 'SANEPID', slug: 'pracownicy-sanepid' },
      { title: 'Uprawnienia', slug: 'pracownicy-uprawnienia' },
      { title: 'Sprzęt', slug: 'pracownicy-sprzet' },
      { title: 'Samochód', slug: 'pracownicy-samochod' },
      { title: 'Dokumenty', slug: 'pracownicy-dokumenty' },
    ],
  },
  {
    id: 'zadania',
    title: 'Zadania',
    icon: ClipboardList,
    articles: [
      { title: 'Tworzenie i przypisywanie zadań', slug: 'zadania-tworzenie' },
      { title: 'Lista zadań i filtrowanie', slug: 'zadania-lista' },
      { title: 'System zgłoszeń (tickety)', slug: 'zadania-tickety' },
      { title: 'Widok kalendarza', slug: 'zadania-kalendarz' },
      { title: 'Kalendarze zadań', slug: 'zadania-kalendarze' },
      { title: 'Checklisty (zadania cykliczne)', slug: 'zadania-checklisty' },
      { title: 'Zadania wielooddziałowe', slug: 'zadania-wielooddzialowe' },
      { title: 'Powiadomienia i uprawnienia', slug: 'zadania-powiadomienia' },
    ],
  },
  {
    id: 'grafik',
    title: 'Grafik',
    icon: CalendarDays,
    articles: [
      { title: 'Przegląd modułu', slug: 'grafik-przeglad' },
      { title: 'Widoki kalendarza i listy', slug: 'grafik-widoki' },
      { title: 'Dodawanie i edycja zmian', slug: 'grafik-zmiany' },
      { title: 'Zmiany nocne (overnight)', slug: 'grafik-nocne' },
      { title: 'Dyspozycyjność pracowników', slug: 'grafik-dyspozycyjnosc' },
      { title: 'Autogenerator grafiku', slug: 'grafik-autogenerator' },
      { title: 'Zastępstwa', slug: 'grafik-zastepstwa' },
      { title: 'Eksport do PDF', slug: 'grafik-pdf' },
    ],
  },
  {
    id: 'czas-pracy',
    title: 'Czas pracy',
    icon: Clock,
    articles: [
      { title: 'Przegląd modułu', slug: 'czas-pracy-przeglad' },
      { title: 'Grafik pracy', slug: 'czas-pracy-grafik' },
      { title: 'Rejestracja czasu', slug: 'czas-pracy-rejestracja' },
      { title: 'Lista obecności', slug: 'czas-pracy-obecnosc' },
      { title: 'Nadgodziny i normy', slug: 'czas-pracy-nadgodziny' },
      { title: 'Urlopy i nieobecności', slug: 'czas-pracy-urlopy' },
      { title: 'Raporty czasu pracy', slug: 'czas-pracy-raporty' },
      { title: 'Ustawienia', slug: 'czas-pracy-ustawienia' },
    ],
  },
  {
    id: 'raporty-dzienne',
    title: 'Raporty Dzienne',
    icon: Receipt,
    articles: [
      { title: 'Przegląd modułu', slug: 'raporty-dzienne-przeglad' },
      { title: 'Tworzenie raportu', slug: 'raporty-dzienne-tworzenie' },
      { title: 'Raport fiskalny i terminal', slug: 'raporty-dzienne-fiskalny' },
      { title: 'Platformy delivery', slug: 'raporty-dzienne-delivery' },
      { title: 'Liczenie gotówki', slug: 'raporty-dzienne-gotowka' },
      { title: 'Podsumowanie i zatwierdzanie', slug: 'raporty-dzienne-podsumowanie' },
      { title: 'Wpłata do sejfu', slug: 'raporty-dzienne-sejf' },
      { title: 'Lista raportów i filtry', slug: 'raporty-dzienne-lista' },
    ],
  },
  {
    id: 'faktury-sprzedazowe',
    title: 'Faktury Sprzedażowe',
    icon: FileText,
    articles: [
      { title: 'Przegląd modułu', slug: 'faktury-przeglad' },
      { title: 'Tworzenie faktury', slug: 'faktury-tworzenie' },
      { title: 'Typy faktur', slug: 'faktury-typy' },
      { title: 'Pozycje i stawki VAT', slug: 'faktury-pozycje' },
      { title: 'Adnotacje i oznaczenia', slug: 'faktury-adnotacje' },
      { title: 'Płatności i rachunki bankowe', slug: 'faktury-platnosci' },
      { title: 'Wzorce numeracji', slug: 'faktury-numeracja' },
      { title: 'Eksport PDF i wysyłka e-mail', slug: 'faktury-pdf-email' },
      { title: 'Integracja z KSeF', slug: 'faktury-ksef' },
    ],
  },
  {
    id: 'faktury-zakupowe',
    title: 'Faktury Zakupowe',
    icon: FileText,
    articles: [
      { title: 'Przegląd modułu', slug: 'faktury-zakupowe-przeglad' },
      { title: 'Lista faktur i filtry', slug: 'faktury-zakupowe-lista' },
      { title: 'Dodawanie faktury zakupowej', slug: 'faktury-zakupowe-dodawanie' },
      { title: 'Pozycje i stawki VAT', slug: 'faktury-zakupowe-pozycje' },
      { title: 'Statusy płatności', slug: 'faktury-zakupowe-platnosci' },
      { title: 'Załączniki i weryfikacja', slug: 'faktury-zakupowe-zalaczniki' },
      { title: 'Import z KSeF', slug: 'faktury-zakupowe-ksef' },
      { title: 'Eksport CSV i podsumowania', slug: 'faktury-zakupowe-eksport' },
    ],
  },
  {
    id: 'kasy',
    title: 'Kasy (POS)',
    icon: CreditCard,
    articles: [
      { title: 'Przegląd modułu', slug: 'kasy-przeglad' },
      { title: 'Terminal sprzedaży', slug: 'kasy-terminal' },
      { title: 'Produkty i kategorie', slug: 'kasy-produkty' },
      { title: 'Metody płatności', slug: 'kasy-platnosci' },
      { title: 'Zmiany kasjerskie', slug: 'kasy-zmiany' },
      { title: 'Rabaty i promocje', slug: 'kasy-rabaty' },
      { title: 'Stoliki i kelner', slug: 'kasy-stoliki' },
      { title: 'Kuchnia (KDS)', slug: 'kasy-kuchnia' },
      { title: 'Raporty i historia', slug: 'kasy-raporty' },
      { title: 'Paragon z NIP-em i faktura do zamówienia', slug: 'kasy-paragon-faktura' },
    ],
  },
  {
    id: 'raporty-kasjera',
    title: 'Raporty Kasjera i Fiskalne',
    icon: Receipt,
    articles: [
      { title: 'Dla menedżera — jak sprawdzać raporty', slug: 'raporty-kasjera-menadzer' },
      { title: 'Dla pracownika — od otwarcia do zamknięcia zmiany', slug: 'raporty-kasjera-pracownik' },
      { title: 'Raport fiskalny — jak potwierdzić stan kasy fiskalnej', slug: 'raport-fiskalny' },
    ],
  },
  {
    id: 'kontrahenci',
    title: 'Kontrahenci',
    icon: Briefcase,
    articles: [
      { title: 'Przegląd modułu', slug: 'kontrahenci-przeglad' },
      { title: 'Dodawanie kontrahenta', slug: 'kontrahenci-dodawanie' },
      { title: 'Dane kontrahenta', slug: 'kontrahenci-dane' },
      { title: 'Kategorie i typy', slug: 'kontrahenci-kategorie' },
      { title: 'Wydatki kontrahenta', slug: 'kontrahenci-wydatki' },
      { title: 'Paragony POS', slug: 'kontrahenci-paragony' },
      { title: 'Import z CSV', slug: 'kontrahenci-import-csv' },
      { title: 'Wyszukiwanie i filtrowanie', slug: 'kontrahenci-wyszukiwanie' },
    ],
  },
  {
    id: 'zamowienia-b2b',
    title: 'Zamówienia B2B',
    icon: Package,
    articles: [
      { title: 'Jak składać zamówienia B2B (kupujący)', slug: 'b2b-jak-zamawiac' },
      { title: 'Jak obsługiwać zamówienia B2B (sprzedawca)', slug: 'b2b-jak-odbierac' },
      { title: 'Jak tworzyć i edytować cenniki B2B', slug: 'b2b-cenniki' },
    ],
  },
  {
    id: 'magazyn',
    title: 'Magazyn',
    icon: Warehouse,
    articles: [{ title: 'Inwentaryzacja — jak policzyć stan magazynu', slug: 'magazyn-inwentaryzacja' }],
  },
  {
    id: 'delivery',
    title: 'Delivery - Integracja',
    icon: Truck,
    articles: [{ title: 'Akceptacja zamówień', slug: 'obsluga-integracji' }],
  },
  {
    id: 'ksef',
    title: 'Integracja z KSeF',
    icon: Receipt,
    articles: [{ title: 'Integracja z KSeF — krok po kroku', slug: 'ksef-integracja' }],
  },
]
