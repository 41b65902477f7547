import { failureOf } from '@/core/queries'
import { useChange } from '@/core/queries/useChange'
import { notify } from '@/core/ui'

/** A change that is saved at once; it says how it went, and lists whose keys begin with `renews` are read again. */
export const useLoyaltyChange = <Input>(
  work: (input: Input) => Promise<unknown>,
  renews: string | readonly string[],
  done: string | ((input: Input) => string),
) =>
  useChange(work, {
    renews: [renews].flat().map((name) => [name]),
    done: (_, input) => notify.success(typeof done === 'string' ? done : done(input)),
    failed: failureOf,
  })
