import Markdown, { type Components } from 'react-markdown'
import { Link } from 'react-router'
import remarkGfm from 'remark-gfm'
import { toInternalDashboardPath } from './links'

/**
 * An answer of the assistant. Its links into the application stay in it, all others open beside it. Pictures are left out: their
 * addresses could carry figures to whoever made the assistant write them.
 */
export function AssistantText({ children, onNavigate }: { children: string; onNavigate?: () => void }) {
  const components: Components = {
    a({ href, children: label }) {
      const path = toInternalDashboardPath(href)
      return path ? (
        <Link to={path} onClick={onNavigate}>
          {label}
        </Link>
      ) : (
        <a href={href} target="_blank" rel="noopener noreferrer">
          {label}
        </a>
      )
    },
  }
  return (
    <div className="k-prose">
      <Markdown remarkPlugins={[remarkGfm]} components={components} disallowedElements={['img']}>
        {children}
      </Markdown>
    </div>
  )
}
