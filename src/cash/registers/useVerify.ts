import { useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { useWrite } from '../useWrite'
import type { Movement } from './records'

/** The tick that says that a movement agrees with its paper; it stands at once. */
export function useVerify() {
  const { t } = useLanguage()
  const { renew } = useWrite()
  const [set, remember] = useState<Record<string, boolean>>({})
  const mark = (id: string, value: boolean | undefined) =>
    remember(({ [id]: _last, ...others }) => (value === undefined ? others : { ...others, [id]: value }))
  return {
    valueOf: ({ transaction_id, is_verified }: Movement) => set[transaction_id] ?? is_verified,
    set: async ({ transaction_id: id }: Movement, value: boolean) => {
      mark(id, value)
      const { error } = await backendClient
        .from('cash_transactions')
        .update({ is_verified: value })
        .eq('id', id)
        .select(['id'])
        .single()
      if (error) {
        console.error('[CashRegisterDetails] Verification error:', error)
        notify.error(t('cash.verificationError'))
        // reading anew may take as long as the network is away
        mark(id, undefined)
      }
      await renew()
      mark(id, undefined)
    },
  }
}
