import { useOrganization } from '@/core/organisation/context'
import { Button } from '@/core/ui'
import { useAuth } from '../../AuthProvider'

const key = 'inactive_account_went_on'

/** Whether the user has chosen where to work instead. */
export const isSentElsewhere = (userId: string) => sessionStorage.getItem(key) === userId

/** For somebody who has left one organisation and still belongs to another. */
export function InactiveHere({ userId }: { userId: string }) {
  const { signOut } = useAuth()
  const { organizations, currentOrganization, switchOrganization } = useOrganization()
  return (
    <main className="mx-auto grid min-h-dvh max-w-md content-center gap-5 px-4">
      <h1 className="text-2xl">{currentOrganization?.name}</h1>
      <p>Twoje konto jest nieaktywne w tej organizacji. Przełącz się na inną organizację.</p>
      {organizations
        .filter(({ id }) => id !== currentOrganization?.id)
        .map(({ id, name }) => (
          <Button
            key={id}
            onClick={() => {
              sessionStorage.setItem(key, userId)
              return switchOrganization(id)
            }}
          >
            {name}
          </Button>
        ))}
      <Button variant="plain" onClick={signOut}>
        Wyloguj się
      </Button>
    </main>
  )
}
