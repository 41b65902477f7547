/*
 * Lets someone save, share and clear the terminal logs of certification tests, in a section that
 * starts folded and exists only where the EServiceTerminal plugin is found. Unfolding it mounts
 * the inner part, and only then is the list of saved tests read. The actions and the busy state
 * come from useCertificationLogs, while the typed test number is held here.
 */
import { useState } from 'react'
import { findPlugin } from '@/core/native'
import { useLanguage } from '@/core/texts'
import { Badge, Button, confirm, Field, notify, Section, TextInput } from '@/core/ui'
import { formatByteSize } from './formatByteSize'
import { useCertificationLogs } from './useCertificationLogs'

/** Collects the logs by which the terminals' network certifies the till; only where a till reaches such a terminal. */
export const CertificationLogCollector = () => findPlugin('EServiceTerminal') && <Collector />

/**
 * Kept apart from the plugin check above, so its hooks run only where the plugin is present.
 */
function Collector() {
  const { t } = useLanguage()
  const [isOpen, setOpen] = useState(false)
  // Folding the section unmounts the inner part, so a number typed but not saved is lost, and
  // unfolding it reads the list again.
  return (
    <Section
      beside
      title={t('terminalSettings.logs.title')}
      tools={
        <Button variant="plain" aria-expanded={isOpen} onClick={() => setOpen(!isOpen)}>
          {t(isOpen ? 'terminalSettings.logs.close' : 'terminalSettings.logs.open')}
        </Button>
      }
    >
      <p className="text-soft">{t('terminalSettings.logs.about')}</p>
      {isOpen && <Tests />}
    </Section>
  )
}

function Tests() {
  const { t, count } = useLanguage()
  // Always true, since this component is mounted only while the section is open.
  const { tests, isBusy, capture, share, clear } = useCertificationLogs(true)
  const [number, setNumber] = useState('')

  // Spaces around the number are cut: " 12 " is saved as "12", and blanks alone bring up an error
  // without reaching the plugin. The field is emptied only when capture resolves to true, so after
  // a failure the number is still there for another try.
  const save = async () => {
    const label = number.trim()
    if (!label) notify.error(t('terminalSettings.logs.numberMissing'))
    else if (await capture(label)) setNumber('')
  }
  // Clearing names no single test, it goes for the saved logs as a whole, so it waits for a yes.
  const ask = async () => {
    const isSure = await confirm({
      title: t('terminalSettings.logs.clearQuestion'),
      text: t('terminalSettings.logs.clearNote'),
      keep: t('terminalSettings.logs.clearKeep'),
      action: t('terminalSettings.logs.clearAction'),
    })
    if (isSure) await clear()
  }
  // Adds raw bytes and rounds once at the end. Two tests of 600 bytes each show as 1 kB, and their
  // sum of 1200 bytes also shows as 1 kB, not 2.
  const bytes = tests.reduce((sum, test) => sum + test.bytes, 0)
  return (
    <div className="grid gap-4 pt-3">
      <p className="text-sm text-soft">{t('terminalSettings.logs.order')}</p>
      <form
        className="flex flex-wrap items-end gap-3"
        onSubmit={(event) => {
          // Keeps the browser from submitting the form itself, which would reload the page.
          event.preventDefault()
          // Holds off a second save if the form is submitted while an action is still running.
          if (!isBusy) void save()
        }}
      >
        <Field label={t('terminalSettings.logs.number')} className="min-w-0 flex-1 basis-48">
          <TextInput
            value={number}
            onValueChange={setNumber}
            placeholder={t('terminalSettings.logs.numberExample')}
            disabled={isBusy}
          />
        </Field>
        <Button type="submit" busy={isBusy}>
          {t('terminalSettings.logs.save')}
        </Button>
      </form>
      {tests.length === 0 ? (
        <p>{t('terminalSettings.logs.none')}</p>
      ) : (
        <div className="grid gap-2">
          <p className="flex flex-wrap gap-2">
            {tests.map((test) => (
              <Badge key={test.label}>{`${test.label} · ${formatByteSize(test.bytes)}`}</Badge>
            ))}
          </p>
          <p className="text-sm text-soft">
            {t('terminalSettings.logs.sum', {
              tests: count(tests.length, 'terminalSettings.logs.tests'),
              size: formatByteSize(bytes),
            })}
          </p>
        </div>
      )}
      <div className="flex flex-wrap gap-3">
        <Button disabled={isBusy || tests.length === 0} onClick={() => void share()}>
          {t('terminalSettings.logs.share')}
        </Button>
        <Button variant="plain" disabled={isBusy || tests.length === 0} onClick={() => void ask()}>
          {t('terminalSettings.logs.clear')}
        </Button>
      </div>
    </div>
  )
}
