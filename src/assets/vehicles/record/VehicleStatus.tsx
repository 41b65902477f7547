import { type TextKey, useLanguage } from '@/core/texts'

const words: Record<string, TextKey> = {
  aktywny: 'vehicles.activeStatus',
  nieaktywny: 'vehicles.inactiveStatus',
  sprzedany: 'vehicles.soldStatus',
}

/** The backend tells it from the sale and from whether the vehicle is in use. */
export function VehicleStatus({ status }: { status: string }) {
  const { t } = useLanguage()
  return <span className="k-soft">{t(words, status)}</span>
}
