/*
 * Shows the camera's picture in a dialog and looks for a code in it with the browser's
 * `BarcodeDetector`. `Camera` opens the stream once when it mounts, and a timer hands the video to
 * the detector. The first code stops timer and stream before its text goes to `onScanned`;
 * unmounting stops them the same way. If the camera does not start, a notice appears and `onClose`
 * is called.
 */
import { useEffect, useRef } from 'react'
import { translate } from '@/core/texts'
import { Dialog, DialogContent, DialogDescription, DialogHeader, DialogTitle, notify } from '@/core/ui'

const LOOK_EVERY_MS = 500

interface BarcodeDetector {
  detect: (picture: HTMLVideoElement) => Promise<{ rawValue: string }[]>
}

type DetectorClass = new (options: { formats: readonly string[] }) => BarcodeDetector
const detectorClass = () => (globalThis as { BarcodeDetector?: DetectorClass }).BarcodeDetector

/** Not every browser reads codes, and none without https gives its camera; then the code is typed. */
export const canScan = () => Boolean(detectorClass() && globalThis.navigator?.mediaDevices)

/**
 * The constructor throws for formats that it does not accept. With null the picture still shows,
 * but no timer is set.
 */
function detectorOf(formats: readonly string[]): BarcodeDetector | null {
  const Detector = detectorClass()
  try {
    return Detector ? new Detector({ formats }) : null
  } catch {
    return null
  }
}

interface Props {
  /** as browsers name them: qr_code, ean_13 */
  formats: readonly string[]
  onClose: () => void
  onScanned: (text: string) => void
}

function Camera({ formats, onClose, onScanned }: Props) {
  const picture = useRef<HTMLVideoElement>(null)
  // The camera effect runs once and reads the callbacks from here, so new functions from the
  // parent do not restart the stream. `formats` is read only at the start; a later change has no
  // effect.
  const latest = useRef({ formats, onClose, onScanned })
  // Without a dependency list this runs after every render.
  useEffect(() => void (latest.current = { formats, onClose, onScanned }))

  useEffect(() => {
    let camera: MediaStream | undefined
    let isOver = false
    const detector = detectorOf(latest.current.formats)
    const stop = () => {
      isOver = true
      // `timer` is declared further down; that works because nothing calls `stop` before the
      // effect has got there.
      clearInterval(timer)
      for (const track of camera?.getTracks() ?? []) track.stop()
    }
    const look = async () => {
      // A failed look counts as one without a code, and the next tick tries again.
      const [code] = (await detector?.detect(picture.current!).catch(() => [])) ?? []
      // A slow look can overlap the next one or end after unmounting; the flag lets only one of
      // them report.
      if (isOver || !code?.rawValue) return
      stop()
      latest.current.onScanned(code.rawValue)
    }
    const timer = detector ? setInterval(() => void look(), LOOK_EVERY_MS) : undefined
    const start = async () => {
      try {
        camera = await navigator.mediaDevices.getUserMedia({ video: { facingMode: 'environment' } })
        // If the dialog went away while the browser was still asking for permission, the cleanup
        // had no stream to stop yet, so it is released here.
        if (isOver) return stop()
        picture.current!.srcObject = camera
        await picture.current!.play()
      } catch {
        // `play` also rejects when the video is taken away, which is no reason for a notice.
        if (isOver) return
        notify.error(translate('scanning.noCamera'))
        latest.current.onClose()
      }
    }
    void start()
    return stop
  }, [])

  return (
    <div className="relative aspect-square overflow-hidden rounded-md bg-ink">
      <video ref={picture} muted playsInline className="size-full object-cover" />
      <span aria-hidden className="absolute inset-1/5 rounded-lg border-4 border-sheet" />
    </div>
  )
}

/** Reads a code with the device's camera. */
export const ScannerDialog = ({
  open,
  title,
  description,
  ...rest
}: Props & { open: boolean; title: string; description: string }) => (
  <Dialog open={open} onOpenChange={rest.onClose}>
    <DialogContent>
      <DialogHeader>
        <DialogTitle>{title}</DialogTitle>
        <DialogDescription>{description}</DialogDescription>
      </DialogHeader>
      <Camera {...rest} />
    </DialogContent>
  </Dialog>
)
