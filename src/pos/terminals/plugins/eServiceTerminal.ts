import type { Subscription } from '@/core/native/plugins'

/** What the terminal wants to know from the cashier. */
export interface TerminalQuestion {
  id: string
  prompt: string
  inputKind: 'yesno' | 'text' | 'selection'
  /** for a selection */
  options?: string[]
  /** for a text */
  minLen?: number
  maxLen?: number
}

/** `selectionIndex` counts from 0. */
export type TerminalAnswer = { accepted: boolean } | { text: string } | { selectionIndex: number }

/** How a sale, a refund or a reversal ended. Amounts are whole grosze. */
export interface TerminalResult {
  accepted: boolean
  resultCode?: string
  /** the terminal's own number, by which the payment can be reversed */
  transactionNumber?: string
  maskedPan?: string
  authCode?: string
  tipAmount?: string
  cashbackAmount?: string
  totalAmount?: string
  /** the currency that the guest chose to be charged in */
  dcc?: { currency?: string; amount?: string } | null
  /** this is the accepted payment of an interrupted attempt before; nothing was charged now */
  recovered?: boolean
  /** which questions the terminal asked */
  questionsSeen?: string
  terminalMadePrintout?: boolean
  merchantPrintout?: string[]
  customerPrintout?: string[]
}

export interface EServiceTerminalEvents {
  terminalStatus: { status: string }
  question: TerminalQuestion
  questionClosed: { id: string }
  printout: { lines: string[] }
}

export interface TerminalSummary {
  accepted: boolean
  resultCode?: string
  firstSequence?: number | string
  lastSequence?: number | string
  sections?: { title: string; isTotal: boolean; entries: { name: string; count: number; amountGrosze: number }[] }[]
}

/** The logs of one test that the terminal's maker asks for. */
export interface CertificationTest {
  label: string
  bytes: number
}

declare module '@/core/native/plugins' {
  /** A card terminal in the local network: always the one that `configure` named last. */
  interface EServiceTerminal {
    configure: (options: {
      ip: string
      port: number
      cashRegisterId?: string
      language?: 'PL'
      timeoutMs?: number
    }) => Promise<unknown>
    getStatus: () => Promise<{ ok: boolean; status?: string }>
    terminalInfo: () => Promise<{ ok: boolean; terminalId?: string; merchantId?: string }>
    /** With `anotherTry` the terminal first settles the attempt before, whose end nobody heard. */
    sale: (options: {
      amount: string
      blikCode?: string
      cashbackAmount?: string
      anotherTry: boolean
    }) => Promise<TerminalResult>
    refund: (options: { amount: string }) => Promise<TerminalResult>
    reversal: (options: { amount: string; transactionNumber: string }) => Promise<TerminalResult>
    cancel: () => Promise<unknown>
    answerQuestion: (answer: { id: string } & TerminalAnswer) => Promise<unknown>
    handleBatch: () => Promise<{ ok: boolean; batchReports?: string[][] }>
    reconcile: () => Promise<{
      accepted: boolean
      resultCode?: string
      /** the day was not read to its end */
      batchPending?: boolean
      batchReports?: string[][]
    }>
    summaryReport: (options: { full: true; reset: false }) => Promise<TerminalSummary>
    listCertificationLogs: () => Promise<{ tests: CertificationTest[] }>
    captureCertificationLogs: (options: { label: string }) => Promise<CertificationTest & { files: string[] }>
    shareCertificationLogs: () => Promise<{ bytes: number }>
    clearCertificationLogs: () => Promise<unknown>
    addListener: <Name extends keyof EServiceTerminalEvents>(
      event: Name,
      hear: (payload: EServiceTerminalEvents[Name]) => void,
    ) => Promise<Subscription>
  }
}
