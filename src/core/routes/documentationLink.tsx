import { BookOpen } from 'lucide-react'
import { ButtonLink } from '../ui'

/** Opens what explains a page, in a tab of its own. */
export const documentationLink = (to: string, text: string) => (
  <ButtonLink variant="plain" icon={BookOpen} href={to} target="_blank" rel="noopener noreferrer">
    {text}
  </ButtonLink>
)
