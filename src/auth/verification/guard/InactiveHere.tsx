/*
 * Shows a closed door to a user whose account is inactive in the current organisation. With other
 * organisations it offers a button for each; without one it explains the matter and signs the user
 * out after five seconds.
 */
import { useEffect } from 'react'
import { useOrganization } from '@/core/organisation/context'
import { Button } from '@/core/ui'
import { useAuth } from '../../AuthProvider'
import { Door } from '../../Door'

const readingMs = 5000

/** For somebody who has left the organisation: leads to another one of his, or out. */
export function InactiveHere() {
  const { signOut } = useAuth()
  const { organizations, currentOrganization, switchOrganization } = useOrganization()
  // Without a current organisation the comparison is with undefined, so the whole list is offered.
  const others = organizations.filter(({ id }) => id !== currentOrganization?.id)
  const isLost = others.length === 0
  useEffect(() => {
    if (!isLost) return
    const timer = setTimeout(() => void signOut(), readingMs)
    // Leaving the page, or another organisation turning up in the list, cancels the pending
    // sign-out.
    return () => clearTimeout(timer)
  }, [isLost, signOut])

  return (
    <Door title={currentOrganization?.name}>
      <p>
        {isLost
          ? 'Twoje konto jest nieaktywne. Skontaktuj się z administratorem.'
          : 'Twoje konto jest nieaktywne w tej organizacji. Przełącz się na inną organizację.'}
      </p>
      {others.map(({ id, name }) => (
        <Button key={id} onClick={() => switchOrganization(id)}>
          {name}
        </Button>
      ))}
      <Button variant="plain" onClick={signOut}>
        Wyloguj się
      </Button>
    </Door>
  )
}
