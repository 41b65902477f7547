/*
 * The page shown after a sign-up while the address is unconfirmed: it names the address, states
 * the time limit and offers to send the letter again. It keeps no state of its own. The challenge
 * field and the button work on the same resend object, and leaving the page is up to the caller
 * through onClose.
 */
import { Clock, MailCheck } from 'lucide-react'
import { Alert, AlertTitle, Button } from '@/core/ui'
import { BotChallengeField } from '../challenge/BotChallengeField'
import { Door } from '../Door'
import { Offer } from '../Offer'
import { Support } from '../Support'
import { ResendButton } from './ResendButton'
import type { Resend } from './useResend'

/** The account is made; its owner still has to open the link that was sent. */
export const ConfirmAddress = ({
  email,
  resend,
  isBusy,
  onClose,
}: {
  email: string
  resend: Resend
  /**
   * Changes only the button's label. Whether it can be pressed follows from resend.isReady, and
   * while resend.secondsLeft is above 0 the countdown takes the label's place.
   */
  isBusy: boolean
  onClose: () => void
}) => (
  <Door
    title={
      <>
        <MailCheck aria-hidden className="mb-3 size-10 text-herb" strokeWidth={1.5} />
        Potwierdź swój adres <span className="whitespace-nowrap">e-mail</span>
      </>
    }
    notice={<Offer />}
  >
    <p>
      Wysłaliśmy wiadomość na adres: <b className="break-words">{email}</b>
    </p>
    <p>Kliknij w link w wiadomości e-mail, aby aktywować swoje konto i rozpocząć korzystanie z Kelmory.</p>
    <Alert variant="wait">
      <Clock aria-hidden />
      <AlertTitle>Ważne: Czas na potwierdzenie</AlertTitle>
      <p>
        Twoje konto musi zostać potwierdzone w ciągu <b>3 godzin</b>. Po tym czasie niepotwierdzone konto zostanie
        automatycznie usunięte.
      </p>
    </Alert>
    <Alert>
      <AlertTitle>Nie widzisz wiadomości?</AlertTitle>
      <p>Sprawdź folder spam lub kliknij przycisk poniżej, aby wysłać email ponownie.</p>
    </Alert>
    <BotChallengeField challenge={resend.challenge} />
    <ResendButton resend={resend} email={email}>
      {isBusy ? 'Wysyłanie...' : 'Wyślij ponownie email weryfikacyjny'}
    </ResendButton>
    <Button variant="plain" onClick={onClose}>
      Powrót do logowania
    </Button>
    <Support />
  </Door>
)
