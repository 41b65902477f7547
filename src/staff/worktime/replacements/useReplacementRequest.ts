/*
 * Stores a request for a replacement and then asks the backend to write to the chosen colleagues.
 * The insert decides the outcome: when it fails, no letters are asked for and an error is shown;
 * when it succeeds, the lists of requests are refreshed and `onSent` is called. The sending of
 * letters is not awaited, so the result does not depend on it.
 */
import { useMutation, useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { failureText } from '@/core/queries'
import { useSignedIn } from '@/core/signedIn'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import type { OfferedShift } from './useCandidates'

/** Offers a shift to colleagues and lets them know. Sent again because no answer came, it stays one request. */
export function useReplacementRequest(shift: OfferedShift, onSent: () => void) {
  const { t } = useLanguage()
  const client = useQueryClient()
  const userId = useSignedIn().user?.id
  // Made once and kept through every render, so a second try inserts the same id. A new id for
  // each try could leave two requests when only the answer to the first was lost.
  const [id] = useState(() => crypto.randomUUID())

  const sendReplacementRequest = async ({ reason, recipients }: { reason: string; recipients: string[] }) => {
    // The user only has to be signed in; the requester stored below is the holder of the shift,
    // who may be somebody else when a manager offers it.
    if (!userId) throw new Error(t('replacementRequest.incomplete'))
    const { start_time, end_time } = shift
    const { error } = await backendClient.from('shift_replacements').insert({
      id,
      schedule_id: shift.id,
      organization_id: shift.organization_id,
      branch_id: shift.branch_id,
      requester_id: shift.user_id,
      shift_date: shift.date,
      start_time,
      end_time,
      reason: reason.trim() || null,
      status: 'pending',
    })
    // 23505 is PostgreSQL's unique violation. After a lost answer it means that the request is
    // already stored, so it counts as sent and goes on to the letters.
    if (error && error.code !== '23505') throw error
    // the request stands on the dashboard, whether or not the letters go out
    if (recipients.length)
      void backendClient.invoke('send-replacement-notification', {
        body: {
          replacementId: id,
          targetUserIds: recipients,
          shiftDate: shift.date,
          startTime: start_time,
          endTime: end_time,
          requesterName: shift.profiles?.full_name || t('replacementRequest.employee'),
        },
      })
  }
  const { mutateAsync, isPending } = useMutation({
    mutationFn: sendReplacementRequest,
    onSuccess: () => {
      void client.invalidateQueries({ queryKey: ['shift-replacements'] })
      notify.success(t('replacementRequest.sent'))
      onSent()
    },
    // `failureText` may come back empty; the general words then stand in its place.
    onError: (error) =>
      notify.error(`${t('replacementRequest.error')}: ${failureText(error) || t('replacementRequest.notSent')}`),
  })
  return {
    isPending,
    /** Settles once it is over, well or not. */
    send: (wanted: Parameters<typeof sendReplacementRequest>[0]) => mutateAsync(wanted).catch(() => {}),
  }
}
