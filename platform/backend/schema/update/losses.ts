/*
 * Compares the tables as they are with the wanted ones and asks the rows themselves whether a
 * difference would cost anything. Only a table or column that goes, changes or must newly have a
 * value is looked into, and an empty result means that no loss was found.
 */
import type { Ask } from '../../database/version'
import type { Part, Parts } from './parts'

export const isGenerated = ({ make }: Part) => make.includes(' generated always as ')
/**
 * Splits at the last dot, so public.orders.tip gives the table public.orders and the column tip.
 */
export const placeOf = ({ name }: Part) => {
  const dot = name.lastIndexOf('.')
  return { table: name.slice(0, dot), column: name.slice(dot + 1) }
}
/** A moment on the clock of a wall and one of the world look alike, and are an hour or two apart. */
const isTime = (type: string) => /^(date|time)/.test(type)

/** What would be lost or broken if the tables became what is wanted, in words. */
export async function findLosses(ask: Ask, wanted: Parts, before: Parts, present: Parts): Promise<string[]> {
  const losses: string[] = []
  const plainly = (name: string) => name.replace(/^public\./, '')
  const holds = async (table: string, condition: string) =>
    (await ask<{ found: boolean }>(`select exists (select from ${table} where ${condition}) as found`))[0]!.found

  for (const part of before.of('table'))
    if (!wanted.get('table', part.name) && present.get('table', part.name))
      // what a crash may take is no loss
      if (!before.get('setting', `${part.name} set unlogged`) && (await holds(part.name, 'true')))
        losses.push(`the table ${plainly(part.name)} has rows and is gone`)

  for (const part of present.of('column')) {
    const { table, column } = placeOf(part)
    if (!wanted.get('table', table) || isGenerated(part)) continue
    const next = wanted.get('column', part.name)
    if (!next || isGenerated(next)) {
      // A column that holds nothing but its old default may go, since no row says anything of its
      // own there; without a default that value is null.
      const standard = before.get('default', part.name)?.make.replace(/^.*? set default /s, '') ?? 'null'
      if (await holds(table, `${column}::text is distinct from (select (${standard})::text)`))
        losses.push(`the column ${plainly(part.name)} has values and is gone`)
      continue
    }
    if (next.make !== part.make) {
      const [was, will] = [part, next].map(({ make }) => make.slice(column.length + 1).replace(/ collate .*/, ''))
      // A new type fits if each value comes back the same from a cast there and back: 1.5 as
      // integer is 2, and 2 is not 1.5. Two different types of time are refused without asking the
      // rows.
      const survives =
        was === will ||
        (!(isTime(was!) && isTime(will!)) &&
          !(await holds(table, `${column}::${will}::${was}::text is distinct from ${column}::text`)))
      if (!survives) losses.push(`the column ${plainly(part.name)} has values that do not fit ${will}`)
    }
    if (
      wanted.get('not null', part.name) &&
      !present.get('not null', part.name) &&
      (await holds(table, `${column} is null`))
    )
      losses.push(`the column ${plainly(part.name)} must have a value and has none in some rows`)
  }
  return losses
}
