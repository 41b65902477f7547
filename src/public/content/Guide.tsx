/*
 * Draws a page head with a badge, a title and a search field, whose settings are handed on to
 * SearchField unchanged.
 */
import type { LucideIcon } from 'lucide-react'
import { SearchField, type SearchFieldProps } from './SearchField'

interface GuideProps {
  icon: LucideIcon
  about: string
  title: string
  /**
   * Left out or empty, it leaves no paragraph behind.
   */
  text?: string
  search: SearchFieldProps
}

/** The head of a page that leads to many texts. */
export const Guide = ({ icon: Icon, about, title, text, search }: GuideProps) => (
  <header className="s-guide">
    <div>
      <p className="s-badge">
        <Icon aria-hidden />
        {about}
      </p>
      <h1>{title}</h1>
      {text && <p>{text}</p>}
      <SearchField {...search} />
    </div>
  </header>
)
