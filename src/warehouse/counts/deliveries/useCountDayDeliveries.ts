import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'

interface Delivery {
  orderId: string
  orderNumber: string
  sellerOrgName: string
  items: { productId: string; productName: string; quantity: number; unit: string }[]
}

/** A delivery between companies that came into the stock by itself, and whether it is there. */
export interface CountDayDelivery extends Delivery {
  arrived: boolean
}

declare module '@/core/client/schema' {
  interface Shapes {
    get_count_day_deliveries: Delivery[]
  }
}

/** Deliveries that are in the stock since the day before a count, whether or not anybody has seen the goods. */
export const useCountDayDeliveries = (countId: string, isCounted: boolean) =>
  useQuery({
    queryKey: ['b2b-deliveries-today', countId],
    queryFn: () => fetchData(backendClient.call('get_count_day_deliveries', { p_count_id: countId })),
    enabled: isCounted,
  })
