/*
 * Confirms the new password and counts down to `onOver`, which decides where to go.
 */
import { CircleCheck } from 'lucide-react'
import { Door } from '../Door'
import { Offer } from '../Offer'
import { RedirectCountdown } from './RedirectCountdown'

/**
 * Polish forms for the counts that the countdown shows, 5 to 1: 5 takes 'sekund', 4 to 2 'sekundy'
 * and 1 'sekundę'.
 */
const unitOf = (seconds: number) => (seconds === 1 ? 'sekundę' : seconds < 5 ? 'sekundy' : 'sekund')

/** Leads on by itself after a few seconds. */
export const PasswordWasChanged = ({ onOver }: { onOver: () => void }) => (
  <Door title="Hasło zostało zmienione" notice={<Offer />}>
    <output className="flex items-center gap-3">
      <CircleCheck aria-hidden className="text-herb" />
      Zostaniesz przekierowany do weryfikacji.
    </output>
    <RedirectCountdown label={(left) => `Przekierowanie za ${left} ${unitOf(left)}...`} onOver={onOver} />
  </Door>
)
