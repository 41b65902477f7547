/*
 * Leads through two steps: the corners are set on the photograph, then light, sharpness and colour
 * are adjusted on the cropped picture. useCorners supplies the corners, crop has a worker
 * straighten the file, and the result feeds useEnhancement, whose preview fills the second step.
 * save makes the final file from the cropped picture and the settings, hands it to onScanComplete
 * and then calls onClose. Either step can also be left by skipping, which yields no scan.
 */
import { ImageOff, ScanLine } from 'lucide-react'
import { useEffect, useRef, useState, type ReactNode } from 'react'
import { Button, cx, DialogFooter, DialogHeader, DialogTitle, Slider, Spinner, Switch } from '@/core/ui'
import { FileImage } from '../pictures/FileImage'
import { inWorker } from '../pictures/inWorker'
import { CornerEditor } from './CornerEditor'
import { DEFAULT_SCAN_SETTINGS } from './enhance'
import { scanResultToFile } from './scanResult'
import { useCorners, useEnhancement } from './useDocumentScan'

/**
 * Each name is also a key of the settings, so one piece of markup reads and writes all three
 * values. `as const` keeps the names literal, which lets TypeScript accept them as keys.
 */
const SLIDERS = [
  { name: 'brightness', label: 'Jasność', min: -50, max: 80 },
  { name: 'contrast', label: 'Kontrast', min: -50, max: 100 },
  { name: 'sharpness', label: 'Wyostrzenie', min: 0, max: 100 },
] as const

export function DocumentScan({
  file,
  isOpen,
  onScanComplete,
  onSkip,
  onClose,
}: {
  file: File
  isOpen: boolean
  onScanComplete: (scan: File) => void
  onSkip: () => void
  onClose: () => void
}) {
  const [step, setStep] = useState<'crop' | 'enhance'>('crop')
  const { corners, setCorners, state } = useCorners(file)
  // Null until a first crop succeeds. Going back leaves it in place, and the next crop replaces it
  // with a new File.
  const [cropped, setCropped] = useState<File | null>(null)
  const { settings, setSettings, preview, isBusy } = useEnhancement(cropped, step === 'enhance')
  const [isSaving, setIsSaving] = useState(false)

  // A ref, because save reads it after waiting, when the isOpen of its own render may be out of
  // date. It is true once the dialog is closed or this component is gone.
  const isOver = useRef(false)
  useEffect(() => {
    // Runs after the cleanup of the previous round, so a dialog that opens again accepts results
    // again.
    isOver.current = !isOpen
    return () => {
      isOver.current = true
    }
  }, [isOpen])

  // Starts from the original file each time, so going back and cropping again does not pile up
  // losses. The step changes only once the worker has delivered; after a failure the corners stay
  // on screen.
  const crop = async () => {
    if (!corners) return
    try {
      const straightened = await inWorker('warpDocument', file, corners)
      setCropped(new File([straightened], file.name, { type: 'image/jpeg' }))
      setStep('enhance')
    } catch (error) {
      console.error('Crop error:', error)
    }
  }
  const save = async () => {
    if (!cropped) return
    setIsSaving(true)
    try {
      // Computed from the cropped picture and the current settings; the preview is not reused.
      const scan = await scanResultToFile(cropped, settings)
      // Closed while the scan was being made: the result is dropped and onClose is not called a
      // second time, yet the finally block still ends the busy state.
      if (isOver.current) return
      onScanComplete(scan)
      onClose()
    } catch (error) {
      console.error('Save error:', error)
    } finally {
      setIsSaving(false)
    }
  }
  const skip = (
    <Button
      variant="plain"
      onClick={() => {
        // The caller hears of the skip before the closing, and so can tell it from a dialog that
        // was merely dismissed.
        onSkip()
        onClose()
      }}
    >
      Pomiń
    </Button>
  )

  // Without corners the crop button is disabled and skipping remains the way on, which is what the
  // text for an unreadable picture advises.
  if (step === 'crop')
    return (
      <>
        <Heading step="1/2 Kadrowanie" />
        {state !== 'unreadable' && (
          <p className="mb-3 rounded-md bg-amber-tint px-3 py-2 text-center text-sm font-semibold">
            <span className="inline-block animate-pulse motion-reduce:animate-none">
              Przeciągnij rogi, aby dopasować obszar dokumentu.
            </span>
          </p>
        )}
        <PictureArea>
          {state === 'detecting' && <Waiting>Wykrywanie dokumentu...</Waiting>}
          {state === 'unreadable' && (
            <p className="grid max-w-sm justify-items-center gap-2 text-center">
              <ImageOff aria-hidden />
              Ta przeglądarka nie umie otworzyć tego zdjęcia. Pomiń skanowanie, a plik zostanie dodany bez zmian.
            </p>
          )}
          {corners && <CornerEditor file={file} corners={corners} onCornersChange={setCorners} />}
        </PictureArea>
        <DialogFooter>
          {skip}
          <Button variant="primary" disabled={!corners} onClick={crop}>
            Przytnij
          </Button>
        </DialogFooter>
      </>
    )

  // A preview that is at hand stays visible under a veil while isBusy is true; without one the
  // spinner stands alone. Applying waits for both to be settled. Reset restores the settings and
  // leaves the crop as it is.
  return (
    <>
      <Heading step="2/2 Ulepszanie" />
      <PictureArea>
        {preview && <FileImage file={preview} alt="Skan" className="absolute inset-0 size-full object-contain" />}
        {(isBusy || !preview) && (
          <div className={cx('absolute inset-0 grid place-items-center', preview && 'bg-sheet/60')}>
            <Spinner />
          </div>
        )}
      </PictureArea>
      <div className="mt-3 grid items-center gap-x-4 md:grid-cols-2">
        {SLIDERS.map(({ name, label, ...range }) => (
          <div key={name} className="grid grid-cols-[6.5rem_1fr] items-center">
            <span aria-hidden>{label}</span>
            <Slider
              {...range}
              aria-label={label}
              value={settings[name]}
              show={(value) => value}
              onValueChange={(value) => setSettings({ ...settings, [name]: value })}
            />
          </div>
        ))}
        <Switch
          label="Czarno-białe"
          value={settings.grayscale}
          onValueChange={(grayscale) => setSettings({ ...settings, grayscale })}
        />
      </div>
      <DialogFooter className="max-md:grid max-md:grid-cols-2">
        <Button onClick={() => setStep('crop')}>Wróć</Button>
        <Button onClick={() => setSettings(DEFAULT_SCAN_SETTINGS)}>Reset</Button>
        {skip}
        <Button variant="primary" disabled={isBusy || !preview} busy={isSaving} onClick={save}>
          Zastosuj
        </Button>
      </DialogFooter>
    </>
  )
}

const Heading = ({ step }: { step: string }) => (
  <DialogHeader className="flex items-center gap-2">
    <ScanLine aria-hidden />
    <DialogTitle>Skaner</DialogTitle>
    <span className="ml-auto text-sm text-soft">{step}</span>
  </DialogHeader>
)

/** Takes what the screen leaves. */
const PictureArea = ({ children }: { children: ReactNode }) => (
  <div className="relative grid min-h-50 flex-1 place-items-center rounded-md [overflow-clip-margin:1rem] [overflow:clip] bg-paper md:h-[56dvh] md:flex-none [&>div]:size-full">
    {children}
  </div>
)

const Waiting = ({ children }: { children: ReactNode }) => (
  <div className="grid content-center justify-items-center gap-3">
    <Spinner />
    {children}
  </div>
)
