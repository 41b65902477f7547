import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { isUnreached } from '@/core/queries'
import type { TradeOrder } from './useTradeOrder'

type Status = TradeOrder['status']

/**
 * Remembers a step whose answer was lost. Once the order shows that it was taken all the same, it is `done` as if the answer
 * had come.
 */
export function useLostAnswer<Step extends { leadsTo: readonly Status[] }>(status: Status, done: (step: Step) => void) {
  const [lost, setLost] = useState<{ step: Step; from: Status }>()
  const settled = useRef<typeof lost>(undefined)
  const finish = useEffectEvent(done)
  useEffect(() => {
    if (!lost || lost === settled.current || status === lost.from) return
    settled.current = lost
    if (lost.step.leadsTo.includes(status)) finish(lost.step)
  }, [lost, status])
  return (error: unknown, step: Step, from: Status) => {
    if (isUnreached(error)) setLost({ step, from })
  }
}
