/*
 * Shows the camera picture in a dialog and hands over the first QR text it can read. Mounting
 * Camera starts two things side by side: the request for the camera and a timer that looks at the
 * picture. Both check one shared flag, which stop sets on the first hit or on unmounting, so
 * nothing is reported afterwards and the camera is released.
 */
import { useEffect, useRef } from 'react'
import { translate, useLanguage } from '@/core/texts'
import { Dialog, DialogContent, DialogDescription, DialogHeader, DialogTitle, notify } from '@/core/ui'

const LOOK_EVERY_MS = 500

interface BarcodeDetector {
  detect: (picture: HTMLVideoElement) => Promise<{ rawValue: string }[]>
}

/** Not every browser has one; then the code is typed. */
function qrDetector(): BarcodeDetector | null {
  const { BarcodeDetector: Detector } = globalThis as {
    BarcodeDetector?: new (options: { formats: string[] }) => BarcodeDetector
  }
  // The constructor can throw, for instance when it does not support the format; that counts as
  // having no detector.
  try {
    return Detector ? new Detector({ formats: ['qr_code'] }) : null
  } catch {
    return null
  }
}

interface Props {
  onClose: () => void
  onScanned: (text: string) => void
}

function Camera({ onClose, onScanned }: Props) {
  const picture = useRef<HTMLVideoElement>(null)
  const latest = useRef({ onClose, onScanned })
  // Keeps the newest callbacks at hand, so the effect below can run once and need not restart the
  // camera whenever the parent renders.
  useEffect(() => void (latest.current = { onClose, onScanned }))

  useEffect(() => {
    let camera: MediaStream | undefined
    let isOver = false
    const detector = qrDetector()
    const stop = () => {
      // Set first, because a look or a camera request may still be pending and checks it when it
      // resumes.
      isOver = true
      clearInterval(timer)
      for (const track of camera?.getTracks() ?? []) track.stop()
    }
    const look = async () => {
      // A failed look, such as one before the picture has data, counts as no code, and the next
      // tick tries again.
      const [code] = (await detector?.detect(picture.current!).catch(() => [])) ?? []
      // A look that takes longer than 500 ms overlaps the next one; the flag lets only the first
      // hit through.
      if (isOver || !code?.rawValue) return
      stop()
      latest.current.onScanned(code.rawValue)
    }
    // Without a detector there is no timer, and clearInterval accepts undefined.
    const timer = detector ? setInterval(() => void look(), LOOK_EVERY_MS) : undefined
    const start = async () => {
      try {
        camera = await navigator.mediaDevices.getUserMedia({ video: { facingMode: 'environment' } })
        // The dialog can close while the browser still asks for permission. Cleanup then had no
        // stream to stop, so the late one is stopped here.
        if (isOver) return stop()
        picture.current!.srcObject = camera
        await picture.current!.play()
      } catch {
        // Closing midway can make play() fail; nobody needs a message about that.
        if (isOver) return
        notify.error(translate('till.noCamera'))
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

/** Reads the code in the guest's app. */
export function ScannerDialog({ open, ...rest }: Props & { open: boolean }) {
  const { t } = useLanguage()
  return (
    <Dialog open={open} onOpenChange={rest.onClose}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>{t('till.scanGuest')}</DialogTitle>
          <DialogDescription>{t('till.pointCamera')}</DialogDescription>
        </DialogHeader>
        <Camera {...rest} />
      </DialogContent>
    </Dialog>
  )
}
