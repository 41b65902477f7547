/*
 * Lets a POS screen through by the user's POS rights. A table gives each submodule the name shown
 * in a refusal and the rights that open it. The guard waits for the rights, looks its submodule up
 * in that table and renders the content, the fallback or the refusal with a link back.
 */
import { ArrowLeft, ShieldX } from 'lucide-react'
import type { ReactNode } from 'react'
import { Alert, AlertDescription, AlertTitle, ButtonLink, Spinner } from '@/core/ui'
import { WaitingSales } from '@/core/waitingSales'
import type { PosRights } from './posRights'
import { usePosPermissions } from './usePosPermissions'

/**
 * One of the listed rights is enough, so somebody with just `canManageTables` still gets the
 * tables screen. `satisfies` checks the rights against `PosRights` yet keeps the exact keys, from
 * which the `submodule` prop takes its type.
 */
const submodules = {
  sales: { name: 'Terminal Sprzedaży', rights: ['canAccessSales'] },
  kitchen: { name: 'Wyświetlacz Kuchenny', rights: ['canAccessKitchen'] },
  customer: { name: 'Wyświetlacz dla Klientów', rights: ['canAccessCustomer'] },
  tables: { name: 'Kelner i Stoliki', rights: ['canAccessTables', 'canManageTables'] },
  reservations: { name: 'Rezerwacje', rights: ['canAccessReservations'] },
  config: { name: 'Konfiguracja POS', rights: ['canAccessConfig'] },
} satisfies Record<string, { name: string; rights: (keyof PosRights)[] }>

/** Shows a screen of the POS to whoever holds its right; to others the fallback, or the way back. */
export function PosSubmoduleGuard({
  submodule,
  fallback,
  children,
}: {
  submodule: keyof typeof submodules
  fallback?: ReactNode
  children: ReactNode
}) {
  const { loading, ...granted } = usePosPermissions()
  if (loading)
    return (
      <div className="grid h-64 place-items-center">
        <Spinner />
      </div>
    )
  const { name, rights } = submodules[submodule]
  if (rights.some((right) => granted[right])) return children
  // Compared with `undefined`, so a caller who passes `null` gets an empty place instead of the
  // refusal.
  if (fallback !== undefined) return fallback
  return (
    <div className="grid justify-items-start gap-4 py-6">
      <Alert variant="destructive">
        <ShieldX aria-hidden />
        <AlertTitle>Brak dostępu</AlertTitle>
        <AlertDescription>
          Nie masz uprawnień do modułu <strong>{name}</strong>.
          <br />
          Skontaktuj się z administratorem, aby uzyskać dostęp.
        </AlertDescription>
      </Alert>
      <WaitingSales />
      <ButtonLink to="/dashboard/pos" icon={ArrowLeft}>
        Wróć do POS
      </ButtonLink>
    </div>
  )
}
