/*
 * Turns the reference kept for a person's picture into an address that can be shown. An address
 * outside the storage is passed through at once; a bucket and path are signed in an effect, and
 * the answer is kept with the reference it belongs to. A failed signing is logged and ends in
 * null.
 */
import { useEffect, useState } from 'react'
import { backendClient } from '@/core/client/backendClient'

/**
 * Captures bucket and path and stops before a query or fragment, so an old token is left behind.
 */
const STORED_ADDRESS = /^[^?#]*\/storage\/v1\/object\/(?:public|sign)\/([^?#]*)/

function decode(path: string): string {
  try {
    return decodeURIComponent(path)
  } catch {
    // A stray percent sign, as in `100%.jpg`, makes decoding throw; the path is then used as
    // written.
    return path
  }
}

/** A record names a picture by its bucket and path, or by an address: of the backend, or anywhere else. */
function readReference(reference: string): { address: string } | { bucket: string; path: string } | null {
  let stored = reference
  if (reference.startsWith('http')) {
    const inAddress = STORED_ADDRESS.exec(reference)
    if (!inAddress) return { address: reference }
    stored = decode(inAddress[1]!)
  }
  const end = stored.indexOf('/')
  // Both parts must be there: `avatar.jpg` has no slash and `employee-avatars/` nothing after it,
  // so both give null.
  return end > 0 && end < stored.length - 1 ? { bucket: stored.slice(0, end), path: stored.slice(end + 1) } : null
}

async function sign(bucket: string, path: string, seconds: number): Promise<string | null> {
  try {
    const { data, error } = await backendClient.files(bucket).signedUrl(path, seconds)
    if (error) console.warn('Failed to generate signed URL:', error)
    return data
  } catch (error) {
    console.warn('Error generating signed URL:', error)
    return null
  }
}

/** An address under which a person's picture can be shown for a while; null without one. */
export function useSignedAvatarUrl(reference: string | null | undefined, seconds = 3600) {
  const stored = reference ? readReference(reference) : null
  const [signed, setSigned] = useState<{ reference: string; url: string | null } | null>(null)
  const isStored = stored !== null && 'bucket' in stored
  // `stored` is a new object at each rendering; as plain strings, bucket and path start the effect
  // only when they change.
  const bucket = isStored ? stored.bucket : null
  const path = isStored ? stored.path : null

  useEffect(() => {
    if (!reference || bucket === null || path === null) return
    let isCurrent = true
    void sign(bucket, path, seconds).then((url) => isCurrent && setSigned({ reference, url }))
    return () => {
      isCurrent = false
    }
  }, [reference, bucket, path, seconds])

  if (!isStored) return { signedUrl: stored?.address ?? null, isLoading: false }
  // An answer for the former reference counts as none, so the old picture is gone in the very
  // rendering that brings the new reference.
  const answered = signed?.reference === reference ? signed : null
  return { signedUrl: answered?.url ?? null, isLoading: answered === null }
}
