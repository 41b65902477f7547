/*
 * Sends picture jobs to one shared worker and returns a promise for each. Every job carries a
 * number, under which its promise waits in a map until the answer with that number arrives. The
 * worker starts with the first job and is replaced after an error event.
 */
import type { PictureJobs } from './worker'

type Answer = { id: number; result?: unknown; failure?: string }
type Waiting = { resolve: (result: never) => void; reject: (error: Error) => void }

let worker: Worker | null = null
let lastId = 0
const waiting = new Map<number, Waiting>()

/** Whoever waits is told, and the next job gets a new worker. */
function giveUp(event: ErrorEvent) {
  worker?.terminate()
  worker = null
  for (const { reject } of waiting.values()) reject(new Error(event.message || 'Pictures cannot be worked on'))
  waiting.clear()
}

function start(): Worker {
  const started = new Worker(new URL('./worker.ts', import.meta.url), { type: 'module' })
  started.addEventListener('error', giveUp)
  started.addEventListener('message', ({ data: { id, result, failure } }: MessageEvent<Answer>) => {
    const job = waiting.get(id)
    waiting.delete(id)
    // Success is the absence of `failure`, since a job may rightly give an undefined result.
    if (failure === undefined) job?.resolve(result as never)
    else job?.reject(new Error(failure))
  })
  return started
}

/** Runs a job on pictures beside the page. */
export function inWorker<Name extends keyof PictureJobs>(
  name: Name,
  ...values: Parameters<PictureJobs[Name]>
): ReturnType<PictureJobs[Name]> {
  // Started once and reused until `giveUp` clears it.
  worker ??= start()
  const id = ++lastId
  worker.postMessage({ id, name, values })
  // Registering after posting is early enough: an answer is delivered as a later event, never in
  // the midst of this function.
  return new Promise((resolve, reject) => waiting.set(id, { resolve, reject })) as ReturnType<PictureJobs[Name]>
}
