import { type Entry, textOf } from '../../payload/entries'

/** Restaurants sell "Bez cebuli" as an option that costs nothing. A cook reads it as a note, not among what is added. */
const isLeftOut = ({ name, price }: Entry) => !price && /^bez[ :]/i.test(textOf(name) ?? '')

export function splitOptions<Option extends Entry>(options: readonly Option[]): { added: Option[]; notes: string[] } {
  return {
    added: options.filter((option) => !isLeftOut(option)),
    notes: options.filter(isLeftOut).flatMap(({ name }) => textOf(name) ?? []),
  }
}
