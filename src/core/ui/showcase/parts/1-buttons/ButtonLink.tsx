/*
 * Two links with the look of buttons, one for either kind of address.
 */
import { ExternalLink } from 'lucide-react'
import { ButtonLink } from '../../..'

export const about = 'Looks like a button and leads somewhere: `to` inside the application, `href` out of it.'

/**
 * The outer link opens a new tab, and `noreferrer` keeps this page's address from the site it
 * leads to.
 */
export const Both = () => (
  <div className="show__row">
    <ButtonLink to="/dashboard/invoices" variant="primary">
      Pokaż faktury
    </ButtonLink>
    <ButtonLink href="https://example.com" target="_blank" rel="noreferrer" icon={ExternalLink}>
      Otwórz stronę lokalu
    </ButtonLink>
  </div>
)
