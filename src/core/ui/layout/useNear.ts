import { type RefObject, useEffect, useState } from 'react'

const ahead = '800px 0px'

/** Whether a part of a long page has come near the window; it then stays drawn. */
export function useNear(part: RefObject<Element | null>, isNearAtFirst: boolean): boolean {
  const [isNear, setNear] = useState(isNearAtFirst)
  useEffect(() => {
    if (isNear || !part.current) return
    // scrollMargin counts for the frame in which the page scrolls, rootMargin for the window
    const options: IntersectionObserverInit & { scrollMargin: string } = { rootMargin: ahead, scrollMargin: ahead }
    const observer = new IntersectionObserver((seen) => {
      if (seen.some((entry) => entry.isIntersecting)) setNear(true)
    }, options)
    observer.observe(part.current)
    return () => observer.disconnect()
  }, [isNear, part])
  return isNear
}
