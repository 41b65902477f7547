import { Check, X } from 'lucide-react'
import { cx } from '@/core/ui'
import { getPasswordStrength, type PasswordRequirement } from '../passwordRules'

interface Checked {
  password: string
  requirements: readonly PasswordRequirement[]
}

const levels = [
  { below: 40, label: 'Słabe', text: 'text-red', bar: 'bg-red' },
  { below: 70, label: 'Średnie', text: 'text-amber', bar: 'bg-amber' },
  { below: 100, label: 'Dobre', text: 'text-amber', bar: 'bg-amber-mark' },
  { below: Infinity, label: 'Silne', text: 'text-herb', bar: 'bg-herb' },
]

export const passwordLevel = (strength: number) => levels.find(({ below }) => strength < below)!

export function PasswordStrength({ password, requirements }: Checked) {
  const strength = getPasswordStrength(password, requirements)
  const { label, text, bar } = passwordLevel(strength)
  return (
    <div className="grid gap-1.5 text-sm">
      <p>
        Siła hasła: <b className={cx('font-semibold', text)}>{label}</b>
      </p>
      <div className="h-1.5 overflow-hidden rounded-full bg-well">
        <div className={cx('h-full rounded-full transition-[width]', bar)} style={{ width: `${strength}%` }} />
      </div>
    </div>
  )
}

/** Every rule, and whether the password meets it. */
export function PasswordChecks({ id, password, requirements }: Checked & { id: string }) {
  return (
    <ul id={id} className="flex flex-wrap gap-x-4 gap-y-0.5 text-xs">
      {requirements.map(({ label, test }) => {
        const isMet = test(password)
        const Icon = isMet ? Check : X
        return (
          <li key={label} className={cx('flex items-center gap-1', isMet ? 'text-herb' : 'text-soft')}>
            <Icon className="size-4" aria-hidden />
            {label}
            {isMet && <span className="k-sr">: spełnione</span>}
          </li>
        )
      })}
    </ul>
  )
}
