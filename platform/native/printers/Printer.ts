import { createServer, type Server, type Socket } from 'node:net'
import { setTimeout as wait } from 'node:timers/promises'
import { type Counters, FiscalUnit, newCounters } from './FiscalUnit'
import type { Paper } from './paper'

/** What can be wrong with a printer; a command is named as its language names it. */
export interface Trouble {
  slowMs?: number
  noPaper?: boolean
  /** From this command on it does nothing more, until it is switched off and on. */
  hangsAt?: string
  /** Carries this command out once and falls off the network, before it has answered or just after. */
  cutsBeforeAnswering?: string
  cutsAfterAnswering?: string
}

export interface Command {
  /** How many of the received bytes it takes. */
  length: number
  name: string
  /** A question that is answered at once, whatever else the printer is doing. */
  isAside?: boolean
  carryOut: () => Uint8Array | null | Promise<Uint8Array | null>
}

/** Reads the first command from what has come; null while it is not all there. */
export type Reader = (received: Buffer) => Command | null

export interface Model {
  name: string
  port: number
  columns: number
  /** Receipts that were given up have a number, too. */
  numbersCancelled?: boolean
  /** Called for every connection; `isThere` tells whether it still stands. */
  read: (printer: Printer, isThere: () => boolean) => Reader
}

class Hung extends Error {}

/** A printer that exists only as a program: it speaks to tills over TCP, and its paper can be looked at. */
export class Printer {
  readonly papers: Paper[] = []
  readonly unit: FiscalUnit
  trouble: Trouble = {}
  onPaper: (paper: Paper) => void = () => undefined
  drawerOpened = 0
  #server: Server | null = null
  #isHung = false
  /** How often it was switched on: what waited before is forgotten. */
  #starts = 0
  readonly #sockets = new Set<Socket>()
  #last: Promise<unknown> = Promise.resolve()

  constructor(
    readonly model: Model,
    counters: Counters = newCounters(),
  ) {
    const hasPaper = () => !this.trouble.noPaper
    const print = (paper: Paper) => this.print(paper)
    const { port, columns, numbersCancelled } = model
    this.unit = new FiscalUnit(`ZBD ${port}0001`, columns, print, hasPaper, counters, numbersCancelled)
  }

  print(paper: Paper): void {
    this.papers.push(paper)
    this.onPaper(paper)
  }

  /** Called before each step that a printer can hang at. */
  reach(step: string): void {
    if (this.trouble.hangsAt === step) this.#isHung = true
    if (this.#isHung) throw new Hung()
  }

  get starts(): number {
    return this.#starts
  }

  /** What needs paper waits until there is some. */
  async awaitPaper(): Promise<void> {
    const start = this.#starts
    while (this.trouble.noPaper) {
      await wait(10)
      if (start !== this.#starts || !this.#server) throw new Hung()
    }
  }

  /** Answers with its port; a printer that listens already moves to the new address and drops its tills. */
  async listen(port = this.model.port, address = '127.0.0.1'): Promise<number> {
    await this.close()
    const server = createServer((socket) => void this.#serve(socket))
    await new Promise<void>((resolve, reject) => server.once('error', reject).listen(port, address, resolve))
    this.#server = server
    return (server.address() as { port: number }).port
  }

  async close(): Promise<void> {
    const server = this.#server
    this.#server = null
    for (const socket of this.#sockets) socket.destroy()
    if (server) await new Promise((resolve) => server.close(resolve))
  }

  hang(): void {
    this.#isHung = true
  }

  wake(): void {
    this.#isHung = false
  }

  /** Off and on again: what it was doing stays open, as fiscal printers keep it. */
  restart(): void {
    this.#isHung = false
    this.#starts++
    this.trouble = {}
    for (const socket of this.#sockets) socket.destroy()
  }

  async #serve(socket: Socket): Promise<void> {
    this.#sockets.add(socket)
    const read = this.model.read(this, () => !socket.destroyed)
    let received = Buffer.alloc(0)
    try {
      for await (const bytes of socket) {
        received = Buffer.concat([received, bytes as Buffer])
        for (let command = read(received); command; command = read(received)) {
          received = received.subarray(command.length)
          const [asked, start] = [command, this.#starts]
          if (asked.isAside) {
            void this.#carryOut(asked, socket)
            continue
          }
          // one thing after the other, whichever till asks for it
          const turn = this.#last.then(() => (start === this.#starts ? this.#carryOut(asked, socket) : undefined))
          this.#last = turn.catch(() => undefined)
        }
      }
    } catch (error) {
      if (!socket.destroyed) throw error
    } finally {
      this.#sockets.delete(socket)
    }
  }

  async #carryOut({ name, carryOut }: Command, socket: Socket): Promise<void> {
    let answer: Uint8Array | null
    try {
      this.reach(name)
      answer = await carryOut()
    } catch (error) {
      if (error instanceof Hung) return
      throw error
    }
    if (answer && this.trouble.slowMs) await wait(this.trouble.slowMs)
    if (this.trouble.cutsBeforeAnswering === name) {
      delete this.trouble.cutsBeforeAnswering
      socket.destroy()
      return
    }
    if (answer && !socket.destroyed) await new Promise((resolve) => socket.write(answer, resolve))
    if (this.trouble.cutsAfterAnswering === name) {
      delete this.trouble.cutsAfterAnswering
      socket.end()
    }
  }
}
