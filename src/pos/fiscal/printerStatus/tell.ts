import { notify } from '@/core/ui'

/** Does something with the printer; what goes wrong is told, in these words when it does not speak for itself. */
export async function tellFailure(work: () => Promise<void>, otherwise: string): Promise<void> {
  try {
    await work()
  } catch (failure) {
    notify.error((failure instanceof Error && failure.message) || otherwise)
  }
}
