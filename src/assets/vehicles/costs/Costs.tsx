/*
 * Shows what a vehicle has cost as an account with one line per kind and a sum below. `useCosts`
 * delivers the kinds with their totals already added up, and pressing a line puts its kind into
 * `opened`, which opens the drawer. The drawer then mounts `CostsOfKind`, which runs its own query
 * for the single expenses.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Account, Count, Drawer, DrawerContent, Loaded, Section, SkeletonLines, useLast } from '@/core/ui'
import { vehicleCosts } from '@/purchases'
import { CostsOfKind } from './CostsOfKind'
import { useCosts } from './useCosts'

/** What a vehicle has cost; each kind opens its expenses. */
export function Costs({ vehicleId }: { vehicleId: string }) {
  const { t, count } = useLanguage()
  const costs = useCosts(vehicleId)
  const [opened, open] = useState<string | null>(null)
  // The drawer opens by `opened`, but its title and content read `shown`, so closing, which sets
  // `opened` to null, does not itself decide what is drawn inside.
  const shown = useLast(opened)
  const nameOf = (kind: string) => t(vehicleCosts[kind as keyof typeof vehicleCosts])
  const number = costs.data?.reduce((sum, { expense_count }) => sum + expense_count, 0) ?? 0
  // The sum is built in whole hundredths, because adding fractions drifts: 0.1 + 0.2 becomes 10 +
  // 20 = 30 and then 0.3, not 0.30000000000000004.
  return (
    <Section
      title={t('vehicleProfile.costStatistics')}
      tools={number > 0 && <span className="k-soft">{count(number, 'vehicleProfile.expenses')}</span>}
    >
      <Loaded from={costs} skeleton={<SkeletonLines lines={4} />}>
        {(kinds) =>
          kinds.length === 0 ? (
            <p className="k-soft">{t('vehicleProfile.noExpensesYet')}</p>
          ) : (
            <Account
              lines={kinds.map(({ kind, expense_count, total }) => ({
                label: (
                  <>
                    {nameOf(kind)} <Count value={expense_count} />
                  </>
                ),
                value: total,
                onOpen: () => open(kind),
              }))}
              sum={{
                label: t('vehicleProfile.totalExpenses'),
                value: kinds.reduce((sum, { total }) => sum + Math.round(total * 100), 0) / 100,
              }}
            />
          )
        }
      </Loaded>
      <Drawer open={opened !== null} onOpenChange={() => open(null)}>
        {shown && (
          <DrawerContent title={nameOf(shown)}>
            <CostsOfKind key={shown} vehicleId={vehicleId} kind={shown} />
          </DrawerContent>
        )}
      </Drawer>
    </Section>
  )
}
