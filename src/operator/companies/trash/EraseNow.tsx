/*
 * Renders the dialog that erases a trashed company at once, ahead of its scheduled day. The parent
 * opens it by passing a company and closes it by passing null. The red button stays disabled until
 * the typed text equals ERASING_PHRASE; the text then goes to onErase, whose boolean answer
 * decides whether the dialog closes or stays for another try.
 */
import { useState } from 'react'
import { inBold, useLanguage } from '@/core/texts'
import {
  AlertDialog,
  AlertDialogContent,
  AlertDialogDescription,
  AlertDialogFooter,
  AlertDialogHeader,
  AlertDialogTitle,
  Button,
  Field,
  TextInput,
  useLast,
} from '@/core/ui'
import { ERASING_PHRASE, type TrashedCompany } from './useTrash'

/** Asks for a phrase that nobody types by mistake. */
export function EraseNow({
  company,
  onErase,
  onClose,
}: {
  company: TrashedCompany | null
  /**
   * Resolves to true when the erasing was accepted; false keeps the dialog open with the phrase
   * still typed.
   */
  onErase: (id: string, phrase: string) => Promise<boolean>
  onClose: () => void
}) {
  const { t, count } = useLanguage()
  const shown = useLast(company)
  // Compared as typed, with no trimming or change of case, so a trailing space keeps the button
  // disabled.
  const [phrase, setPhrase] = useState('')
  const [isSending, setSending] = useState(false)
  const erase = async () => {
    setSending(true)
    // The assertion holds because the button that calls this is rendered only when shown is set. A
    // rejection also ends the busy state, but then onClose is not reached.
    if (await onErase(shown!.id, phrase).finally(() => setSending(false))) onClose()
  }
  return (
    <AlertDialog open={company !== null} onOpenChange={(open) => !open && onClose()}>
      {shown && (
        <AlertDialogContent>
          <AlertDialogHeader>
            <AlertDialogTitle>{t('operator.trash.eraseTitle')}</AlertDialogTitle>
            <AlertDialogDescription>
              {inBold(
                t('operator.trash.eraseText', {
                  name: shown.name,
                  people: count(shown.member_count, 'operator.trash.people'),
                  branches: count(shown.branch_count, 'operator.trash.branches'),
                }),
              )}
            </AlertDialogDescription>
          </AlertDialogHeader>
          <p>{t('operator.trash.typePhrase')}</p>
          <p className="my-2 rounded-md bg-paper px-3 py-2 font-bold select-all">
            <code>{ERASING_PHRASE}</code>
          </p>
          <Field>
            <TextInput
              aria-label={t('operator.trash.typePhrase')}
              placeholder={t('operator.trash.phrase')}
              autoComplete="off"
              spellCheck={false}
              value={phrase}
              onValueChange={setPhrase}
            />
          </Field>
          <AlertDialogFooter>
            <Button onClick={onClose}>{t('common.cancel')}</Button>
            <Button variant="danger" disabled={phrase !== ERASING_PHRASE} busy={isSending} onClick={() => void erase()}>
              {t('operator.trash.eraseNow')}
            </Button>
          </AlertDialogFooter>
        </AlertDialogContent>
      )}
    </AlertDialog>
  )
}
