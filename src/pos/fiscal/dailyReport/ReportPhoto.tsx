/*
 * Gets a picture of the report in one of three ways: from the device's picker in the native shell,
 * from a hidden file input in a browser, or as a photo restored after the page was lost. All three
 * end in the same function, which checks type and size before the photo goes to the caller. The
 * photo itself is kept by the caller.
 */
import { Camera, X } from 'lucide-react'
import { useEffect, useEffectEvent, useRef } from 'react'
import { FileImage, smallEnough } from '@/core/files'
import { consumeRestoredPhoto, isNativeShell, pickPhoto, PICKPHOTO_RESTORED_EVENT } from '@/core/native'
import { Button, cx, FileInput, IconButton } from '@/core/ui'

/**
 * Used both to ask for a photo and to collect a restored one, so the two have to stay the same.
 */
const PREFIX = 'fiscalconfirm:'
const MOST_MB = 10

/** Takes over a photo for which the device had thrown away the page that asked. */
function useRestoredPhoto(take: (file: File | undefined) => Promise<void>): void {
  // An effect event sees the newest take, though the listener below is added just once.
  const look = useEffectEvent(() => void take(consumeRestoredPhoto(PREFIX)?.file))
  useEffect(() => {
    const hear = () => look()
    // Looks at once as well, since the photo may have been restored before this was mounted and
    // listening.
    hear()
    window.addEventListener(PICKPHOTO_RESTORED_EVENT, hear)
    return () => window.removeEventListener(PICKPHOTO_RESTORED_EVENT, hear)
  }, [])
}

/** The printed report as a picture. */
export function ReportPhoto({
  photo,
  onChange,
  isRequired,
}: {
  photo: File | null
  onChange: (photo: File | null) => void
  isRequired: boolean
}) {
  const chooser = useRef<HTMLInputElement>(null)
  const take = async (file: File | null | undefined) => {
    // No file, or one that is no image, changes nothing: a photo chosen earlier stays.
    if (!file?.type.startsWith('image/')) return
    // What cannot be brought within the limit comes back empty and is dropped.
    const fitting = await smallEnough(file, MOST_MB)
    if (fitting) onChange(fitting)
  }
  useRestoredPhoto(take)
  const choose = async () => {
    if (!isNativeShell()) return chooser.current?.click()
    try {
      await take(await pickPhoto(`${PREFIX}photo`))
    } catch (error) {
      // A picker that fails leaves the entry as it was, so the button can be pressed again.
      console.error('[FiscalReport] photo picker error:', error)
    }
  }
  return (
    <div className="grid justify-items-start gap-2">
      <p className="k-label">
        Skan raportu fiskalnego {isRequired ? <span className="text-red">*</span> : '(opcjonalnie)'}
      </p>
      {photo ? (
        <div className="relative">
          <FileImage file={photo} alt="Skan raportu" className="size-24 rounded-md object-cover" />
          <IconButton
            icon={X}
            label="Usuń zdjęcie"
            variant="quiet"
            className="absolute -top-1 -right-9 size-11 min-h-0 min-w-0 rounded-full"
            onClick={() => onChange(null)}
          />
        </div>
      ) : (
        <Button icon={Camera} className={cx(isRequired && 'outline-2 -outline-offset-2 outline-red')} onClick={choose}>
          Dodaj zdjęcie
        </Button>
      )}
      {isRequired && !photo && <p className="text-sm text-red">Zdjęcie raportu fiskalnego jest wymagane</p>}
      <FileInput ref={chooser} hidden accept="image/*" capture="environment" onFiles={([file]) => void take(file)} />
    </div>
  )
}
