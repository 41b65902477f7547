import type { ReactNode } from 'react'
import './phone.css'

/** What one writes, and beside it the guest's phone, which stays in sight while the form scrolls. */
export const BesidePhone = ({
  title,
  phone,
  locked = false,
  children,
}: {
  title: ReactNode
  /** What stands on the phone's screen. */
  phone: ReactNode
  /** Shows the lock screen, where messages arrive. */
  locked?: boolean
  children: ReactNode
}) => (
  <div className="loyalty-letter">
    <div>{children}</div>
    <aside>
      <h2>{title}</h2>
      <div className="loyalty-phone" data-locked={locked ? '' : undefined}>
        {phone}
      </div>
    </aside>
  </div>
)
