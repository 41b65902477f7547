/** What the two ends of a realtime connection say to each other. */

export type RowEvent = 'INSERT' | 'UPDATE' | 'DELETE'

export interface RowsWanted {
  table: string
  event: RowEvent | '*'
  /** columns with the values that the new or the old row must have */
  filter: Record<string, string>
}

export type FromClient =
  | { type: 'caller'; token: string | null }
  /** rows: changes of tables; broadcasts: whether messages on the topic are wanted */
  | { type: 'join'; id: number; topic: string; rows: RowsWanted[]; broadcasts: boolean }
  | { type: 'leave'; id: number }
  | { type: 'send'; topic: string; event: string; payload: unknown }
  /** answered by a beat at once */
  | { type: 'alive' }

export type FromServer =
  | { type: 'joined'; id: number }
  | { type: 'refused'; id: number; reason: string }
  /** index: which of the wanted rows; a row that the caller may not read is null */
  | { type: 'row'; id: number; index: number; event: RowEvent; new: object | null; old: object | null }
  | { type: 'broadcast'; id: number; event: string; payload: unknown }
  /** the token is no longer good: until a new one comes, the connection is a guest's */
  | { type: 'lapsed' }
  /** sent every 20 seconds: without it the connection is dead */
  | { type: 'beat' }

export const beatSeconds = 20
