import { useState } from 'react'
import type { Option } from './options'

/** The options with those that are chosen and have left the list since: what was chosen keeps its name. */
export function useKept<Value>(options: Option<Value>[], chosen: Value[]): Option<Value>[] {
  const [known, setKnown] = useState<Option<Value>[]>([])
  const here = chosen.map((value) => options.find((option) => option.value === value))
  const kept = chosen.flatMap((value, index) => here[index] ?? known.find((option) => option.value === value) ?? [])
  const isNew = (option: Option<Value>, index: number) =>
    option.value !== known[index]?.value || option.label !== known[index].label
  if (kept.length !== known.length || kept.some(isNew)) setKnown(kept)
  const gone = kept.filter((option) => !here.includes(option))
  return gone.length ? [...options, ...gone] : options
}
