/*
 * Offers the operations that are special to Posnet as functions that build a frame and pass it to
 * the given send. One table drives it all: its keys become the function names, its builders fix
 * the arguments, and its second value is the time limit. The types come from the same table, so a
 * new row brings its typed function with it.
 */
import {
  posnetBeep,
  posnetCash,
  posnetCashState,
  posnetClock,
  posnetFiscalMemory,
  posnetHeader,
  posnetInvoiceCopy,
  posnetLogin,
  posnetLogout,
  posnetPaperFeed,
  posnetPeriodicReport,
  posnetShiftReport,
  posnetVatRates,
} from './commands'
import type { PosnetReply } from './reply'

/** How many milliseconds each may take is said where it is more than ten seconds. */
const commands = {
  posnetReadVatRates: [posnetVatRates],
  posnetReadDateTime: [posnetClock],
  posnetReadHeader: [posnetHeader],
  posnetFiscalMemoryStatus: [posnetFiscalMemory],
  posnetCashOperation: [posnetCash],
  posnetLogin: [posnetLogin],
  posnetLogout: [posnetLogout],
  posnetPrintInvoiceCopy: [posnetInvoiceCopy],
  posnetPaperFeed: [posnetPaperFeed],
  posnetBeep: [posnetBeep],
  posnetShiftReport: [(isZeroing = false) => posnetShiftReport(isZeroing), 30_000],
  posnetCashStateReport: [posnetCashState, 30_000],
  posnetPeriodicReport: [posnetPeriodicReport, 60_000],
} as const satisfies Record<string, readonly [(...given: never[]) => string, number?]>

type Commands = typeof commands
/**
 * Takes a finished frame, with checksum and both end bytes. No limit given leaves the choice to
 * the sender.
 */
type Send = (frame: string, timeoutMs?: number) => Promise<PosnetReply | null>

/** What only Posnet printers do; null from any other printer and without a link. */
export type PosnetService = { posnetSendCommand: Send } & {
  /**
   * Arguments are those of the builder, so the shift report may be called without any.
   */
  [Name in keyof Commands]: (...given: Parameters<Commands[Name][0]>) => Promise<PosnetReply | null>
}

/**
 * Object.fromEntries forgets which key has which arguments, so the casts restore what the mapped
 * type promises; the compiler does not check the two against each other here.
 */
export const posnetService = (send: Send): PosnetService => ({
  posnetSendCommand: send,
  ...(Object.fromEntries(
    Object.entries(commands).map(([name, [build, timeoutMs]]) => [
      name,
      (...given: never[]) => send((build as (...given: never[]) => string)(...given), timeoutMs),
    ]),
  ) as Omit<PosnetService, 'posnetSendCommand'>),
})
