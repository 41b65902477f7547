import { isThisMachine } from '@/core/network'
import { useLanguage } from '@/core/texts'
import { Alert } from '@/core/ui'
import { CopyButton } from '../labels/CopyButton'
import { pushAddress } from './pushAddress'

/** The steps in the maker's application, which speaks English, in the words that it uses. */
export function SensorSetup({ identifier }: { identifier: string | null }) {
  const { t } = useLanguage()
  const address = pushAddress(identifier)
  return (
    <section className="grid gap-3 text-sm">
      <h3>Konfiguracja Termometra WiFi Kelmora BleBox</h3>
      <b>Instrukcja:</b>
      <ol className="grid list-decimal gap-1.5 pl-5">
        <li>
          W ustawieniach urządzenia Kelmora BleBox przejdź do zakładki <b>Settings</b>.
        </li>
        <li>
          Wybierz <b>Details, updates and help</b> i skopiuj <b>Device Identifier</b>.
        </li>
        <li>
          Przejdź do <b>Settings &gt; Actions</b> i wybierz <b>Add action</b>.
        </li>
        <li>
          W kroku <b>When</b> kliknij Trigger type "<b>Cyclic</b>" i zatwierdź <b>Done</b>.
        </li>
        <li>
          W polu <b>Trigger every</b> wpisz: <b>00 H 05 M 00 s</b>.
        </li>
        <li>
          Kliknij <b>Next</b> (przeniesie Cię do Execute), kliknij <b>Result</b>, wybierz <b>Invoke URL (GET)</b> i
          zatwierdź <b>Done</b>.
        </li>
        <li>W polu URL wklej poniższy adres:</li>
      </ol>
      <div className="grid justify-items-start gap-2">
        <code className="w-full break-all rounded-md bg-paper p-3 select-all">{address}</code>
        {isThisMachine() && <Alert variant="wait">{t('haccp.onlyHere')}</Alert>}
        <CopyButton text={address} label={t('haccp.copyAddress')} copied={t('haccp.webhookCopied')} />
      </div>
      <ol className="grid list-decimal gap-1.5 pl-5" start={8}>
        <li>
          Kliknij <b>Next</b>, w zakładce <b>Summary</b>, w polu <b>Action name</b> wpisz "Temperatura", następnie
          kliknij <b>SAVE</b>.
        </li>
        <li>
          <b className="text-herb">GOTOWE!</b>
        </li>
      </ol>
    </section>
  )
}
