const bars = (count: number, name: string) =>
  Array.from({ length: count }, (_, place) => <i key={place} className={name} />)

/** Holds the places of what is on its way. */
export const QRMenuSkeleton = () => (
  <div className="g-waiting">
    <output className="k-sr">Ładowanie menu</output>
    <div className="g-waiting__house">{bars(2, 'g-waiting__chip')}</div>
    <div className="g-waiting__bar">{bars(3, 'g-waiting__chip')}</div>
    <div className="g-waiting__list">
      <i className="g-waiting__heading" />
      {bars(5, 'g-waiting__dish')}
    </div>
  </div>
)
