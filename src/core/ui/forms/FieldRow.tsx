import type { CSSProperties, ReactNode } from 'react'
import './fieldRow.css'

/**
 * The short fields at the head of a document or a report, side by side, so that what follows is in sight from the start; two
 * in a row on a phone. A Field with the class `col-span-2` takes two places. Everything else stands in the one column of a Form.
 */
export const FieldRow = ({ columns = 3, children }: { columns?: number; children: ReactNode }) => (
  <div className="k-field-row" style={{ '--fields': columns } as CSSProperties}>
    {children}
  </div>
)
