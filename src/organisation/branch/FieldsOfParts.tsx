import type { BranchFieldsProps } from './panel'
import { tabs } from './tabs'

/** The record's fields; those of the other parts stay behind the open one. */
export const FieldsOfParts = ({ open, ...fields }: BranchFieldsProps & { open: string }) =>
  tabs.map(
    ({ value, Fields }) =>
      Fields && (
        <div key={value} hidden={value !== open} className="grid gap-5">
          <Fields {...fields} />
        </div>
      ),
  )
