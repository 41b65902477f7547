/*
 * Makes a page for each listed legal document from a Markdown file in this folder.
 */
import type { SitePage } from '../../frame/page'
import { articleIn } from '../articleFile'
import { LegalDocument } from './LegalDocument'

const files = import.meta.glob<string>('./*.md', { eager: true, import: 'default', query: '?raw' })

const documents = [
  { path: '/regulamin', name: 'Regulamin' },
  { path: '/polityka-prywatnosci', name: 'Polityka prywatności' },
] as const

/**
 * The path also names the file: /regulamin reads ./regulamin.md, so both have to change together.
 */
export default documents.map(({ path, name }) => ({
  path,
  page: <LegalDocument path={path} name={name} {...articleIn(files, `.${path}.md`)} />,
})) satisfies SitePage[]
