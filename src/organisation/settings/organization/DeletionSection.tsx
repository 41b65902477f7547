/*
 * Lists what is lost with an organisation and lets the user delete it after typing a phrase.
 * DeletionSection holds whether the dialog is open; Confirmation, inside the dialog, holds the
 * typed text and calls useDeletion. That hook tells the outcome by a notice and leads to the
 * dashboard after a success, so nothing here waits for its result.
 */
import { Trash2 } from 'lucide-react'
import { useState } from 'react'
import { useOrganization } from '@/core/organisation'
import { SupportLink } from '@/core/routes/SupportLink'
import { useLanguage } from '@/core/texts'
import {
  AlertDialog,
  AlertDialogContent,
  AlertDialogDescription,
  AlertDialogFooter,
  AlertDialogHeader,
  AlertDialogTitle,
  AlertDialogTrigger,
  Button,
  Field,
  Section,
  TextInput,
} from '@/core/ui'
import { useDeletion } from './useDeletion'

/**
 * Each entry is the last part of a text key under settings.deleteOrgDataList, so a new entry needs
 * a text of the same name. `as const` keeps the entries as literal types, and the composed keys
 * with them.
 */
const lost = ['employees', 'branches', 'schedules', 'invoices', 'tasks', 'allOther'] as const

export function DeletionSection() {
  const { t } = useLanguage()
  // Empty while there is no current organisation; the button can still be seen then, but
  // useDeletion ends in an error notice before any request.
  const name = useOrganization().currentOrganization?.name ?? ''
  const [isOpen, setIsOpen] = useState(false)
  return (
    <Section title={t('settings.deleteOrgTitle')}>
      <p>{t('settings.deleteOrgWarning')}</p>
      <ul className="my-2 list-disc pl-5">
        {lost.map((what) => (
          <li key={what}>{t(`settings.deleteOrgDataList.${what}`)}</li>
        ))}
      </ul>
      <p>
        {t('settings.deleteOrgWarningText')} <SupportLink>{t('common.contactForm')}</SupportLink>
      </p>
      <AlertDialog open={isOpen} onOpenChange={setIsOpen}>
        <AlertDialogTrigger>
          <Button icon={Trash2} className="mt-4 text-red">
            {t('settings.deleteOrgButton', { name })}
          </Button>
        </AlertDialogTrigger>
        <AlertDialogContent>
          <AlertDialogHeader>
            <AlertDialogTitle>{t('settings.deleteOrgDialogTitle')}</AlertDialogTitle>
            <AlertDialogDescription>{t('settings.deleteOrgDialogText', { name })}</AlertDialogDescription>
          </AlertDialogHeader>
          <Confirmation onCancel={() => setIsOpen(false)} />
        </AlertDialogContent>
      </AlertDialog>
    </Section>
  )
}

/**
 * Holds the typed text itself, so typing renders this part again and not the whole section.
 */
function Confirmation({ onCancel }: { onCancel: () => void }) {
  const { t } = useLanguage()
  const remove = useDeletion()
  const [typed, setTyped] = useState('')
  // Taken from the texts, so the phrase follows the user's language. The comparison below is
  // exact: another case or a trailing space keeps the button disabled. What was typed also goes
  // along with the request.
  const phrase = t('settings.deleteOrgConfirmPhrase')
  return (
    <>
      <p>{t('settings.deleteOrgConfirmLabel')}</p>
      <p className="my-2 rounded-md bg-paper px-3 py-2 font-bold select-all">{phrase}</p>
      <Field>
        <TextInput
          aria-label={t('settings.deleteOrgConfirmLabel')}
          placeholder={t('settings.deleteOrgConfirmPlaceholder')}
          autoComplete="off"
          spellCheck={false}
          value={typed}
          onValueChange={setTyped}
        />
      </Field>
      <AlertDialogFooter>
        <Button onClick={onCancel}>{t('common.cancel')}</Button>
        <Button variant="danger" icon={Trash2} disabled={typed !== phrase} onClick={() => remove(typed)}>
          {t('settings.deleteOrgPermanently')}
        </Button>
      </AlertDialogFooter>
    </>
  )
}
