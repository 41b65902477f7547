/*
 * Lets staff print or download QR codes that open a branch's menu. The tab mounts Codes only while
 * the menu is on, so its queries do not run before that. There the chosen table gives a card with
 * an address, and the address gives the drawing that both the preview and the SVG file use;
 * printing hands over the card and the words instead. Addresses lead to the organisation's own
 * guest app if one is on, otherwise to the site that this page was opened on.
 */
import { Download, Printer, QrCode } from 'lucide-react'
import { useState } from 'react'
import { guestAppAddress } from '@/core/client/guestAppAddress'
import { drawCode, writeSvg } from '@/core/documents/codeDrawing'
import { printPage, sheetOfCards, singlePage } from '@/core/documents/codePages'
import { CodePicture } from '@/core/documents/CodePicture'
import { saveFile } from '@/core/files'
import { isThisMachine } from '@/core/network'
import { useLanguage } from '@/core/texts'
import { Alert, Button, EmptyState, Field, RecordHead, Section, Select, TextInput } from '@/core/ui'
import type { MenuConfig } from '../settings/config'
import { useCodedTables, useWhiteLabelApp } from './useTableCodes'

/**
 * Stands for the whole place among the options, so it must differ from every table's id.
 */
const ALL = '__all__'

/** The codes that bring guests to the menu: one for the whole place, one for each table. */
export function QRMenuQRCodesTab({ branchId, config }: { branchId: string; config: MenuConfig | null }) {
  const { t } = useLanguage()
  // A config that is null counts as switched off.
  if (config?.is_active) return <Codes branchId={branchId} config={config} />
  return (
    <>
      <RecordHead title={t('qrMenu.parts.qrcodes')} />
      <EmptyState icon={QrCode} title={t('qrCodes.off')} />
    </>
  )
}

function Codes({ branchId, config }: { branchId: string; config: MenuConfig }) {
  const { t } = useLanguage()
  const app = useWhiteLabelApp(config.organization_id)
  // Until the tables have loaded the list is empty, which leaves only the general code and hides
  // the printing of all.
  const { data: tables = [] } = useCodedTables(branchId)
  const [choice, setChoice] = useState(ALL)
  const [text, setText] = useState('Zeskanuj, aby zobaczyć menu')

  // Empty while the query runs as well as when there is no such app, so the address and its code
  // can change once the answer is in.
  const own = app.data
  const addressOf = (path: string) => (own ? guestAppAddress(own, path) : window.location.origin + path)
  const menu = `/menu/${branchId}`
  // The address holds the table's id, so a new name or number does not spoil a code that is
  // already printed. A table numbered 7 without a name is labelled "Stolik #7".
  const cardOf = ({ id, name, table_number }: (typeof tables)[number]) => ({
    address: addressOf(`${menu}/table/${id}`),
    label: name || `Stolik #${table_number}`,
  })
  // ALL matches no table, and neither does a table that has left the list since it was chosen;
  // both give the code of the whole place.
  const table = tables.find(({ id }) => id === choice)
  const card = table ? cardOf(table) : { address: addressOf(menu) }
  const drawing = drawCode(card.address)
  // Shared by the single page and the sheet of all tables, so an edited text appears on both.
  const words = { heading: config.restaurant_name || 'Menu', text }

  return (
    <>
      <RecordHead title={t('qrCodes.title')}>
        {t('qrCodes.note')} {own && t('qrCodes.ownApp', { host: guestAppAddress(own).replace('https://', '') })}
      </RecordHead>
      <div className="k-form">
        <Field label={t('qrCodes.kind')}>
          <Select
            options={[
              { value: ALL, label: t('qrCodes.whole') },
              ...tables.map((one) => ({ value: one.id, label: cardOf(one).label })),
            ]}
            placeholder={t('qrCodes.whole')}
            value={choice}
            onValueChange={setChoice}
          />
        </Field>
        <Field label={t('qrCodes.text')}>
          <TextInput value={text} onValueChange={setText} placeholder={t('qrCodes.textExample')} />
        </Field>
        {isThisMachine() && card.address.startsWith(window.location.origin) && (
          <Alert variant="wait">{t('qrCodes.onlyHere')}</Alert>
        )}
        <figure className="grid justify-items-center gap-2 rounded-lg border border-line bg-white p-6 text-center text-black">
          {table && <b className="text-lg">{cardOf(table).label}</b>}
          <CodePicture drawing={drawing} size={200} label={t('qrCodes.title')} />
          <figcaption className="text-sm break-all">{card.address}</figcaption>
        </figure>
        <div className="flex flex-wrap gap-2">
          <Button variant="primary" icon={Printer} onClick={() => printPage(singlePage(card, words))}>
            {t('qrCodes.print')}
          </Button>
          <Button
            icon={Download}
            onClick={() =>
              saveFile(
                new Blob([writeSvg(drawing, 200)], { type: 'image/svg+xml;charset=utf-8' }),
                table ? `qr-menu-${table.table_number}.svg` : 'qr-menu.svg',
              )
            }
          >
            {t('qrCodes.download')}
          </Button>
        </div>
      </div>
      {tables.length > 0 && (
        <Section title={t('qrCodes.all.title')}>
          <p className="k-help pb-3">{t('qrCodes.all.note', { count: tables.length })}</p>
          <Button icon={Printer} onClick={() => printPage(sheetOfCards(tables.map(cardOf), words))}>
            {t('qrCodes.all.print')}
          </Button>
        </Section>
      )}
    </>
  )
}
