/*
 * Puts the company search above the list of own partners in one drawer; whether it is open is up
 * to the parent, which is told of each change through onOpenChange.
 */
import { useLanguage } from '@/core/texts'
import { Drawer, DrawerContent } from '@/core/ui'
import { CompanySearch } from './CompanySearch'
import { OwnPartners } from './OwnPartners'

/** Whom the company trades with, and the way to others. */
export function AddPartnerDialog({ open, onOpenChange }: { open: boolean; onOpenChange: (open: boolean) => void }) {
  const { t } = useLanguage()
  return (
    <Drawer open={open} onOpenChange={onOpenChange}>
      <DrawerContent title={t('b2b.findPartner')}>
        <CompanySearch />
        <OwnPartners />
      </DrawerContent>
    </Drawer>
  )
}
