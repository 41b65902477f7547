/*
 * Holds a zoom factor that starts at 1 and moves between two limits, together with the handlers
 * and flags its buttons need.
 */
import { useState } from 'react'

const LEAST = 0.5
const MOST = 3
/**
 * Quarters are exact in binary, so repeated steps land precisely on 1 and on both limits.
 */
const STEP = 0.25

export function useZoom() {
  const [zoom, setZoom] = useState(1)
  return {
    zoom,
    percent: `${Math.round(zoom * 100)}%`,
    zoomOut: () => setZoom(Math.max(zoom - STEP, LEAST)),
    canZoomOut: zoom > LEAST,
    zoomIn: () => setZoom(Math.min(zoom + STEP, MOST)),
    canZoomIn: zoom < MOST,
    reset: () => setZoom(1),
  }
}
export type Zoom = ReturnType<typeof useZoom>
