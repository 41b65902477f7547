/*
 * Shows a drawer in which somebody writes what was done about an alert, and passes the text to
 * `acknowledge`. The text in `action` is the one source: which usual sentences count as picked is
 * read out of it at every drawing, and picking writes back into it, so tapping and typing can be
 * mixed. The parent holds what is open, and a finished save reaches it through `onClose`.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { ActionBar, Button, Drawer, DrawerContent, Field, MultiStrip, Textarea, useLast } from '@/core/ui'
import { type Answered, useReadingWrites } from './useReadingWrites'

/** An alert to answer, and what it says. */
export type Unanswered = { of: Answered; text: string }

/** What was done about a temperature out of range; saying so ends its alert. */
export function ActionDrawer({
  branchId,
  opened,
  onClose,
}: {
  branchId: string
  opened: Unanswered | null
  onClose: () => void
}) {
  const { t } = useLanguage()
  const shown = useLast(opened)
  return (
    <Drawer open={opened !== null} onOpenChange={onClose}>
      {shown && (
        <DrawerContent title={t('haccp.acknowledgeAlert')} description={shown.text}>
          <Action branchId={branchId} of={shown.of} onDone={onClose} />
        </DrawerContent>
      )}
    </Drawer>
  )
}

/**
 * Text keys below `haccp.`; what gets compared and stored is the translated sentence, not the key.
 */
const usual = ['goodsMoved', 'goodsThrownAway', 'serviceCalled', 'doorWasOpen'] as const

function Action({ branchId, of, onDone }: { branchId: string; of: Answered; onDone: () => void }) {
  const { t } = useLanguage()
  const { acknowledge } = useReadingWrites(branchId)
  const [action, setAction] = useState('')
  const [isLate, setLate] = useState(false)
  const sentences = usual.map((key) => t(`haccp.${key}`))
  // A sentence counts as picked while the text holds it with its full stop, so editing it by hand
  // also unpicks it.
  const said = sentences.filter((sentence) => action.includes(`${sentence}.`))
  // Keeps free text while sentences come and go. With `A. more` written and only B chosen, `A.` is
  // cut out, `more` is kept and the result is `more B.`
  const say = (chosen: string[]) => {
    const added = chosen.filter((sentence) => !said.includes(sentence)).map((sentence) => `${sentence}.`)
    const kept = said
      .filter((sentence) => !chosen.includes(sentence))
      .reduce((text, sentence) => text.replace(`${sentence}.`, ''), action)
    setAction([kept.trim(), ...added].filter(Boolean).join(' ').replace(/ {2,}/g, ' '))
  }
  const save = async () => {
    const answer = await acknowledge(of, action)
    // An alert answered meanwhile leaves the drawer open with an error at the field, and the typed
    // text stays.
    setLate(answer === 'answered before')
    if (answer === 'done') onDone()
  }
  return (
    <>
      <div className="k-form" data-unsaved={action ? '' : undefined}>
        <MultiStrip
          aria-label={t('haccp.usualActions')}
          options={sentences.map((sentence) => ({ value: sentence, label: sentence }))}
          value={said}
          onValueChange={say}
        />
        <Field label={t('haccp.correctiveAction')} error={isLate && t('haccp.answeredBefore')}>
          <Textarea rows={4} value={action} onValueChange={setAction} />
        </Field>
      </div>
      <ActionBar>
        <Button variant="primary" onClick={save}>
          {t('haccp.confirmAndSave')}
        </Button>
      </ActionBar>
    </>
  )
}
