import { useQueryClient } from '@tanstack/react-query'
import { failureOf } from '@/core/queries'
import { notify } from '@/core/ui'

/** For forms: reads again what the work has changed, says that it is done and goes on. What is refused comes back for the form. */
export function useSaving(...renews: readonly string[]) {
  const cache = useQueryClient()
  return async (work: Promise<unknown>, done: string, next?: () => unknown) => {
    try {
      await work
    } catch (error) {
      return { form: failureOf(error) }
    }
    await Promise.all(renews.map((name) => cache.invalidateQueries({ queryKey: [name] })))
    notify.success(done)
    next?.()
  }
}
