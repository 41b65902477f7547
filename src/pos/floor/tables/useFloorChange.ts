import { type QueryKey, useMutation, useQueryClient } from '@tanstack/react-query'
import { useOrganization } from '@/core/organisation'
import { failureText } from '@/core/queries'
import { type TextKey, useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'

interface Words<Result> {
  /** The text that says it is done; none for what one sees anyway. */
  done?: TextKey | ((result: Result) => TextKey)
  /** What stands before the reason. */
  failed?: TextKey
  /** The text for a reason that has words of its own. */
  refused?: (error: unknown) => TextKey | undefined
}

/**
 * A change of rooms or tables: it says how it went, and the lists that begin with `keys` are read again. The promise of
 * `mutateAsync` is refused when the change was, so that a form stays open.
 */
export function useFloorChange<Input, Result>(
  keys: QueryKey[],
  change: (input: Input, organizationId: string) => Promise<Result>,
  { done, failed = 'floor.failed.any', refused }: Words<Result> = {},
) {
  const { t } = useLanguage()
  const queryClient = useQueryClient()
  const organizationId = useOrganization().currentOrganization?.id
  return useMutation({
    mutationFn: (input: Input) => {
      if (!organizationId) throw new Error(t('floor.failed.noOrganization'))
      return change(input, organizationId)
    },
    onSuccess: async (result) => {
      const said = typeof done === 'function' ? done(result) : done
      if (said) notify.success(t(said))
      await Promise.all(keys.map((queryKey) => queryClient.invalidateQueries({ queryKey })))
    },
    onError: (error) => {
      const known = refused?.(error)
      notify.error(known ? t(known) : `${t(failed)} ${failureText(error)}`)
      for (const queryKey of keys) void queryClient.invalidateQueries({ queryKey })
    },
  })
}
