import type { SitePage } from '../../frame/page'
import { LegalDocument } from './LegalDocument'

const files = import.meta.glob<string>('./*.md', { eager: true, import: 'default', query: '?raw' })

const documents = [
  { path: '/regulamin', name: 'Regulamin' },
  { path: '/polityka-prywatnosci', name: 'Polityka prywatności' },
] as const

export default documents.flatMap(({ path, name }): SitePage[] => {
  const source = files[`.${path}.md`]
  return source === undefined ? [] : [{ path, page: <LegalDocument path={path} name={name} source={source} /> }]
})
