/*
 * Closes the menu page with a link that opens in a new tab.
 */
import { PRODUCT_WEB_ORIGIN } from '@/core/client/productSettings'

export const QRMenuFooter = () => (
  <footer className="g-foot">
    <a href={PRODUCT_WEB_ORIGIN} target="_blank" rel="noopener noreferrer">
      Powered by Kelmora
    </a>
  </footer>
)
