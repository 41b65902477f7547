/*
 * Wraps the lesson editor so that its code is loaded when it is first shown, with skeleton lines
 * in its place until then.
 */
import { Suspense } from 'react'
import { lazyWithReload } from '@/core/routes'
import { useLanguage } from '@/core/texts'
import { SkeletonLines } from '@/core/ui'
import type { WriterProps } from './editor/Writer'

const Writer = lazyWithReload(() => import('./editor/Writer'))

/** Writes a lesson as its readers will see it. */
export function LessonRichTextEditor({
  placeholder,
  ...rest
}: Omit<WriterProps, 'placeholder'> & { placeholder?: string }) {
  const { t } = useLanguage()
  // The translated placeholder steps in only when none is passed; an empty one is kept.
  return (
    <Suspense fallback={<SkeletonLines />}>
      <Writer {...rest} placeholder={placeholder ?? t('lessonEditor.placeholder')} />
    </Suspense>
  )
}
