import { Camera, Check, X } from 'lucide-react'
import { useEffect, useEffectEvent, useRef } from 'react'
import { FileImage } from '@/core/files'
import { consumeRestoredPhoto, isNativeShell, pickPhoto } from '@/core/native'
import { useLanguage } from '@/core/texts'
import { Button, cx, FileInput, IconButton } from '@/core/ui'

const MAX_BYTES = 10 * 1024 * 1024
/** A photo that was taken while the shell had ended the page comes back under a key that begins like this. */
export const PHOTO_KEY_PREFIX = 'shiftclose:'

const isAttachable = ({ type, size }: Pick<File, 'type' | 'size'>): boolean =>
  (!type || type.startsWith('image/')) && size <= MAX_BYTES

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
  const attach = (file: File | null | undefined) => {
    if (file && isAttachable(file)) onChange(file)
  }
  const takeRestored = useEffectEvent(() => attach(consumeRestoredPhoto(PHOTO_KEY_PREFIX + photoKey)?.file))
  useEffect(() => takeRestored(), [photoKey])
  const choose = async () => {
    if (!isNativeShell()) return input.current?.click()
    beforePick()
    try {
      attach(await pickPhoto(PHOTO_KEY_PREFIX + photoKey))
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
        onFiles={([file]) => attach(file)}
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
