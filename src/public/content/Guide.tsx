import type { LucideIcon } from 'lucide-react'
import { SearchField } from './SearchField'

interface GuideProps {
  icon: LucideIcon
  about: string
  title: string
  text?: string
  /** what the field says, and the id of the list that it narrows */
  search: { placeholder: string; list: string }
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
