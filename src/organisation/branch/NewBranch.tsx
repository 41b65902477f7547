/*
 * Takes the entries of a branch that isn't stored yet, adds it and moves on to its own page. One
 * form spans all the tabs, and `FieldsOfParts` draws the fields of the open one. If the user may
 * set up selling, that is prepared after the branch is added, because it works on the new id.
 */
import { useNavigate } from 'react-router'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  ButtonLink,
  Field,
  Form,
  notify,
  RecordPage,
  Select,
  SubmitButton,
  useAddressPart,
  useForm,
} from '@/core/ui'
import { findFault } from './fault'
import { FieldsOfParts } from './FieldsOfParts'
import { type BranchEntries, branchSchema, newBranch } from './record'
import { useSellingSetup } from './selling/useSellingSetup'
import { tabs } from './tabs'
import { useBranchRecord } from './useBranch'

/** Only what its first save writes: all else needs the id that the branch gets by it. */
export function NewBranch({ organizationId }: { organizationId: string }) {
  const { t } = useLanguage()
  const navigate = useNavigate()
  const form = useForm(branchSchema, { defaultValues: newBranch })
  const record = useBranchRecord(organizationId)
  const selling = useSellingSetup()
  // Tabs without `Fields` hold only panels, which work on a stored branch, so they are left out
  // here.
  const parts = tabs.filter(({ Fields }) => Fields).map(({ value }) => ({ value, label: t(`branch.tabs.${value}`) }))
  const [part, openPart] = useAddressPart<string>(parts)

  const save = async (entries: BranchEntries) => {
    // The fault may lie in a tab that isn't open, so that tab is opened before its errors go back
    // to the form.
    const fault = findFault(entries)
    if (fault) {
      openPart(fault.part)
      return fault.errors
    }
    try {
      // Selling catches its own failure. If it reached the outer catch, the user would be told
      // that nothing was saved and stay on the form, where another submit would add a second
      // branch.
      const id = await record.add(entries)
      // what is left undone, its page says
      if (selling.maySetUp) await selling.prepare(id).catch((error: unknown) => console.error('[BranchProfile]', error))
      notify.success(t('toasts.branchAdded'))
      // Replaces the address of the form, so that going back doesn't lead to the entries of a
      // branch that already exists.
      void navigate(`/dashboard/branches/${id}`, { replace: true })
    } catch (error) {
      console.error('[BranchProfile] Save error:', error)
      notify.error(t('toasts.error'))
      return false
    }
  }
  return (
    <RecordPage
      title={t('branches.addBranch')}
      back={{ to: '/dashboard/branches', label: t('branch.back') }}
      parts={parts}
      value={part ?? 'basic'}
      onValueChange={openPart}
      keeps
    >
      {(open) => (
        <Form
          form={form}
          onSubmit={save}
          className="pt-0"
          foot={
            <ActionBar>
              <ButtonLink to="/dashboard/branches">{t('common.cancel')}</ButtonLink>
              <SubmitButton>{t('branch.add')}</SubmitButton>
            </ActionBar>
          }
        >
          <FieldsOfParts form={form} open={open} />
          {selling.maySetUp && selling.menus.length > 1 && open === 'basic' && (
            <Field label={t('branchSelling.menu')} help={t('branchSelling.menuHelp')}>
              <Select options={selling.menus} value={selling.menuFrom} onValueChange={selling.choose} />
            </Field>
          )}
        </Form>
      )}
    </RecordPage>
  )
}
