/**
 * Holds the price list as plain data: the modules, the packages that bundle them and the add-ons
 * sold on top. Rows refer to one another by id strings, which the compiler does not check; the
 * tests next door compare them instead. The single packages are written out by hand, and the
 * complete one is derived from them, so a module added to a single package reaches the complete
 * one too. Sale flags, limits and sort order are filled in by the `map` calls and spreads rather
 * than typed in each row. Order matters on loading: `single` has to exist before the lists built
 * from it.
 */
interface PricingModule {
  id: string
  label: string
  /** whether the comparison has a row for it */
  showInComparison: boolean
}

/**
 * Shortens the rows below. The third argument defaults to true, so only modules kept out of the
 * comparison have to pass false.
 */
const module = (id: string, label: string, showInComparison = true): PricingModule => ({ id, label, showInComparison })

/**
 * The order here is the order of the rows in the comparison, since `buildComparisonMatrix` filters
 * this list without sorting it. Of the 42 modules, two are marked false, which leaves 40 rows. A
 * new module has to go into a package or into `BASE_MODULES` as well, or the test that compares
 * this list with the complete package fails.
 */
export const PRICING_MODULES: readonly PricingModule[] = [
  module('dashboard', 'Dashboard'),
  module('branches', 'Lokale'),
  module('employees_basic', 'Podstawowa lista pracowników'),
  module('user_accounts', 'Konta użytkowników'),
  module('roles_permissions', 'Role i uprawnienia'),
  module('employees_management', 'Zarządzanie personelem', false),
  module('tasks', 'Zadania'),
  module('schedules', 'Grafiki'),
  module('work_hours', 'Godziny pracy'),
  module('trainings', 'Szkolenia'),
  module('cost_invoices', 'Faktury kosztowe'),
  module('sales_invoices', 'Faktury sprzedażowe'),
  module('expenses', 'Wydatki'),
  module('cash_registers', 'Kasy'),
  module('contractors', 'Kontrahenci'),
  module('financial_reports', 'Raporty finansowe'),
  module('daily_reports', 'Raporty dzienne'),
  module('shopping_lists', 'Listy zakupów'),
  module('haccp', 'HACCP'),
  module('temperature_readings', 'Pomiary temperatur'),
  module('haccp_checklists', 'Checklisty HACCP'),
  module('haccp_qr', 'Kody QR HACCP'),
  module('haccp_history', 'Historia pomiarów HACCP'),
  module('haccp_reminders', 'Przypomnienia HACCP'),
  module('google_reviews', 'Opinie Google'),
  module('reviews_sync', 'Pobieranie opinii'),
  module('reviews_replies', 'Odpowiedzi na opinie'),
  module('reviews_alerts', 'Dzisiejsze opinie na panelu'),
  module('reviews_reports', 'Raporty ocen Google'),
  module('equipment', 'Sprzęt'),
  module('equipment_issues', 'Usterki'),
  module('equipment_repairs', 'Naprawy'),
  module('equipment_inspections', 'Przeglądy pojazdów'),
  module('contracts', 'Umowy'),
  module('contract_deadlines', 'Terminy umów'),
  module('pos', 'POS'),
  module('warehouse', 'Magazyn'),
  module('customer_display', 'Ekran klienta'),
  module('order_numbers', 'System numerków'),
  module('payment_terminals', 'Integracja z terminalami płatniczymi'),
  module('pos_sales_reports', 'Podstawowe raporty sprzedażowe', false),
  module('settings', 'Ustawienia'),
]

/** What every package covers. Archived employees do not count. */
export const PACKAGE_LIMITS = { branches: 1, activeEmployees: 25 } as const

/** Each further started block of active employees. */
export const EMPLOYEE_PACK = { size: 25, priceNet: 29 } as const

export const COMPLETE_PACKAGE_BADGE = 'Pełne zarządzanie lokalem'

/** In every package, ahead of its own modules. */
export const BASE_MODULES: readonly string[] = [
  'dashboard',
  'branches',
  'employees_basic',
  'user_accounts',
  'roles_permissions',
  'settings',
]

/**
 * The part that packages and add-ons share. `visible` in `offer.ts` relies on `isActive`,
 * `publiclyVisible` and `sortOrder`, so one function can filter and sort both lists.
 */
interface Offer {
  /**
   * The key for everything that refers to the row: lookups by `getPricingPackage`, the icon
   * tables, `requiresAnyPackage` and the keys of the comparison's `availability`. Renaming it
   * means changing all of those. It has to be unique among packages, because the lookup stops at
   * the first match.
   */
  id: string
  name: string
  description: string
  /** whole złoty, without VAT, for a month */
  priceNet: number
  currency: 'PLN'
  billingPeriod: 'monthly'
  /**
   * Works together with `publiclyVisible`: a row is listed only when both are true. Lookup by id
   * ignores both flags.
   */
  isActive: boolean
  /**
   * Ascending, counted from 1 separately for packages and for add-ons. It follows from the
   * position in the array, so moving a row is enough to reorder the list.
   */
  sortOrder: number
  publiclyVisible: boolean
}

/**
 * One package as it is sold. `modules` leaves the base ones out, so ask `getPackageModules` for
 * the full content instead of reading the field directly.
 */
export interface PricingPackage extends Offer {
  /** besides `BASE_MODULES` */
  modules: readonly string[]
  /**
   * The constant is declared `as const`, so this type admits exactly 1 branch and 25 active
   * employees. A package with limits of its own would not compile until this type is widened.
   */
  limits: typeof PACKAGE_LIMITS
  /**
   * Selling points as text for people. They are not tied to `modules`: one line may cover several
   * modules, as "Faktury kosztowe i sprzedażowe" does for two, so both lists need attention when
   * the content of a package changes.
   */
  highlights: readonly string[]
  availableForNewCustomers: boolean
}

/**
 * Something bought in addition to a package, charged per `billingUnit` rather than always per
 * branch.
 */
export interface PricingAddon extends Offer {
  /**
   * What the price is multiplied by. Adding a kind of unit starts here, as `addons` is checked
   * against this union.
   */
  billingUnit: 'branch' | 'organization' | 'station' | 'profile' | 'employee_pack'
  /**
   * The same unit in Polish, written by hand in each row, so the two have to be changed together:
   * `branch` goes with "za lokal", `employee_pack` with "za każde 25 osób".
   */
  unitLabel: string
  /** one of these packages must be there first; empty when none is needed */
  requiresAnyPackage: readonly string[]
}

/**
 * Spread into every package and add-on. `as const` is needed: without it `currency` and
 * `billingPeriod` would widen to plain strings and no longer fit `Offer`. Where it is spread after
 * a row's own fields, its values win over the row's.
 */
const onSale = { currency: 'PLN', billingPeriod: 'monthly', isActive: true, publiclyVisible: true } as const

/**
 * The packages sold one by one; their order gives `sortOrder` 1 to 6. The `map` at the end adds
 * what is the same for all of them, so a row states only what sets it apart. `cash_registers`
 * stands in both `finance` and `pos`, so that either package works alone; whoever joins the module
 * lists has to drop the repeat.
 */
const single: PricingPackage[] = [
  {
    id: 'employees',
    name: 'Pracownicy',
    description: 'Zespół, grafiki i godziny pracy w jednym miejscu — bez Excela i kartek.',
    priceNet: 59,
    modules: ['employees_management', 'tasks', 'schedules', 'work_hours', 'trainings'],
    highlights: [
      'Pełne zarządzanie personelem',
      'Zadania i kontrola ich realizacji',
      'Grafiki pracy',
      'Godziny pracy i ewidencja czasu',
      'Szkolenia pracowników',
    ],
  },
  {
    id: 'finance',
    name: 'Koszty i przychody',
    description: 'Faktury, wydatki i kasy pod kontrolą — wiesz, gdzie uciekają pieniądze.',
    priceNet: 69,
    modules: [
      'cost_invoices',
      'sales_invoices',
      'expenses',
      'cash_registers',
      'contractors',
      'financial_reports',
      'daily_reports',
      'shopping_lists',
    ],
    highlights: [
      'Faktury kosztowe i sprzedażowe',
      'Wydatki i kasy',
      'Kontrahenci',
      'Raporty finansowe i dzienne',
      'Listy zakupów',
    ],
  },
  {
    id: 'haccp',
    name: 'HACCP',
    description: 'Dokumentacja gotowa na kontrolę Sanepidu — pomiary, checklisty, historia.',
    priceNet: 39,
    modules: ['haccp', 'temperature_readings', 'haccp_checklists', 'haccp_qr', 'haccp_history', 'haccp_reminders'],
    highlights: [
      'Pomiary temperatur',
      'Checklisty HACCP',
      'Wpisy przez kody QR',
      'Historia pomiarów i kontroli',
      'Przypomnienia o obowiązkach',
    ],
  },
  {
    id: 'google_reviews',
    name: 'Opinie Google',
    description: 'Opinie zbierane, odpowiadane i analizowane bez zaglądania do wizytówki.',
    priceNet: 39,
    modules: ['google_reviews', 'reviews_sync', 'reviews_replies', 'reviews_alerts', 'reviews_reports'],
    highlights: [
      'Pobieranie opinii z profilu Google',
      'Przegląd i odpowiadanie na opinie',
      'Dzisiejsze opinie na panelu głównym',
      'Analiza ocen',
      'Raporty opinii i ocen',
    ],
  },
  {
    id: 'equipment_contracts',
    name: 'Sprzęt i umowy',
    description: 'Ewidencja urządzeń, usterek i umów z terminami, o których system przypomni.',
    priceNet: 30,
    modules: [
      'equipment',
      'equipment_issues',
      'equipment_repairs',
      'equipment_inspections',
      'contracts',
      'contract_deadlines',
    ],
    highlights: [
      'Ewidencja urządzeń',
      'Usterki i naprawy',
      'Przeglądy pojazdów i historia napraw',
      'Dokumenty umów',
      'Przypomnienia o kończących się umowach',
    ],
  },
  {
    id: 'pos',
    name: 'POS',
    description: 'Sprzedaż, magazyn i ekran klienta — kasa gotowa do pracy na tablecie.',
    priceNet: 59,
    modules: [
      'cash_registers',
      'pos',
      'warehouse',
      'customer_display',
      'order_numbers',
      'payment_terminals',
      'pos_sales_reports',
    ],
    highlights: [
      'Kasa POS i kasy',
      'Magazyn',
      'Ekran klienta i system numerków',
      'Integracja z terminalami płatniczymi',
      'Podstawowe raporty sprzedażowe',
    ],
  },
].map((each, index) => ({
  ...each,
  ...onSale,
  limits: PACKAGE_LIMITS,
  sortOrder: index + 1,
  availableForNewCustomers: true,
}))

/** The six packages that the complete one replaces. */
export const SINGLE_PACKAGE_IDS: readonly string[] = single.map(({ id }) => id)

/**
 * All packages, the complete one last with `sortOrder` 7. Its modules are the single packages'
 * lists joined, 37 entries with `cash_registers` twice; `getPackageModules` removes the repeat and
 * adds the six base modules, which gives 42. Its highlights are made from the names, such as
 * "Wszystko z pakietu Pracownicy". Its price is typed by hand, so it does not move when a single
 * package gets dearer or cheaper.
 */
export const PRICING_PACKAGES: readonly PricingPackage[] = [
  ...single,
  {
    id: 'complete',
    name: 'Kelmora Kompleksowy',
    description: 'Wszystkie główne moduły w jednym abonamencie.',
    priceNet: 249,
    modules: single.flatMap(({ modules }) => modules),
    highlights: single.map(({ name }) => `Wszystko z pakietu ${name}`),
    ...onSale,
    limits: PACKAGE_LIMITS,
    sortOrder: single.length + 1,
    availableForNewCustomers: true,
  },
]

/**
 * Only the fields that differ from row to row; the rest is added when `PRICING_ADDONS` is built.
 * The annotation is what checks `billingUnit` against the union, because an array without a type
 * would widen it to a string. Ids in `requiresAnyPackage` are alternatives: `['pos', 'complete']`
 * is met by either one. `complete` is listed explicitly because it is a package of its own id,
 * even though it holds the POS modules.
 */
const addons: Pick<
  PricingAddon,
  'id' | 'name' | 'description' | 'priceNet' | 'billingUnit' | 'unitLabel' | 'requiresAnyPackage'
>[] = [
  {
    id: 'loyalty_program',
    name: 'Program lojalnościowy',
    description: 'Punkty, nagrody i powracający goście. Przypisywany do konkretnego lokalu.',
    priceNet: 49,
    billingUnit: 'branch',
    unitLabel: 'za lokal',
    requiresAnyPackage: [],
  },
  {
    id: 'qr_menu',
    name: 'QR Menu',
    description: 'Menu i zamówienia z kodu QR przy stoliku. Przypisywane do konkretnego lokalu.',
    priceNet: 19,
    billingUnit: 'branch',
    unitLabel: 'za lokal',
    requiresAnyPackage: [],
  },
  {
    id: 'delivery_integration',
    name: 'Integracja z kurierami i portalami delivery',
    description:
      'Zamówienia z Glovo, Uber Eats, Wolt, Pyszne, Bolt Food i kolejnych wspieranych operatorów trafiają prosto do POS. Wymaga pakietu POS albo Kompleksowego w danym lokalu.',
    priceNet: 169,
    billingUnit: 'branch',
    unitLabel: 'za lokal',
    requiresAnyPackage: ['pos', 'complete'],
  },
  {
    id: 'franchise',
    name: 'Franczyza',
    description:
      'Centralne zarządzanie siecią i porównanie wyników lokali. Franczyzodawca widzi sprzedaż, którą partnerzy mu udostępnią. Rozliczany za całą organizację.',
    priceNet: 149,
    billingUnit: 'organization',
    unitLabel: 'za organizację',
    requiresAnyPackage: [],
  },
  {
    id: 'extra_pos_station',
    name: 'Dodatkowe stanowisko POS',
    description: 'Kolejna kasa lub tablet sprzedażowy w tym samym lokalu.',
    priceNet: 29,
    billingUnit: 'station',
    unitLabel: 'za stanowisko',
    requiresAnyPackage: ['pos', 'complete'],
  },
  {
    id: 'extra_google_profile',
    name: 'Dodatkowy profil Google',
    description: 'Kolejna wizytówka Google podpięta pod opinie i raporty.',
    priceNet: 29,
    billingUnit: 'profile',
    unitLabel: 'za profil',
    requiresAnyPackage: ['google_reviews', 'complete'],
  },
  {
    id: 'extra_employee_pack',
    name: 'Kolejnych 25 aktywnych pracowników',
    description:
      'Limit w cenie pakietu to 25 aktywnych osób. Każde kolejne rozpoczęte 25 to 29 zł netto. Pracownicy archiwalni nie zajmują limitu.',
    priceNet: EMPLOYEE_PACK.priceNet,
    billingUnit: 'employee_pack',
    unitLabel: 'za każde 25 osób',
    requiresAnyPackage: [],
  },
]

/**
 * Completes each row to a full `PricingAddon`. Position gives the order, so `loyalty_program` gets
 * 1 and `extra_employee_pack` gets 7.
 */
export const PRICING_ADDONS: readonly PricingAddon[] = addons.map((each, index) => ({
  ...each,
  ...onSale,
  sortOrder: index + 1,
}))
