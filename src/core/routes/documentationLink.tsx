import { BookOpen } from 'lucide-react'
import { ButtonLink } from '../ui'
import { isOffered } from './rooms'

/** Opens what explains a page, in a tab of its own; false where nothing does. */
export const documentationLink = (to: string, text: string) =>
  isOffered(to) && (
    <ButtonLink variant="plain" icon={BookOpen} href={to} target="_blank" rel="noopener noreferrer">
      {text}
    </ButtonLink>
  )
