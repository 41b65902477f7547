import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { failureText, fetchData, fetchRows } from '@/core/queries'
import { translate } from '@/core/texts'
import { toast } from '@/core/ui'

const tellFailure = (otherwise: string) => (error: unknown) => {
  const text = failureText(error) || otherwise
  toast({
    title: translate('common.error'),
    description: text.charAt(0).toUpperCase() + text.slice(1),
    variant: 'destructive',
  })
}

export const useTerminalAccounts = (organizationId: string) =>
  useQuery({
    queryKey: ['pos-terminal-logins', organizationId],
    queryFn: () =>
      fetchRows(
        backendClient
          .from('profiles')
          .select(['id', 'full_name', 'email', 'created_at'])
          .eq('organization_id', organizationId)
          .eq('is_pos_terminal', true)
          .order('created_at', 'desc'),
      ),
    enabled: organizationId !== '',
  })

/** Makes an account for a shared till. Its password is in the answer and nowhere else. */
export function useCreateTerminalAccount(organizationId: string, branchId: string) {
  const queryClient = useQueryClient()
  return useMutation({
    mutationFn: async () => {
      const { data, error } = await backendClient.invoke('create-pos-terminal', { body: { organizationId, branchId } })
      if (error) throw error
      return data
    },
    gcTime: 0,
    // the password is shown at once, whatever becomes of the list; where its answer got lost, the account can have another one
    onSettled: () => void queryClient.invalidateQueries({ queryKey: ['pos-terminal-logins', organizationId] }),
    onError: tellFailure(translate('posConfig.accounts.notCreated')),
  })
}

/** A till that was signed out, or whose password somebody else knows, gets another one. */
export const useRenewTerminalPassword = (organizationId: string) =>
  useMutation({
    mutationFn: async (accountId: string) => {
      const { data, error } = await backendClient.invoke('renew-terminal-password', {
        body: { organizationId, accountId },
      })
      if (error) throw error
      return data
    },
    gcTime: 0,
    onError: tellFailure(translate('posConfig.accounts.passwordNotChanged')),
  })

/** Whether a receipt of the branch is voided only with a manager's PIN. */
export const useVoidNeedsPin = (branchId: string) =>
  useQuery({
    queryKey: ['require-manager-pin-void-setting', branchId],
    queryFn: async () => {
      const settings = await fetchData(
        backendClient
          .from('pos_branch_settings')
          .select(['require_manager_pin_for_void'])
          .eq('branch_id', branchId)
          .maybeSingle(),
      )
      return settings?.require_manager_pin_for_void === true
    },
    enabled: branchId !== '',
  })

export function useChangeVoidNeedsPin(organizationId: string, branchId: string) {
  const queryClient = useQueryClient()
  return useMutation({
    mutationFn: (require_manager_pin_for_void: boolean) =>
      fetchData(
        backendClient
          .from('pos_branch_settings')
          .update({ require_manager_pin_for_void })
          .eq('branch_id', branchId)
          .eq('organization_id', organizationId),
      ),
    // the order history asks under a key of its own
    onSuccess: () =>
      Promise.all(
        ['require-manager-pin-void-setting', 'require-manager-pin-void'].map((key) =>
          queryClient.invalidateQueries({ queryKey: [key, branchId] }),
        ),
      ),
    onError: tellFailure(translate('posConfig.accounts.notSaved')),
  })
}
