/*
 * Lists the discounts of one branch and offers to add, edit, delete and copy them. The query and
 * the delete mutation live here, while the two dialogs are rendered all the time and opened
 * through `edited` and `isCopying`. The number of loaded discounts serves three ends: the place of
 * a new one, the figure in the copy note and whether copying is offered.
 */
import { Copy, Plus } from 'lucide-react'
import { useState } from 'react'
import { useUserBranches } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { Badge, Button, type ButtonProps, cx, Loaded } from '@/core/ui'
import { EntryRow } from '../entries/EntryRow'
import { useDeleteEntry } from '../entries/useEntryChanges'
import { SettingsSection } from '../SettingsSection'
import { CopyDiscountsDialog } from './CopyDiscountsDialog'
import { DiscountDialog } from './DiscountDialog'
import { type Discount, discountIcons, formatDiscount } from './discounts'
import { discountEntries, useDiscounts } from './useDiscounts'
import { useDiscountTypes } from './useDiscountTypes'

/**
 * On narrow screens the label is hidden from view but stays readable for screen readers, and the
 * button shows its icon. The children must be a plain string because they also serve as the title.
 * `title` and `className` come after the spread, so values passed in for them have no effect.
 */
const Tool = ({ children, ...rest }: ButtonProps & { children: string }) => (
  <Button {...rest} title={children} className="max-md:[&>span]:sr-only">
    {children}
  </Button>
)

/** What the cashiers of a branch may take off a bill. */
export function POSDiscountsPanel({ branchId }: { branchId: string }) {
  const { t } = useLanguage()
  const types = useDiscountTypes()
  const discounts = useDiscounts(branchId)
  // The branch itself is taken out, so it cannot be chosen as a target of its own copy.
  const others = useUserBranches({ moduleName: 'pos' }).accessibleBranches.filter(({ id }) => id !== branchId)
  const [edited, setEdited] = useState<Discount | 'new' | null>(null)
  const [isCopying, setCopying] = useState(false)
  const removal = useDeleteEntry(discountEntries, { done: () => t('pos.discountDeleted') })
  // Stays 0 until the list has loaded, which keeps the copy button hidden for that time. With
  // three discounts loaded a new one gets place 3, behind 0, 1 and 2; equal places are listed by
  // name.
  const count = discounts.data?.length ?? 0

  // Inactive discounts stay in the list, marked by a badge and a figure in normal weight. The add
  // button stands outside `Loaded` and so does not depend on the state of the query. Copying is
  // offered only if there is both something to copy and another branch to copy it to.
  return (
    <SettingsSection title={t('pos.discounts')} description={t('pos.discountsDesc')}>
      <Loaded from={discounts}>
        {(listed) =>
          listed.length ? (
            <ul>
              {listed.map((discount) => (
                <EntryRow
                  key={discount.id}
                  entries={discountEntries}
                  entry={discount}
                  icon={discountIcons[discount.discount_type]}
                  badges={!discount.is_active && <Badge>{t('pos.discountInactive')}</Badge>}
                  note={types[discount.discount_type]}
                  figure={<span className={cx(discount.is_active && 'font-semibold')}>{formatDiscount(discount)}</span>}
                  onEdit={() => setEdited(discount)}
                  onDelete={() => removal.mutate(discount.id)}
                />
              ))}
            </ul>
          ) : (
            <p className="text-soft">{t('pos.noDiscounts')}</p>
          )
        }
      </Loaded>
      <div className="flex justify-end gap-2">
        {count > 0 && others.length > 0 && (
          <Tool variant="plain" icon={Copy} onClick={() => setCopying(true)}>
            {t('posConfig.discounts.copyToOthers')}
          </Tool>
        )}
        <Tool icon={Plus} onClick={() => setEdited('new')}>
          {t('pos.addDiscount')}
        </Tool>
      </div>
      <DiscountDialog branchId={branchId} edited={edited} place={count} onClose={() => setEdited(null)} />
      <CopyDiscountsDialog
        open={isCopying}
        onOpenChange={setCopying}
        branchId={branchId}
        count={count}
        branches={others}
      />
    </SettingsSection>
  )
}
