/*
 * Shows one message in a drawer that is open as long as the parent passes a message. What the
 * sender told is listed in the order of MESSAGE_FIELDS, with the chat below it if there was one.
 * Deletion asks first; once it has succeeded, the mutation calls onClose, and the parent then
 * clears its message.
 */
import { Trash2 } from 'lucide-react'
import { formatMoment } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { ActionBar, Button, confirm, Drawer, DrawerContent, Facts, Section, useLast } from '@/core/ui'
import { MESSAGE_FIELDS, writeField } from './fields'
import { type OperatorMessage, useMessageRemoval } from './useMessages'

export function MessageDetails({ message, onClose }: { message: OperatorMessage | null; onClose: () => void }) {
  const { t } = useLanguage()
  // Whether the drawer is open follows message, while its content follows shown, so the text can
  // remain in place as the drawer closes.
  const shown = useLast(message)
  const removal = useMessageRemoval(onClose)
  const removeAfterQuestion = async ({ id }: OperatorMessage) => {
    const isMeant = await confirm({
      title: t('operator.messages.remove'),
      text: t('operator.messages.removeText'),
      action: t('common.delete'),
    })
    if (isMeant) removal.mutate(id)
  }
  return (
    <Drawer open={message !== null} onOpenChange={(open) => !open && onClose()}>
      <DrawerContent
        title={shown && t(`operator.messages.kind.${shown.kind}`)}
        description={shown && formatMoment(shown.created_at)}
      >
        {shown && (
          <>
            <Facts
              facts={MESSAGE_FIELDS.map((field) => {
                const value = shown.told[field]
                // A field that is missing or empty yields false in place of a label and its value.
                if (!value) return false
                // The address was typed by a visitor; encoded, a ? or & in it stays part of the
                // address and can't add a subject or text to the mail. Other values keep their
                // line breaks.
                const content =
                  field === 'email' ? (
                    <a href={`mailto:${encodeURIComponent(value)}`}>{value}</a>
                  ) : (
                    <span className="whitespace-pre-wrap">{writeField(field, value)}</span>
                  )
                return [t(`operator.messages.field.${field}`), content]
              })}
            />
            {shown.talk && (
              <Section title={t('operator.messages.talk')}>
                <p className="whitespace-pre-wrap">{shown.talk}</p>
              </Section>
            )}
            <ActionBar>
              <Button icon={Trash2} busy={removal.isPending} onClick={() => void removeAfterQuestion(shown)}>
                {t('operator.messages.remove')}
              </Button>
            </ActionBar>
          </>
        )}
      </DrawerContent>
    </Drawer>
  )
}
