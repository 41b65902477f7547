/*
 * Shows a form whose values live in local state and become one tracker when it is submitted.
 * Submitting runs save, which hands the values as typed to the mutation from useAddKeywordTracker;
 * trimming and lower-casing happen there. Success clears the two text fields and calls onClose,
 * while a failure leaves the dialog open with everything still filled in.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import {
  Button,
  Dialog,
  DialogContent,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Field,
  Select,
  TextInput,
} from '@/core/ui'
import { type GoogleConnection, placeName } from '../connection/useGoogleReviewsCredentials'
import { useAddKeywordTracker } from './useKeywordTrackers'

const frequencies = ['daily', 'weekly'] as const

/** Listing and frequency stay for the next phrase, and whatever was not added. */
export function AddKeywordTrackerDialog({
  open,
  connections,
  onClose,
}: {
  open: boolean
  connections: readonly GoogleConnection[]
  onClose: () => void
}) {
  const { t } = useLanguage()
  const add = useAddKeywordTracker()
  const [chosen, setChosen] = useState<string | null>(null)
  const [keyword, setKeyword] = useState('')
  const [location, setLocation] = useState('')
  const [frequency, setFrequency] = useState<(typeof frequencies)[number]>('daily')
  // With nothing chosen, or when the chosen id has left the list, the first connection counts. For
  // connections A and B and chosen null this gives A, so the Select shows A and save uses it
  // without a click. It is undefined only for an empty list.
  const connection = connections.find(({ id }) => id === chosen) ?? connections[0]
  // Spaces alone do not count as filled in, and a running insert blocks a second one.
  const canAdd = Boolean(keyword.trim() && location.trim() && connection) && !add.isPending
  const save = () => {
    // Past this line a connection is certain, which the ! below relies on.
    if (!canAdd) return
    const tracker = { credentials_id: connection!.id, keyword, location_name: location, check_frequency: frequency }
    add.mutate(tracker, {
      onSuccess: () => {
        setKeyword('')
        setLocation('')
        onClose()
      },
    })
  }
  return (
    <Dialog open={open} onOpenChange={onClose}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>{t('keywordRanks.add')}</DialogTitle>
        </DialogHeader>
        <form
          className="k-form"
          onSubmit={(event) => {
            // Without preventDefault the browser would submit the form itself and reload the page.
            // React events bubble along the component tree even out of a portal, so
            // stopPropagation keeps this submit from a form around the dialog.
            event.preventDefault()
            event.stopPropagation()
            save()
          }}
        >
          {connections.length > 1 && (
            <Field label={t('keywordRanks.place')}>
              <Select
                options={connections.map((one) => ({ value: one.id, label: placeName(one) }))}
                value={connection!.id}
                onValueChange={setChosen}
              />
            </Field>
          )}
          <Field label={t('keywordRanks.keyword')} help={t('keywordRanks.keywordHelp')} required>
            <TextInput placeholder={t('keywordRanks.keywordExample')} value={keyword} onValueChange={setKeyword} />
          </Field>
          <Field label={t('keywordRanks.location')} help={t('keywordRanks.locationHelp')} required>
            <TextInput placeholder={t('keywordRanks.locationExample')} value={location} onValueChange={setLocation} />
          </Field>
          <Field label={t('keywordRanks.frequency')}>
            <Select
              options={frequencies.map((value) => ({ value, label: t(`keywordRanks.${value}`) }))}
              value={frequency}
              onValueChange={setFrequency}
            />
          </Field>
          <p className="k-help">{t('keywordRanks.dialogNote')}</p>
          <DialogFooter>
            <Button onClick={onClose}>{t('common.cancel')}</Button>
            <Button variant="primary" type="submit" disabled={!canAdd} busy={add.isPending}>
              {t('keywordRanks.addTracker')}
            </Button>
          </DialogFooter>
        </form>
      </DialogContent>
    </Dialog>
  )
}
