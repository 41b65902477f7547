import { useQueryClient } from '@tanstack/react-query'

export const EQUIPMENT = '/dashboard/equipment'
export const equipmentPath = (id: string) => `${EQUIPMENT}/${id}`

export const nameOf = ({ brand, model }: { brand: string; model: string }) => `${brand} ${model}`.trim()

/** What a new piece is called on its label, unless somebody has a better word. */
export const proposeCode = () => `EQ-${Date.now()}-${Math.random().toString(36).slice(2, 11).toUpperCase()}`

/** After a change: the lists, the piece itself, and whoever has it. */
export function useRenewEquipment() {
  const cache = useQueryClient()
  return () =>
    Promise.all(
      [
        'equipment-paginated',
        'equipment',
        'equipment-repairs',
        'equipment-assignments',
        'employee-equipment',
        'dashboard-widgets',
      ].map((key) => cache.invalidateQueries({ queryKey: [key] })),
    )
}
