import { useEffect, useRef } from 'react'

/** After a step the keys begin at its heading, not at the button that now does something else. */
export function useStepFocus(step: number) {
  const content = useRef<HTMLDivElement>(null)
  const last = useRef(step)
  useEffect(() => {
    if (last.current === step) return
    last.current = step
    const heading = content.current!.querySelector<HTMLElement>('h2, h3')
    if (heading) heading.tabIndex = -1
    ;(heading ?? content.current!).focus({ preventScroll: true })
  }, [step])
  return content
}
