/*
 * Lets the office create its loyalty programme or change the one it has. The organisation's
 * programme decides which of two forms is shown, and both wait for the branches, because their
 * starting values depend on them. They share the schema, the fields and the branch rule, and
 * differ in what they send: a new programme goes out whole, a known one only with its changes.
 */
import { type ReactNode, useState } from 'react'
import { useOrganization } from '@/core/organisation'
import { type TextKey, useLanguage } from '@/core/texts'
import { ActionBar, ButtonLink, Form, Loaded, PageHeader, RecordHead, SubmitButton, useForm } from '@/core/ui'
import { LoyaltyPage } from '../shared/LoyaltyPage'
import { NoGuestsApp } from '../shared/NoGuestsApp'
import { LOYALTY } from '../shared/paths'
import { type LoyaltyProgram, useLoyaltyProgram } from '../shared/useLoyaltyProgram'
import { programSchema } from './program'
import { ProgramFields } from './ProgramFields'
import {
  changeProgram,
  createProgram,
  type ProgramBranch,
  readSetup,
  takingPart,
  useProgramBranches,
  useSavingSetup,
} from './useProgramSetup'

export default function LoyaltyProgramSetup() {
  const { t } = useLanguage()
  const organizationId = useOrganization().currentOrganization?.id
  // Null means the answer came and there is no programme. While it loads the data is undefined, so
  // the form for a new one does not flash up and LoyaltyPage takes over.
  const hasNone = useLoyaltyProgram().data === null
  if (!organizationId) return null
  if (hasNone)
    return (
      <>
        <PageHeader title={t('loyalty.setup.new')} back={{ to: LOYALTY, label: t('common.back') }} />
        <div className="max-w-160">
          <NoGuestsApp />
          <WithBranches organizationId={organizationId}>
            {(branches) => <NewProgram organizationId={organizationId} branches={branches} />}
          </WithBranches>
        </div>
      </>
    )
  return (
    <LoyaltyPage part="program">
      {(program) => (
        <div className="max-w-160">
          <RecordHead title={t('loyalty.setup.edit')} />
          <WithBranches organizationId={organizationId}>
            {(branches) => <KnownProgram key={program.id} program={program} branches={branches} />}
          </WithBranches>
        </div>
      )}
    </LoyaltyPage>
  )
}

/**
 * Calls its children only with loaded branches, so the forms can read them on their first render.
 */
const WithBranches = ({
  organizationId,
  children,
}: {
  organizationId: string
  children: (branches: ProgramBranch[]) => ReactNode
}) => <Loaded from={useProgramBranches(organizationId)}>{children}</Loaded>

function Foot({ save }: { save: TextKey }) {
  const { t } = useLanguage()
  return (
    <ActionBar>
      <ButtonLink to={LOYALTY}>{t('common.cancel')}</ButtonLink>
      <SubmitButton>{t(save)}</SubmitButton>
    </ActionBar>
  )
}

/** Where there are branches, the programme runs in one of them at least. */
const needsBranch = (branches: readonly ProgramBranch[], chosen: readonly string[]) =>
  branches.length > 0 && chosen.length === 0

/**
 * Needs the branches from the start, as they set the default choice: one branch is chosen
 * beforehand, two or more begin with none chosen.
 */
function NewProgram({ organizationId, branches }: { organizationId: string; branches: ProgramBranch[] }) {
  const { t } = useLanguage()
  // Made once and kept across renders, so sending the form again after a failure repeats the same
  // programme instead of making a second.
  const [id] = useState(() => crypto.randomUUID())
  const save = useSavingSetup()
  const form = useForm(programSchema, {
    // with one branch there is nothing to choose
    defaultValues: { branch_ids: branches.length === 1 ? [branches[0]!.id] : [] },
  })
  // An object returned from onSubmit puts its message at the branch field and nothing is saved;
  // otherwise the promise of the save is returned.
  return (
    <Form
      form={form}
      onSubmit={(entries) =>
        needsBranch(branches, entries.branch_ids)
          ? { branch_ids: t('loyalty.setup.chooseBranch') }
          : save(() => createProgram(organizationId, id, entries), 'loyalty.setup.created')
      }
      foot={<Foot save="loyalty.createProgram" />}
    >
      <ProgramFields form={form} branches={branches} />
    </Form>
  )
}

function KnownProgram({ program, branches }: { program: LoyaltyProgram; branches: ProgramBranch[] }) {
  const { t } = useLanguage()
  const save = useSavingSetup()
  // The branches are not part of the programme's record, so those taking part are worked out from
  // the branch list and added.
  const form = useForm(programSchema, {
    values: { ...program, branch_ids: takingPart(branches) },
    // Reads the stored setup afresh, with its branch_ids, in the same shape as the values above.
    newest: () => readSetup(program.organization_id),
  })
  // The branch rule looks at all entries, since changes lacks the branches when they were not
  // touched; only changes is written, so fields left alone here are not overwritten.
  return (
    <Form
      form={form}
      onSubmit={(entries, changes) =>
        needsBranch(branches, entries.branch_ids)
          ? { branch_ids: t('loyalty.setup.chooseBranch') }
          : save(() => changeProgram(program.id, changes), 'loyalty.programUpdated')
      }
      foot={<Foot save="loyalty.setup.save" />}
    >
      <ProgramFields form={form} branches={branches} stored={program} />
    </Form>
  )
}
