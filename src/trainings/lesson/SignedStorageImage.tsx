/*
 * Shows a picture from storage by first getting a signed address for its path, with a skeleton
 * while that is under way.
 */
import type { CSSProperties } from 'react'
import { Skeleton } from '@/core/ui'
import { useSignedStorageUrl } from './files/signing'
import './lesson.css'

/** A stored picture as large as its place. */
export function SignedStorageImage({
  bucket,
  filePath,
  alt,
  style,
}: {
  bucket: string
  filePath: string
  alt: string
  style?: CSSProperties
}) {
  const { signedUrl, loading } = useSignedStorageUrl(bucket, filePath)
  if (loading) return <Skeleton className="k-lesson__picture" />
  // Without an address there is no picture and no message either.
  return signedUrl && <img className="k-lesson__picture" src={signedUrl} alt={alt} loading="lazy" style={style} />
}
