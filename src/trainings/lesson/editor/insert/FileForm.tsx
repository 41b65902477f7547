/*
 * Uploads a file and writes its name into the text as a link to it, then closes the popover
 * through `onDone`.
 */
import type { Editor } from '@tiptap/react'
import { useLanguage } from '@/core/texts'
import type { Upload } from '../pictures'
import { UploadButton } from './UploadButton'

export function FileForm({ editor, upload, onDone }: { editor: Editor; upload: Upload; onDone: () => void }) {
  const { t } = useLanguage()
  const insert = (href: string, { name }: File) => {
    const marks = [{ type: 'link', attrs: { href, target: '_blank', 'data-file': 'true' } }]
    // Unsets the link after the insertion; otherwise what is typed next would belong to it.
    editor.chain().insertContent({ type: 'text', text: name, marks }).unsetMark('link').run()
    onDone()
  }
  return (
    <>
      <UploadButton label={t('lessonEditor.uploadFile')} upload={upload} onUploaded={insert} />
      <p className="k-help">{t('lessonEditor.fileNote')}</p>
    </>
  )
}
