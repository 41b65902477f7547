/*
 * Lists the employees by whether their number has WhatsApp and lets the reader start a new check.
 * The outer component loads the people and runs the check; the inner one sorts them into groups,
 * finds the latest check and remembers which row is open. Those without WhatsApp come first, as
 * they need another number.
 */
import { RefreshCw } from 'lucide-react'
import { useState } from 'react'
import { writeMoment } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Button, Loaded, notify, Section } from '@/core/ui'
import { type EmployeePhone, useCheckWaNumbers, useEmployeeWaPhones } from './useEmployeeWaPhones'
import { WaPhoneRow } from './WaPhoneRow'

export function WaPhonesTab() {
  const { t } = useLanguage()
  const found = useEmployeeWaPhones()
  const check = useCheckWaNumbers((checked) => notify.success(t('notices.phones.checked', { checked })))
  return (
    <Section
      title={t('notices.phones.title')}
      note={t('notices.phones.purpose')}
      className="wa-narrow"
      tools={
        <Button icon={RefreshCw} busy={check.isPending} onClick={() => check.mutate()}>
          {t(check.isPending ? 'notices.phones.checking' : 'notices.phones.check')}
        </Button>
      }
    >
      <Loaded from={found}>{(people) => <Phones people={people} />}</Loaded>
    </Section>
  )
}

function Phones({ people }: { people: EmployeePhone[] }) {
  const { t, locale } = useLanguage()
  // Holds a single employee_id, so opening one row closes the other and drops what was typed
  // there.
  const [edited, setEdited] = useState<string | null>(null)
  // The strict tests keep false and null apart, so each person lands in exactly one group. Of 10
  // people with 6 true, 1 false and 3 null, the summary shows 6, 1 and 3.
  const groups = {
    without: people.filter(({ has_whatsapp }) => has_whatsapp === false),
    unknown: people.filter(({ has_whatsapp }) => has_whatsapp === null),
    with: people.filter(({ has_whatsapp }) => has_whatsapp),
  }
  // Finds the newest check by comparing the timestamps as text, which follows time as long as they
  // share one format and zone. People without a check are skipped; if nobody has one, last stays
  // null and a hint to run the check replaces the summary.
  const last = people.reduce<string | null>(
    (newest, { checked_at: at }) => (at && at > (newest ?? '') ? at : newest),
    null,
  )
  // An empty group gives false, which React does not draw, so its heading goes away too.
  const list = (name: keyof typeof groups, title: string) =>
    groups[name].length > 0 && (
      <>
        <h3 className="mt-6">{title}</h3>
        <ul className="k-rules">
          {groups[name].map((person) => (
            <WaPhoneRow
              key={person.employee_id}
              person={person}
              isEdited={edited === person.employee_id}
              onEdit={() => setEdited(person.employee_id)}
              onEnd={() => setEdited(null)}
            />
          ))}
        </ul>
      </>
    )
  return (
    <>
      {last ? (
        <p className="wa-pulse">
          <span>
            <b>{groups.with.length}</b> {t('notices.phones.have')}
          </span>
          <span data-tone={groups.without.length ? 'wrong' : undefined}>
            <b>{groups.without.length}</b> {t('notices.phones.lack')}
          </span>
          <span>
            <b>{groups.unknown.length}</b> {t('notices.phones.unknown')}
          </span>
        </p>
      ) : (
        <p>{t('notices.phones.none')}</p>
      )}
      {list('without', t('notices.phones.needOther'))}
      {list('unknown', t('notices.phones.notChecked', { number: groups.unknown.length }))}
      {list('with', t('notices.phones.haveTitle', { number: groups.with.length }))}
      {last && (
        <p className="k-help mt-4">
          {t('notices.phones.lastCheck')}: {writeMoment(last, locale, { brief: true })}
        </p>
      )}
    </>
  )
}
