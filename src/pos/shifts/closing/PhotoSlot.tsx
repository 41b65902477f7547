import { Camera, Check, X } from 'lucide-react'
import { useEffect, useEffectEvent, useRef } from 'react'
import { FileImage, smallEnough } from '@/core/files'
import { consumeRestoredPhoto, isNativeShell, pickPhoto } from '@/core/native'
import { useLanguage } from '@/core/texts'
import { Button, cx, FileInput, IconButton } from '@/core/ui'

const MOST_MB = 10
/** A photo that was taken while the shell had ended the page comes back under a key that begins like this. */
export const PHOTO_KEY_PREFIX = 'shiftclose:'

/** The photo of one report, or the way to take it. */
export function PhotoSlot({
  photoKey,
  of,
  photo,
  required,
  onChange,
  beforePick,
}: {
  photoKey: string
  /** whose report, for those who do not see where the slot stands */
  of: string
  photo: File | undefined
  required: boolean
  onChange: (photo: File | null) => void
  /** the page may end while the camera is open */
  beforePick: () => void
}) {
  const { t } = useLanguage()
  const input = useRef<HTMLInputElement>(null)
  const attach = async (file: File | null | undefined) => {
    if (!file || (file.type && !file.type.startsWith('image/'))) return
    const photo = await smallEnough(file, MOST_MB)
    if (photo) onChange(photo)
  }
  const takeRestored = useEffectEvent(() => void attach(consumeRestoredPhoto(PHOTO_KEY_PREFIX + photoKey)?.file))
  useEffect(() => takeRestored(), [photoKey])
  const choose = async () => {
    if (!isNativeShell()) return input.current?.click()
    beforePick()
    try {
      await attach(await pickPhoto(PHOTO_KEY_PREFIX + photoKey))
    } catch (error) {
      console.error('[ShiftCloseDialog] photo picker error:', error)
    }
  }
  return (
    <div className="flex-none">
      <FileInput
        ref={input}
        accept="image/*"
        capture="environment"
        hidden
        aria-label={t('closeShift.photoOf', { name: of })}
        onFiles={([file]) => void attach(file)}
      />
      {photo ? (
        <div className="flex items-center">
          <button
            type="button"
            className="relative size-12 overflow-hidden rounded-md"
            aria-label={t('closeShift.changePhoto', { name: of })}
            onClick={choose}
          >
            <FileImage file={photo} alt="" className="size-full object-cover" />
            <Check aria-hidden className="absolute right-0 bottom-0 size-5 rounded-md bg-herb text-sheet" />
          </button>
          <IconButton icon={X} label={t('closeShift.removePhoto', { name: of })} onClick={() => onChange(null)} />
        </div>
      ) : (
        <Button icon={Camera} className={cx(required && 'outline-2 outline-red')} onClick={choose}>
          {t('closeShift.photo')}
          {required && ' *'}
        </Button>
      )}
    </div>
  )
}
