/*
 * Shows the restaurant's name with its logo, cover and description, then the table, the opening
 * hours, the phone and the address, leaving out the optional ones that are empty. The hours button
 * refers by aria-controls to the id that QRMenuOpeningHoursTable puts on its table, so the two
 * must stay the same. The phone link keeps digits and plus signs alone: "12 34-56" is dialled as
 * 123456.
 */
import { ChevronDown, MapPin, Phone } from 'lucide-react'
import { useState } from 'react'
import { fileAddress } from '@/core/client/fileAddress'
import type { QRMenuData } from '../records'
import { getInitials } from './getInitials'
import { QRMenuOpeningHoursTable } from './QRMenuOpeningHoursTable'
import { tableName } from './tableName'

function Logo({ url, name }: { url: string | null; name: string }) {
  // Set when the image fails to load, after which the initials take its place. It is not cleared
  // if url changes while the logo stays mounted.
  const [isBroken, setIsBroken] = useState(false)
  return (
    <span className="g-house__logo" aria-hidden>
      {url && !isBroken ? (
        <img src={fileAddress(url)} alt="" width={56} height={56} onError={() => setIsBroken(true)} />
      ) : (
        getInitials(name)
      )}
    </span>
  )
}

/** Who cooks, where, and at which table the guest sits. */
export function QRMenuHeader({ config, branch, table }: QRMenuData) {
  // Only the hours button turns this on, and that button needs a non-empty opening_hours; the
  // assertion at the table below leans on it.
  const [isOpen, setIsOpen] = useState(false)
  const cover = config.cover_image_url
  return (
    <header className="g-house qr-header" data-cover={cover ? '' : undefined}>
      <div className="g-house__sign">
        {cover && <img className="g-house__cover" src={fileAddress(cover)} alt="" fetchPriority="low" />}
        <Logo url={config.logo_url} name={config.restaurant_name} />
        <h1>{config.restaurant_name}</h1>
        {config.restaurant_description && <p>{config.restaurant_description}</p>}
      </div>
      <div className="g-house__facts">
        {table && <b>{tableName(table)}</b>}
        {!!config.opening_hours?.length && (
          <button type="button" aria-expanded={isOpen} aria-controls="hours" onClick={() => setIsOpen(!isOpen)}>
            Godziny otwarcia <ChevronDown aria-hidden />
          </button>
        )}
        {branch.phone && (
          <a href={`tel:${branch.phone.replace(/[^+\d]/g, '')}`}>
            <Phone aria-hidden />
            {branch.phone}
          </a>
        )}
        {branch.address && (
          <span>
            <MapPin aria-hidden />
            {branch.address}
          </span>
        )}
      </div>
      {isOpen && <QRMenuOpeningHoursTable hours={config.opening_hours!} />}
    </header>
  )
}
