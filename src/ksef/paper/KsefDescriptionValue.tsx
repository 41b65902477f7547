import { Facts } from '@/core/ui'
import { membersOf } from './content'
import { humanizeJsonKey } from './formats'

/** What the seller has added in his own words, or in his system's. */
export function KsefDescriptionValue({ value }: { value: string }) {
  const members = membersOf(value)
  if (!members?.length) return <p className="text-sm wrap-anywhere whitespace-pre-line">{value}</p>
  return <Facts facts={members.map(([name, member]) => [humanizeJsonKey(name), member])} />
}
