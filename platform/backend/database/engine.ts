import { renameSync, rmSync } from 'node:fs'
import { Worker } from 'node:worker_threads'
import { type Claims, DatabaseError } from './database'
// oxlint-disable-next-line import/default -- this is the file's text
import script from './worker.js?raw'
import { Session } from './session'

export interface EngineSettings {
  folder: string
  /** the time that one statement may take */
  statementSeconds: number
  /** whether a commit waits for the disk; without it, a power cut costs data */
  syncs: boolean
  /** whether companies that know nothing of each other share it */
  shared?: boolean
  /** more lines for the configuration of PostgreSQL */
  configuration?: string[]
}

/** The engine ended before the statement's turn: another one can take it. */
export class NotBegun extends Error {}

interface Pending {
  claims: Claims | undefined
  answered: (answer: Buffer) => void
  failed: (error: Error) => void
}

const startWorker = (settings: Record<string, unknown>) =>
  // as text, the same file serves the sources and the built server
  new Worker(new URL(`data:text/javascript,${encodeURIComponent(script)}`), {
    workerData: { packages: import.meta.url, configuration: [], ...settings },
    execArgv: [],
  })

const started = (worker: Worker) =>
  new Promise<void>((resolve, reject) => {
    worker.once('message', () => resolve())
    // its own trace names no file, but holds the whole script
    worker.once('error', ({ message }) => reject(new Error(message)))
  })

/** Makes a database, in a thread that ends: making it takes three times the memory of using it. */
export async function makeDatabase(folder: string, statements: string[]): Promise<void> {
  const unfinished = `${folder}.new`
  rmSync(unfinished, { recursive: true, force: true })
  const worker = startWorker({ folder: unfinished, statements, syncs: false })
  await started(worker)
  await worker.terminate()
  renameSync(unfinished, folder)
}

const watchSeconds = 0.1

/** Told regularly whose statement runs; says whether it has to end for the sake of others. */
type MustEnd = (running: Claims | undefined, seconds: number) => boolean

/** One life of the embedded engine. It answers in the order in which it was asked. */
export class Engine {
  readonly session: Session
  /** set while it does what may take its time */
  patient = false
  private readonly waiting: Pending[] = []
  /** since when the first of the waiting runs */
  private since = 0
  private runaway: Pending | undefined
  /** what the engine met that it cannot go on with */
  private failure = 'it stopped'
  private over = false

  private constructor(
    private readonly worker: Worker,
    private readonly settings: EngineSettings,
    noted: (channel: string, payload: string) => void,
    private readonly mustEnd: MustEnd,
  ) {
    this.session = new Session((request, claims) => this.exchange(request, claims), noted)
    worker.on('message', (answer: Uint8Array<ArrayBuffer> | string) => {
      if (typeof answer === 'string') return void (this.failure = answer)
      this.since = performance.now()
      this.waiting.shift()!.answered(Buffer.from(answer.buffer))
    })
    worker.on('error', ({ message }) => (this.failure = message))
  }

  /** The engine, and what tells that it ended, with the reason when it was not asked to. */
  static async start(
    settings: EngineSettings,
    noted: (channel: string, payload: string) => void,
    ended: (reason: string | null) => void,
    mustEnd: MustEnd = () => false,
  ): Promise<Engine> {
    const worker = startWorker({ ...settings })
    await started(worker)
    const made = new Engine(worker, settings, noted, mustEnd)
    const watch = setInterval(() => made.watch(), watchSeconds * 1000).unref()
    worker.once('exit', () => {
      clearInterval(watch)
      ended(made.end())
    })
    return made
  }

  async close(): Promise<void> {
    const exit = new Promise((resolve) => this.worker.once('exit', resolve))
    this.over = true
    this.worker.postMessage('close')
    // what an unwilling engine has committed, it finds again at its next start
    const patience = setTimeout(() => void this.worker.terminate(), 30_000)
    await exit
    clearTimeout(patience)
  }

  private exchange(request: Uint8Array<ArrayBuffer>, claims?: Claims): Promise<Buffer> {
    if (this.over) return Promise.reject(new NotBegun())
    if (this.waiting.length === 0) this.since = performance.now()
    this.worker.postMessage(request, [request.buffer])
    return new Promise((answered, failed) => this.waiting.push({ claims, answered, failed }))
  }

  /** Nothing interrupts a statement in the engine but the engine's end. */
  private watch(): void {
    if (this.patient || this.runaway) return
    const [running] = this.waiting
    const holdsUpOthers = this.mustEnd(running?.claims, watchSeconds)
    const isLate = performance.now() - this.since > this.settings.statementSeconds * 1000
    if (!running || !(isLate || holdsUpOthers)) return
    this.runaway = running
    void this.worker.terminate()
  }

  /** Tells those who wait, and gives the reason unless the engine was asked to end. */
  private end(): string | null {
    const asked = this.over
    this.over = true
    const [first, ...others] = this.waiting.splice(0)
    const cancelled = first && first === this.runaway
    const tooDeep = this.failure.startsWith('RangeError')
    first?.failed(
      cancelled
        ? new DatabaseError('canceling statement due to statement timeout', '57014')
        : tooDeep
          ? new DatabaseError('stack depth limit exceeded', '54001')
          : new DatabaseError('the database engine ended; whether the statement took effect is not known', '08007'),
    )
    for (const { failed } of others) failed(new NotBegun())
    if (asked) return null
    return cancelled ? 'a statement took too long' : this.failure
  }
}
