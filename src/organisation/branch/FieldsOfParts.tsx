import type { BranchForm } from './record'
import { tabs } from './tabs'

/** The record's fields; those of the other parts stay behind the open one. */
export const FieldsOfParts = ({ form, open }: { form: BranchForm; open: string }) =>
  tabs.map(
    ({ value, Fields }) =>
      Fields && (
        <div key={value} hidden={value !== open} className="grid gap-5">
          <Fields form={form} />
        </div>
      ),
  )
