/*
 * Turns each posted Report into bytes and posts back either those or a failure message.
 */
import { type Report, reportPaper } from './reportPaper'

self.addEventListener('message', ({ data }: MessageEvent<Report>) => {
  reportPaper(data).then(
    (bytes) => self.postMessage({ bytes }),
    (error: unknown) => self.postMessage({ failure: error instanceof Error ? error.message : String(error) }),
  )
})
