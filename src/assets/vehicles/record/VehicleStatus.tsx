import { useLanguage } from '@/core/texts'

const words: Record<string, string> = {
  aktywny: 'vehicles.activeStatus',
  nieaktywny: 'vehicles.inactiveStatus',
  sprzedany: 'vehicles.soldStatus',
}

/** The backend tells it from the sale and from whether the vehicle is in use. */
export function VehicleStatus({ status }: { status: string }) {
  const { t } = useLanguage()
  return <span className="k-soft">{words[status] ? t(words[status]) : status}</span>
}
