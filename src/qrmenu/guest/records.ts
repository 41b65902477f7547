/** What a guest's page reads of a branch's public menu. Amounts are gross, in złoty. */
export interface QRMenuData {
  config: QRMenuLook
  branch: { address: string | null; phone: string | null }
  table: QRMenuTable | null
  categories: QRMenuCategory[]
  products: QRMenuProduct[]
}

export interface QRMenuLook {
  restaurant_name: string
  restaurant_description: string | null
  logo_url: string | null
  cover_image_url: string | null
  primary_color: string | null
  background_color: string | null
  opening_hours: OpeningDay[] | null
  show_product_images?: boolean
  show_product_descriptions?: boolean
  show_prices?: boolean
  show_allergens?: boolean
  show_product_videos?: boolean
  orders_enabled?: boolean
  order_notes_enabled?: boolean
  payment_online_enabled?: boolean
  payment_at_table_enabled?: boolean
  payment_provider?: 'autopay' | 'montonio'
}

/** A day from 0, Sunday, to 6; times as HH:mm. */
export interface OpeningDay {
  day: number
  open: string
  close: string
  is_closed: boolean
}

export interface QRMenuTable {
  name: string | null
  number: string
}

export interface QRMenuCategory {
  id: string
  name: string
  parent_category_id: string | null
  color: string | null
  icon: string | null
  display_order: number | null
}

export interface QRMenuProduct {
  id: string
  name: string
  description: string | null
  image_url: string | null
  /** the same picture, no larger than the list shows it */
  thumbnail_url?: string | null
  video_url: string | null
  sell_price_gross: number | null
  category_id: string | null
  allergens?: { code: string; icon: string; name_pl: string }[]
  variants: QRMenuVariant[]
}

export interface QRMenuVariant {
  id: string
  name: string
  sell_price_gross: number | null
  is_default: boolean
  parent_variant_id: string | null
  addons: QRMenuAddon[]
}

export interface QRMenuAddon {
  id: string
  name: string
  sell_price_gross: number | null
  free_quantity: number | null
  max_quantity: number | null
  is_required: boolean
}

/** The guest's proof towards the backend, as it stands on the phone. */
export interface QRMenuSession {
  session_id: string
  session_token: string
  /** where the guest sits, as the phone keeps it */
  table_id?: string | null
}

export interface QRMenuCartItem {
  id: string
  product_id: string
  product_name: string
  variant_id: string | null
  variant_name: string | null
  variant_path_names: string | null
  quantity: number
  /** one unit with its add-ons */
  unit_price: number
  total_price: number
  notes: string | null
  addons: QRMenuCartAddon[]
}

/** Quantity and total_price go with one unit of the dish. */
export interface QRMenuCartAddon {
  addon_id: string
  addon_name: string
  quantity: number
  unit_price: number
  total_price: number
}

export interface QRMenuOrder {
  order_id: string
  order_number: number
  /** it was made before, when the same cart came for the first time */
  is_repeated: boolean
  /** and the cart has not changed since */
  holds_cart?: boolean
}

export interface QRMenuOrderState {
  order_number: number
  status: string | null
  kitchen_status: string | null
  payment_status: string | null
  payment_method: string | null
  total_amount: number | string | null
}

export interface QRMenuPaymentState {
  payment_status: string
  order_number: number
}

export type Refused = { error: string }

declare module '@/core/client/schema' {
  interface Shapes {
    qr_menu_get_menu: QRMenuData | Refused
    qr_menu_create_session: QRMenuSession | Refused
    'qr_menu_submit_order.p_items': readonly Omit<QRMenuCartItem, 'id'>[]
    qr_menu_submit_order: QRMenuOrder | Refused
    qr_menu_get_order_status: QRMenuOrderState | Refused
    qr_menu_get_payment_status: QRMenuPaymentState | Refused
  }
}
