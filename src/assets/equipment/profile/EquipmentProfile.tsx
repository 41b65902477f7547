/*
 * Shows one piece of equipment with its label, timeline, repairs, files, holder and purchase. The
 * id from the address goes through the access check, which lets useEquipment read the record; that
 * one record then feeds the header actions and all parts below. Dialog state stays in the
 * component whose button opens it. Deleting is handed to DeleteAsset together with the call, the
 * renewal and the place to go afterwards.
 */
import { Pencil, QrCode, TriangleAlert } from 'lucide-react'
import { useState } from 'react'
import { Link, useParams } from 'react-router'
import { shortDay } from '@/core/dates'
import { LabelDialog } from '@/core/documents/labels/LabelDialog'
import { useModulePermissions, useOrganizationAccessCheck } from '@/core/permissions'
import { afterPage } from '@/core/routes'
import { useLanguage } from '@/core/texts'
import { Button, ButtonLink, EmptyState, Facts, Loaded, PageHeader, Section } from '@/core/ui'
import { DeleteAsset } from '../../deletion/DeleteAsset'
import { FilesSection } from '../../files/FilesSection'
import { Holder } from '../assignments/Holder'
import { drawEquipmentLabel, equipmentAddress } from '../label/label'
import { Life } from '../life/Life'
import { EQUIPMENT, nameOf, useRenewEquipment } from '../record/equipment'
import { EquipmentStatusBadge, isGone } from '../record/status'
import { Repairs } from '../repairs/Repairs'
import { InvoiceFiles } from './InvoiceFiles'
import { deleteEquipment, type EquipmentRecord, useEquipment } from './useEquipment'

const ReportIssueDialog = afterPage(
  async () => (await import('../report/ReportIssueDialog')).ReportIssueDialog,
  ({ open }) => open,
)

/** One piece of equipment with its history; the code on its label opens this page. */
export default function EquipmentProfile() {
  const { t } = useLanguage()
  // The empty default only satisfies the type of the calls below; the route supplies the id.
  const { id = '' } = useParams()
  const { hasAccess } = useOrganizationAccessCheck({
    recordId: id,
    tableName: 'equipment',
    moduleName: 'equipment',
    redirectPath: EQUIPMENT,
  })
  // Waits for the access check, as `hasAccess` is what permits the read.
  const found = useEquipment(id, hasAccess)
  const thing = found.data
  // The header stands outside Loaded, so the way back is there while the record loads or if it
  // can't be read. A read that succeeds without a record shows "not found" instead of the parts.
  return (
    <>
      <PageHeader
        title={thing ? nameOf(thing) : ''}
        note={thing?.equipment_type}
        back={{ to: EQUIPMENT, label: t('equipmentProfile.backToList') }}
      >
        {thing && <Actions thing={thing} />}
      </PageHeader>
      <Loaded from={found}>
        {(known) => (known ? <Parts thing={known} /> : <EmptyState title={t('equipmentProfile.equipmentNotFound')} />)}
      </Loaded>
    </>
  )
}

function Actions({ thing }: { thing: EquipmentRecord }) {
  const { t } = useLanguage()
  // Editing is offered by permission, while the label is open to everyone who can see the page.
  const { canEdit } = useModulePermissions('equipment')
  const [isLabelOpen, openLabel] = useState(false)
  // `label` is null while the dialog is closed, so its contents are put together only when wanted.
  // A piece with the code A-17 gives the file name QR-A-17.png.
  return (
    <>
      <Button
        variant="plain"
        className="shrink-0"
        icon={QrCode}
        title={t('equipmentProfile.downloadQrCode')}
        onClick={() => openLabel(true)}
      >
        <span className="max-md:sr-only">{t('equipmentProfile.downloadQrCode')}</span>
      </Button>
      {canEdit && (
        <ButtonLink
          variant="plain"
          className="shrink-0"
          icon={Pencil}
          title={t('equipmentProfile.editEquipment')}
          to={`${EQUIPMENT}/form?edit=${thing.id}`}
        >
          <span className="max-md:sr-only">{t('equipmentProfile.editEquipment')}</span>
        </ButtonLink>
      )}
      <LabelDialog
        title={t('equipmentProfile.label')}
        note={t('equipmentProfile.labelNote')}
        label={
          isLabelOpen
            ? {
                address: equipmentAddress(thing.id),
                name: `${nameOf(thing)}, ${thing.unique_code}`,
                fileName: `QR-${thing.unique_code}.png`,
                // Passed as a function, so the picture is drawn when the dialog calls for it and
                // not on each render. The texts go in as arguments because the drawing code has no
                // access to the language hook.
                draw: () =>
                  drawEquipmentLabel(thing, { noName: t('equipmentProfile.noName'), code: t('equipment.code') }),
              }
            : null
        }
        onClose={() => openLabel(false)}
      />
    </>
  )
}

function Parts({ thing }: { thing: EquipmentRecord }) {
  const { t } = useLanguage()
  // Asked once here and handed on, so repairs and holder follow the same answer.
  const { canEdit } = useModulePermissions('equipment')
  const renew = useRenewEquipment()
  // Separate from the state in the list page. Here the dialog also gets `thing`, so the report
  // concerns this piece from the start.
  const [isReporting, setReporting] = useState(false)
  // A piece that is gone can't be reported as faulty, so the button disappears for it, while its
  // history, files and details stay readable. On large screens the second column has a fixed 21rem
  // and the first takes the rest; `minmax(0,1fr)` lets that one shrink below the width of its
  // contents.
  return (
    <div className="grid grid-cols-1 items-start gap-x-16 gap-y-9 lg:grid-cols-[minmax(0,1fr)_21rem]">
      <div>
        {!isGone(thing.status) && (
          <Button icon={TriangleAlert} className="mt-2 mb-4 max-md:w-full" onClick={() => setReporting(true)}>
            {t('equipment.reportIssue')}
          </Button>
        )}
        <ReportIssueDialog open={isReporting} onOpenChange={setReporting} thing={thing} />
        <Life thing={thing} />
        <Repairs equipmentId={thing.id} canEdit={canEdit} />
        {thing.notes && (
          <Section title={t('equipmentProfile.notes')}>
            <p className="whitespace-pre-line">{thing.notes}</p>
          </Section>
        )}
        <FilesSection kind="equipment" asset={thing} />
      </div>
      <div>
        <Holder thing={thing} canEdit={canEdit} />
        <Section title={t('equipment.basicInfo')}>
          <Facts
            facts={[
              [
                t('equipment.status'),
                <EquipmentStatusBadge key="" status={thing.status} good="equipment.statusDobry" />,
              ],
              [t('equipment.uniqueCode'), thing.unique_code],
              [t('equipment.serialNumber'), thing.serial_number],
              [t('equipment.equipmentType'), thing.equipment_type],
              [t('equipment.brand'), thing.brand],
              [t('equipment.model'), thing.model],
              [t('equipment.branch'), thing.branches?.name],
            ]}
          />
        </Section>
        <Purchase thing={thing} />
        <DeleteAsset
          module="equipment"
          words="equipmentProfile"
          name={nameOf(thing)}
          onDelete={() => deleteEquipment(thing.id)}
          renew={renew}
          to={EQUIPMENT}
        />
      </div>
    </div>
  )
}

/**
 * Shows what is known of the purchase. The expense is optional: without it the contractor and
 * invoice have no value, and the invoice files are left out.
 */
function Purchase({ thing }: { thing: EquipmentRecord }) {
  const { t } = useLanguage()
  const { purchase_date, warranty_date, expenses: expense } = thing
  // The text of the link to the expense. It is the invoice number if there is one, otherwise
  // "Expense of" and the day, so that the link is never blank; an empty number counts as none. The
  // wording is shared with the form's expense field, so changing that text changes both places.
  const invoice =
    expense && (expense.invoice_number || `${t('equipmentForm.expenseOf')} ${shortDay(expense.expense_date)}`)
  // Dates are formatted only if present. The link leads to the expense's own edit page, since the
  // invoice is kept there and not on the equipment.
  return (
    <>
      <Section title={t('equipment.purchaseInfo')}>
        <Facts
          facts={[
            [t('equipment.purchaseDate'), purchase_date && shortDay(purchase_date)],
            [t('equipment.warrantyDate'), warranty_date && shortDay(warranty_date)],
            [t('equipment.purchaseLocation'), thing.purchase_location],
            [t('equipment.contractor'), expense?.contractor_names?.company_name],
            [
              t('equipment.invoice'),
              expense && (
                <Link key="" to={`/dashboard/expenses/${expense.id}/edit`}>
                  {invoice}
                </Link>
              ),
            ],
          ]}
        />
      </Section>
      {expense && <InvoiceFiles expenseId={expense.id} />}
    </>
  )
}
