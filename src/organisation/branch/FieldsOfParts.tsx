import type { BranchFieldsProps } from './panel'
import { tabs } from './tabs'

/** The record's fields in the open part; the form remembers those of the others. */
export function FieldsOfParts({ open, ...fields }: BranchFieldsProps & { open: string }) {
  const Fields = tabs.find(({ value }) => value === open)?.Fields
  return (
    Fields && (
      <div className="grid gap-5">
        <Fields {...fields} />
      </div>
    )
  )
}
