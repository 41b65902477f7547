import { isOffered } from '@/core/routes/rooms'

/** Where the tables of a branch stand. */
const TABLES = '/dashboard/pos/tables'

/** Table service begins and ends there, so without that page there is none. */
export const hasTablesPage = isOffered(TABLES)

/** After a table's bill one goes on there; while there is no such page, the till stays. */
export function goToTables(navigate: (to: string) => unknown): void {
  if (hasTablesPage) void navigate(TABLES)
}
