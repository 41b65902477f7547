import { failureText } from '@/core/queries'
import { useChangeOnce } from '@/core/queries/useChangeOnce'
import { type TextKey, useLanguage } from '@/core/texts'

/** How long what Google said counts as fresh. It says why it refuses, and would say so again. */
export const freshFor = (minutes: number) => ({ staleTime: minutes * 60_000, retry: false })

/** A change of the listing. What Google says against it is shown as it is. */
export function useListingChange<Input = void>(
  credentialsId: string,
  part: string,
  done: TextKey,
  work: (input: Input) => Promise<unknown>,
) {
  const { t } = useLanguage()
  return useChangeOnce(work, {
    renews: [[part, credentialsId]],
    done: t(done),
    failed: failureText,
  })
}
