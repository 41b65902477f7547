import type { ReactNode } from 'react'
import { PageStyles } from './files'

/** The beginning of something long, and a button that shows the rest; on phones alone, or everywhere. */
export const Cut = ({ more, isOnPhone, children }: { more: string; isOnPhone?: boolean; children: ReactNode }) => (
  <div className="s-cut" data-phone={isOnPhone || undefined}>
    <PageStyles file="frame/cut.css" />
    {children}
    <label className="k-btn">
      <input type="checkbox" className="k-sr" />
      {more}
    </label>
  </div>
)
