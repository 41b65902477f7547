/*
 * Reads a company's members page by page and carries out the operator's actions on them. Each
 * action goes through `act`, which marks the member as busy, turns failures into a message and has
 * the member list and the company's details read again. Success messages are left to the actions
 * themselves.
 */
import { keepPreviousData, useQuery, useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import type { Procedures } from '@/core/client/schema'
import { failureText, fetchData, fetchRows } from '@/core/queries'
import { type TextKey, useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'

export const MEMBERS_PAGE_SIZE = 50

export type CompanyMember = Procedures['get_company_members']['rows']['row']
export type MemberStatus = 'active' | 'inactive' | 'all'

export const useMembers = (companyId: string, search: string, status: MemberStatus, page: number) =>
  useQuery({
    queryKey: ['organization-members', companyId, search, status, page],
    // An empty search and the status 'all' are sent as null, meaning no filter. Pages count from
    // 1, so page 3 starts at offset 100.
    queryFn: () =>
      fetchRows(
        backendClient.call('get_company_members', {
          p_org_id: companyId,
          p_search: search || null,
          p_status: status === 'all' ? null : status,
          p_limit: MEMBERS_PAGE_SIZE,
          p_offset: (page - 1) * MEMBERS_PAGE_SIZE,
        }),
      ),
    staleTime: 60_000,
    placeholderData: keepPreviousData,
  })

/** Lets in people who are locked out. One thing at a time is under way. */
export function useMemberActions(companyId: string) {
  const { t } = useLanguage()
  const queryClient = useQueryClient()
  const [busyWith, setBusyWith] = useState<string | null>(null)

  // Gives back the answer, or null after a failure that has already been reported. Callers test it
  // for truth, so `ask` must yield something truthy on success.
  async function act<Answer extends { error?: string } | null | void>(
    { user_id }: CompanyMember,
    ask: () => Promise<Answer>,
    failed: TextKey,
  ): Promise<Answer | null> {
    setBusyWith(user_id)
    try {
      const answer = await ask()
      // An answer can arrive without a failed request and still carry an error; throwing sends it
      // down the same path as the rest.
      if (answer?.error) throw new Error(answer.error)
      // The keys stop at the company's id and so match each search, status and page of the list.
      // Waiting here keeps the member busy until the rows on screen are fresh.
      await Promise.all(
        ['organization-members', 'organization-details'].map((key) =>
          queryClient.invalidateQueries({ queryKey: [key, companyId] }),
        ),
      )
      return answer
    } catch (error) {
      notify.error(t(failed, { reason: failureText(error) }))
      return null
    } finally {
      setBusyWith(null)
    }
  }

  return {
    busyWith,
    activate: async (member: CompanyMember) => {
      const body = { userId: member.user_id }
      const ask = () => fetchData(backendClient.invoke('admin-confirm-user', { body }))
      if (await act(member, ask, 'operator.members.activationFailed')) notify.success(t('operator.members.activated'))
    },
    mailReset: async (member: CompanyMember) => {
      const body = { action: 'send_reset_email', email: member.email! } as const
      const ask = () => fetchData(backendClient.invoke('admin-reset-password', { body }))
      if (await act(member, ask, 'operator.members.failed')) notify.success(t('operator.members.resetSent'))
    },
    /** The new password, to be passed on: nobody can read it again. */
    makePassword: async (member: CompanyMember): Promise<string | null> => {
      // Both the id and the address go along, as the backend refuses a pair that does not belong
      // together.
      const body = { action: 'generate_new_password', userId: member.user_id, email: member.email! } as const
      const ask = () => fetchData(backendClient.invoke('admin-reset-password', { body }))
      return (await act(member, ask, 'operator.members.failed'))?.newPassword ?? null
    },
    remove: async (member: CompanyMember) => {
      const ask = async () => {
        await fetchData(
          backendClient.call('admin_remove_org_member', { p_org_id: companyId, p_target_user_id: member.user_id }),
        )
        // The procedure's own answer is not used. Without this object `act` would return nothing,
        // and a removal that worked would pass without its message.
        return {}
      }
      if (await act(member, ask, 'operator.members.removalFailed')) notify.success(t('operator.members.removed'))
    },
  }
}
