/*
 * Starts the guest app: the address is read once and decides which page is drawn. Order status and
 * payment return come first; otherwise a branch is settled on, and its menu, the list of branches
 * or the unavailable notice follows. guestApp may be an app's record, which can supply the branch,
 * or false, which ends in the notice, while any other falsy value leaves the branch to the address
 * alone.
 */
import '@/core/app/olderBrowsers'
import '@/core/app/randomUUID'
import { createRoot } from 'react-dom/client'
import { readAddress } from './address'
import { Branches } from './app/Branches'
import { guestApp, rememberApp, returnToApp } from './app/guestApp'
import { dress } from './app/look'
import { fetchFonts } from './fonts'
import { preloadMenu } from './menu/useQRMenuData'
import { QRMenuPage } from './menu/QRMenuPage'
import { Unavailable } from './menu/Unavailable'
import { QRMenuPaymentReturn } from './payment/QRMenuPaymentReturn'
import { QRMenuOrderStatusPage } from './status/QRMenuOrderStatusPage'
import './guest.css'

const { branchId, page, tableId } = readAddress(window.location.pathname)

/** The branch whose menu opens: the one in the address, else the app's usual or only one. */
function branchToOpen(): string {
  if (branchId || !guestApp) return branchId
  const { branches, default_branch_id } = guestApp
  const usual = branches.find(({ id }) => id === default_branch_id) ?? (branches.length === 1 ? branches[0] : undefined)
  // With two branches and no matching default this is empty, and pageAt shows the list of
  // branches.
  return usual?.id ?? ''
}

function pageAt() {
  if (page === 'order-status' || page === 'payment-return') fetchFonts()
  if (page === 'order-status') return <QRMenuOrderStatusPage branchId={branchId} />
  if (page === 'payment-return') return <QRMenuPaymentReturn branchId={branchId} />
  const opened = branchToOpen()
  if (guestApp && !opened) {
    // The menu page leaves this call to its product list.
    fetchFonts()
    return <Branches app={guestApp} />
  }
  // nobody's menu stands under the name of another company
  if (guestApp === false || (guestApp && !guestApp.branches.some(({ id }) => id === opened))) return <Unavailable />
  if (opened) preloadMenu(opened, tableId)
  return <QRMenuPage branchId={opened} tableId={tableId} />
}

if (page === 'payment-return') returnToApp()
else rememberApp()
if (guestApp) dress(guestApp)
createRoot(document.getElementById('root')!).render(pageAt())
