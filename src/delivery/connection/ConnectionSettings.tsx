/*
 * Draws a foldable group of settings for one connection: whether orders are accepted
 * automatically, after how many seconds, and the usual preparation time. There is no draft of the
 * whole form and no save button: each control sends just its own field through the shared settings
 * mutation. The number fields start from the connection and follow it when it changes, while
 * keeping what is being typed to themselves until they are left.
 */
import { ChevronDown } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, cx, NumberInput, Rule, Rules } from '@/core/ui'
import type { HubriseConnection, useHubriseConnection } from './useHubriseConnection'

/** A number that is saved when its field is left; an emptied field takes the usual one. */
function Amount({
  label,
  usual,
  kept,
  onSave,
  onType,
}: {
  label: string
  usual: number
  kept: number
  onSave: (value: number) => void
  onType?: (value: number) => void
}) {
  // Null stands for an emptied field, which must stay empty while somebody types a new number into
  // it.
  const [value, setValue] = useState<number | null>(kept)
  const [known, setKnown] = useState(kept)
  // A saved value that changes from outside replaces what the field shows, already during this
  // render. Remembering the last one seen in known is what makes this happen once per change;
  // comparing value with kept instead would wipe out each typed digit.
  if (known !== kept) {
    setKnown(kept)
    setValue(kept)
  }
  // With 90 kept and 60 usual, leaving the field empty shows 60 and saves it. Leaving it at 90
  // saves nothing, so merely passing through the field sends no request.
  const leave = () => {
    const next = value ?? usual
    setValue(next)
    if (next !== kept) onSave(next)
  }
  return (
    <NumberInput
      className="w-24"
      aria-label={label}
      decimals={0}
      maxLength={4}
      value={value}
      onValueChange={(next) => {
        setValue(next)
        // An emptied field reports the usual number, so the listener hears what leaving the field
        // now would save.
        onType?.(next ?? usual)
      }}
      onBlur={leave}
    />
  )
}

export function ConnectionSettings({
  link: { updateSettingsMutation },
  connection,
}: {
  link: ReturnType<typeof useHubriseConnection>
  connection: HubriseConnection
}) {
  const { t } = useLanguage()
  const [isOpen, setOpen] = useState(false)
  // A delay that is missing or zero is shown as 60 seconds, both in the sentence and in the field.
  const delay = connection.auto_accept_delay_seconds || 60
  // Null until something is typed; from then on the sentence about acceptance follows the typing,
  // ahead of the save.
  const [typedDelay, setTypedDelay] = useState<number | null>(null)
  const save = updateSettingsMutation.mutate
  return (
    <section>
      <Button variant="plain" className="-ml-4" aria-expanded={isOpen} onClick={() => setOpen(!isOpen)}>
        {t(isOpen ? 'deliveryConnection.settings.hide' : 'deliveryConnection.settings.show')}
        <ChevronDown aria-hidden className={cx(isOpen && 'rotate-180')} />
      </Button>
      {isOpen && (
        <Rules>
          <Rule
            title={t('deliveryConnection.settings.autoAccept')}
            note={t('deliveryConnection.settings.acceptAfter', { seconds: typedDelay ?? delay })}
            value={connection.auto_accept_orders}
            onValueChange={(auto_accept_orders) =>
              updateSettingsMutation.mutateAsync({ auto_accept_orders }).catch(() => {})
            }
          />
          {connection.auto_accept_orders && (
            <Rule title={t('deliveryConnection.settings.delay')}>
              <Amount
                label={t('deliveryConnection.settings.delay')}
                usual={60}
                kept={delay}
                onType={setTypedDelay}
                onSave={(auto_accept_delay_seconds) => save({ auto_accept_delay_seconds })}
              />
            </Rule>
          )}
          <Rule title={t('deliveryConnection.settings.preparation')}>
            <Amount
              label={t('deliveryConnection.settings.preparation')}
              usual={20}
              kept={connection.default_prep_time_minutes || 10}
              onSave={(default_prep_time_minutes) => save({ default_prep_time_minutes })}
            />
          </Rule>
        </Rules>
      )}
    </section>
  )
}
