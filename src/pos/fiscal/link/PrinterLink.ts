import { findPlugin } from '@/core/native'
import { loadNovitusSdk } from '../novitus/loadNovitusSdk'
import type { Before } from '../printer'
import { DEFAULT_PRINTER_MODEL } from '../printerModels'
import {
  closeSocket,
  drainSocket,
  ensureTcpSocketPlugin,
  isDeadSocket,
  NOT_CONNECTED,
  openSocket,
  receive,
  socketPlugin,
  type Wire,
} from './socket'
import { pause, textOf, within } from '@/core/waiting'

export const NOVITUS_PORT = 6001

const BROKEN =
  'Połączenie z drukarką zerwane (Broken pipe). Poczekaj na automatyczne ponowne połączenie i spróbuj ponownie.'

/** The printer, while nobody else can reach it. */
export interface Line {
  isOpen: () => boolean
  /**
   * The reply as far as it came, one character for each byte; empty from a silent printer. `noDataMs` ends the wait for a first
   * byte; without it a slow printer has all of `timeoutMs`.
   */
  sendAndReceive: (command: string, wire: Wire, timeoutMs?: number, noDataMs?: number) => Promise<string>
  /** To a printer that answers nothing. */
  sendFireAndForget: (data: string, encoding: Wire['encoding']) => Promise<void>
  /** A new connection in place of one that has fallen silent; false when there is none to be had. */
  reopen: (occasion?: string) => Promise<boolean>
  /** A receipt is about to be closed: from now on it may be out. */
  willClose: (before: Before) => Promise<unknown>
}

/** A screen's connection to one printer. */
export class PrinterLink {
  model = DEFAULT_PRINTER_MODEL
  /** of the last printer that answered, also after the link to it was lost */
  ip = ''
  port = NOVITUS_PORT
  isConnected = false
  /** The maker's plugin holds the connection, not a socket of ours. */
  isSdk = false
  willClose: Line['willClose'] = async () => {}
  private client: number | null = null
  /** An answer may still come to a question that is no longer open. */
  private isStale = false
  /** The open connection still owes an answer. */
  private isUnanswered = false
  private last: Promise<unknown> = Promise.resolve()
  private inLine = 0
  private readonly tellChange: () => void

  constructor(tellChange: () => void = () => {}) {
    this.tellChange = tellChange
  }

  get socketBusy(): boolean {
    return this.inLine > 0
  }

  /** Waits for its turn, and nobody else reaches the printer until the work is done. */
  alone<Told>(work: (line: Line) => Promise<Told>): Promise<Told> {
    this.inLine++
    const turn = this.last
      .then(() => work(this.line))
      .finally(() => {
        this.inLine--
      })
    this.last = turn.catch(() => {})
    return turn
  }

  /** Connects to a printer in place of the present one; fails with the reason. */
  open(ip: string, port: number, timeout = 6000): Promise<void> {
    return this.alone(async () => {
      await this.drop()
      if (port === NOVITUS_PORT && loadNovitusSdk()) {
        try {
          return await this.openSdk(ip, port)
        } catch (failure) {
          console.warn('[FiscalPrinter] The SDK does not connect:', textOf(failure))
          if (!ensureTcpSocketPlugin()) throw failure
        }
      }
      this.hold(ip, port, await openSocket(ip, port, timeout))
    })
  }

  close(): Promise<void> {
    return this.alone(() => this.drop())
  }

  private async openSdk(ip: string, port: number): Promise<void> {
    await within(6000, findPlugin('NovitusPrinter')!.connect({ ip, port, timeout: 5000 }))
    this.hold(ip, port, null)
  }

  private hold(ip: string, port: number, client: number | null): void {
    Object.assign(this, { ip, port, client, isSdk: client === null, isConnected: true, isUnanswered: false })
    this.tellChange()
  }

  private async drop(): Promise<void> {
    const { client, isSdk, isConnected } = this
    this.client = null
    this.isConnected = false
    if (isConnected) this.tellChange()
    if (client !== null) await closeSocket(client)
    if (isConnected && isSdk)
      await within(1500, findPlugin('NovitusPrinter')!.disconnect()).catch(() => {
        // it was gone
      })
  }

  private async send(data: string, encoding: Wire['encoding'], timeout: number): Promise<number> {
    const { client } = this
    if (client === null || !ensureTcpSocketPlugin()) throw new Error(NOT_CONNECTED)
    try {
      await within(timeout, socketPlugin().send({ client, data, encoding }))
      return client
    } catch (failure) {
      if (!isDeadSocket(failure)) throw failure
      console.error('[FiscalPrinter] Broken pipe detected — marking connection as dead')
      await this.drop()
      throw new Error(BROKEN, { cause: failure })
    }
  }

  private readonly line: Line = {
    willClose: (before) => this.willClose(before),
    isOpen: () => this.isConnected,
    sendAndReceive: async (command, wire, timeoutMs = 10_000, noDataMs = 0) => {
      if (this.isUnanswered && wire.isNameless) await this.line.reopen('New connection after a missing answer')
      if (this.isStale && this.client !== null) await drainSocket(this.client)
      this.isStale = true
      this.isUnanswered = true
      const client = await this.send(command, wire.encoding, timeoutMs)
      const reply = await receive(client, command, wire, timeoutMs, noDataMs)
      this.isStale = !wire.isComplete(reply)
      this.isUnanswered = this.isStale
      return reply
    },
    sendFireAndForget: async (data, encoding) => {
      await this.send(data, encoding, 10_000)
      await pause(200)
      console.log(`[FiscalPrinter] ESC/POS fire-and-forget sent (${data.length})`)
    },
    reopen: async (occasion = 'Dead connection recovery') => {
      const { ip, port, isSdk } = this
      if (!ip) return false
      await this.drop()
      try {
        if (isSdk) await this.openSdk(ip, port)
        else this.hold(ip, port, await openSocket(ip, port, 3000))
        this.isStale = !isSdk
        return true
      } catch (failure) {
        console.warn(`[FiscalPrinter] ${occasion} failed:`, textOf(failure))
        return false
      }
    },
  }
}
