import '@/core/app/olderBrowsers'
import '@/core/app/randomUUID'
import { createRoot } from 'react-dom/client'
import { readReviewForm } from './backend'
import './page.css'
import { ReviewCollectionPage } from './ReviewCollectionPage'
import { Unavailable } from './Thanks'

/** As it stands in the address, letter for letter. */
const address = decodeURIComponent(window.location.pathname.split('/')[2] ?? '')

/** Until the form is there, rate.html itself shows that something comes. */
async function open(): Promise<void> {
  const form = address ? await readReviewForm(address) : null
  createRoot(document.getElementById('root')!).render(
    form ? <ReviewCollectionPage address={address} form={form} /> : <Unavailable />,
  )
}
void open()
