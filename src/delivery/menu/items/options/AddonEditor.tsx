/*
 * Changes the name and price of one add-on in a small form. Both fields are local state filled
 * when the editor opens; SmallForm calls the save on submit and closes the editor only once the
 * returned promise resolves.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Field, NumberInput, TextInput } from '@/core/ui'
import type { HubriseCatalog } from '../../catalogue/useHubriseCatalog'
import type { Addon } from '../../catalogue/useMenuReads'
import { SmallForm } from './SmallForm'
import { takeFocus } from '../../takeFocus'

export function AddonEditor({
  addon,
  catalog: { updateAddonMutation },
  onClose,
}: {
  addon: Addon
  catalog: HubriseCatalog
  onClose: () => void
}) {
  const { t } = useLanguage()
  // Spaces around the name are cut on saving, and an emptied name is stored as null, so the till's
  // name shows again.
  const [name, setName] = useState(addon.name_override || addon.pos_variant_addons?.name || '')
  // A stored 0 becomes null, so the field opens empty and its placeholder shows; on saving, null
  // goes back to 0.
  const [price, setPrice] = useState(addon.price_delivery || null)
  return (
    <SmallForm
      isSaving={updateAddonMutation.isPending}
      onClose={onClose}
      onSave={() =>
        updateAddonMutation.mutateAsync({
          addonId: addon.id,
          updates: { name_override: name.trim() || null, price_delivery: price ?? 0 },
        })
      }
    >
      <Field label={t('deliveryMenu.platformName')}>
        <TextInput ref={takeFocus} value={name} onValueChange={setName} />
      </Field>
      <Field label={t('deliveryMenu.price')}>
        <NumberInput
          decimals={2}
          unit="zł"
          placeholder={t('deliveryMenu.freeAt0')}
          value={price}
          onValueChange={setPrice}
        />
      </Field>
    </SmallForm>
  )
}
