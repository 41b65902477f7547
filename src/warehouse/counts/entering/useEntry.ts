import { useEffect, useRef, useState } from 'react'
import { useSignedIn } from '@/core/signedIn'
import type { CountItem } from '../countItem'
import { enter } from '../unsent/entries'
import { readQuantity, stepped, writeQuantity } from './quantity'

/** A run of presses is one entry. */
const STEPS_END_MS = 400

/**
 * What somebody types for a product. It is saved when he leaves the product, the screen or the page. What was there before he
 * typed stays another's; the same number typed again is a new entry, compared with the stock of its own moment.
 */
export function useEntry(item: CountItem | undefined) {
  const userId = useSignedIn().user?.id
  const [typed, setTyped] = useState<{ item: string; text: string } | null>(null)
  const stepping = useRef<ReturnType<typeof setTimeout>>(undefined)
  const own = typed && typed.item === item?.id ? typed.text : null
  const text = own ?? writeQuantity(item?.counted_quantity ?? null)

  const save = (what = own, isGoingOn = false) => {
    clearTimeout(stepping.current)
    if (what === null || !item || !userId) return
    if (!isGoingOn) setTyped(null)
    const quantity = readQuantity(what)
    if (quantity === undefined || (quantity === null && item.counted_quantity === null)) return
    const { name, unit } = item.inventory_products
    void enter({
      itemId: item.id,
      countId: item.count_id,
      userId,
      product: name,
      unit,
      quantity,
      typedAt: Date.now(),
    })
  }
  const latest = useRef(save)
  useEffect(() => void (latest.current = save))
  useEffect(() => {
    // a locked phone may be dead by the time somebody unlocks it, or go on with the next digit
    const leave = () => document.visibilityState === 'hidden' && latest.current(undefined, true)
    document.addEventListener('visibilitychange', leave)
    return () => {
      document.removeEventListener('visibilitychange', leave)
      latest.current()
    }
  }, [])

  const type = (next: string) => item && setTyped({ item: item.id, text: next })
  return {
    text,
    isTyped: own !== null,
    type,
    save,
    forget: () => setTyped(null),
    step: (by: 1 | -1) => {
      type(stepped(text, by))
      clearTimeout(stepping.current)
      stepping.current = setTimeout(() => latest.current(), STEPS_END_MS)
    },
  }
}
