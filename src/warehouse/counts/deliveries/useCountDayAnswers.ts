import { useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import type { Count } from '../count/useCount'
import { type CountDayDelivery, useCountDayDeliveries } from './useCountDayDeliveries'

/** Whether the goods are there of deliveries that are in the stock: asked once of each while the count is under way. */
export function useCountDayAnswers(count: Count, isCounted: boolean) {
  const { t, count: counted } = useLanguage()
  const { data: deliveries = [], refetch } = useCountDayDeliveries(count.id, isCounted)
  const [given, setGiven] = useState<CountDayDelivery[] | null>(null)
  const answers = given ?? count.b2b_pending_deliveries ?? []
  const isOpen = (listed: { orderId: string }[]) =>
    listed.some(({ orderId }) => !answers.some((answer) => answer.orderId === orderId))
  const [asks, setAsks] = useState<boolean | null>(null)

  const saveCountDayAnswers = async (list: CountDayDelivery[]) => {
    const { error } = await backendClient
      .from('inventory_counts')
      .update({ b2b_pending_deliveries: list })
      .eq('id', count.id)
    // goods on the road would be written off without a word
    if (error) return notify.error(failureText(error))
    setGiven(list)
    setAsks(false)
    const missing = list.filter(({ arrived }) => !arrived)
    if (missing.length === 0) return
    const products = missing.reduce((sum, { items }) => sum + items.length, 0)
    notify.info(
      t('stocktaking.deliveries.willAdd', {
        deliveries: counted(missing.length, 'stocktaking.deliveries.notArrived'),
        products: counted(products, 'stocktaking.deliveries.products'),
      }),
      { duration: 5000 },
    )
  }

  return {
    deliveries,
    answers,
    onTheRoad: isCounted ? answers.filter(({ arrived }) => !arrived) : [],
    asks: isCounted && deliveries.length > 0 && (asks ?? isOpen(deliveries)),
    setAsks,
    saveCountDayAnswers,
    /** Asks of what has come into the stock since the page was opened; true when nothing is left to ask. */
    isSettled: async (): Promise<boolean> => {
      const { data, error } = await refetch()
      if (error) notify.error(failureText(error))
      else if (isOpen(data ?? [])) setAsks(true)
      else return true
      return false
    },
  }
}
