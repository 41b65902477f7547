/**
 * Card terminals that exist only as programs. Each stands on a PaymentDevice, which keeps a ledger of the money that really
 * moved (`device.memory.entries`, `device.taken` in grosze) whatever the till was told.
 *
 *   const device = new PaymentDevice('Terminal')
 *   const terminal = new LanTerminal(device)          // await terminal.listen(port), or in tests without a network:
 *   const EServiceTerminal = lanPlugin({ connect: terminal.connect })
 *   const GPTomApp2App = appPlugin([new PaymentApp(device, 'eservice', 'prod')])
 *   window.kelmoraShell = { platform: 'android', plugins: { EServiceTerminal, GPTomApp2App } }
 *
 * What the guest does: `device.guest = ({ step }) => (step === 'card' ? 'refused' : undefined)`, by the names of a screen's
 * choices, or 'cancel'; without an answer he pays. A promise lets him take his time.
 *
 * What goes wrong: `device.trouble = { isOff, isBusy, slowMs, lateMs, cuts: 'before' | 'during' | 'after' }`, see Trouble. A
 * LAN terminal whose connection is cut answers a sale with UNKNOWN, and one that is not reached with NO_CONNECTION; the next
 * sale with `anotherTry` gives the payment that was taken, marked as recovered, or charges when there was none. A payment app
 * that is cut throws; asked again with the same transaction number it says how the payment ended, without charging.
 */
export { CertificationLogs } from './CertificationLogs'
export { CloudService } from './CloudService'
export { type LanPluginSettings, lanPlugin, type OpenAttempts } from './lanPlugin'
export { LanTerminal } from './LanTerminal'
export { appPlugin, PaymentApp, sumUp } from './PaymentApp'
export {
  asZloty,
  type Entry,
  type Memory,
  newMemory,
  type Order,
  type Outcome,
  PaymentDevice,
  type Screen,
  type Trouble,
} from './PaymentDevice'
