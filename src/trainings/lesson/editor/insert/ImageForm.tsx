/*
 * Puts a picture into the text by its address. An upload does not insert anything by itself: it
 * fills the address field, and the button or Enter then inserts the picture as if its address had
 * been typed.
 */
import type { Editor } from '@tiptap/react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Button } from '@/core/ui'
import type { Upload } from '../pictures'
import { putBlock } from '../putBlock'
import { AddressField } from './AddressField'
import { UploadButton } from './UploadButton'

export function ImageForm({
  editor,
  upload,
  onDone,
}: {
  editor: Editor
  /**
   * Undefined leaves out the upload button; a typed address still works.
   */
  upload: Upload | undefined
  onDone: () => void
}) {
  const { t } = useLanguage()
  const [address, setAddress] = useState('')
  const insert = () => {
    // Blank input is ignored here as well, since Enter does not pass through the disabled button.
    if (!address.trim()) return
    putBlock(editor, 'image', address.trim())
    onDone()
  }
  return (
    <>
      {upload && (
        <UploadButton label={t('lessonEditor.uploadImage')} accept="image/*" upload={upload} onUploaded={setAddress} />
      )}
      <AddressField
        label={t('lessonEditor.imageAddress')}
        value={address}
        onValueChange={setAddress}
        onEnter={insert}
      />
      <Button variant="primary" disabled={!address.trim()} onClick={insert}>
        {t('lessonEditor.insertImage')}
      </Button>
    </>
  )
}
