/*
 * Shows where guests find the app: its address as a drawn code and as a link, with a notice while
 * the app is not active. It edits nothing.
 */
import { drawCode } from '@/core/documents/codeDrawing'
import { CodePicture } from '@/core/documents/CodePicture'
import { guestAppAddress } from '@/core/client/guestAppAddress'
import { PRODUCT_WEB_ORIGIN } from '@/core/client/productSettings'
import { useLanguage } from '@/core/texts'
import { Alert, RecordHead, Section } from '@/core/ui'
import type { GuestAppRow } from './app'

/**
 * Opens in a new tab, so the configuration page stays open behind it; noopener keeps the opened
 * page from reaching back to this one.
 */
const Address = ({ to }: { to: string }) => (
  <a className="k-link break-all" href={to} target="_blank" rel="noopener noreferrer">
    {to}
  </a>
)

export function AppPublication({ app }: { app: GuestAppRow }) {
  const { t } = useLanguage()
  const address = guestAppAddress(app)
  // An address on the product's own origin that finds the app by its slug. When it equals the main
  // address, the test section below is left out, as it would show the same link twice.
  const test = `${PRODUCT_WEB_ORIGIN}/menu/?slug=${app.slug}`
  return (
    <>
      <RecordHead title={t('guestApp.address')}>{t('guestApp.share')}</RecordHead>
      <div className="grid justify-items-start gap-4 py-3">
        {!app.is_active && <Alert variant="wait">{t('guestApp.notYet')}</Alert>}
        <CodePicture drawing={drawCode(address)} size={180} label={address} />
        <Address to={address} />
      </div>
      {address !== test && (
        <Section title={t('guestApp.test')} note={t('guestApp.testNote')}>
          <Address to={test} />
        </Section>
      )}
    </>
  )
}
