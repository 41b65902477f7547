import type { Row } from '@/core/client/tables'

declare module '@/core/client/schema' {
  interface Shapes {
    get_customer_display: Row<'customer_display_config'> & { media: Row<'customer_display_media'>[] }
  }
}
