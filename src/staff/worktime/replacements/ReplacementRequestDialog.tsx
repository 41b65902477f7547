/*
 * Asks colleagues to take over a shift, with an optional reason. The candidates come from
 * useCandidates, and the user either asks everyone eligible, which is the default, or ticks people
 * by hand. One rule, mayAsk, decides who counts as eligible for asking everyone and which
 * checkboxes are enabled. Sending goes through useReplacementRequest, which also receives onDone;
 * ask itself does not close the drawer.
 */
import { Check } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Badge,
  Button,
  Checkbox,
  Drawer,
  DrawerContent,
  Field,
  Loaded,
  notify,
  Row,
  Rows,
  Textarea,
  useLast,
} from '@/core/ui'
import { shortTime } from '../hoursOf'
import type { Candidate } from './candidates'
import { type OfferedShift, useCandidates } from './useCandidates'
import { useReplacementRequest } from './useReplacementRequest'
import { wholeDay } from './wholeDay'

/** Offers a shift to colleagues, who answer on their dashboards. */
export function ReplacementRequestDialog({
  open,
  onOpenChange,
  shift,
}: {
  open: boolean
  onOpenChange: (open: boolean) => void
  /**
   * With null the drawer stays shut even if open is true, so a caller may set open before a shift
   * is known.
   */
  shift: OfferedShift | null
}) {
  const { t } = useLanguage()
  // Whether the drawer is open follows shift, but the content follows this value. Request is keyed
  // by the shift's id, so another shift starts with an empty reason and no ticked names.
  const offered = useLast(shift)
  return (
    <Drawer open={open && shift !== null} onOpenChange={onOpenChange}>
      <DrawerContent title={t('replacementRequest.title')} description={t('replacementRequest.description')}>
        {offered && <Request key={offered.id} shift={offered} onDone={() => onOpenChange(false)} />}
      </DrawerContent>
    </Drawer>
  )
}

/**
 * The form for one shift. Its state starts afresh for each shift through the key set above.
 */
function Request({ shift, onDone }: { shift: OfferedShift; onDone: () => void }) {
  const { t } = useLanguage()
  const [reason, setReason] = useState('')
  // Ids ticked by hand. Switching to everyone hides the checkboxes but keeps the ids, so they are
  // ticked again after switching back.
  const [chosen, setChosen] = useState<readonly string[]>([])
  const [toAll, setToAll] = useState(true)
  const [alsoUnavailable, setAlsoUnavailable] = useState(false)
  const found = useCandidates(shift)
  const { send, isPending } = useReplacementRequest(shift, onDone)

  // Empty until the query has data, which also keeps the send button disabled during loading.
  const candidates = found.data?.candidates ?? []
  // Serves the count in the badge and the send button, which is disabled if everyone is to be
  // asked, unavailable people are left out and nobody is available.
  const available = candidates.filter(({ isAvailable }) => isAvailable)
  // Somebody available may be asked at once. Somebody unavailable may be asked only after the
  // second checkbox is ticked, and not if he is busy too.
  const mayAsk = ({ isAvailable, busy }: Candidate) => isAvailable || (alsoUnavailable && !busy)
  const ask = () => {
    // With one candidate available, one merely unavailable and one unavailable and busy, asking
    // everyone reaches one person, or two once unavailable people are included.
    const recipients = toAll ? candidates.filter(mayAsk).map(({ id }) => id) : [...chosen]
    // An empty choice by hand ends here with a message and sends nothing.
    if (!toAll && !recipients.length) return void notify.error(t('replacementRequest.chooseSomebody'))
    return send({ reason, recipients })
  }
  return (
    <>
      <p>
        <b>{wholeDay(shift.date)}</b>
        <br />
        {t('replacementRequest.hours')}: {shortTime(shift.start_time)} - {shortTime(shift.end_time)}
      </p>
      <Field label={t('replacementRequest.reason')} className="my-5">
        <Textarea
          rows={2}
          value={reason}
          onValueChange={setReason}
          placeholder={t('replacementRequest.reasonPlaceholder')}
        />
      </Field>
      <h3 className="flex items-center gap-2">
        {t('replacementRequest.colleagues')}
        <Badge>
          {available.length} / {candidates.length} {t('replacementRequest.ofAvailable')}
        </Badge>
      </h3>
      <Checkbox value={toAll} onValueChange={setToAll} label={t('replacementRequest.toAll')} />
      <div className="pl-8">
        <Checkbox
          value={alsoUnavailable}
          onValueChange={setAlsoUnavailable}
          label={t('replacementRequest.alsoUnavailable')}
        />
      </div>
      <Loaded from={found}>
        {({ hasPositions }) =>
          candidates.length ? (
            <Rows aria-label={t('replacementRequest.colleagues')}>
              {candidates.map((candidate) => (
                <Colleague
                  key={candidate.id}
                  candidate={candidate}
                  hasPositions={hasPositions}
                  choice={
                    toAll
                      ? undefined
                      : {
                          value: chosen.includes(candidate.id),
                          disabled: !mayAsk(candidate),
                          // Drops the id before adding it again, so it cannot appear twice. With a
                          // and b chosen, ticking c gives a, b, c, and unticking a then leaves b,
                          // c.
                          onValueChange: (isChosen) =>
                            setChosen([
                              ...chosen.filter((id) => id !== candidate.id),
                              ...(isChosen ? [candidate.id] : []),
                            ]),
                        }
                  }
                />
              ))}
            </Rows>
          ) : (
            <p className="text-soft">{t('replacementRequest.nobody')}</p>
          )
        }
      </Loaded>
      <ActionBar>
        <Button onClick={onDone}>{t('replacementRequest.cancel')}</Button>
        <Button
          variant="primary"
          busy={isPending}
          disabled={!candidates.length || (toAll && !alsoUnavailable && !available.length)}
          onClick={ask}
        >
          {t(isPending ? 'replacementRequest.sending' : 'replacementRequest.send')}
        </Button>
      </ActionBar>
    </>
  )
}

/**
 * One row of the list. Busy is tested before available, so it decides the label on the right; the
 * tick beside the name depends on isAvailable alone. A matching position is only mentioned and
 * does not affect who may be asked.
 */
function Colleague({
  candidate: { full_name, isAvailable, busy, matchesPosition, availabilityNote },
  hasPositions,
  choice,
}: {
  candidate: Candidate
  /**
   * When false, the note about a matching position is left out whatever matchesPosition says.
   */
  hasPositions: boolean
  /** Without it nobody is picked by hand. */
  choice?: { value: boolean; disabled: boolean; onValueChange: (isChosen: boolean) => void } | undefined
}) {
  const { t } = useLanguage()
  // Also labels the checkbox for screen readers, so a missing name needs a substitute.
  const name = full_name || t('findReplacement.noName')
  return (
    <Row
      title={
        <>
          {name} {isAvailable && <Check aria-hidden className="inline size-4 text-herb" />}
        </>
      }
      note={
        <>
          {availabilityNote}
          {isAvailable && hasPositions && matchesPosition && ` · ${t('replacementRequest.matches')}`}
        </>
      }
      value={
        busy ? (
          <span className="text-red">{t('replacementRequest.busy')}</span>
        ) : isAvailable ? (
          <span className="text-herb">{t('replacementRequest.available')}</span>
        ) : (
          t('replacementRequest.unavailable')
        )
      }
    >
      {choice && <Checkbox {...choice} aria-label={name} />}
    </Row>
  )
}
