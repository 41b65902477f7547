import { speechOf } from '../printerOn'
import type { PrinterLink } from './PrinterLink'
import { textOf } from '@/core/waiting'

const BEAT = 20_000
const FAST = 2000
const SLOW = 10_000
const PATIENCE = 120_000

/** Keeps a screen's link to its printer: notices when an idle one has died, and finds a lost one again. */
export class LinkUpkeep {
  /** A lost link is sought again by itself. */
  isEnabled = true
  isReconnecting = false
  private timer: ReturnType<typeof setTimeout> | undefined
  private since = 0
  private beats = 0
  private readonly link: PrinterLink
  private readonly tellChange: () => void
  private readonly isScanning: () => boolean

  constructor(link: PrinterLink, tellChange: () => void, isScanning: () => boolean) {
    this.link = link
    this.tellChange = tellChange
    this.isScanning = isScanning
  }

  /** To be called whenever the link, its model or `isEnabled` has changed. */
  renew(): void {
    this.since = Date.now()
    this.plan()
  }

  stop(): void {
    clearTimeout(this.timer)
  }

  async attemptReconnect(): Promise<boolean> {
    const { link } = this
    if (link.isConnected) return true
    if (this.isReconnecting || !this.isEnabled || !link.ip) return false
    this.isReconnecting = true
    this.tellChange()
    try {
      console.log(`[FiscalPrinter] Silent reconnect attempt to ${link.ip}:${link.port}`)
      // who stood before in the line may have opened it
      return await link.alone(async (line) => line.isOpen() || (await line.reopen('Silent reconnect')))
    } finally {
      this.isReconnecting = false
      this.tellChange()
    }
  }

  private plan(): void {
    clearTimeout(this.timer)
    const { link } = this
    if (link.isConnected) {
      if (speechOf(link).beat) this.timer = setTimeout(() => void this.beat(), BEAT)
    } else if (this.isEnabled && link.ip) {
      const pause = Date.now() - this.since < PATIENCE ? FAST : SLOW
      this.timer = setTimeout(() => void this.seek(pause), pause)
    }
  }

  private async seek(pause: number): Promise<void> {
    if (!this.link.socketBusy && !this.isScanning()) {
      console.log(`[FiscalPrinter] Auto-reconnect (${pause === FAST ? 'fast' : 'slow'})`)
      await this.attemptReconnect()
    }
    this.plan()
  }

  private async beat(): Promise<void> {
    const { link } = this
    if (!link.socketBusy && !this.isScanning())
      try {
        await link.alone(async (line) => speechOf(link).beat?.(line))
        if (++this.beats % 10 === 0) console.log(`[FiscalPrinter] Heartbeat #${this.beats} OK`)
      } catch (failure) {
        console.warn('[FiscalPrinter] Heartbeat: the printer is offline.', textOf(failure))
      }
    this.plan()
  }
}
