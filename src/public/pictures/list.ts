export interface Picture {
  name: string
  /** in the product; {branch} stands for the sample restaurant's own */
  address: string
  /** of the window, as wide as the screen needs; a desk's screen when left out */
  width?: number
  height?: number
  /** how large the picture is kept: half of that size with .5 */
  scale?: number
  /** what is pressed first: names of buttons, tabs and links, or other words on the page, parted by " › " */
  press?: string
  /** who looks: the owner when left out */
  who?: 'till' | 'guest'
  /** in kilobytes, 60 when left out */
  limit?: number
}

/** The same screen as phones show it, for visitors who have one in their hand. */
const onPhone = (name: string, address: string, press?: string): Picture => ({
  name: `${name}-phone`,
  address,
  press,
  width: 390,
  height: 600,
  scale: 1.5,
  limit: 32,
})

/** All pictures of the site and the help centre. `npm run pictures -- NAME` takes those named. */
export const pictures: Picture[] = [
  { name: 'dashboard', address: '/dashboard', width: 1320, height: 892, scale: 1.64, limit: 100 },
  { name: 'dashboard-phone', address: '/dashboard', width: 390, height: 720, scale: 1.5, limit: 45 },
  {
    name: 'till',
    address: '/dashboard/pos/terminal',
    who: 'till',
    press:
      'Margherita › 32 cm › Dalej › Dodaj do koszyka › Diavola › 42 cm › Dalej › Dodaj do koszyka › Napoje › Lemoniada malinowa › Dodaj do koszyka › Lemoniada cytrynowa › Dodaj do koszyka › Pizza',
  },
  { name: 'kitchen', address: '/dashboard/pos/kitchen', width: 1080, height: 700, press: 'Kuchnia' },
  { name: 'schedule', address: '/dashboard/schedules', width: 1440, height: 900, scale: 0.89 },
  { name: 'haccp', address: '/dashboard/haccp' },
  { name: 'haccp-temperatures', address: '/dashboard/haccp', press: 'Temperatury' },
  { name: 'stock', address: '/dashboard/warehouse' },
  { name: 'invoices', address: '/dashboard/invoices' },
  { name: 'delivery', address: '/dashboard/pos/delivery', width: 1000, height: 640, press: 'Delivery' },
  { name: 'guest-menu-phone', address: '/menu/{branch}', who: 'guest', width: 390, height: 720, scale: 1.5 },
  {
    name: 'guest-dish-phone',
    address: '/menu/{branch}',
    who: 'guest',
    width: 390,
    height: 720,
    scale: 1.5,
    press: 'Margherita',
  },
  {
    name: 'guest-checkout-phone',
    address: '/menu/{branch}',
    who: 'guest',
    width: 390,
    height: 720,
    scale: 1.5,
    press: 'Margherita › Dodaj › 1 Koszyk 34.00 zł › Zamów',
  },
  { name: 'work-hours', address: '/dashboard/work-hours' },
  { name: 'time-clock-phone', address: '/dashboard/work-hours/nfc', width: 390, height: 720, scale: 1.5, limit: 45 },
  { name: 'training', address: '/dashboard/trainings', press: 'Bezpieczeństwo w kuchni › Podgląd' },
  { name: 'petty-cash', address: '/dashboard/cash-registers', press: 'Sejf', height: 720 },
  { name: 'reservations', address: '/dashboard/pos/reservations', height: 640 },
  ...(
    [
      ['haccp-devices', '/dashboard/haccp', 'Temperatury › Urządzenia'],
      ['haccp-deliveries', '/dashboard/haccp', 'Dostawy'],
      ['haccp-cleanliness', '/dashboard/haccp', 'Czystość'],
      ['haccp-waste', '/dashboard/haccp', 'Odpady'],
      ['haccp-pests', '/dashboard/haccp', 'DDD'],
      ['sanitary-paper', '/dashboard/employees', 'Jakub Sikora › SANEPID'],
      ['employees', '/dashboard/employees'],
      ['pay', '/dashboard/work-hours', 'Podsumowanie'],
      ['schedule-week', '/dashboard/schedules', 'Tydzień'],
    ] as const
  ).flatMap(([name, address, press]) => [
    { name, address, press, width: 960, height: 620, scale: 1.3 },
    onPhone(name, address, press),
  ]),
  onPhone('schedule', '/dashboard/schedules'),
  onPhone('haccp', '/dashboard/haccp'),
  onPhone('haccp-temperatures', '/dashboard/haccp', 'Temperatury'),
  onPhone('stock', '/dashboard/warehouse'),
  onPhone('invoices', '/dashboard/invoices'),
  onPhone('petty-cash', '/dashboard/cash-registers', 'Sejf'),
  onPhone('work-hours', '/dashboard/work-hours'),
  onPhone('training', '/dashboard/trainings', 'Bezpieczeństwo w kuchni › Podgląd'),
  { ...onPhone('till', '/dashboard/pos/terminal', 'Margherita › 32 cm › Dalej › Dodaj do koszyka'), who: 'till' },
  onPhone('kitchen', '/dashboard/pos/kitchen', 'Kuchnia'),
  { ...onPhone('delivery', '/dashboard/pos/delivery', 'Delivery'), height: 540 },
  onPhone('reservations', '/dashboard/pos/reservations'),
  { ...onPhone('floor', '/dashboard/pos/tables'), height: 430 },
  // the last one: its guests stay at their tables
  {
    name: 'floor',
    address: '/dashboard/pos/tables',
    who: 'till',
    width: 1080,
    height: 640,
    press:
      'Stolik 6 › Nowe zamówienie › Pizza › Margherita › 32 cm › Dalej › Dodaj do koszyka › Diavola › 42 cm › Dalej › Dodaj do koszyka › Napoje › Lemoniada malinowa › 2 › Dodaj do koszyka › Wyślij do kuchni › Stolik 2 › Nowe zamówienie › Desery › Tiramisu › 2 › Dodaj do koszyka › Wyślij do kuchni › Stolik 8 › Nowe zamówienie › Przystawki › Bruschetta › 4 › Dodaj do koszyka › Wyślij do kuchni › Stolik 4 › Zmień status › Do sprzątnięcia › Stolik 6',
  },
]
