/*
 * Changes a group of add-ons: its name, how many a guest may choose, and whether a choice is
 * required. The fields are local state until SmallForm submits them in a single update, and they
 * stay as typed if that update fails.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Checkbox, Field, NumberInput, TextInput } from '@/core/ui'
import type { HubriseCatalog } from '../../catalogue/useHubriseCatalog'
import type { AddonGroup } from '../../catalogue/useMenuReads'
import { SmallForm } from './SmallForm'
import { takeFocus } from '../../takeFocus'

export function AddonGroupEditor({
  group,
  catalog: { updateAddonGroupMutation },
  onClose,
}: {
  group: AddonGroup
  catalog: HubriseCatalog
  onClose: () => void
}) {
  const { t } = useLanguage()
  // A name that is empty after trimming is not saved; the group keeps the one it had.
  const [name, setName] = useState(group.name)
  // Null means no upper limit and is saved as null. A number below 1 is raised to 1, so 0 typed
  // here is saved as 1.
  const [most, setMost] = useState(group.max_selections)
  // The minimum is held as a yes or no: ticked is saved as 1, unticked as 0.
  const [isRequired, setRequired] = useState(group.min_selections > 0)
  return (
    <SmallForm
      isSaving={updateAddonGroupMutation.isPending}
      onClose={onClose}
      onSave={() =>
        updateAddonGroupMutation.mutateAsync({
          groupId: group.id,
          updates: {
            name: name.trim() || group.name,
            max_selections: most === null ? null : Math.max(1, most),
            min_selections: isRequired ? 1 : 0,
          },
        })
      }
    >
      <Field label={t('deliveryMenu.groupName')}>
        <TextInput ref={takeFocus} value={name} onValueChange={setName} />
      </Field>
      <Field label={t('deliveryMenu.choosesMost')}>
        <NumberInput decimals={0} title={t('deliveryMenu.choosesMostHelp')} value={most} onValueChange={setMost} />
      </Field>
      <span title={t('deliveryMenu.mustChooseHelp')}>
        <Checkbox label={t('deliveryMenu.mustChoose')} value={isRequired} onValueChange={setRequired} />
      </span>
    </SmallForm>
  )
}
