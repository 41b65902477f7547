import { LinkUpkeep } from '../link/LinkUpkeep'
import { PrinterLink } from '../link/PrinterLink'
import { askPosnet } from '../posnet/posnet'
import { posnetService, type PosnetService } from '../posnet/service'
import type { Answer } from '../printer'
import { isEscPosModel, isPosnetModel } from '../printerModels'
import { printerOn } from '../printerOn'
import { connecting } from './connecting'
import { documents } from './documents'
import type { Desk, PrinterWork } from './FiscalPrinter'
import { SILENT } from './silent'

export interface TillWork extends PrinterWork, PosnetService {
  /** The model has changed, whether a lost link is to be sought, or the screen is gone: what it is printing still ends. */
  renew: () => void
}

export interface Occupied {
  /** The link, opened again if it was lost. */
  reach: () => Promise<boolean>
  /** Shows meanwhile that the printer is printing. */
  occupy: <Told>(work: () => Promise<Told>) => Promise<Told>
}

const NO_LINK = 'Drukarka nie jest połączona'

/** All that a till does with its printer. */
export function startTillWork(desk: Desk): TillWork {
  const { state, set } = desk
  const link = new PrinterLink(() => {
    set({ isConnected: link.isConnected, printerIp: link.ip, printerPort: link.port })
    renew()
  })
  const upkeep: LinkUpkeep = new LinkUpkeep(
    link,
    () => set({ isReconnecting: upkeep.isReconnecting }),
    () => state.isScanning,
  )
  const printer = printerOn(link)

  function renew(): void {
    link.model = state.currentModel
    upkeep.isEnabled = state.autoReconnectEnabled && !desk.isLeft
    upkeep.renew()
    // after what is being printed, which may have opened it again
    if (desk.isLeft && link.isConnected) void link.close()
  }
  renew()

  async function reach(): Promise<boolean> {
    // who is looking for the printer already may have found it
    if (upkeep.isReconnecting) await link.alone(async () => {})
    if (link.isConnected) return true
    // a screen that is gone seeks its printer no longer, but a sale begun there still gets its receipt
    if (desk.isLeft && state.autoReconnectEnabled)
      return link.alone(async (line) => line.isOpen() || (await line.reopen()))
    return upkeep.attemptReconnect()
  }
  let running = 0
  async function occupy<Told>(work: () => Promise<Told>): Promise<Told> {
    running++
    set({ isPrinting: true })
    try {
      return await work()
    } finally {
      running--
      set({ isPrinting: running > 0 })
    }
  }
  const fail = (error: string) => {
    set({ error })
    return false
  }
  const carryOut = (work: () => Promise<Answer>): Promise<boolean> =>
    occupy(async () => {
      if (!(await reach())) return fail(NO_LINK)
      const { success, error } = await work()
      return success || fail(error || SILENT)
    })
  const report = async (work: () => Promise<Answer>): Promise<boolean> => {
    set({ error: null })
    if (isEscPosModel(state.currentModel)) return fail('Raporty fiskalne niedostępne dla drukarek ESC/POS')
    return carryOut(work)
  }
  /** What fails here is no matter for the cashier. */
  const attempt = async (work: () => Promise<Answer>, done: string): Promise<void> => {
    const { success, error } = (await reach()) ? await work() : { success: false, error: NO_LINK }
    if (success) console.log(`[FiscalPrinter] ${done}`)
    else console.warn(`[FiscalPrinter] Not done: ${done}.`, error)
  }

  return {
    ...connecting(desk, link, upkeep),
    ...documents(desk, link, printer, { reach, occupy }),
    printDailyReport: () => report(printer.printDailyReport),
    printMonthlyReport: (year, month, isSummary = false) =>
      report(() => printer.printMonthlyReport(year, month, isSummary)),
    printNonFiscal: (lines) => carryOut(() => printer.printNonFiscal(lines)),
    openDrawer: () => attempt(printer.openDrawer, 'Cash drawer opened'),
    cancelTransaction: () => attempt(printer.cancelTransaction, 'Transaction cancelled'),
    async getStatus() {
      if (!link.isConnected) return null
      const status = await printer.getStatus()
      if (status) set({ status })
      return status
    },
    ...posnetService(async (frame, timeoutMs) =>
      link.isConnected && isPosnetModel(link.model) ? link.alone((line) => askPosnet(line, frame, timeoutMs)) : null,
    ),
    renew,
  }
}
