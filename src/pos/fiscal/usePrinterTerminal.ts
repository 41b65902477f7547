/*
 * Picks the terminal whose printer this till should use. The branch's terminals come from a query,
 * pass through withPracticePrinter, and are then matched against the station that this device
 * remembers for the branch.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { rememberedStation } from '@/core/organisation'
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

/** This till's printer, as a report closes the day of one; elsewhere the branch's, if it has only one. */
export function usePrinterTerminal(branchId: string): PrinterTerminal | undefined {
  const { data = [] } = useQuery({
    queryKey: ['branch-terminals-printer', branchId],
    queryFn: () => read(branchId),
    staleTime: FRESH_MS,
  })
  const stations = data.map(withPracticePrinter)
  const printers = stations.filter(({ printer_ip }) => printer_ip)
  const own = stations.find(({ id }) => id === rememberedStation(branchId))
  // A remembered station without a printer_ip gives undefined, never the printer of another till.
  // Comparing by identity works because the printers are filtered from the very same station
  // objects.
  if (own) return printers.find((station) => station === own)
  return printers.length === 1 ? printers[0] : undefined
}
