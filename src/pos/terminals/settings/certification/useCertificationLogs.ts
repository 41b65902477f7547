/*
 * Reads the saved certification tests from the EServiceTerminal plugin and offers capture, share
 * and clear. All three go through work, which sets isBusy, awaits the action and shows the text it
 * returns, or words the failure and resolves to false, so callers need no catch of their own.
 * Capture and clear change the list and therefore read it again; share leaves it as it is.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { EServiceTerminal } from '../../plugins/gptomApp2App'
import { formatByteSize } from './formatByteSize'

const queryKey = ['certification-logs']
/** One word at a time, the last one's. */
const notice = 'certification-logs'
/**
 * Compares digits as numbers, so test "2" comes before "10"; plain text order would turn them
 * round.
 */
const byNumber = new Intl.Collator('pl', { numeric: true })

/** The logs that the terminal's library has written, test by test; one thing is done with them at a time. */
export function useCertificationLogs(isOpen: boolean) {
  const { t, count } = useLanguage()
  const queryClient = useQueryClient()
  const [isBusy, setBusy] = useState(false)
  const { data: tests = [] } = useQuery({
    queryKey,
    queryFn: async () => {
      // A listing that fails counts as an empty one, so the query does not end in an error.
      const saved = await EServiceTerminal.listCertificationLogs().catch(() => ({ tests: [] }))
      return saved.tests.toSorted((one, other) => byNumber.compare(one.label, other.label))
    },
    enabled: isOpen,
    staleTime: 0,
  })

  /** Resolves to whether it worked; `failed` words why it did not. */
  async function work(action: () => Promise<string>, failed: (reason: string) => string): Promise<boolean> {
    setBusy(true)
    try {
      notify.success(await action(), { id: notice, duration: 4000 })
      return true
    } catch (error) {
      notify.error(failed((error as Error).message), { id: notice, duration: 10_000 })
      return false
    } finally {
      setBusy(false)
    }
  }
  const readAgain = () => queryClient.invalidateQueries({ queryKey })

  return {
    tests,
    isBusy,
    // A failure whose message contains NO_LOGS or "Brak plikow" is told as nothing new to save;
    // any other is shown with its reason. The match hangs on the plugin's wording.
    capture: (number: string) =>
      work(
        async () => {
          const { label, files, bytes } = await EServiceTerminal.captureCertificationLogs({ label: number })
          // Awaited, so the list is up to date before the notice appears and isBusy ends.
          await readAgain()
          return t('terminalSettings.logs.saved', {
            label,
            files: count(files.length, 'terminalSettings.logs.files'),
            size: formatByteSize(bytes),
          })
        },
        (reason) =>
          /NO_LOGS|Brak plikow/.test(reason)
            ? t('terminalSettings.logs.nothingNew')
            : t('terminalSettings.logs.saveFailed', { reason }),
      ),
    share: () =>
      work(
        async () => {
          const { bytes } = await EServiceTerminal.shareCertificationLogs()
          return t('terminalSettings.logs.shared', { size: formatByteSize(bytes) })
        },
        (reason) => t('terminalSettings.logs.shareFailed', { reason }),
      ),
    clear: () =>
      work(
        async () => {
          await EServiceTerminal.clearCertificationLogs()
          await readAgain()
          return t('terminalSettings.logs.cleared')
        },
        (reason) => t('terminalSettings.logs.clearFailed', { reason }),
      ),
  }
}
