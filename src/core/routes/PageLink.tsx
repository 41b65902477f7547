import { Link, type LinkProps } from 'react-router'
import { isOffered } from './rooms'
import { isOnSite } from './site'

/**
 * A link to a page of the product or its site. Where there is no such page, a link that stands alone is left out, and one inside a
 * text leaves its words there.
 */
export function PageLink({ inText = false, ...link }: LinkProps & { to: string; inText?: boolean }) {
  if (isOffered(link.to)) return <Link {...link} reloadDocument={isOnSite(link.to)} />
  return inText ? <span className={link.className}>{link.children}</span> : null
}
