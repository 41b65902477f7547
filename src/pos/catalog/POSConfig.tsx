/*
 * Shows the POS settings as tabs to whoever may change them, and a refusal to everybody else. The
 * permission is checked first, and the tabs with their branch picker live in a component of their
 * own. The list of tabs comes from settings/tabs, and each tab's content is drawn for the selected
 * branch.
 */
import { ShieldX } from 'lucide-react'
import { Suspense, useState } from 'react'
import { usePosContext } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { Alert, AlertDescription, AlertTitle, PageHeader, SkeletonLines, TabPanel, Tabs } from '@/core/ui'
import { usePosPermissions } from '@/core/permissions'
import { tabs } from './settings/tabs'

/** Everything that a branch's POS needs before it can sell, for whoever may set it up. */
export default function POSConfig() {
  const { t } = useLanguage()
  const { canAccessConfig } = usePosPermissions()
  // The hooks of Configuration run just for those who are let in, since it is mounted only here.
  if (canAccessConfig) return <Configuration />
  return (
    <>
      <PageHeader
        title={t('posConfig.page.title')}
        back={{ to: '/dashboard/pos', label: t('posConfig.page.backToPos') }}
      />
      <Alert variant="destructive">
        <ShieldX aria-hidden />
        <AlertTitle>{t('common.accessDenied')}</AlertTitle>
        <AlertDescription>{t('pos.noConfigAccess')}</AlertDescription>
      </Alert>
    </>
  )
}

function Configuration() {
  const { t } = useLanguage()
  const { selectedBranch, setSelectedBranch, branches } = usePosContext()
  // Kept above the tab contents, so the open tab stays when another branch is picked. The contents
  // have the branch as their key and start afresh then, which keeps one branch's half-filled form
  // out of the next. The list of tabs must not be empty.
  const [open, setOpen] = useState(tabs[0]!.value)
  return (
    <>
      <PageHeader
        title={t('posConfig.page.title')}
        back={{ to: '/dashboard/pos', label: t('posConfig.page.backToPos') }}
        branch={{ branches, value: selectedBranch, onValueChange: setSelectedBranch }}
      />
      <Tabs
        aria-label={t('posConfig.page.title')}
        className="max-lg:gap-4"
        value={open}
        onValueChange={setOpen}
        tabs={tabs.map(({ value, icon: Icon }) => ({
          value,
          label: (
            <span className="flex items-center gap-2 max-lg:[font-stretch:87.5%]">
              <Icon aria-hidden className="max-lg:hidden" />
              {t(`posConfig.tabs.${value}`)}
            </span>
          ),
        }))}
      >
        {tabs.map(({ value, Content, withoutBranch }) => (
          <TabPanel key={value} value={value} className="pt-4">
            {(selectedBranch || withoutBranch) && (
              <Suspense fallback={<SkeletonLines lines={6} />}>
                <Content key={selectedBranch} />
              </Suspense>
            )}
          </TabPanel>
        ))}
      </Tabs>
    </>
  )
}
