/*
 * Reads, creates and changes the form of a branch. The query gives the newest row, and writes
 * renew it through the shared key prefix. Single settings are written directly, while template and
 * texts go through a draft that shows changes at once and saves them in the background, one save
 * at a time.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query'
import { useRef, useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import type { Update } from '@/core/client/tables'
import { fetchData, fetchRows, newestRow } from '@/core/queries'
import { useChange } from '@/core/queries/useChange'
import { useChangeOnce } from '@/core/queries/useChangeOnce'
import { useLanguage } from '@/core/texts'
import { changesOf, notify } from '@/core/ui'
import type { GoogleConnection } from '../connection/useGoogleReviewsCredentials'
import { FORM_TEXT_FIELDS } from '../guestPage/layouts/languages'

/**
 * The prefix of the query keys here: renewing it reaches the forms of all branches, as the branch
 * id comes after it.
 */
const FORMS = ['review_collection_forms']

/**
 * A branch may have several rows; the latest created one counts. With none the result is null,
 * since a query must not resolve to undefined.
 */
const readForm = (branchId: string) =>
  fetchRows(
    backendClient
      .from('review_collection_forms')
      .select([
        'id',
        'token',
        'slug',
        'is_active',
        'template_id',
        'template_texts',
        'google_redirect_threshold',
        ...FORM_TEXT_FIELDS,
        'logo_url',
      ])
      .eq('branch_id', branchId)
      .order('created_at', 'desc')
      .limit(1),
  ).then(([form]) => form ?? null)

/** The form on which guests rate a branch. */
export type CollectionForm = NonNullable<Awaited<ReturnType<typeof readForm>>>

export const useCollectionForm = (branchId: string) =>
  useQuery({ queryKey: [...FORMS, branchId], queryFn: () => readForm(branchId) })

export function useCreateForm({ id, branch_id }: GoogleConnection) {
  const { t } = useLanguage()
  return useChangeOnce(
    () =>
      fetchData(
        backendClient.from('review_collection_forms').insert({
          branch_id,
          google_credentials_id: id,
          // guests read them in Polish whatever the staff's language is
          form_title: 'Smakowało?',
          subtitle_text: 'Pomóż innym gościom nas znaleźć — zostaw opinię w Google.',
          button_text: '',
          template_id: 'classic',
        }),
      ),
    { renews: [FORMS], done: t('googleReviews.forms.created'), failed: t('googleReviews.forms.notCreated') },
  )
}

const write = (id: string, values: Update<'review_collection_forms'>) =>
  fetchData(backendClient.from('review_collection_forms').update(values).eq('id', id))

/** Saves one setting at once. */
export function useFormChange(
  id: string,
  { done, failed }: { done?: string | (() => void); failed?: (error: { code?: string }) => string } = {},
) {
  const { t } = useLanguage()
  return useChange((values: Update<'review_collection_forms'>) => write(id, values), {
    renews: [FORMS],
    done: done ?? t('googleReviews.forms.saved'),
    failed: failed ?? t('googleReviews.forms.notSaved'),
  })
}

type Look = Pick<CollectionForm, 'template_id' | 'template_texts'>
type LookChange = (now: Look) => Partial<Look>

/**
 * Applies the changes in order, each to the result of the one before. Starting from just these two
 * fields keeps the form's other columns out of what is compared and written.
 */
const lookWith = ({ template_id, template_texts }: Look, changes: readonly LookChange[]): Look =>
  changes.reduce((now, change) => ({ ...now, ...change(now) }), { template_id, template_texts })

/**
 * The form with what was changed in its look and texts, which is saved at once, on top of what others have changed. What
 * comes while another save is on its way goes with the next one, and what could not be saved stays in sight and goes with
 * the next change.
 */
export function useFormDraft(form: CollectionForm) {
  const { t } = useLanguage()
  const queryClient = useQueryClient()
  // The ref is what a running save reads, as the state it closed over would be stale; the state is
  // there to draw. Lists are replaced and never mutated, because save compares them by identity.
  const unsaved = useRef<readonly LookChange[]>([])
  const isSaving = useRef(false)
  const [shown, show] = useState<readonly LookChange[]>([])
  const put = (changes: readonly LookChange[]) => {
    unsaved.current = changes
    show(changes)
  }

  async function save(): Promise<void> {
    if (isSaving.current) return
    isSaving.current = true
    try {
      let sent: readonly LookChange[]
      do {
        const now = await newestRow('review_collection_forms', form.id)
        // Taken after the row has arrived, so changes made during that wait go along. If B comes
        // while [A] is being written, the list is [A, B], no longer the one sent, and the loop
        // replays both on a fresh row. A change may thus run several times and must give the same
        // result again.
        sent = unsaved.current
        const changes = changesOf<Look>(now, lookWith(now, sent))
        if (Object.keys(changes).length > 0) await write(form.id, changes)
        // Waits for the renewed form before the draft is dropped, or the old look would flash up
        // in between.
        if (sent === unsaved.current) await queryClient.invalidateQueries({ queryKey: FORMS })
      } while (sent !== unsaved.current)
      // Nothing is awaited between the loop's last test and this, so no change can slip in and be
      // lost.
      put([])
      notify.success(t('googleReviews.forms.saved'))
    } catch (error) {
      console.error('The form was not saved:', error)
      notify.error(t('googleReviews.forms.notSaved'))
    } finally {
      isSaving.current = false
    }
  }

  return {
    current: { ...form, ...lookWith(form, shown) },
    change: (change: LookChange) => {
      put([...unsaved.current, change])
      void save()
    },
  }
}
export type FormDraft = ReturnType<typeof useFormDraft>
