import { useCallback, useEffect, useRef } from 'react'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import type { CountItem } from '../countItem'
import { splitScan } from './quantity'

export const tellUnknown = (barcode: string) => notify.error(translate('stocktaking.barcodeNotFound', { barcode }))

/** Opens the product whose code a scanner has typed behind a quantity; gives that quantity, or null where there was no code. */
export function useScan(items: readonly CountItem[], onFound: (id: string) => void) {
  const latest = useRef({ items, onFound })
  useEffect(() => void (latest.current = { items, onFound }))
  return useCallback((text: string): string | null => {
    const scan = splitScan(text, latest.current.items)
    if (!scan) return null
    if (scan.item) latest.current.onFound(scan.item.id)
    else tellUnknown(scan.code)
    return scan.quantity
  }, [])
}
