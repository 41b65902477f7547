import { SUPPORT_EMAIL } from '../client/productSettings'
import { PageLink } from './PageLink'

/** Where to write to for help: the address for it, else the contact form, under the name that is given for it. */
export const SupportLink = ({ children }: { children: string }) =>
  SUPPORT_EMAIL ? (
    <a className="font-semibold underline" href={`mailto:${SUPPORT_EMAIL}`}>
      {SUPPORT_EMAIL}
    </a>
  ) : (
    <PageLink to="/kontakt" target="_blank" inText className="font-semibold underline">
      {children}
    </PageLink>
  )
