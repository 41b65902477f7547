/*
 * Draws a button that opens the file chooser, uploads the chosen file and hands its address on.
 * The chooser itself is a hidden input, clicked through a ref.
 */
import { Upload as UploadIcon } from 'lucide-react'
import { useRef, useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, FileInput } from '@/core/ui'
import type { Upload } from '../pictures'

/** Whoever uploads says by himself why it failed. */
export function UploadButton({
  label,
  accept,
  upload,
  onUploaded,
}: {
  label: string
  accept?: string
  upload: Upload
  /**
   * Gets the file, too, because `FileForm` needs its name; it is not called after a failure or for
   * an empty address.
   */
  onUploaded: (address: string, file: File) => void
}) {
  const { t } = useLanguage()
  const chooser = useRef<HTMLInputElement>(null)
  const [isBusy, setBusy] = useState(false)
  // Takes the first file and ignores others.
  const send = async ([file]: File[]) => {
    setBusy(true)
    try {
      const address = await upload(file!)
      if (address) onUploaded(address, file!)
    } catch (error) {
      console.error('Error uploading file:', error)
    } finally {
      // Runs after a failure, too; otherwise the button would stay busy.
      setBusy(false)
    }
  }
  return (
    <>
      <FileInput ref={chooser} hidden accept={accept} onFiles={send} />
      <Button icon={UploadIcon} busy={isBusy} onClick={() => chooser.current?.click()}>
        {isBusy ? t('lessonEditor.uploading') : label}
      </Button>
    </>
  )
}
