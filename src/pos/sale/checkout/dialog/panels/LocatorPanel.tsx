/*
 * Takes the locator number and writes every change straight into the sale. Enter only closes the
 * panel: there is nothing left to save, and closing it in another way loses nothing.
 */
import { useLanguage } from '@/core/texts'
import { Field, TextInput } from '@/core/ui'
import { sale, useSale } from '../../../cart/state'
import { openPanel } from '../panel'

/** The number that the guest takes along to be found by. */
export function LocatorPanel() {
  const { t } = useLanguage()
  const locator = useSale(({ locatorNumber }) => locatorNumber)
  return (
    <Field label={t('till.locatorNumber')}>
      <TextInput
        inputMode="numeric"
        autoComplete="off"
        value={locator}
        onValueChange={(locatorNumber) => sale.set({ locatorNumber })}
        onKeyDown={({ key }) => key === 'Enter' && openPanel(null)}
      />
    </Field>
  )
}
