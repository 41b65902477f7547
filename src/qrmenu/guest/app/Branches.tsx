import { ChevronRight } from 'lucide-react'
import { fileAddress } from '@/core/client/fileAddress'
import { type GuestApp, withApp } from './guestApp'

/** Where an app begins that has several places to eat. */
export const Branches = ({ app }: { app: GuestApp }) => (
  <div className="g-page">
    <header className="g-house qr-header">
      <div className="g-house__sign">
        {app.icon_url && (
          <span className="g-house__logo" aria-hidden>
            <img src={fileAddress(app.icon_url)} alt="" width={56} height={56} />
          </span>
        )}
        <h1>{app.app_name}</h1>
        {app.description && <p>{app.description}</p>}
      </div>
      <div className="g-house__facts" />
    </header>
    <main className="g-places">
      <h2>{app.branches.length ? 'Wybierz lokal' : 'Menu niedostępne'}</h2>
      {app.branches.length === 0 && <p>Żaden lokal nie ma teraz otwartego menu.</p>}
      {app.branches.map(({ id, name, address }) => (
        <a key={id} href={withApp(`/menu/${id}`)}>
          <b>{name}</b>
          {address && <small>{address}</small>}
          <ChevronRight aria-hidden />
        </a>
      ))}
    </main>
  </div>
)
