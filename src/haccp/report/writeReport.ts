import { translate } from '@/core/texts'
import type { Report } from './reportPaper'

/** Sets a report beside the page, which stays in use: thousands of records take seconds. */
export function writeReport(report: Report): Promise<Uint8Array> {
  const worker = new Worker(new URL('./worker.ts', import.meta.url), { type: 'module' })
  return new Promise<Uint8Array>((resolve, reject) => {
    worker.addEventListener('message', ({ data }: MessageEvent<{ bytes: Uint8Array } | { failure: string }>) =>
      'bytes' in data ? resolve(data.bytes) : reject(new Error(data.failure)),
    )
    worker.addEventListener('error', ({ message }) => reject(new Error(message || translate('errors.loadFailed'))))
    worker.postMessage(report)
  }).finally(() => worker.terminate())
}
