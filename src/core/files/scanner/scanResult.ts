/*
 * Renders the final scan through `inWorker` and wraps it as a JPEG file named after the photo.
 */
import { inWorker } from '../pictures/inWorker'
import type { ScanSettings } from './enhance'

/**
 * Only the last ending is replaced: `a.b.c` becomes `a.b_scan.jpg`.
 */
export const scanName = (name: string) => `${(name || 'scan.jpg').replace(/\.[^.]+$/, '')}_scan.jpg`

/** The finished document; `cropped` carries the photographed file's name. */
export async function scanResultToFile(cropped: File, settings: ScanSettings): Promise<File> {
  const contents = await inWorker('renderEnhancedScan', cropped, settings)
  return new File([contents], scanName(cropped.name), { type: 'image/jpeg' })
}
