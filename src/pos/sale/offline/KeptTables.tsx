import { useEffect, useState } from 'react'
import { atRest } from '@/core/network'
import { useKeptHall } from '@/pos/floor'
import { useTill } from '../screen/TillProvider'

/** Guests are seated on other devices meanwhile: once the network is gone, this till still knows who sits where and can take their money. */
export function KeptTables() {
  const { branchId, tableService } = useTill()
  const [isDue, setDue] = useState(false)
  useEffect(() => {
    let isShown = true
    void atRest().then(() => isShown && setDue(true))
    return () => void (isShown = false)
  }, [])
  useKeptHall(isDue && tableService ? branchId : null)
  return null
}
