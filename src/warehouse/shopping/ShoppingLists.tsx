/*
 * Frames the shopping list of one branch with a page header, a switch between two modes, a branch
 * picker and buttons for managers. The chosen branch, the mode and the open tool are kept here,
 * because the controls above and the list below both depend on them. BranchList does the rest, and
 * an empty state takes its place if there is no branch to show.
 */
import { Copy, ListChecks, Package, RotateCcw, Store, Tags } from 'lucide-react'
import { useState } from 'react'
import { useOrganization, useUserBranches } from '@/core/organisation'
import { useModulePermissions } from '@/core/permissions'
import { documentationLink } from '@/core/routes/documentationLink'
import { useLanguage } from '@/core/texts'
import { Button, EmptyState, Loaded, PageHeader, PageTools, Strip } from '@/core/ui'
import { BranchList } from './BranchList'
import type { ListTool } from './tools/ListTools'
import './shopping.css'

/** What a branch is to buy, written by everybody who works there. */
export default function ShoppingLists() {
  const { t } = useLanguage()
  const organizationId = useOrganization().currentOrganization?.id
  const found = useUserBranches({ moduleName: 'shopping_lists', includeInactive: false })
  const branches = found.accessibleBranches
  const { canManage } = useModulePermissions('shopping_lists')
  // Null until somebody picks a branch. The choice is not stored, so it is gone when the page is
  // left.
  const [chosen, choose] = useState<string | null>(null)
  const [mode, setMode] = useState<'standard' | 'required'>('standard')
  // Lives above BranchList because the buttons stand in the page tools while the tool itself is
  // rendered further down. Changing the branch does not reset it.
  const [tool, open] = useState<ListTool | null>(null)
  // Falls back to the first branch when nothing is chosen or the chosen one is no longer
  // accessible: with "b" chosen and only "a" and "c" left, "a" is shown. Without branches it is
  // undefined.
  const branch = branches.find(({ id }) => id === chosen) ?? branches[0]

  // The tools are rendered inside BranchList, so without a branch the buttons would open nothing.
  const hasSteps = canManage && Boolean(branch)
  // Copying needs a second branch; with a single one the others passed down would be empty. The
  // cast keeps the spread entry a tuple, which TypeScript would otherwise widen to an array.
  const steps: [ListTool, typeof Copy, string][] = [
    ['categories', Tags, t('shoppingLists.categories')],
    ...(branches.length > 1 ? [['copy', Copy, t('shoppingLists.copy')] as [ListTool, typeof Copy, string]] : []),
    ['reset', RotateCcw, t('shoppingLists.reset')],
  ]
  // BranchList is keyed by the branch, so a switch starts it afresh and no opened item carries
  // over. The empty state is held back while the branches load, since an empty list means nothing
  // until then.
  return (
    <>
      <PageHeader
        title={t('shoppingLists.title')}
        documentation={documentationLink('/dokumentacja', t('shoppingLists.documentation'))}
      />
      <PageTools
        when={
          <Strip
            className="k-when shopping-mode"
            aria-label={t('shoppingLists.mode')}
            options={[
              { value: 'standard', label: t('shoppingLists.standardList'), icon: ListChecks },
              { value: 'required', label: t('shoppingLists.requiredStock'), icon: Package },
            ]}
            value={mode}
            onValueChange={setMode}
          />
        }
        branch={{ branches, value: branch?.id ?? null, onValueChange: choose }}
        tools={
          hasSteps && (
            <>
              {steps.map(([name, icon, label]) => (
                <Button key={name} variant="plain" icon={icon} onClick={() => open(name)}>
                  {label}
                </Button>
              ))}
            </>
          )
        }
      />
      {branch && organizationId ? (
        <BranchList
          key={branch.id}
          organizationId={organizationId}
          branch={branch}
          others={branches.filter(({ id }) => id !== branch.id)}
          showsStock={mode === 'required'}
          tool={tool}
          onToolChange={open}
        />
      ) : (
        <Loaded from={{ data: found.loading ? undefined : true, error: found.error }}>
          {() => (
            <EmptyState icon={Store} title={t('shoppingLists.noBranch')}>
              {t('shoppingLists.noBranchNote')}
            </EmptyState>
          )}
        </Loaded>
      )}
    </>
  )
}
