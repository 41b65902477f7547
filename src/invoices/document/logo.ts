import { backendClient } from '@/core/client/backendClient'
import type { PaperPicture } from '@/core/documents'

const BUCKET = 'branch-logos'
const SIGNED_FOR_SECONDS = 300
const [BOX_WIDTH, BOX_HEIGHT] = [25, 20]
/** sharp in print, and no burden for an e-mail */
const PIXELS_PER_MM = 24

/** The size at which a picture fills the place for the logo. */
const logoSize = (ratio: number): Pick<PaperPicture, 'width' | 'height'> =>
  ratio >= BOX_WIDTH / BOX_HEIGHT
    ? { width: BOX_WIDTH, height: BOX_WIDTH / ratio }
    : { width: BOX_HEIGHT * ratio, height: BOX_HEIGHT }

/** The branch's logo, drawn anew: documents cannot hold every kind of PNG and JPEG. None when it cannot be had. */
export async function loadLogo(path: string | null): Promise<PaperPicture | null> {
  if (!path) return null
  try {
    const { data: url } = await backendClient
      .files(BUCKET)
      .signedUrl(path.replace(/^branch-logos\//, ''), SIGNED_FOR_SECONDS)
    const answer = await fetch(url!)
    if (!answer.ok) return null
    const file = await answer.blob()
    const picture = await createImageBitmap(file)
    const size = logoSize(picture.width / picture.height)
    const canvas = document.createElement('canvas')
    const scale = Math.min(1, (size.width * PIXELS_PER_MM) / picture.width)
    canvas.width = Math.max(1, Math.round(picture.width * scale))
    canvas.height = Math.max(1, Math.round(picture.height * scale))
    const context = canvas.getContext('2d')!
    context.imageSmoothingQuality = 'high'
    context.drawImage(picture, 0, 0, canvas.width, canvas.height)
    return { ...size, data: canvas.toDataURL(file.type === 'image/png' ? 'image/png' : 'image/jpeg', 0.92) }
  } catch {
    return null
  }
}
