/*
 * Runs the page that creates or edits one deal, with a preview beside the form. The id from
 * FormPage picks the path: without one, a new deal starts from defaults; with one, the stored row
 * is fetched first and turned into form entries. Both paths share the schema, the fields and the
 * saving hook, and the preview watches the same form object that the fields write to.
 */
import { useState } from 'react'
import { newestRow } from '@/core/queries'
import { type TextKey, useLanguage } from '@/core/texts'
import { ActionBar, ButtonLink, EmptyState, Form, Loaded, SubmitButton, useForm } from '@/core/ui'
import { BesidePhone } from '../../shared/BesidePhone'
import { FormPage } from '../../shared/FormPage'
import { DEALS } from '../../shared/paths'
import type { LoyaltyProgram } from '../../shared/useLoyaltyProgram'
import type { Deal } from '../useLoyaltyDeals'
import { DealFields } from './DealFields'
import { type DealForm, dealSchema, entriesOf, startOfNew } from './dealForm'
import { DealTile } from './DealTile'
import { ProductFields } from './ProductFields'
import { addDeal, changeDeal, useLoyaltyDeal, useSavingDeal } from './useDeal'

export default function LoyaltyDealForm() {
  const { t } = useLanguage()
  // The key remounts the editor when the id changes, so the form state of one deal isn't carried
  // over to another.
  return (
    <FormPage
      titles={[t('loyalty.deals.new'), t('loyalty.deals.edit')]}
      back={{ to: DEALS, label: t('loyalty.deals.back') }}
    >
      {(program, id) => (id ? <StoredDeal key={id} id={id} program={program} /> : <NewDeal program={program} />)}
    </FormPage>
  )
}

function StoredDeal({ id, program }: { id: string; program: LoyaltyProgram }) {
  const { t } = useLanguage()
  return (
    <Loaded from={useLoyaltyDeal(id)}>
      {(deal) =>
        deal ? <KnownDeal deal={deal} program={program} /> : <EmptyState title={t('loyalty.deals.notFound')} />
      }
    </Loaded>
  )
}

function NewDeal({ program }: { program: LoyaltyProgram }) {
  const { t } = useLanguage()
  // Drawn once per mounted form and not at each submit, so a second try after a failed save still
  // names the same deal.
  const [id] = useState(() => crypto.randomUUID())
  const save = useSavingDeal()
  const form: DealForm = useForm(dealSchema, { defaultValues: startOfNew() })
  return (
    <BesidePhone title={t('loyalty.deals.preview')} phone={<DealTile form={form} />}>
      <Form
        form={form}
        onSubmit={(entries) => save(addDeal(program, id, entries), 'loyalty.deals.created')}
        foot={<Foot save="loyalty.deals.create" />}
      >
        <Fields form={form} program={program} />
      </Form>
    </BesidePhone>
  )
}

function KnownDeal({ deal, program }: { deal: Deal; program: LoyaltyProgram }) {
  const { t } = useLanguage()
  const save = useSavingDeal()
  const form: DealForm = useForm(dealSchema, {
    values: entriesOf(deal),
    // The row holds grosze and instants, the form złoty and split moments. The newest row must
    // therefore go through entriesOf just as values does, or the two would not be comparable.
    newest: async () => entriesOf(await newestRow('loyalty_deals', deal.id)),
  })
  // The third argument of onSubmit goes to changeDeal as the state to compare with, so that only
  // columns that differ are sent.
  return (
    <BesidePhone title={t('loyalty.deals.preview')} phone={<DealTile form={form} />}>
      <Form
        form={form}
        onSubmit={(entries, _, before) => save(changeDeal(deal.id, before, entries), 'loyalty.deals.changed')}
        foot={<Foot save="loyalty.setup.save" />}
      >
        <Fields form={form} program={program} />
      </Form>
    </BesidePhone>
  )
}

const Fields = ({ form, program }: { form: DealForm; program: LoyaltyProgram }) => (
  <>
    <DealFields form={form} />
    <ProductFields form={form} organizationId={program.organization_id} />
  </>
)

function Foot({ save }: { save: TextKey }) {
  const { t } = useLanguage()
  return (
    <ActionBar>
      <ButtonLink to={DEALS}>{t('common.cancel')}</ButtonLink>
      <SubmitButton>{t(save)}</SubmitButton>
    </ActionBar>
  )
}
