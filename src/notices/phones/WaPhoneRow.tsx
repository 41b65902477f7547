/*
 * Draws one employee in the list of numbers, either as plain text with a pencil or with a small
 * form for another WhatsApp number and a note. Which of the two is shown is decided by the parent,
 * while the typed text lives in the form and is lost when that closes.
 */
import { CircleCheck, CircleHelp, CircleX, Pencil } from 'lucide-react'
import { useEffect, useRef, useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, IconButton, notify, TextInput } from '@/core/ui'
import { type EmployeePhone, useUpdateEmployeeWaPhone } from './useEmployeeWaPhones'

export function WaPhoneRow({
  person,
  isEdited,
  onEdit,
  onEnd,
}: {
  person: EmployeePhone
  isEdited: boolean
  onEdit: () => void
  onEnd: () => void
}) {
  const { t } = useLanguage()
  const { employee_name, original_phone, wa_phone, notes, has_whatsapp } = person
  // Null has to be tested first: it is falsy too, and a number nobody checked would otherwise get
  // the cross. For null the data-has attribute is left out, while false is written as "false".
  const Icon = has_whatsapp === null ? CircleHelp : has_whatsapp ? CircleCheck : CircleX
  return (
    <li className={isEdited ? 'wa-edited' : undefined}>
      <Icon aria-hidden className="wa-has" data-has={has_whatsapp ?? undefined} />
      <div>
        <b>{employee_name}</b>
        <span>
          {original_phone || t('notices.phones.noPhone')}
          {wa_phone && <span className="wa-other">WA: {wa_phone}</span>}
        </span>
        {!isEdited && notes && <span>{notes}</span>}
      </div>
      {isEdited ? (
        <OtherNumber person={person} onEnd={onEnd} />
      ) : (
        <IconButton
          variant="plain"
          icon={Pencil}
          label={`${t('notices.phones.edit')}: ${employee_name}`}
          onClick={onEdit}
        />
      )}
    </li>
  )
}

function OtherNumber({ person, onEnd }: { person: EmployeePhone; onEnd: () => void }) {
  const { t } = useLanguage()
  const first = useRef<HTMLInputElement>(null)
  // Runs once per mount, and the form is mounted anew whenever the row is opened, so the cursor
  // lands in the number field every time.
  useEffect(() => first.current?.focus(), [])
  // Starts from the other number, then the card's, then empty. Saving the card's number untouched
  // stores no other number, because the update hook compares the two.
  const [phone, setPhone] = useState(person.wa_phone ?? person.original_phone ?? '')
  const [notes, setNotes] = useState(person.notes ?? '')
  // Closing hangs on this callback and not on the submit, so the typed text stays in place while
  // the save is running.
  const save = useUpdateEmployeeWaPhone(() => {
    notify.success(t('notices.phones.saved'))
    onEnd()
  })
  return (
    <form
      className="wa-number"
      onSubmit={(event) => {
        // Without this the browser would submit the form itself and reload the page.
        event.preventDefault()
        save.mutate({ person, wa_phone: phone, notes })
      }}
    >
      <TextInput
        type="tel"
        ref={first}
        aria-label={t('notices.phones.other')}
        placeholder={t('notices.phones.otherSuch')}
        value={phone}
        onValueChange={setPhone}
      />
      <TextInput
        aria-label={t('notices.phones.note')}
        placeholder={t('notices.phones.note')}
        value={notes}
        onValueChange={setNotes}
      />
      <Button onClick={onEnd}>{t('common.cancel')}</Button>
      <Button variant="primary" type="submit" busy={save.isPending}>
        {t('common.save')}
      </Button>
    </form>
  )
}
