/*
 * Fetches what the QR codes are built from: the organisation's guest app and the branch's active
 * tables. The id is part of each query's key, so another branch or organisation never gets the
 * cached answer of the former, and a query waits while its id is empty.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { fetchRows } from '@/core/queries'

type WhiteLabelApp = Pick<Row<'white_label_apps'>, 'slug' | 'custom_domain' | 'is_active'>

/** The oldest of the organisation's own guest apps that is on. */
export const useWhiteLabelApp = (organizationId: string | undefined) =>
  useQuery({
    queryKey: ['white-label-app-for-qr', organizationId],
    queryFn: async (): Promise<WhiteLabelApp | null> => {
      // Sorting before the limit keeps the choice steady when several apps are on.
      const [oldest] = await fetchRows(
        backendClient
          .from('white_label_apps')
          .select(['slug', 'custom_domain', 'is_active'])
          .eq('organization_id', organizationId!)
          .eq('is_active', true)
          .order('created_at')
          .limit(1),
      )
      // TanStack Query does not accept undefined as data, so having no app is told as null.
      return oldest ?? null
    },
    enabled: Boolean(organizationId),
  })

export const useCodedTables = (branchId: string) =>
  useQuery({
    queryKey: ['pos-tables-for-qr', branchId],
    queryFn: async () => {
      const tables = await fetchRows(
        backendClient
          .from('pos_tables')
          .select(['id', 'table_number', 'name', 'is_active'])
          .eq('branch_id', branchId)
          .eq('is_active', true)
          .order('table_number'),
      )
      // "10" comes after "9"
      return tables.toSorted((one, other) =>
        one.table_number.localeCompare(other.table_number, 'pl', { numeric: true }),
      )
    },
    enabled: Boolean(branchId),
  })
