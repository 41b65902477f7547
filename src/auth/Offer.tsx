/*
 * Shows a slogan and a list of the product's features, and disappears on screens that are too
 * narrow or too low for it.
 */
import { Check } from 'lucide-react'

/**
 * Each text is also the React key of its item, so no two may be alike.
 */
const points = [
  'Zarządzanie pracownikami i grafikami',
  'Ewidencja temperatur HACCP',
  'Moduł faktur i rozliczeń',
  'Zarządzanie flotą pojazdów',
  'Raporty i analizy',
]

/** What the product does, for somebody who is about to enter it. */
export const Offer = () => (
  <div className="grid gap-6 max-lg:hidden [@media(max-height:40rem)]:hidden">
    <p className="text-3xl font-bold [font-stretch:87.5%]">
      Cała Twoja gastronomia
      <br />w jednym miejscu
    </p>
    <ul className="grid gap-2">
      {points.map((point) => (
        <li key={point} className="flex items-center gap-3">
          <Check aria-hidden />
          {point}
        </li>
      ))}
    </ul>
  </div>
)
