import { saveFile } from '@/core/files'
import type { StatementRequest } from './monthlyStatement'

/** The writer of papers comes with the first one. */
export async function downloadTerminalMonthlyStatement(asked: StatementRequest): Promise<void> {
  const { terminalStatement } = await import('./monthlyStatement')
  const { bytes, name } = await terminalStatement(asked)
  saveFile(new Blob([bytes as BlobPart], { type: 'application/pdf' }), name)
}
