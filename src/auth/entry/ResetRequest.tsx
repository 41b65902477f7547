/*
 * A form that takes an address and requests the reset link for it. The address, the busy state and
 * the challenge belong to the caller, so this component only reads them and reports changes.
 * Submitting passes the challenge check first, then sends, renews the challenge and closes the
 * form if an answer came.
 */
import { PageLink } from '@/core/routes/PageLink'
import { Button, Field, TextInput } from '@/core/ui'
import { useAuth } from '../AuthProvider'
import { BotChallengeField } from '../challenge/BotChallengeField'
import type { BotChallenge } from '../challenge/useBotChallenge'
import { Door } from '../Door'
import { Offer } from '../Offer'
import { isProven } from './isProven'
import type { PageWork } from './usePageWork'

/** Asks for the link with which a new password is set. */
export function ResetRequest({
  email,
  onEmailChange,
  work,
  challenge,
  onClose,
}: {
  email: string
  onEmailChange: (email: string) => void
  work: PageWork
  challenge: BotChallenge
  onClose: () => void
}) {
  const { resetPassword } = useAuth()
  // When isProven gives false, the && stops here and no request leaves.
  const send = () =>
    isProven(challenge) &&
    work.whileBusy(async () => {
      const isAnswered = await resetPassword(email, challenge.token)
      // A token proves a person only once, so it is replaced whether or not an answer came; a
      // second attempt needs a new one.
      challenge.renew()
      // Without an answer the form stays open with the address still in it, ready for another try.
      if (!isAnswered) return
      onEmailChange('')
      onClose()
    })

  return (
    <Door title="Resetowanie hasła" notice={<Offer />}>
      <PageLink to="/" className="text-sm md:hidden">
        Powrót do strony głównej
      </PageLink>
      <p className="text-soft">Podaj swój adres e-mail, aby otrzymać link do zresetowania hasła</p>
      <form
        className="grid gap-5"
        onSubmit={(event) => {
          // Keeps the browser from submitting the form itself, which would reload the page.
          event.preventDefault()
          void send()
        }}
      >
        <Field label="Adres e-mail">
          <TextInput
            type="email"
            name="email"
            autoComplete="username"
            autoCapitalize="none"
            required
            // oxlint-disable-next-line jsx-a11y/no-autofocus -- the page has nothing else to do
            autoFocus
            value={email}
            onValueChange={onEmailChange}
          />
        </Field>
        <BotChallengeField challenge={challenge} />
        <Button type="submit" variant="primary" busy={work.isBusy}>
          {work.isBusy ? 'Wysyłanie...' : 'Wyślij link resetujący'}
        </Button>
        <Button variant="plain" onClick={onClose}>
          Powrót do logowania
        </Button>
      </form>
    </Door>
  )
}
