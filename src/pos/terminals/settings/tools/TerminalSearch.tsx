/*
 * Scans the network for card terminals on one port and lists what answers. The typed port is
 * turned into a number first, the scan then reports its progress into the button's label, and its
 * result fills the list. Opening a row hands the whole found terminal to the parent, which passes
 * the chosen address back for marking.
 */
import { Search } from 'lucide-react'
import { useState } from 'react'
import { reachesDevices } from '@/core/native'
import { useLanguage } from '@/core/texts'
import { Button, notify, Row, Rows } from '@/core/ui'
import { type FoundTerminal, scanEServiceTerminals } from '../../plugins/gptomApp2App'

/**
 * Stands in when the typed port is not a plain number.
 */
const USUAL_PORT = 3000

/** Finds card terminals in the network of this device. */
export function TerminalSearch({
  port,
  chosenIp,
  onChoose,
}: {
  /** as somebody has typed it */
  port: string
  chosenIp: string
  onChoose: (found: FoundTerminal) => void
}) {
  const { t } = useLanguage()
  // Serves as label and busy flag in one: null means that no scan runs, any text means that one
  // does.
  const [progress, setProgress] = useState<string | null>(null)
  const [found, setFound] = useState<FoundTerminal[]>([])

  const search = async () => {
    // Empties the list first, so that results of an earlier port are not taken for those of this
    // scan; after a failure it stays empty.
    setFound([])
    setProgress(t('terminalSettings.searching'))
    // Only digits count, with blanks around them allowed: ' 8080 ' gives 8080, while '80a' or an
    // empty field gives 3000.
    const wanted = /^\d+$/.test(port.trim()) ? Number(port) : USUAL_PORT
    try {
      const terminals = await scanEServiceTerminals({ port: wanted, onProgress: setProgress })
      setFound(terminals)
      if (terminals.length === 0)
        notify.info(t('terminalSettings.nothingFound', { port: wanted || USUAL_PORT }), { duration: 12_000 })
    } catch (error) {
      notify.error((error as Error).message || t('terminalSettings.searchFailed'))
    } finally {
      // Needed after success and failure alike, as the button stays busy until progress is null
      // again.
      setProgress(null)
    }
  }

  // The status label is shown only for a verified terminal; filter drops an empty one, so that no
  // separator is left dangling after the port.
  const about = ({ ip, port: at, verified, statusLabel }: FoundTerminal) =>
    [`${ip}:${at}`, verified ? statusLabel : t('terminalSettings.unconfirmed')].filter(Boolean).join(' · ')
  const title = ({ verified, terminalId }: FoundTerminal) => {
    if (!verified) return t('terminalSettings.foundOther')
    return terminalId ? t('terminalSettings.foundWithId', { tid: terminalId }) : t('terminalSettings.found')
  }
  return (
    <div className="grid gap-2">
      <Button
        icon={Search}
        className="justify-self-start"
        busy={progress !== null}
        disabled={!reachesDevices()}
        onClick={() => void search()}
      >
        {progress ?? t('terminalSettings.search')}
      </Button>
      {!reachesDevices() && <p className="text-sm text-soft">{t('terminalSettings.searchOnTablet')}</p>}
      {found.length > 0 && (
        <Rows>
          {found.map((terminal) => (
            <Row
              key={`${terminal.ip}:${terminal.port}`}
              title={title(terminal)}
              note={about(terminal)}
              selected={terminal.ip === chosenIp}
              onOpen={() => onChoose(terminal)}
            />
          ))}
        </Rows>
      )}
    </div>
  )
}
