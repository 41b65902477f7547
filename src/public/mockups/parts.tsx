import { ChevronDown, Search } from 'lucide-react'
import type { ReactNode } from 'react'

/** The title of a screen, a quiet line under it, and what one does there. */
export const ScreenHead = ({ title, note, children }: { title: ReactNode; note?: ReactNode; children?: ReactNode }) => (
  <>
    <header className="k-header">
      <h1>{title}</h1>
    </header>
    {(note || children) && (
      <div className="s-mockup__bar">
        {note && <div className="k-soft">{note}</div>}
        {children}
      </div>
    )}
  </>
)

/** A field in which nothing can be typed. */
export const SearchBox = ({ children }: { children: ReactNode }) => (
  <span className="k-affix">
    <Search aria-hidden />
    <span className="k-input">{children}</span>
  </span>
)

/** A choice that does not open. */
export const ChoiceBox = ({ children }: { children: ReactNode }) => (
  <span className="k-select">
    <span>{children}</span>
    <ChevronDown aria-hidden />
  </span>
)

/** A choice between one. */
export const OnlyOption = ({ label, value, children }: { label: string; value: string; children: string }) => (
  <span className="s-mockup__pick">
    <select className="k-select" aria-label={label} defaultValue={value}>
      <option value={value}>{children}</option>
    </select>
    <ChevronDown aria-hidden />
  </span>
)
