import { useEffect, useState } from 'react'
import { SkeletonLines } from '@/core/ui'
import { useEchoes } from '../../lesson/editor/useEchoes'
import { toStoredLessonHtml } from '../../lesson/files/references'
import { toDisplayLessonHtml } from '../../lesson/files/signing'
import type { useLessonUploads } from '../../lesson/files/useLessonUploads'
import { LessonRichTextEditor } from '../../lesson/LessonRichTextEditor'
import { isBlank } from './lesson'

/** The text as it is stored; its pictures are shown by addresses that expire. */
export function LessonText({
  value,
  onValueChange,
  uploadLessonImage,
  uploadLessonFile,
  'aria-label': label,
}: {
  value: string | null
  onValueChange: (html: string | null) => void
  'aria-label': string
} & ReturnType<typeof useLessonUploads>) {
  const [shown, show] = useState<string | null>(null)
  const echoes = useEchoes<string | null>()

  // what does not come from the editor: the saved text, one that was discarded or changed by somebody else
  useEffect(() => {
    if (echoes.isEcho(value)) return
    let isOutdated = false
    void toDisplayLessonHtml(value ?? '').then((html) => {
      if (!isOutdated) show(html)
    })
    return () => {
      isOutdated = true
    }
  }, [value, echoes])

  if (shown === null) return <SkeletonLines lines={5} />
  return (
    <LessonRichTextEditor
      aria-label={label}
      content={shown}
      minHeight="350px"
      onImageUpload={uploadLessonImage}
      onFileUpload={uploadLessonFile}
      onChange={(html) => {
        const stored = isBlank(html) ? null : toStoredLessonHtml(html)
        echoes.tell(stored)
        show(html)
        onValueChange(stored)
      }}
    />
  )
}
