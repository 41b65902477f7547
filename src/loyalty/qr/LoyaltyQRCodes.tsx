/*
 * Shows the QR code that leads guests to a loyalty programme, and lets staff print it, download it
 * or copy its link. `LoyaltyPage` hands over the programme, and `hasGuestsApp` decides between the
 * code and a notice in its place. Screen, print, download and link are all derived from one
 * address, so they lead to the same page. The words under the code live in component state and are
 * not saved.
 */
import { Download, Printer } from 'lucide-react'
import { useState } from 'react'
import { PRODUCT_WEB_ORIGIN } from '@/core/client/productSettings'
import { drawCode, writeSvg } from '@/core/documents/codeDrawing'
import { printPage, singlePage } from '@/core/documents/codePages'
import { CodePicture } from '@/core/documents/CodePicture'
import { CopyButton, saveFile } from '@/core/files'
import { isThisMachine } from '@/core/network'
import { useLanguage } from '@/core/texts'
import { Alert, Button, Field, RecordHead, Section, TextInput } from '@/core/ui'
import { LoyaltyPage } from '../shared/LoyaltyPage'
import { hasGuestsApp } from '../shared/guestsApp'
import { NoGuestsApp } from '../shared/NoGuestsApp'
import type { LoyaltyProgram } from '../shared/useLoyaltyProgram'

/** What is printed for guests stays in Polish. */
const USUAL_TEXT = 'Skanuj, aby dołączyć do programu lojalnościowego'

/**
 * The programme arrives through a render function, so neither branch has to fetch it.
 */
export default function LoyaltyQRCodes() {
  return (
    <LoyaltyPage part="qrCodes">
      {(program) => (hasGuestsApp() ? <ProgramCode program={program} /> : <NoCode />)}
    </LoyaltyPage>
  )
}

/** Nobody prints a code behind which guests find nothing to join with. */
function NoCode() {
  return (
    <>
      <RecordHead title={useLanguage().t('loyalty.code.title')} />
      <div className="pt-3">
        <NoGuestsApp />
      </div>
    </>
  )
}

/**
 * An inactive programme brings up a warning but blocks nothing: printing and downloading remain
 * possible.
 */
function ProgramCode({ program: { name, slug, is_active } }: { program: LoyaltyProgram }) {
  const { t } = useLanguage()
  const [typed, setTyped] = useState('')
  // Built from the configured public origin instead of the window's location, so opening the
  // dashboard elsewhere does not change the code. When that origin is also the current one and
  // `isThisMachine` holds, a warning appears before printing.
  const address = `${PRODUCT_WEB_ORIGIN}/loyalty/${slug}`
  // The picture on screen and the SVG file share this drawing, while the printed page gets the
  // address. The SVG is written from the drawing alone, so it carries neither the name nor the
  // text.
  const drawing = drawCode(address)
  // An empty field falls back to the Polish sentence, on screen as well as in print; the
  // placeholder is just a hint and never gets printed.
  const text = typed || USUAL_TEXT
  return (
    <>
      <RecordHead title={t('loyalty.code.title')}>{t('loyalty.code.note')}</RecordHead>
      <div className="k-form">
        {!is_active && <Alert variant="wait">{t('loyalty.code.programOff')}</Alert>}
        {isThisMachine() && address.startsWith(window.location.origin) && (
          <Alert variant="wait">{t('loyalty.code.onlyHere')}</Alert>
        )}
        <Field label={t('loyalty.code.text')}>
          <TextInput value={typed} onValueChange={setTyped} placeholder={t('loyalty.code.textSuch')} />
        </Field>
        <figure className="grid justify-items-center gap-2 rounded-lg border border-line bg-white p-6 text-center text-black">
          <b className="text-lg">{name}</b>
          <CodePicture drawing={drawing} size={256} label={t('loyalty.code.title')} />
          <figcaption>
            {text}
            <small className="block text-sm break-all text-soft">{address}</small>
          </figcaption>
        </figure>
        <div className="flex flex-wrap gap-2">
          <Button
            variant="primary"
            icon={Printer}
            onClick={() =>
              printPage(singlePage({ address, spelled: true }, { heading: name, text }, `QR Kod - ${name}`))
            }
          >
            {t('loyalty.code.print')}
          </Button>
          <Button
            icon={Download}
            onClick={() =>
              saveFile(new Blob([writeSvg(drawing, 256)], { type: 'image/svg+xml' }), `loyalty-qr-${slug}.svg`)
            }
          >
            {t('loyalty.code.download')}
          </Button>
        </div>
      </div>
      <Section title={t('loyalty.code.link')}>
        <div className="flex max-w-160 flex-wrap gap-2">
          <TextInput
            className="min-w-0 flex-1"
            aria-label={t('loyalty.code.link')}
            readOnly
            value={address}
            onValueChange={() => {}}
          />
          <CopyButton text={address} label={t('loyalty.code.copy')} copied={t('loyalty.code.copied')} />
        </div>
      </Section>
    </>
  )
}
