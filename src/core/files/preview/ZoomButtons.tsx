/*
 * Shows the zoom percentage between two buttons. It keeps no state: the object from useZoom
 * supplies the handlers and says when a limit disables a button.
 */
import { ZoomIn, ZoomOut } from 'lucide-react'
import { IconButton } from '@/core/ui'
import type { Zoom } from './useZoom'

export const ZoomButtons = ({ zoom }: { zoom: Zoom }) => (
  <>
    <IconButton icon={ZoomOut} label="Pomniejsz" disabled={!zoom.canZoomOut} onClick={zoom.zoomOut} />
    <span className="min-w-12 text-center tabular-nums">{zoom.percent}</span>
    <IconButton icon={ZoomIn} label="Powiększ" disabled={!zoom.canZoomIn} onClick={zoom.zoomIn} />
  </>
)
