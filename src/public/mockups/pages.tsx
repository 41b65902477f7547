/*
 * Lists the pages of this part of the site: the index, then one preview for each catalogue record.
 * Address, title and description come from the catalogue, and the screen is found by the record's
 * id.
 */
import type { ReactNode } from 'react'
import type { SitePage } from '../frame/page'
import { SEO } from '../frame/SEO'
import { MOCKUP_CATALOGUE } from './catalogue'
import { MockupsIndex } from './MockupsIndex'
import { DashboardMockup } from './screens/DashboardMockup'
import { EquipmentMockup } from './screens/EquipmentMockup'
import { ExpensesMockup } from './screens/ExpensesMockup'
import { HaccpMockup } from './screens/HaccpMockup'
import { InvoicesMockup } from './screens/InvoicesMockup'
import { PosMockup } from './screens/PosMockup'
import { ReviewsMockup } from './screens/ReviewsMockup'
import { SchedulesMockup } from './screens/SchedulesMockup'
import { ShiftExchangeMockup } from './screens/ShiftExchangeMockup'
import { WorkHoursMockup } from './screens/WorkHoursMockup'

/**
 * Keys are plain strings, so the compiler does not notice an id without a screen: such a page
 * would have its head but an empty body.
 */
const screens: Record<string, ReactNode> = {
  panel: <DashboardMockup />,
  pos: <PosMockup />,
  faktury: <InvoicesMockup />,
  'faktury-zakupowe': <ExpensesMockup />,
  grafik: <SchedulesMockup />,
  'gielda-zastepstw': <ShiftExchangeMockup />,
  'czas-pracy': <WorkHoursMockup />,
  haccp: <HaccpMockup />,
  opinie: <ReviewsMockup />,
  sprzet: <EquipmentMockup />,
}

/**
 * Every page here, the index included, is marked internal and noindex; the tests check the latter
 * on each preview.
 */
export default [
  { path: '/mockupy', page: <MockupsIndex />, isInternal: true },
  ...MOCKUP_CATALOGUE.map(({ id, title, description, previewRoute }) => ({
    path: previewRoute,
    page: (
      <>
        <SEO title={`${title} — Kelmora`} description={description} noindex />
        {screens[id]}
      </>
    ),
    isInternal: true,
  })),
] satisfies SitePage[]
