import { useLanguage } from '@/core/texts'
import { Loaded, Rule, Rules, Section } from '@/core/ui'
import { type EmployeeHere, useLoginRules } from './useEmployeeRights'
import { useSaveLoginRules } from './useSaveLoginRules'

const rules = [
  ['require_location_for_nfc', 'permissions.nfcLocation', 'permissions.nfcLocationNote', 'permissions.nfcLocationOn'],
  ['require_device_code_for_login', 'permissions.deviceCode', 'permissions.deviceCodeNote', 'permissions.deviceCodeOn'],
] as const

/** From where the person may sign in and clock in; each rule counts at once. */
export function AccessControl({ userId, organizationId }: EmployeeHere) {
  const { t } = useLanguage()
  const stored = useLoginRules(userId)
  const save = useSaveLoginRules({ userId, organizationId })
  return (
    <Section title={t('permissions.accessControl')}>
      <Loaded from={stored}>
        {(known) => (
          <Rules>
            {rules.map(([rule, title, note, whenOn]) => (
              <Rule
                key={rule}
                title={t(title)}
                note={t(known?.[rule] ? whenOn : note)}
                value={known?.[rule] ?? false}
                onValueChange={(isOn) => save.mutate({ [rule]: isOn })}
                disabled={save.isPending}
              />
            ))}
          </Rules>
        )}
      </Loaded>
    </Section>
  )
}
