/*
 * Starts a browser and exchanges JSON messages with it over two pipes, each message ended by a
 * zero byte. `send` numbers a command and waits for the answer with that number. A message without
 * a number is an event: it is emitted on the page whose session it names, or on the browser itself
 * when it names none. When the process ends or cannot start, all that still waits is rejected and
 * `closed` is emitted.
 */
import { type ChildProcess, spawn } from 'node:child_process'
import { EventEmitter } from 'node:events'
import type { Readable, Writable } from 'node:stream'

interface Message {
  id?: number
  method?: string
  params?: object
  sessionId?: string
  result?: unknown
  error?: { message: string }
}

/** One window of the browser. Events have the names of the browser's protocol. */
export interface Page extends EventEmitter {
  targetId: string
  send: <Result = unknown>(method: string, params?: object) => Promise<Result>
}

/** A Chromium of its own, which obeys through pipes: no other program, page or machine can speak to it. */
export class Chromium extends EventEmitter {
  readonly #process: ChildProcess
  readonly #pages = new Map<string, Page>()
  readonly #waiting = new Map<
    number,
    { method: string; resolve: (result: never) => void; reject: (error: Error) => void }
  >()
  readonly #to: Writable
  #last = 0

  constructor(program: string, options: string[]) {
    super()
    // The browser reads commands from descriptor 3 and writes to 4, so their places in `stdio`
    // matter.
    this.#process = spawn(program, ['--remote-debugging-pipe', ...options], {
      stdio: ['ignore', 'ignore', 'ignore', 'pipe', 'pipe'],
    })
    this.#to = this.#process.stdio[3] as Writable
    // Without a listener, writing to a browser that has gone would throw in this program; its end
    // is told by `exit`.
    this.#to.on('error', () => undefined)
    this.#process.on('error', (error) => this.#end(error))
    this.#process.on('exit', () => this.#end(new Error('The browser was closed')))
    let rest = Buffer.alloc(0)
    ;(this.#process.stdio[4] as Readable).on('data', (bytes: Buffer) => {
      rest = Buffer.concat([rest, bytes])
      // One chunk may hold several messages or a part of one; what follows the last zero byte
      // waits for more.
      for (let end = rest.indexOf(0); end >= 0; end = rest.indexOf(0)) {
        this.#hear(JSON.parse(rest.toString('utf8', 0, end)) as Message)
        rest = rest.subarray(end + 1)
      }
    })
  }

  send<Result = unknown>(method: string, params: object = {}, sessionId?: string): Promise<Result> {
    const id = ++this.#last
    return new Promise<Result>((resolve, reject) => {
      this.#waiting.set(id, { method, resolve, reject })
      this.#to.write(`${JSON.stringify({ id, method, params, sessionId })}\0`)
    })
  }

  async attach(targetId: string): Promise<Page> {
    const { sessionId } = await this.send<{ sessionId: string }>('Target.attachToTarget', { targetId, flatten: true })
    const page: Page = Object.assign(new EventEmitter(), {
      targetId,
      send: <Result>(method: string, params?: object) => this.send<Result>(method, params, sessionId),
    })
    this.#pages.set(sessionId, page)
    return page
  }

  #hear({ id, method, params, sessionId, result, error }: Message): void {
    if (id === undefined) {
      const listener = sessionId ? this.#pages.get(sessionId) : this
      // Events of a session that was not attached here are dropped.
      listener?.emit(method!, params)
      return
    }
    const waiting = this.#waiting.get(id)
    this.#waiting.delete(id)
    if (error) waiting?.reject(new Error(`${waiting.method}: ${error.message}`))
    else waiting?.resolve(result as never)
  }

  #end(error: Error): void {
    for (const { reject } of this.#waiting.values()) reject(error)
    this.#waiting.clear()
    this.emit('closed', error)
  }
}
