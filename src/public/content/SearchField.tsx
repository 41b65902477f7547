import { Search } from 'lucide-react'
import { PageScript } from '../frame/files'

interface SearchFieldProps {
  placeholder: string
  /** id of the list whose entries it narrows */
  list: string
}

/**
 * Narrows a list while one types. The list's entries carry `data-find`: lines of which one must hold all words, or nothing
 * when their own text counts. What has `data-none` shows when no entry is left.
 */
export const SearchField = ({ placeholder, list }: SearchFieldProps) => (
  <label className="s-find">
    <PageScript file="content/find.script.ts" />
    <Search aria-hidden />
    <input type="search" placeholder={placeholder} aria-label={placeholder} data-list={list} autoComplete="off" />
  </label>
)
