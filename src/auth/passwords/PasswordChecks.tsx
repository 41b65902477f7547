/*
 * Shows how well a password does against a list of rules, as a coloured bar with a word and as a
 * list with a mark for each rule. Both take the rules as a prop, so they can judge by the same
 * list as the field that they belong to.
 */
import { Check, X } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { cx } from '@/core/ui'
import { getPasswordStrength, type PasswordRequirement } from '../passwordRules'

interface Checked {
  password: string
  requirements: readonly PasswordRequirement[]
}

/**
 * Sorted by rising `below`, as the first match wins. The bounds are exclusive: with five rules,
 * two met give 40, which is already 'fair', four give 80, 'good', and 100 falls through to
 * 'strong'. `name` is also the last part of the text's key.
 */
const levels = [
  { below: 40, name: 'weak', text: 'text-red', bar: 'bg-red' },
  { below: 70, name: 'fair', text: 'text-amber', bar: 'bg-amber' },
  { below: 100, name: 'good', text: 'text-amber', bar: 'bg-amber-mark' },
  { below: Infinity, name: 'strong', text: 'text-herb', bar: 'bg-herb' },
] as const

/**
 * The last bound is Infinity, so a strength from 0 to 100 finds a level, which is what the `!`
 * relies on.
 */
export const passwordLevel = (strength: number) => levels.find(({ below }) => strength < below)!

export function PasswordStrength({ password, requirements }: Checked) {
  const { t } = useLanguage()
  const strength = getPasswordStrength(password, requirements)
  const { name, text, bar } = passwordLevel(strength)
  return (
    <div className="grid gap-1.5 text-sm">
      <p>
        {t('auth.passwordRules.strength')}{' '}
        <b className={cx('font-semibold', text)}>{t(`auth.passwordRules.${name}`)}</b>
      </p>
      <div className="h-1.5 overflow-hidden rounded-full bg-well">
        <div className={cx('h-full rounded-full transition-[width]', bar)} style={{ width: `${strength}%` }} />
      </div>
    </div>
  )
}

/** Every rule, and whether the password meets it. */
export function PasswordChecks({ id, password, requirements }: Checked & { id: string }) {
  const { t } = useLanguage()
  return (
    <ul id={id} className="flex flex-wrap gap-x-4 gap-y-0.5 text-xs">
      {requirements.map(({ name, test }) => {
        const isMet = test(password)
        // The icon is hidden from screen readers, so a rule that is met also says so in words.
        const Icon = isMet ? Check : X
        return (
          <li key={name} className={cx('flex items-center gap-1', isMet ? 'text-herb' : 'text-soft')}>
            <Icon className="size-4" aria-hidden />
            {t(`auth.passwordRules.rules.${name}`)}
            {isMet && <span className="k-sr">: {t('auth.passwordRules.met')}</span>}
          </li>
        )
      })}
    </ul>
  )
}
