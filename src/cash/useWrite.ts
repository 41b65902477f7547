import { useQueryClient } from '@tanstack/react-query'
import { useRef } from 'react'
import type { BackendError } from '@/core/client/connection'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'

/** What shows registers, their balances or their movements, here and in other rooms. */
const shown = [
  'cash-registers-paginated',
  'cash-register',
  'cash-transactions',
  'cash-registers',
  'cash-registers-for-shift',
  'safe-registers',
  'pending-branch-transfers',
  'org-pending-branch-transfers',
]

const UNANSWERED = 'cash-unanswered'

/** The same id for the same entries: sent once more because no answer came, cash does not move twice. */
export function useIds() {
  const last = useRef({ entries: '', id: '' })
  return {
    idFor: (entries: object): string => {
      const written = JSON.stringify(entries)
      if (last.current.entries !== written) last.current = { entries: written, id: crypto.randomUUID() }
      return last.current.id
    },
    /** Once it is done, the same amount once more is another movement. */
    forget: () => void (last.current = { entries: '', id: '' }),
  }
}

/** For what moves cash: says how it went and reads anew what shows it. True when it is done. */
export function useWrite() {
  const { t } = useLanguage()
  const queryClient = useQueryClient()
  const { idFor, forget } = useIds()
  const renew = async () => {
    await Promise.all(shown.map((key) => queryClient.invalidateQueries({ queryKey: [key] })))
  }
  return {
    renew,
    write: async (
      call: PromiseLike<{ error: BackendError | null }>,
      success: string,
      failure: string,
      known: Record<string, string> = {},
    ): Promise<boolean> => {
      let { error } = await call
      if (error?.status === 0) {
        // perhaps only the answer was lost; what is asked twice is done once
        await new Promise((resolve) => setTimeout(resolve, 1000))
        ;({ error } = await call)
      }
      // also after a failure: somebody else may have been quicker
      void renew()
      // whoever obeyed it, or did without, would book twice by reading it on
      if (error?.status !== 0) notify.dismiss(UNANSWERED)
      if (!error) {
        forget()
        notify.success(success)
      } else if (error.status === 0) notify.error(t('cash.unanswered'), { id: UNANSWERED })
      else notify.error(known[error.code] ?? `${failure}: ${failureText(error)}`)
      return !error
    },
    idFor,
  }
}
