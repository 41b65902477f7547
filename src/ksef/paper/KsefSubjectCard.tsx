/*
 * Shows a party's name, role, identifiers and address, leaving out lines that have no content.
 */
import type { LucideIcon } from 'lucide-react'
import { Badge } from '@/core/ui'
import { getKsefSubjectRoleLabel } from '../reader/labels'
import type { KsefSubject } from '../reader/parsedInvoice'

/** One party of an invoice. */
export function KsefSubjectCard({
  label,
  icon: Icon,
  subject,
}: {
  label: string
  icon?: LucideIcon
  subject: KsefSubject
}) {
  const { name, nip, vatId, brakId, addressLine1, addressLine2, country, clientNumber, jst, gv, rola } = subject
  // Only one identifier is shown: nip goes before vatId, and brakId counts when both are empty.
  // The country needs an address line and must not be 'PL', so a foreign party without an address
  // shows no country.
  const lines = [
    nip ? `NIP: ${nip}` : vatId ? `VAT ID: ${vatId}` : brakId && `Brak identyfikatora (BrakID: ${brakId})`,
    addressLine1,
    addressLine2,
    (addressLine1 || addressLine2) && country !== 'PL' && `Kraj: ${country}`,
    clientNumber && `Nr klienta: ${clientNumber}`,
    [jst && `JST: ${jst}`, gv && `GV: ${gv}`].filter(Boolean).join(', '),
  ].filter(Boolean)
  return (
    <div className="min-w-0 text-sm wrap-anywhere">
      <h4 className="flex items-center gap-2 font-normal text-soft">
        {Icon && <Icon aria-hidden className="size-4" />}
        {label}
        {rola && <Badge>{getKsefSubjectRoleLabel(rola)}</Badge>}
      </h4>
      <b className="text-base">{name || '-'}</b>
      {lines.map((line, index) => (
        <p key={index}>{line}</p>
      ))}
    </div>
  )
}
