import { CircleCheck } from 'lucide-react'
import { useEffect, useState } from 'react'
import { Progress } from '@/core/ui'
import { Door } from '../Door'
import { Offer } from '../Offer'

const RESET_REDIRECT_SECONDS = 5

const unitOf = (seconds: number) => (seconds === 1 ? 'sekundę' : seconds < 5 ? 'sekundy' : 'sekund')

/** Leads on by itself after a few seconds. */
export function PasswordWasChanged({ onOver }: { onOver: () => void }) {
  const [left, setLeft] = useState(RESET_REDIRECT_SECONDS)
  useEffect(() => {
    const timer = setTimeout(() => (left <= 1 ? onOver() : setLeft(left - 1)), 1000)
    return () => clearTimeout(timer)
  }, [left, onOver])
  return (
    <Door title="Hasło zostało zmienione" notice={<Offer />}>
      <output className="flex items-center gap-3">
        <CircleCheck aria-hidden className="text-herb" />
        Zostaniesz przekierowany do weryfikacji.
      </output>
      <Progress
        label={`Przekierowanie za ${left} ${unitOf(left)}...`}
        text=""
        value={RESET_REDIRECT_SECONDS - left}
        max={RESET_REDIRECT_SECONDS}
      />
    </Door>
  )
}
