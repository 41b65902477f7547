/*
 * Shows the page on which a training is edited, behind several gates. First the module permission
 * is checked, then access to this very record, then whether the viewer counts as its author;
 * whoever fails one gets a refusal with a way back to the list. Past the gates, the training is
 * split into tabs, and the open one is kept in the address so that a link or a reload leads back
 * to it.
 */
import { Eye, GraduationCap } from 'lucide-react'
import { useParams, useSearchParams } from 'react-router'
import { useModulePermissions, useOrganizationAccessCheck } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import {
  ButtonLink,
  EmptyState,
  IconLink,
  Loaded,
  PageHeader,
  SkeletonLines,
  type Tab,
  TabPanel,
  Tabs,
  useIsWide,
} from '@/core/ui'
import { Participants } from '../participants/Participants'
import { Content } from './content/Content'
import { DeleteTraining } from './DeleteTraining'
import { Quiz } from './quiz/Quiz'
import { useIsAuthor } from '../shared/useIsAuthor'
import { TrainingSettings } from './TrainingSettings'
import { TrainingSum } from './TrainingSum'
import { type Training, TRAININGS, useTraining } from './useTraining'

/** Where a training is written and given to people. Whoever only takes it has the player. */
export default function TrainingDetails() {
  const id = useParams().id!
  const { loading, canManage } = useModulePermissions('trainings')
  // Has to come before canManage is read, or a manager might see the refusal while permissions are
  // still loading.
  if (loading) return <SkeletonLines />
  // The key makes React start afresh when the address moves to another training, so no state is
  // carried over from the former one.
  return canManage ? <Checked key={id} id={id} /> : <NoAuthor />
}

function NoAuthor() {
  const { t } = useLanguage()
  return <Refused title={t('trainings.noAccessToTraining')}>{t('trainings.notAssignedToTraining')}</Refused>
}

/**
 * The common page for a refusal; the children are an optional explanation below the title.
 */
function Refused({ title, children }: { title: string; children?: string }) {
  const { t } = useLanguage()
  return (
    <>
      <PageHeader title={t('trainings.title')} />
      <EmptyState
        icon={GraduationCap}
        title={title}
        action={<ButtonLink to={TRAININGS}>{t('trainings.backToList')}</ButtonLink>}
      >
        {children}
      </EmptyState>
    </>
  )
}

function Checked({ id }: { id: string }) {
  const { t } = useLanguage()
  const { isChecking, hasAccess } = useOrganizationAccessCheck({
    recordId: id,
    tableName: 'trainings',
    moduleName: 'trainings',
    redirectPath: TRAININGS,
  })
  const found = useTraining(id)
  const isAuthor = useIsAuthor()
  const isWide = useIsWide('48rem')
  if (isChecking) return <SkeletonLines />
  // Only null means that there is no such training. While data is undefined the code goes on, and
  // Loaded below deals with waiting and failure.
  if (!hasAccess || found.data === null) return <Refused title={t('trainings.notFound')} />
  // Can only be judged once the training is there, as authorship depends on its data.
  if (found.data && !isAuthor(found.data)) return <NoAuthor />
  return (
    <>
      <PageHeader title={found.data?.title ?? ''} back={{ to: TRAININGS, label: t('trainings.backToList') }}>
        {isWide && (
          <ButtonLink variant="plain" icon={Eye} to={previewOf(id)}>
            {t('trainings.preview')}
          </ButtonLink>
        )}
      </PageHeader>
      <Loaded from={found}>{(training) => training && <Parts training={training} />}</Loaded>
    </>
  )
}

/**
 * Used by both preview links: the one in the header on wide screens and the icon beside the
 * summary on narrow ones.
 */
const previewOf = (id: string) => `${TRAININGS}/${id}/view?preview=true`

type Part = 'content' | 'quiz' | 'participants' | 'options' | 'delete'

function Parts({ training }: { training: Training }) {
  const { t } = useLanguage()
  const { canEdit, canDelete } = useModulePermissions('trainings')
  // Choosing a tab replaces the history entry, so the back button leaves the page instead of
  // walking through tabs. Content is the default and leaves the address without a tab.
  const [address, setAddress] = useSearchParams()
  const isWide = useIsWide('48rem')
  // A missing permission puts false in the list, which the filter below takes out again.
  const tabs: (Tab<Part> | false)[] = [
    { value: 'content', label: t('trainings.content') },
    { value: 'quiz', label: t('trainings.quiz'), count: training.training_questions },
    { value: 'participants', label: t('trainings.participants'), count: training.training_assignments },
    canEdit && { value: 'options', label: t('trainings.options') },
    canDelete && { value: 'delete', label: t('trainings.delete') },
  ]
  const offered = tabs.filter((tab) => tab !== false)
  // An unknown or forbidden tab falls back to the first, which is content: ?tab=delete opens
  // content for somebody who may not delete. The list is never empty, as three of its tabs need no
  // further permission.
  const open = offered.find(({ value }) => value === address.get('tab')) ?? offered[0]!
  return (
    <>
      <div className="flex items-start gap-2 pb-3">
        <TrainingSum training={training} />
        {!isWide && <IconLink icon={Eye} label={t('trainings.preview')} to={previewOf(training.id)} />}
      </div>
      <Tabs
        aria-label={training.title}
        tabs={offered}
        value={open.value}
        onValueChange={(tab) => setAddress(tab === 'content' ? {} : { tab }, { replace: true })}
      >
        <TabPanel value="content" className="pt-4">
          <Content trainingId={training.id} />
        </TabPanel>
        <TabPanel value="quiz" className="pt-4">
          <Quiz training={training} />
        </TabPanel>
        <TabPanel value="participants" className="pt-4">
          <Participants training={training} />
        </TabPanel>
        <TabPanel value="options" className="pt-4">
          <TrainingSettings training={training} />
        </TabPanel>
        <TabPanel value="delete" className="pt-4">
          <DeleteTraining training={training} />
        </TabPanel>
      </Tabs>
    </>
  )
}
