/*
 * Lets the user choose which part of a picture becomes the logo, by dragging, arrow keys, a zoom
 * slider and a choice of proportions. These inputs change only framing; framed turns it into a
 * rectangle in picture pixels on each render. That one rectangle both places the preview and is
 * cut out on saving, so the user gets what the frame shows.
 */
import { type KeyboardEvent, type PointerEvent, useState } from 'react'
import { useLanguage } from '@/core/texts'
import {
  Button,
  Dialog,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Slider,
  Strip,
} from '@/core/ui'
import { cropImageToPng, type Framing, framed } from './crop'

/**
 * The strip finds its current option by comparing aspect exactly with the one in framing, so
 * framing may hold only values from this list.
 */
const aspects = [
  { value: '4:3', aspect: 4 / 3 },
  { value: '1:1', aspect: 1 },
  { value: '16:9', aspect: 16 / 9 },
  { value: '3:1', aspect: 3 },
]
/**
 * Directions in which the frame moves, right and down being positive. The picture behind it slides
 * the opposite way.
 */
const steps: Record<string, [number, number]> = {
  ArrowLeft: [-1, 0],
  ArrowRight: [1, 0],
  ArrowUp: [0, -1],
  ArrowDown: [0, 1],
}

/** Cuts the logo out of a picture: it is moved and enlarged behind a frame. */
export function CropDialog({
  picture,
  onCropped,
  onClose,
}: {
  picture: HTMLImageElement
  onCropped: (logo: Blob) => Promise<unknown>
  onClose: () => void
}) {
  const { t } = useLanguage()
  // Begins in the middle with as much as a 4:3 frame can hold. The aspect must equal an entry of
  // aspects, or the lookup for the strip finds nothing and throws.
  const [framing, setFraming] = useState<Framing>({ aspect: 4 / 3, zoom: 1, middle: { x: 0.5, y: 0.5 } })
  const size = { width: picture.naturalWidth, height: picture.naturalHeight }
  const part = framed(size, framing)

  /** Moves the frame over the picture, by shares of the frame. */
  const move = (right: number, down: number) =>
    setFraming((now) => {
      // Starts from the rectangle really shown, not from the stored middle, which may lie beyond
      // what the frame can reach. Otherwise a drag past the edge would have to be undone before
      // the picture moved back.
      const shown = framed(size, now)
      // In a picture 1000 wide with a frame from 250 to 750, a move of 0.1 to the right gives (250
      // + 500 × 0.6) / 1000 = 0.55, so the frame then begins at 300.
      const x = (shown.x + shown.width * (0.5 + right)) / size.width
      const y = (shown.y + shown.height * (0.5 + down)) / size.height
      return { ...now, middle: { x, y } }
    })
  const drag = (event: PointerEvent<HTMLButtonElement>) => {
    // The pointer is captured on pressing and let go on release, so mere hovering moves nothing,
    // while a drag goes on outside the frame.
    if (!event.currentTarget.hasPointerCapture(event.pointerId)) return
    const { clientWidth, clientHeight } = event.currentTarget
    // The picture follows the pointer, so the frame goes the other way: 40 pixels to the right
    // over a frame 320 wide is a move of -0.125.
    move(-event.movementX / clientWidth, -event.movementY / clientHeight)
  }
  const press = (event: KeyboardEvent) => {
    const step = steps[event.key]
    // Other keys, such as Tab, keep their usual effect; for the arrows it is stopped, as they
    // would also scroll.
    if (!step) return
    event.preventDefault()
    // One press moves by 2% of the frame, which is fewer picture pixels the further the picture is
    // enlarged.
    move(step[0] * 0.02, step[1] * 0.02)
  }
  // Places the preview relative to the frame: with 500 of 1000 pixels shown from 250 on, the
  // picture is 200% wide and begins at -50%.
  const percent = (share: number) => `${share * 100}%`

  return (
    <Dialog open onOpenChange={(open) => !open && onClose()}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>{t('branchLogo.crop')}</DialogTitle>
          <DialogDescription>{t('branchLogo.cropHelp')}</DialogDescription>
        </DialogHeader>
        <div className="grid gap-4 pb-4">
          <button
            type="button"
            aria-label={t('branchLogo.cropHelp')}
            className="relative max-h-80 w-full cursor-move touch-none justify-self-center overflow-hidden rounded-md bg-paper"
            style={{ aspectRatio: framing.aspect, maxWidth: `calc(20rem * ${framing.aspect})` }}
            onPointerDown={(event) => event.currentTarget.setPointerCapture(event.pointerId)}
            onPointerMove={drag}
            onKeyDown={press}
          >
            <img
              src={picture.src}
              alt=""
              draggable={false}
              className="absolute max-w-none"
              style={{
                width: percent(size.width / part.width),
                left: percent(-part.x / part.width),
                top: percent(-part.y / part.height),
              }}
            />
          </button>
          <Strip
            aria-label={t('branchLogo.aspect')}
            options={aspects.map(({ value }) => ({ value, label: value }))}
            value={aspects.find(({ aspect }) => aspect === framing.aspect)!.value}
            onValueChange={(chosen) =>
              setFraming({ ...framing, aspect: aspects.find(({ value }) => value === chosen)!.aspect })
            }
          />
          <Slider
            aria-label={t('branchLogo.zoom')}
            min={1}
            max={4}
            step={0.05}
            value={framing.zoom}
            onValueChange={(zoom) => setFraming({ ...framing, zoom })}
          />
        </div>
        <DialogFooter>
          <Button onClick={onClose}>{t('common.cancel')}</Button>
          <Button variant="primary" onClick={async () => onCropped(await cropImageToPng(picture, part))}>
            {t('branchLogo.save')}
          </Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  )
}
