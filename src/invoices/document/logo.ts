import { backendClient } from '@/core/client/backendClient'
import { LOGO_BUCKET, LOGO_ROOM, logoPath } from './logoPlace'

const SIGNED_FOR_SECONDS = 300
/** sharp in print, and no burden for an e-mail */
const PIXELS_PER_MM = 24

/** The branch's logo as a data URL, drawn anew: documents cannot hold every kind of PNG and JPEG. None when it cannot be had. */
export async function loadLogo(stored: string | null): Promise<string | null> {
  if (!stored) return null
  try {
    const { data: url } = await backendClient.files(LOGO_BUCKET).signedUrl(logoPath(stored), SIGNED_FOR_SECONDS)
    const answer = await fetch(url!)
    if (!answer.ok) return null
    const file = await answer.blob()
    const picture = await createImageBitmap(file)
    const canvas = document.createElement('canvas')
    const scale = Math.min(1, (LOGO_ROOM.width * PIXELS_PER_MM) / picture.width)
    canvas.width = Math.max(1, Math.round(picture.width * scale))
    canvas.height = Math.max(1, Math.round(picture.height * scale))
    const context = canvas.getContext('2d')!
    context.imageSmoothingQuality = 'high'
    context.drawImage(picture, 0, 0, canvas.width, canvas.height)
    return canvas.toDataURL(file.type === 'image/png' ? 'image/png' : 'image/jpeg', 0.92)
  } catch {
    return null
  }
}
