import type { ReactNode } from 'react'

/** One entry of a list to choose from. */
export type Option<Value> = {
  value: Value
  label: string
  /** Stands as a dot before the label. */
  colour?: string | null
  /** A second, quieter line. */
  note?: ReactNode
  /** In a SearchSelect, finds it beside the label: an e-mail, a number. */
  words?: string
  disabled?: boolean
  /** Stands out from the others: others belong to it. */
  heavy?: boolean
  /** What a closed Select or SearchSelect says of it; the label when not given. */
  chosenLabel?: ReactNode
  /** Options with the same group stand together under its name. */
  group?: string
}

/** Options by group, in the order in which the groups first appear; options without one come first. */
export function grouped<Value>(options: Option<Value>[]) {
  const groups = new Map<string, Option<Value>[]>([['', []]])
  for (const option of options) {
    const group = groups.get(option.group ?? '')
    if (group) group.push(option)
    else groups.set(option.group ?? '', [option])
  }
  return [...groups].filter(([, entries]) => entries.length)
}
