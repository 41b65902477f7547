import { Search } from 'lucide-react'
import { PageScript } from '../frame/files'

export interface SearchFieldProps {
  placeholder: string
  /** id of the list in which it searches */
  list: string
  /** what the list's links lead to, where it is searched as well */
  texts?: 'help'
}

/**
 * Searches a list while one types. Its entries are questions (`details`) or have `data-find`, more words of theirs, or
 * `data-in`, the name of their group, which is shown with them. `data-title` is what an entry is about when its own title
 * does not say it. What is found stands in the element `data-found`; `data-none` shows when there is nothing.
 */
export const SearchField = ({ placeholder, list, texts }: SearchFieldProps) => (
  <label className="s-find">
    <PageScript file="content/find.script.ts" />
    <Search aria-hidden />
    <input
      type="search"
      placeholder={placeholder}
      aria-label={placeholder}
      data-list={list}
      data-texts={texts}
      autoComplete="off"
    />
  </label>
)
