import type { ReactNode } from 'react'

/** How far each state fills the plate, in quarters. */
const quarters: Record<string, number> = { open: 1, pending: 2, in_progress: 3, ready: 4, completed: 4, cancelled: 0 }

/** The order's number on a plate that fills as the order goes on. */
export const Ring = ({ status, children }: { status: string; children: ReactNode }) => (
  <div className="g-ring" data-quarters={quarters[status] ?? 1}>
    {children}
  </div>
)
