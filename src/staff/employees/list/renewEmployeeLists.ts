import type { QueryClient } from '@tanstack/react-query'

/** The lists from which somebody is chosen are kept for minutes; whoever was just added or moved stands in them at once. */
const lists = ['employees-paginated', 'branch-employees', 'branch_employees', 'employees-by-branch']

export const renewEmployeeLists = (client: QueryClient) => {
  for (const list of lists) void client.invalidateQueries({ queryKey: [list] })
}
