import '@/core/app/randomUUID'
import { createRoot } from 'react-dom/client'
import { readAddress } from './address'
import { fetchFonts } from './fonts'
import { preloadMenu } from './menu/useQRMenuData'
import { QRMenuPage } from './menu/QRMenuPage'
import { QRMenuPaymentReturn } from './payment/QRMenuPaymentReturn'
import { QRMenuOrderStatusPage } from './status/QRMenuOrderStatusPage'
import './guest.css'

const { branchId, page, tableId } = readAddress(window.location.pathname)

function pageAt() {
  if (page === 'order-status' || page === 'payment-return') fetchFonts()
  if (page === 'order-status') return <QRMenuOrderStatusPage branchId={branchId} />
  if (page === 'payment-return') return <QRMenuPaymentReturn branchId={branchId} />
  if (branchId) preloadMenu(branchId, tableId)
  return <QRMenuPage branchId={branchId} tableId={tableId} />
}

createRoot(document.getElementById('root')!).render(pageAt())
