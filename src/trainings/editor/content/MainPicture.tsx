/*
 * Takes the main picture of a lesson from a typed address, the gallery or an upload. All three end
 * in onValueChange, and the value that comes back decides how the field looks: a stored picture
 * shows its file name read-only with a button to remove it, while an address from elsewhere can be
 * edited in place.
 */
import { Images, Upload, X } from 'lucide-react'
import { useRef, useState } from 'react'
import { afterPage } from '@/core/routes'
import { useLanguage } from '@/core/texts'
import { Button, FileInput, IconButton, TextInput } from '@/core/ui'
import { BUCKET, storagePathFromReference } from '../../lesson/files/references'
import { useSignedStorageUrl } from '../../lesson/files/signing'

/**
 * The dialog's code comes by a dynamic import, apart from this module; the second function reads
 * from the props whether it is open.
 */
const Gallery = afterPage(
  async () => (await import('../../lesson/gallery/TrainingImageLibraryDialog')).TrainingImageLibraryDialog,
  ({ open }) => open,
)

/** A stored picture, by its path, or one elsewhere, by its address. */
export function MainPicture({
  value,
  onValueChange,
  onUpload,
  ...field
}: {
  name: string
  value: string | null
  onValueChange: (address: string | null) => void
  onBlur: () => void
  onUpload: (file: File) => Promise<string>
}) {
  const { t } = useLanguage()
  const chooser = useRef<HTMLInputElement>(null)
  const [isChoosing, setChoosing] = useState(false)
  const [isUploading, setUploading] = useState(false)
  // Falsy for an empty value and for an address that is no reference to a stored file; the field
  // can then be typed in.
  const path = value && storagePathFromReference(value)
  // Sends the first of the chosen files. The path is kept where the returned address has one,
  // otherwise the address itself. An empty answer or a failure leaves the value as it was, and the
  // error is caught so that the button stops being busy either way.
  const send = async ([file]: File[]) => {
    setUploading(true)
    try {
      const address = await onUpload(file!)
      if (address) onValueChange(storagePathFromReference(address) ?? address)
    } catch (error) {
      // the upload has said so itself
      console.error('Upload error:', error)
    }
    setUploading(false)
  }
  return (
    <div className="k-main">
      <Preview key={value} address={value} />
      <div>
        {path ? (
          <>
            <TextInput {...field} readOnly value={path.replace(/^.*\//, '')} />
            <IconButton icon={X} label={t('trainings.removeImage')} onClick={() => onValueChange(null)} />
          </>
        ) : (
          <TextInput {...field} type="url" placeholder="https://..." value={value} onValueChange={onValueChange} />
        )}
      </div>
      <div>
        <Button icon={Images} onClick={() => setChoosing(true)}>
          {t('trainings.gallery')}
        </Button>
        <FileInput ref={chooser} hidden accept="image/*" onFiles={send} />
        <Button icon={Upload} busy={isUploading} onClick={() => chooser.current?.click()}>
          {t('trainings.upload')}
        </Button>
      </div>
      <Gallery open={isChoosing} onOpenChange={setChoosing} onSelect={onValueChange} onUpload={onUpload} />
    </div>
  )
}

/** Nothing while there is no picture under the address. */
function Preview({ address }: { address: string | null }) {
  const { t } = useLanguage()
  // Preview is keyed by its address, so another address mounts it afresh with this back at false.
  // Without the key, one picture that failed to load would hide those chosen after it.
  const [isWrong, setWrong] = useState(false)
  const { signedUrl } = useSignedStorageUrl(BUCKET, address)
  return signedUrl && !isWrong ? (
    <img src={signedUrl} alt={t('trainings.preview')} onError={() => setWrong(true)} />
  ) : (
    <span className="k-main__none" />
  )
}
