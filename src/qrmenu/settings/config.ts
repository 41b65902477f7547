import type { Row } from '@/core/client/tables'

/** A day on which guests can come; 0 is Sunday. Times read HH:MM and stay while the day is closed. */
export interface OpeningDay {
  day: number
  open: string
  close: string
  is_closed: boolean
}

declare module '@/core/client/schema' {
  interface Shapes {
    'qr_menu_configs.opening_hours': OpeningDay[]
  }
}

/** The public menu of one branch. In place of the secret keys stand marks. */
export type MenuConfig = Row<'qr_menu_configs'>

const day = (place: number, open: string, close: string): OpeningDay => ({ day: place, open, close, is_closed: false })

/** What holds for a branch that never set up its menu. */
export const usual = {
  is_active: false,
  orders_enabled: true,
  require_table_for_order: false,
  auto_send_to_kitchen: false,
  order_notes_enabled: true,
  show_product_images: true,
  show_product_descriptions: true,
  show_product_videos: false,
  show_allergens: false,
  show_prices: true,
  visible_category_ids: null,
  restaurant_name: null,
  restaurant_description: null,
  logo_url: null,
  cover_image_url: null,
  primary_color: '#e11d48',
  secondary_color: '#fecdd3',
  background_color: '#ffffff',
  opening_hours: [
    ...[1, 2, 3, 4].map((place) => day(place, '09:00', '22:00')),
    day(5, '09:00', '23:00'),
    day(6, '10:00', '23:00'),
    day(0, '10:00', '21:00'),
  ],
  payment_online_enabled: false,
  payment_at_table_enabled: true,
  require_payment_before_kitchen: false,
  payment_provider: 'autopay',
  autopay_service_id: null,
  autopay_shared_key: null,
  autopay_test_mode: true,
  montonio_access_key: null,
  montonio_secret_key: null,
  montonio_test_mode: true,
} satisfies Partial<MenuConfig>

/** The menu as it is set up, or would be. */
export function configOf(row: MenuConfig | null) {
  const config = { ...usual, ...row }
  return { ...config, opening_hours: row?.opening_hours?.length ? row.opening_hours : usual.opening_hours }
}
