/*
 * Puts together what a reader sees of a lesson, leaving out each part that has no value. The same
 * content_url is read in two ways: for a video as the address of a film, for an image as a path in
 * the storage bucket.
 */
import type { Row } from '@/core/client/tables'
import { BUCKET } from './files/references'
import { LessonFilm } from './LessonFilm'
import { SignedHtmlContent } from './SignedHtmlContent'
import { SignedStorageImage } from './SignedStorageImage'

/** What a lesson shows: its film or picture, and below it the text. */
export const LessonBody = ({
  lesson: { title, content_type, content_url, content_text },
}: {
  lesson: Pick<Row<'training_lessons'>, 'title' | 'content_type' | 'content_url' | 'content_text'>
}) => (
  <>
    {content_type === 'video' && content_url && <LessonFilm address={content_url} title={title} />}
    {content_type === 'image' && content_url && (
      <SignedStorageImage bucket={BUCKET} filePath={content_url} alt={title} />
    )}
    {content_text && <SignedHtmlContent html={content_text} bucket={BUCKET} />}
  </>
)
