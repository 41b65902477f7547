/*
 * Registers a new tag from a typed or scanned number and an optional description. The form and the
 * scanner take turns on screen, while both texts live in the component above them, so a
 * description already typed survives a scan. A scanned number only fills the field; the user still
 * has to submit it.
 */
import { Nfc } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, Field, IconButton, Section, TextInput } from '@/core/ui'
import { NFCScanner } from '@/staff/worktime'
import type { useTagChanges } from './useNfcTags'

/** A tag's number is typed, or read from the tag itself. */
export function AddTag({ add }: { add: ReturnType<typeof useTagChanges>['add'] }) {
  const { t } = useLanguage()
  const [isScanning, setIsScanning] = useState(false)
  const [serial, setSerial] = useState('')
  const [description, setDescription] = useState('')

  const save = () =>
    add.mutate(
      { tag_id: serial, description },
      {
        // Cleared only on success, so after a failure both texts are still there for another try.
        onSuccess: () => {
          setSerial('')
          setDescription('')
        },
      },
    )
  // Closing the scanner brings back the form, now with the scanned number in it.
  const take = (scanned: string) => {
    setSerial(scanned)
    setIsScanning(false)
  }
  return (
    <Section title={t('branchNfcTags.addNewTag')}>
      {isScanning ? (
        <div className="grid gap-3">
          <NFCScanner onScanSuccess={take} />
          <Button onClick={() => setIsScanning(false)}>{t('branchNfcTags.cancelScan')}</Button>
        </div>
      ) : (
        <form
          className="grid gap-4"
          onSubmit={(event) => {
            // Keeps the browser from sending the form itself and loading the page anew.
            event.preventDefault()
            // React passes submit events up the component tree, even out of a dialog drawn
            // elsewhere in the page, so a form further up would take this one for its own.
            event.stopPropagation()
            // The Enter key may get here too, so an empty number and a second submit during a
            // running one are stopped here as well as at the button.
            if (serial.trim() && !add.isPending) save()
          }}
        >
          <Field label={t('branchNfcTags.tagId')} help={t('branchNfcTags.form')}>
            <div className="flex gap-2">
              <TextInput
                className="flex-1"
                autoComplete="off"
                spellCheck={false}
                placeholder={t('branchNfcTags.enterOrScan')}
                value={serial}
                onValueChange={setSerial}
              />
              <IconButton
                variant="quiet"
                icon={Nfc}
                label={t('branchNfcTags.scan')}
                onClick={() => setIsScanning(true)}
              />
            </div>
          </Field>
          <Field label={t('branchNfcTags.descriptionOptional')}>
            <TextInput
              placeholder={t('branchNfcTags.descriptionPlaceholder')}
              value={description}
              onValueChange={setDescription}
            />
          </Field>
          <Button type="submit" variant="primary" disabled={!serial.trim()} busy={add.isPending}>
            {t(add.isPending ? 'branchNfcTags.adding' : 'branchNfcTags.addTag')}
          </Button>
        </form>
      )}
    </Section>
  )
}
