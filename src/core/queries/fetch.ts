import { backendClient } from '@/core/client/backendClient'
import type { Answer } from '@/core/client/connection'
import type { TableName } from '@/core/client/selection'
import type { Row } from '@/core/client/tables'

const PAGE_SIZE = 1000

/** The backend's answer as the query cache wants it: a value, or the backend's error thrown as it is. */
export async function fetchData<Data>(query: PromiseLike<Answer<Data>>): Promise<Data> {
  const { data, error } = await query
  if (error) throw error
  return data
}

/** The same for rows, where none is an empty list. */
export const fetchRows = async <Row>(query: PromiseLike<Answer<Row[] | null>>): Promise<Row[]> =>
  (await fetchData(query)) ?? []

/** A row as it is now, also where a list remembers it: with this a form begins, and looks once more before it saves. */
export const newestRow = <Name extends TableName>(table: Name, id: string): Promise<Row<Name>> =>
  fetchData(
    backendClient
      .from(table as 'pos_products')
      .select()
      .eq('id', id)
      .single(),
  ) as unknown as Promise<Row<Name>>

/**
 * All rows of a list that is longer than one answer. `page` asks for the rows from one index to another, both included, in
 * an order that tells every row apart; otherwise rows repeat or go missing:
 *
 *   fetchAllPages((from, to) => backendClient.from('tasks').select().order('created_at').order('id').range(from, to))
 */
export async function fetchAllPages<Row>(
  page: (from: number, to: number) => PromiseLike<Answer<Row[] | null>>,
  pageSize = PAGE_SIZE,
): Promise<Row[]> {
  const pages: Row[][] = []
  do pages.push(await fetchRows(page(pages.length * pageSize, (pages.length + 1) * pageSize - 1)))
  while (pages.at(-1)!.length === pageSize)
  return pages.flat()
}
