import { useMutation, useMutationState, useQueryClient } from '@tanstack/react-query'
import { useCallback } from 'react'
import { type TextKey, translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { describeFunctionError } from './describeFunctionError'

export type AnswerName = 'accept' | 'deny' | 'cancel' | 'markReady' | 'updateReadyTime' | 'updateDeliveryStatus'

const ANSWERING = 'delivery-answer'
/** All that tells where an order stands, on the board and at the till. */
const TOLD_BY = ['delivery-orders', 'delivery-dashboard', 'delivery-orders-for-pos']

/**
 * What staff tell a platform about an order, with what the screen says of it. Gives whether it was taken: a button that
 * returns this takes no second press meanwhile.
 */
export function useAnswer<Variables extends { orderId: string }>(
  name: AnswerName,
  send: (answer: Variables) => Promise<void>,
  /** what follows here once the platform has taken it */
  goOn?: (answer: Variables) => Promise<void>,
  /** what staff read then */
  done: TextKey | ((answer: Variables) => TextKey) = `deliveryOrder.done.${name}`,
) {
  const queryClient = useQueryClient()
  const { mutateAsync } = useMutation({
    mutationKey: [ANSWERING, name],
    mutationFn: send,
    onSuccess: (_, answer) => {
      notify.success(translate(typeof done === 'string' ? done : done(answer)))
      return goOn?.(answer)
    },
    onError: async (failure) => {
      const reason = await describeFunctionError(failure, translate('deliveryOrder.unknownFailure'))
      notify.error(`${translate(`deliveryOrder.failed.${name}`)}: ${reason}`)
    },
    // what was refused may have changed at the platform meanwhile
    onSettled: () => Promise.all(TOLD_BY.map((key) => queryClient.invalidateQueries({ queryKey: [key] }))),
  })
  return useCallback(
    (answer: Variables) =>
      mutateAsync(answer).then(
        () => true,
        () => false,
      ),
    [mutateAsync],
  )
}

/** Whether a platform is being told this about this order, also when others were answered since. */
export function useRunningAnswers(): (name: AnswerName, orderId: string) => boolean {
  const running = useMutationState({
    filters: { mutationKey: [ANSWERING], status: 'pending' },
    select: ({ options, state }) =>
      `${String(options.mutationKey?.[1])} ${(state.variables as { orderId: string }).orderId}`,
  })
  return (name, orderId) => running.includes(`${name} ${orderId}`)
}
