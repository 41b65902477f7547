import { useMutation, useQueryClient } from '@tanstack/react-query'
import { failureText } from '@/core/queries'
import { type TextKey, useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'

/** What counts at once, beside the rights that wait for the profile to be saved. It waits for what it changed to be read. */
export function useAtOnce<Input = void, Result = unknown>({
  work,
  done,
  changes,
  failure = 'permissions.error',
}: {
  work: (input: Input) => Promise<Result>
  /** key of the text that says so, or the text for what came out */
  done: TextKey | ((result: Result) => string)
  /** beginnings of query keys */
  changes: unknown[][]
  failure?: TextKey
}) {
  const { t } = useLanguage()
  const client = useQueryClient()
  const reread = () => Promise.all(changes.map((queryKey) => client.invalidateQueries({ queryKey })))
  return useMutation({
    mutationFn: work,
    onSuccess: async (result) => {
      await reread()
      notify.success(typeof done === 'string' ? t(done) : done(result))
    },
    onError: (error) => {
      notify.error(`${t(failure)}: ${failureText(error)}`)
      // a part may be stored although the rest was refused
      void reread()
    },
  })
}
