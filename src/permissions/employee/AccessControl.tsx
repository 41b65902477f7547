/*
 * Shows the rules on where somebody may sign in and clock in, as a row of switches built from one
 * table. What is stored comes from useLoginRules, and a flipped switch goes straight to
 * useSaveLoginRules without waiting for the profile to be saved. The explaining steps of a rule
 * appear once it is stored as on. A last row tells about changing devices and has no switch.
 */
import { useLanguage } from '@/core/texts'
import { Loaded, Rule, Rules, Section } from '@/core/ui'
import { useHasCodeDevice } from './useDevices'
import { type EmployeeHere, useLoginRules } from './useEmployeeRights'
import { useSaveLoginRules } from './useSaveLoginRules'

/** A column, what it asks for, and how that works. */
const rules = [
  [
    'require_location_for_nfc',
    'permissions.nfcLocation',
    'permissions.nfcLocationNote',
    ['permissions.nfcLocationCheck', 'permissions.nfcLocationRadius', 'permissions.nfcLocationPlace'],
  ],
  [
    'require_device_code_for_login',
    'permissions.deviceCode',
    'permissions.deviceCodeNote',
    [
      'permissions.deviceCodeShown',
      'permissions.deviceCodeEntered',
      'permissions.deviceCodeEnds',
      'permissions.deviceCodeTrusted',
    ],
  ],
] as const

/** From where the person may sign in and clock in; each rule counts at once. */
export function AccessControl({ userId, organizationId }: EmployeeHere) {
  const { t } = useLanguage()
  // There may be nothing stored for the person; both switches then stand at off.
  const stored = useLoginRules(userId)
  // One mutation serves both rules, so while one is being saved both switches are disabled. It is
  // given just the column that was flipped.
  const save = useSaveLoginRules({ userId, organizationId })
  // Undefined until the answer is there, which is why the warning asks for exactly false:
  // otherwise it would show during loading. It does not depend on the rule being on, so it can be
  // read before the switch is flipped.
  const hasCodeDevice = useHasCodeDevice({ userId, organizationId })
  return (
    <Section title={t('permissions.accessControl')}>
      <p className="k-help pb-3">{t('permissions.accessControlNote')}</p>
      <Loaded from={stored}>
        {(known) => (
          <Rules>
            {rules.map(([rule, title, note, steps]) => (
              <Rule
                key={rule}
                title={t(title)}
                note={
                  <>
                    {t(note)}
                    {rule === 'require_device_code_for_login' && hasCodeDevice === false && (
                      <span className="mt-1 block text-amber">{t('permissions.noCodeDevice')}</span>
                    )}
                  </>
                }
                more={
                  known?.[rule]
                    ? { title: t('permissions.howItWorks'), lines: steps.map((step) => t(step)) }
                    : undefined
                }
                value={known?.[rule] ?? false}
                onValueChange={(isOn) => save.mutate({ [rule]: isOn })}
                disabled={save.isPending}
              />
            ))}
            <Rule title={t('permissions.deviceChange')} note={t('permissions.deviceChangeNote')}>
              {null}
            </Rule>
          </Rules>
        )}
      </Loaded>
    </Section>
  )
}
