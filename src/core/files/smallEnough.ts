import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { compressImage } from './fileCompression'

const MEGABYTE = 1024 * 1024

/** The file for a place that takes so many megabytes: a picture made smaller first. One that stays too large is refused aloud. */
export async function smallEnough(
  file: File,
  megabytes: number,
  refusal: (size: number) => string = () => translate('files.tooLarge', { name: file.name, size: megabytes }),
): Promise<File | null> {
  const most = megabytes * MEGABYTE
  const fitting = file.size <= most ? file : await compressImage(file)
  if (fitting.size <= most) return fitting
  notify.error(refusal(fitting.size))
  return null
}
