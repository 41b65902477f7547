/*
 * Runs the picture jobs inside the worker: a message names a job and its values, and the reply
 * carries the same id with a result or a failure. Jobs may overlap, so replies can come in another
 * order than the requests.
 */
import '@/core/app/olderBrowsers'
import { detectDocumentCorners, renderEnhancedScan, renderScanPreview, warpDocument } from '../scanner/scan'
import { shrinkPicture } from './shrink'

const jobs = { detectDocumentCorners, warpDocument, renderScanPreview, renderEnhancedScan, shrinkPicture }
/**
 * Types the calls on the page's side, so a job added to `jobs` can be called there with checked
 * arguments.
 */
export type PictureJobs = typeof jobs

type Ordered = { id: number; name: keyof PictureJobs; values: unknown[] }

self.addEventListener('message', ({ data: { id, name, values } }: MessageEvent<Ordered>) => {
  const job = jobs[name] as (...given: unknown[]) => Promise<unknown>
  job(...values).then(
    (result) => self.postMessage({ id, result }),
    (error: unknown) => self.postMessage({ id, failure: error instanceof Error ? error.message : String(error) }),
  )
})
