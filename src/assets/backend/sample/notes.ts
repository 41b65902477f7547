/*
 * Turns short sample notes into full rows. One query reads the names of all people; the writer it
 * returns then gives each note a new id, a time counted back from now, and its author's id and
 * name.
 */
import { randomUUID } from 'node:crypto'
import type { Sample } from '#backend/sample/sample'

export type SampleNote = [daysAgo: number, author: string, text: string]

/** Gives notes the form in which people leave them. */
export async function noteWriter({ run, people }: Pick<Sample, 'run' | 'people'>) {
  const known = await run<{ id: string; name: string }>('select id, full_name as name from staff.people')
  const names = new Map(known.map(({ id, name }) => [id, name]))
  return (notes: SampleNote[] = []) =>
    notes.map(([days, author, text]) => ({
      id: randomUUID(),
      text,
      created_at: new Date(Date.now() - days * 86_400_000).toISOString(),
      created_by: people[author],
      created_by_name: names.get(people[author]!),
    }))
}
