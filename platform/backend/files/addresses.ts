import { createHmac, timingSafeEqual } from 'node:crypto'
import { encodeFilePath } from '@/core/client/filePath'
import type { Settings } from '../settings'

const signature = (settings: Settings, bucket: string, path: string, expires: number): Buffer => {
  // a key of its own: nothing signed here can pass for anything else that the secret signs
  const key = createHmac('sha256', settings.secret).update('file addresses').digest()
  return createHmac('sha256', key).update(`${expires}/${bucket}/${path}`).digest()
}

/**
 * An address under which anybody reads the file for the given time. The end is rounded down by up to a tenth, so that a
 * list that is drawn again soon asks for the same addresses and the browser still has the pictures.
 */
export function signedAddress(settings: Settings, bucket: string, path: string, seconds: number): string {
  const step = Math.max(1, Math.floor(seconds / 10))
  const expires = Math.floor((Date.now() / 1000 + seconds) / step) * step
  const token = `${expires}.${signature(settings, bucket, path, expires).toString('base64url')}`
  return `/storage/v1/object/sign/${encodeURIComponent(bucket)}/${encodeFilePath(path)}?token=${token}`
}

export function isSigned(settings: Settings, bucket: string, path: string, token: string): boolean {
  const [expires, given] = token.split('.')
  if (!expires || !given || !(Number(expires) > Date.now() / 1000)) return false
  const wanted = signature(settings, bucket, path, Number(expires))
  const bytes = Buffer.from(given, 'base64url')
  return bytes.length === wanted.length && timingSafeEqual(bytes, wanted)
}
