import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'
import { withPracticePrinter } from './practicePrinter'

const FRESH_MS = 5 * 60_000

const read = (branchId: string) =>
  fetchRows(
    backendClient
      .from('pos_terminals')
      .select(['id', 'name', 'printer_ip', 'printer_port', 'printer_model'])
      .eq('branch_id', branchId)
      .order('name'),
  )

export type PrinterTerminal = Awaited<ReturnType<typeof read>>[number]

/** The branch's station that has a receipt printer. */
export const usePrinterTerminal = (branchId: string): PrinterTerminal | undefined =>
  useQuery({ queryKey: ['branch-terminals-printer', branchId], queryFn: () => read(branchId), staleTime: FRESH_MS })
    .data?.map(withPracticePrinter)
    .find(({ printer_ip }) => printer_ip)
