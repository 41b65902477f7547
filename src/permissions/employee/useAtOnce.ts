import { useMutation, useQueryClient } from '@tanstack/react-query'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'

/** What counts at once, beside the rights that wait for the profile to be saved. It waits for what it changed to be read. */
export function useAtOnce<Input = void>({
  work,
  done,
  changes,
  failure = 'permissions.error',
}: {
  work: (input: Input) => Promise<unknown>
  /** key of the text that says so */
  done: string
  /** beginnings of query keys */
  changes: unknown[][]
  failure?: string
}) {
  const { t } = useLanguage()
  const client = useQueryClient()
  return useMutation({
    mutationFn: work,
    onSuccess: async () => {
      await Promise.all(changes.map((queryKey) => client.invalidateQueries({ queryKey })))
      notify.success(t(done))
    },
    onError: (error) => notify.error(`${t(failure)}: ${failureText(error)}`),
  })
}
