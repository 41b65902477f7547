/*
 * Offers a button that opens a form in which the owner of a network enters the ID of an
 * organisation to invite. The ID is trimmed and handed to the mutation for this network, which
 * reports the outcome and renews the list of members.
 */
import { UserPlus } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Field, TextInput } from '@/core/ui'
import { DialogForm, FormButton } from '../../settings/security/DialogForm'
import { useInviteToFranchiseNetwork } from '../useFranchiseChanges'

export function InviteToFranchiseDialog({ networkId }: { networkId: string }) {
  const { t } = useLanguage()
  // Kept outside the form, so a rejected ID is still there to be corrected. Only its being
  // non-blank is checked here; the placeholder shows the expected shape without enforcing it.
  const [organizationId, setOrganizationId] = useState('')
  const { mutateAsync } = useInviteToFranchiseNetwork(networkId)
  // Success closes the dialog and then empties the field for the next invitation. A failure is
  // swallowed here because the mutation hook has already shown its message.
  const invite = (close: () => void) =>
    mutateAsync(organizationId.trim()).then(
      () => {
        close()
        setOrganizationId('')
      },
      () => {},
    )
  return (
    <FormButton
      icon={UserPlus}
      label={t('franchise.invite')}
      title={t('franchise.inviteOrganization')}
      description={t('franchise.inviteAbout')}
    >
      {(close) => (
        <DialogForm
          action={t('franchise.sendInvitation')}
          isComplete={organizationId.trim() !== ''}
          onSubmit={() => invite(close)}
        >
          <Field label={t('franchise.organizationId')}>
            <TextInput
              value={organizationId}
              onValueChange={setOrganizationId}
              placeholder="xxxxxxxx-xxxx-xxxx-xxxx-xxxxxxxxxxxx"
              autoComplete="off"
              spellCheck={false}
            />
          </Field>
        </DialogForm>
      )}
    </FormButton>
  )
}
