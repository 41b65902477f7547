/*
 * Lets the user place four corners over a photograph by pointer or arrow keys. The corners belong
 * to the caller and are counted in pixels of the picture: each move sends a complete new set
 * through onCornersChange, and the handles follow when it returns as a prop. The container's size
 * and the picture's natural size give the scale and offsets that translate between picture and
 * screen. Until both are known, only the picture is drawn.
 */
import { useEffect, useRef, useState, type KeyboardEvent, type PointerEvent } from 'react'
import { FileImage } from '../pictures/FileImage'
import type { DocumentCorners, Point } from './outline'

/**
 * The order runs around the document, so joining the corners in turn gives its outline without
 * crossing lines.
 */
const CORNERS = [
  ['topLeft', 'Lewy górny róg'],
  ['topRight', 'Prawy górny róg'],
  ['bottomRight', 'Prawy dolny róg'],
  ['bottomLeft', 'Lewy dolny róg'],
] as const
type CornerName = keyof DocumentCorners

const RADIUS = 14
const DRAGGED_RADIUS = 16
/** A finger is wider than a handle. */
const REACH = RADIUS + 10
const HEIGHT_WHEN_UNKNOWN = 500

const STEPS: Record<string, Point> = {
  ArrowLeft: { x: -1, y: 0 },
  ArrowRight: { x: 1, y: 0 },
  ArrowUp: { x: 0, y: -1 },
  ArrowDown: { x: 0, y: 1 },
}

const within = (value: number, most: number) => Math.min(Math.max(value, 0), most)

/** The photographed document with its four corners, to be dragged into place or moved with the arrow keys. */
export function CornerEditor({
  file,
  corners,
  onCornersChange,
}: {
  file: Blob
  corners: DocumentCorners
  onCornersChange: (corners: DocumentCorners) => void
}) {
  const container = useRef<HTMLDivElement>(null)
  const [room, setRoom] = useState({ width: 0, height: 0 })
  const [picture, setPicture] = useState({ width: 0, height: 0 })
  const [dragged, setDragged] = useState<CornerName | null>(null)

  useEffect(() => {
    const observer = new ResizeObserver(([entry]) => {
      const { width, height } = entry!.contentRect
      // A height of 0 would make the scale 0, and both drag and nudge divide by it.
      setRoom({ width, height: height || HEIGHT_WHEN_UNKNOWN })
    })
    observer.observe(container.current!)
    return () => observer.disconnect()
  }, [])

  const isLaidOut = picture.width > 0 && room.width > 0
  // This must match object-contain, or the handles would not lie on the picture: the smaller ratio
  // wins and the spare room is split evenly. A picture of 2000 by 1000 in a room of 400 by 300
  // gets a scale of 0.2, a left of 0 and a top of (300 - 200) / 2 = 50.
  const scale = isLaidOut ? Math.min(room.width / picture.width, room.height / picture.height) : 1
  const left = (room.width - picture.width * scale) / 2
  const top = (room.height - picture.height * scale) / 2
  const onScreen = ({ x, y }: Point) => ({ x: x * scale + left, y: y * scale + top })

  // Dragging and nudging both end here. Each axis is limited by itself, so a pointer beyond the
  // border slides the corner along it.
  const move = (corner: CornerName, { x, y }: Point) =>
    onCornersChange({ ...corners, [corner]: { x: within(x, picture.width), y: within(y, picture.height) } })

  const drag = (corner: CornerName) => (event: PointerEvent) => {
    // Measured at each event, because clientX and clientY count from the window and the container
    // may have moved in it. The rest reverses onScreen: with a scale of 0.2 and a top of 50, a
    // pointer 150 below the container's top gives y = 500.
    const box = container.current!.getBoundingClientRect()
    move(corner, { x: (event.clientX - box.left - left) / scale, y: (event.clientY - box.top - top) / scale })
  }
  const nudge = (corner: CornerName) => (event: KeyboardEvent) => {
    const step = STEPS[event.key]
    if (!step) return
    // Keeps the arrow keys from scrolling as well; other keys have returned above and keep their
    // usual effect.
    event.preventDefault()
    // Dividing by the scale makes a press one pixel on screen, or ten with Shift. At a scale of
    // 0.2 that is 5 or 50 pixels of the picture.
    const far = (event.shiftKey ? 10 : 1) / scale
    move(corner, { x: corners[corner].x + step.x * far, y: corners[corner].y + step.y * far })
  }

  const outline = CORNERS.map(([name]) => onScreen(corners[name]))
  // Used twice below: as the blue outline, and inside a rectangle over the whole room, where the
  // evenodd rule leaves the document clear and darkens what surrounds it.
  const quad = `M${outline.map(({ x, y }) => `${x} ${y}`).join('L')}Z`
  return (
    <div ref={container} className="relative h-full min-h-50 touch-none select-none">
      <FileImage
        file={file}
        alt=""
        draggable={false}
        className="absolute inset-0 size-full object-contain"
        onLoad={({ currentTarget }) =>
          setPicture({ width: currentTarget.naturalWidth, height: currentTarget.naturalHeight })
        }
      />
      {isLaidOut && (
        <>
          <svg width={room.width} height={room.height} className="absolute inset-0">
            <path d={`M0 0H${room.width}V${room.height}H0Z${quad}`} fill="rgba(0, 0, 0, 0.45)" fillRule="evenodd" />
            <path d={quad} fill="none" stroke="#3b82f6" strokeWidth="2" />
          </svg>
          {/* where corners meet, the first one lies on top */}
          {CORNERS.toReversed().map(([name, label]) => {
            const { x, y } = onScreen(corners[name])
            const isDragged = dragged === name
            const stop = () => setDragged(null)
            return (
              <button
                key={name}
                type="button"
                aria-label={label}
                className="absolute grid cursor-grab place-items-center rounded-full"
                style={{ left: x - REACH, top: y - REACH, width: 2 * REACH, height: 2 * REACH }}
                onKeyDown={nudge(name)}
                onPointerDown={(event) => {
                  // Sends further pointer events to this button even when a quick finger runs
                  // ahead of it; without this the drag would stop at the handle's edge.
                  event.currentTarget.setPointerCapture(event.pointerId)
                  setDragged(name)
                }}
                onPointerMove={isDragged ? drag(name) : undefined}
                onPointerUp={stop}
                onPointerCancel={stop}
              >
                <svg width={2 * REACH} height={2 * REACH} aria-hidden>
                  <circle
                    cx={REACH}
                    cy={REACH}
                    r={isDragged ? DRAGGED_RADIUS : RADIUS}
                    fill={isDragged ? '#2563eb' : '#3b82f6'}
                    fillOpacity="0.85"
                    stroke="#fff"
                    strokeWidth="2.5"
                  />
                </svg>
              </button>
            )
          })}
        </>
      )}
    </div>
  )
}
