import { useCallback, useState } from 'react'

const LEAST = 0.5
const MOST = 2

/** The plan opens as large as it fits; from there one enlarges it in steps, and 100% is the whole room again. */
export function useFittingZoom(plan: { width: number; height: number } | undefined) {
  const [view, setView] = useState({ width: 0, height: 0 })
  const [step, setStep] = useState(1)
  const place = useCallback((element: HTMLDivElement | null) => {
    if (!element) return
    const observer = new ResizeObserver(() => setView({ width: element.clientWidth, height: element.clientHeight }))
    observer.observe(element)
    return () => observer.disconnect()
  }, [])
  const fit = plan ? Math.min(MOST, view.width / plan.width, view.height / plan.height) : 1
  const zoomBy = (change: number) =>
    setStep((now) => Math.min(MOST, Math.max(LEAST, Math.round((now + change) * 10) / 10)))
  return { place, zoom: fit * step, percent: Math.round(step * 100), zoomBy, reset: () => setStep(1) }
}
