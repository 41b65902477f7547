import type { CSSProperties } from 'react'

/** How far each state fills the plate, in quarters. */
const quarters: Record<string, number> = { open: 1, pending: 2, in_progress: 3, ready: 4, completed: 4, cancelled: 0 }

/** The order's number on a plate that fills as the order goes on. */
export const Ring = ({ status, caption, number }: { status: string; caption: string; number: number }) => (
  <span className="g-ring" data-quarters={quarters[status] ?? 1}>
    {caption} <b style={{ '--signs': String(number).length + 1 } as CSSProperties}>#{number}</b>
  </span>
)
