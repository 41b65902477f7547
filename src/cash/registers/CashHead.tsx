import type { ReactNode } from 'react'

/** The balance, and beside it the cash that is still on its way. */
export const CashHead = ({ waiting, children }: { waiting: ReactNode; children: ReactNode }) => (
  <div className="mb-6 grid items-start gap-x-12 gap-y-4 lg:grid-cols-[minmax(0,1fr)_minmax(0,27rem)]">
    <div>{children}</div>
    {waiting}
  </div>
)
