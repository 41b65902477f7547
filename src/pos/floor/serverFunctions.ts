/*
 * Merges the result shapes of serve_pos_order and get_customer_display into the schema's Shapes
 * interface.
 */
import type { Row } from '@/core/client/tables'

declare module '@/core/client/schema' {
  interface Shapes {
    serve_pos_order: { is_paid: boolean; is_partial: boolean; has_other_bill: boolean }
    get_customer_display: Row<'customer_display_config'> & { media: Row<'customer_display_media'>[] }
  }
}
