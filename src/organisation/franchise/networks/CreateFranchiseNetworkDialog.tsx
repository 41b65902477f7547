/*
 * Offers a button that opens a form for a new network, with a required name and an optional
 * description. The text is held here, outside the form, and goes trimmed to the mutation, which
 * reports success or failure itself.
 */
import { Plus } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Field, Textarea, TextInput } from '@/core/ui'
import { DialogForm, FormButton } from '../../settings/security/DialogForm'
import { useCreateFranchiseNetwork } from '../useFranchiseChanges'

/** What was typed stays until a network was made of it. */
export function CreateFranchiseNetworkDialog() {
  const { t } = useLanguage()
  const [name, setName] = useState('')
  const [description, setDescription] = useState('')
  const { mutateAsync } = useCreateFranchiseNetwork()
  // The returned promise is fulfilled in both cases. The empty second handler takes the rejection
  // of mutateAsync, whose message is already shown by the mutation hook, and leaves the dialog
  // open with its text. A description of spaces alone trims to nothing and is sent as null.
  const create = (close: () => void) =>
    mutateAsync({ name: name.trim(), description: description.trim() || null }).then(
      () => {
        close()
        // Cleared only on success. The state belongs to this component and not to the form, so
        // without this the next network would start with the old text.
        setName('')
        setDescription('')
      },
      () => {},
    )
  return (
    <FormButton
      icon={Plus}
      variant="primary"
      label={t('franchise.create')}
      title={t('franchise.newNetwork')}
      description={t('franchise.newNetworkAbout')}
    >
      {(close) => (
        <DialogForm action={t('franchise.createIt')} isComplete={name.trim() !== ''} onSubmit={() => create(close)}>
          <Field label={t('franchise.name')}>
            <TextInput value={name} onValueChange={setName} placeholder={t('franchise.nameExample')} />
          </Field>
          <Field label={t('franchise.description')}>
            <Textarea
              value={description}
              onValueChange={setDescription}
              placeholder={t('franchise.descriptionExample')}
            />
          </Field>
        </DialogForm>
      )}
    </FormButton>
  )
}
