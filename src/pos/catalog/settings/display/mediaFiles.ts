/*
 * Decides which chosen files may be stored for the display and under what path. The refusals
 * return a message or null and belong before the path functions, which do not check size or type
 * themselves.
 */
import { translate } from '@/core/texts'
import type { DisplayMedia } from '@/pos/floor'

const MB = 1024 * 1024

/**
 * `extension` is the fallback for a slide whose name has no usable ending.
 */
const kinds = {
  image: { types: ['image/jpeg', 'image/png', 'image/webp'], megabytes: 5, extension: 'jpg' },
  video: { types: ['video/mp4', 'video/webm'], megabytes: 50, extension: 'mp4' },
}
const extensions = ['jpg', 'jpeg', 'png', 'webp', 'mp4', 'webm']

export const PICTURE_FILES = '.jpg,.jpeg,.png,.webp'
export const MEDIA_FILES = `${PICTURE_FILES},.mp4,.webm`

type Chosen = Pick<File, 'name' | 'type' | 'size'>

/**
 * Goes by the reported type and not by the name, so `clip.mov` with type `video/mp4` counts as a
 * video.
 */
export const mediaTypeOf = ({ type }: Pick<File, 'type'>): DisplayMedia['media_type'] | null =>
  (['image', 'video'] as const).find((kind) => kinds[kind].types.includes(type)) ?? null

/** Why a file cannot become a slide, or null. */
export function refuseMedia(file: Chosen): string | null {
  const kind = mediaTypeOf(file)
  if (!kind) return `${file.name}: ${translate('posConfig.display.formats', { formats: 'JPG, PNG, WEBP, MP4, WEBM' })}`
  const { megabytes } = kinds[kind]
  if (file.size <= megabytes * MB) return null
  return translate('posConfig.display.tooLarge', { name: file.name, size: (file.size / MB).toFixed(1), megabytes })
}

export function refuseLogo(file: Chosen): string | null {
  if (mediaTypeOf(file) !== 'image') return translate('posConfig.display.formats', { formats: 'JPG, PNG, WEBP' })
  const { megabytes } = kinds.image
  return file.size > megabytes * MB ? translate('posConfig.display.logoTooLarge', { megabytes }) : null
}

/**
 * Without a dot the whole name comes back, and `dot.` gives an empty string.
 */
const endingOf = (name: string) => name.split('.').at(-1)!

export function mediaPath(folder: { organizationId: string; configId: string }, file: Chosen): string {
  const ending = endingOf(file.name).toLowerCase()
  // The `!` relies on `refuseMedia` having passed the file: a type of neither kind would throw
  // here. `clip.mov` as `video/mp4` becomes `mp4`.
  const extension = extensions.includes(ending) ? ending : kinds[mediaTypeOf(file)!].extension
  // The random name keeps two slides with the same file name apart.
  return `${folder.organizationId}/${folder.configId}/${crypto.randomUUID()}.${extension}`
}

/**
 * Fixed for a branch and ending, so a second `.png` logo gets the same path as the first.
 */
export const logoPath = (organizationId: string, branchId: string, file: Chosen) =>
  `${organizationId}/logo/${branchId}.${endingOf(file.name) || 'png'}`
