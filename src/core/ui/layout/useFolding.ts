import { useLayoutEffect, useRef } from 'react'

/** Whether everything stands in one line, as it is now. */
function fits(bar: HTMLElement): boolean {
  const filters = bar.querySelector<HTMLElement>(':scope > .k-tools__filters')
  const line = (filters?.firstElementChild as HTMLElement | null)?.offsetHeight ?? 0
  const isWhole = ({ scrollWidth, clientWidth }: Element) => scrollWidth <= clientWidth + 1
  const names = filters?.querySelectorAll(':scope > .k-select > :first-child') ?? []
  return (
    isWhole(bar) && (!filters || (isWhole(filters) && filters.offsetHeight < 1.5 * line)) && [...names].every(isWhole)
  )
}

/**
 * Marks the tools of a list that do not fit into one line: first what one does there waits behind its button, and only when that
 * is not enough the filters as well. It looks again when the room changes, not when somebody chooses a longer name: nothing
 * leaves under his finger. `drawn` says which parts there are.
 */
export function useFolding(drawn: string) {
  const bar = useRef<HTMLDivElement>(null)
  useLayoutEffect(() => {
    const element = bar.current
    if (!element) return
    let room = 0
    const look = () => {
      room = element.clientWidth
      element.removeAttribute('data-folded')
      for (const folded of ['tools', 'all']) if (!fits(element)) element.setAttribute('data-folded', folded)
    }
    look()
    const watch = new ResizeObserver(() => element.clientWidth !== room && look())
    watch.observe(element)
    // some tools come once it is known what somebody may do
    const more = new MutationObserver(look)
    const end = element.querySelector(':scope > .k-tools__end')
    if (end) more.observe(end, { childList: true, subtree: true })
    return () => {
      watch.disconnect()
      more.disconnect()
    }
  }, [drawn])
  return bar
}
