/*
 * Shows one NFC tag of a branch, either as a plain row with its number and description or as a
 * small form for the description. The parent decides which of the two through isEdited, while the
 * typed text lives in the row itself. The pencil copies the stored description into that text
 * before it asks the parent to open the form; saving or cancelling asks the parent to close it.
 * The changes themselves come in ready-made as mutations.
 */
import { Check, Pencil, Trash2, X } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { confirm, IconButton, Row, TextInput } from '@/core/ui'
import type { NfcTag, useTagChanges } from './useNfcTags'

/**
 * Kept outside the component so that the ref stays the same function between renders. React then
 * calls it when the field appears and again with null when it goes, not after each letter typed.
 */
const takeFocus = (field: HTMLInputElement | null) => field?.focus()

export function TagRow({
  tag: { id, tag_id, description },
  changes: { describe, remove },
  isEdited,
  onEdit,
}: {
  tag: NfcTag
  changes: ReturnType<typeof useTagChanges>
  isEdited: boolean
  onEdit: (isEdited: boolean) => void
}) {
  const { t } = useLanguage()
  const [typed, setTyped] = useState('')
  const number = <code className="font-mono">{tag_id}</code>
  // The form closes only on success, so a refused or failed save leaves the typed text in place
  // for another attempt.
  const save = () => describe.mutate({ id, description: typed }, { onSuccess: () => onEdit(false) })

  const ask = async () => {
    // A tag without a description shows its number alone, with no trailing comma, because the
    // empty part is filtered out.
    const isSure = await confirm({
      title: t('branchNfcTags.confirmDelete'),
      text: [tag_id, description].filter(Boolean).join(', '),
      action: t('branchNfcTags.remove'),
    })
    if (isSure) remove.mutate(id)
  }
  if (isEdited)
    return (
      <Row
        title={number}
        note={
          <TextInput
            ref={takeFocus}
            className="my-1 w-full"
            aria-label={t('branchNfcTags.descriptionOptional')}
            placeholder={t('branchNfcTags.addDescription')}
            value={typed}
            onValueChange={setTyped}
            onKeyDown={(event) => event.key === 'Enter' && save()}
          />
        }
      >
        <IconButton icon={Check} label={t('common.save')} disabled={describe.isPending} onClick={save} />
        <IconButton icon={X} label={t('common.cancel')} onClick={() => onEdit(false)} />
      </Row>
    )
  return (
    <Row title={number} note={description || <i>{t('branchNfcTags.noDescription')}</i>}>
      <IconButton
        icon={Pencil}
        label={t('branchNfcTags.describe', { tag: tag_id })}
        onClick={() => {
          // Starts again from the stored description each time, so text left over from a cancelled
          // edit does not come back.
          setTyped(description ?? '')
          onEdit(true)
        }}
      />
      <IconButton
        icon={Trash2}
        label={t('branchNfcTags.removeNamed', { tag: tag_id })}
        disabled={remove.isPending}
        onClick={ask}
      />
    </Row>
  )
}
