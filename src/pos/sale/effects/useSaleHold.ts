import { useEffect } from 'react'
import { setVerificationDeferral } from '@/auth'
import { useSale } from '../cart/state'

/** While something is on the bill, the cashier is not sent away to verify the device. */
export function useSaleHold(): void {
  const isUnderWay = useSale(({ cart }) => cart.length > 0)
  useEffect(() => {
    setVerificationDeferral('pos-cart', isUnderWay)
    return () => setVerificationDeferral('pos-cart', false)
  }, [isUnderWay])
}
