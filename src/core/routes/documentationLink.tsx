import { BookOpen } from 'lucide-react'

/** Opens what explains a page, in a tab of its own. It stands under the page's title. */
export const documentationLink = (to: string, text: string) => (
  <a className="k-header__more" href={to} target="_blank" rel="noopener noreferrer">
    <BookOpen aria-hidden /> {text}
  </a>
)
