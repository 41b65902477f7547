import { fileAddress } from '@/core/client/fileAddress'
import { guestApp } from '../app/guestApp'

const bars = (count: number, name: string) =>
  Array.from({ length: count }, (_, place) => <i key={place} className={name} />)

/** Holds the places of what is on its way. An own app may begin with a picture instead. */
export const QRMenuSkeleton = () => (
  <div className="g-waiting">
    <output className="k-sr">Ładowanie menu</output>
    {guestApp && guestApp.splash_url && <img className="g-splash" src={fileAddress(guestApp.splash_url)} alt="" />}
    <div className="g-waiting__house">{bars(2, 'g-waiting__chip')}</div>
    <div className="g-waiting__bar">{bars(3, 'g-waiting__chip')}</div>
    <div className="g-waiting__list">
      <i className="g-waiting__heading" />
      {bars(5, 'g-waiting__dish')}
    </div>
  </div>
)
