import { type QueryKey, useMutation, useQueryClient } from '@tanstack/react-query'
import { notify } from '@/core/ui'

/** A change that a panel saves at once. It says how it went; lists whose keys begin with those in `renews` are read again. */
export function useChange<Input = void, Result = unknown>(
  work: (input: Input) => Promise<Result>,
  {
    renews,
    done,
    failed,
    log,
  }: {
    renews: QueryKey[]
    done: string | ((result: Result, input: Input) => void)
    failed: string | ((error: { code?: string; message?: string }) => string)
    /** Begins the console's line on a failure. */
    log?: string
  },
) {
  const queryClient = useQueryClient()
  return useMutation({
    mutationFn: work,
    onSuccess: (result, input) => {
      if (typeof done === 'string') notify.success(done)
      else done(result, input)
    },
    // a part may be stored although the rest was refused
    onSettled: () => Promise.all(renews.map((queryKey) => queryClient.invalidateQueries({ queryKey }))),
    onError: (error) => {
      if (log) console.error(log, error)
      notify.error(typeof failed === 'string' ? failed : failed(error))
    },
  })
}
