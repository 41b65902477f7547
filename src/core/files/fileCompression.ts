import { inWorker } from './pictures/inWorker'

/** What is uploaded in a file's place: pictures smaller, all else as it is. Never fails. */
export async function compressImage(file: File, longestSide?: number): Promise<File> {
  if (!file.type.startsWith('image/')) return file
  try {
    const smaller = await inWorker('shrinkPicture', file, longestSide)
    return smaller.size < file.size ? smaller : file
  } catch (error) {
    console.warn('Image compression failed, using original file:', error)
    return file
  }
}
