/*
 * Saves cash papers as PDF files and tells the user how it went. Both exports hand an unfinished
 * paper to `download`, so a failure in loading the movements, writing the PDF or saving it ends in
 * the same message, with the cause in the console.
 */
import { saveFile } from '@/core/files/saveFile'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { cashDocument, cashReport, kindOf } from './cashPapers'

async function download(paper: Promise<{ bytes: Uint8Array; name: string }>, success: string) {
  try {
    const { bytes, name } = await paper
    saveFile(new Blob([bytes as BlobPart], { type: 'application/pdf' }), name)
    notify.success(success)
  } catch (error) {
    console.error('[CashPapers]', error)
    notify.error(translate('cash.notDownloaded'))
  }
}

/** Saves the KP or KW of a movement. */
export const downloadCashDocumentPdf = (...[movement, register]: Parameters<typeof cashDocument>) =>
  download(cashDocument(movement, register), translate('cash.downloaded', { kind: kindOf(movement) }))

/**
 * The parameters are taken by position: 0 movements, 1 register, 2 period, 3 balance, 4 search. A
 * new order in `cashReport` has to be followed here.
 */
type Reported = Parameters<typeof cashReport>

/** Saves the report of movements that are still on their way. */
export const downloadCashReportPdf = (
  reported: Promise<{ movements: Reported[0]; balance?: Reported[3]; search?: Reported[4]; ownOnly?: boolean }>,
  register: Reported[1],
  period: Reported[2],
) =>
  download(
    reported.then(({ movements, balance, search, ownOnly }) =>
      cashReport(movements, register, period, balance, search, ownOnly),
    ),
    translate('cash.reportDownloaded'),
  )
