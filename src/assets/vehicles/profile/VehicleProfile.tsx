/*
 * Shows the vehicle whose id stands in the address. The access check comes first and switches on
 * the read of the row. Whether this one vehicle may be edited is a separate question, put only to
 * those who have the general right. Its answer travels down as canEdit and isClosed, which decide
 * about the edit links and the deletion. Parts lays out the sections, and Data lists the plain
 * facts.
 */
import { Pencil } from 'lucide-react'
import { useParams } from 'react-router'
import { shortDay } from '@/core/dates'
import { useModulePermissions, useOrganizationAccessCheck } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { ButtonLink, EmptyState, Facts, formatMoney, formatWhole, Loaded, PageHeader, Section } from '@/core/ui'
import { DeleteAsset } from '../../deletion/DeleteAsset'
import { nameOf } from '../../equipment/record/equipment'
import { FilesSection } from '../../files/FilesSection'
import { Costs } from '../costs/Costs'
import { Driver } from '../driver/Driver'
import { useRenewVehicles, VEHICLES, vehiclePath } from '../record/vehicle'
import { VehicleStatus } from '../record/VehicleStatus'
import { DueDates } from './DueDates'
import { deleteVehicle, useMayEditVehicle, useVehicle, type VehicleRecord } from './useVehicle'

/** One vehicle: what it has cost, who drives it, and what runs out next. */
export default function VehicleProfile() {
  const { t } = useLanguage()
  const { id = '' } = useParams()
  const { hasAccess } = useOrganizationAccessCheck({
    recordId: id,
    tableName: 'vehicles',
    moduleName: 'vehicles',
    redirectPath: VEHICLES,
  })
  // The query stays disabled until hasAccess is true, so the row is not requested before the check
  // has passed.
  const found = useVehicle(id, hasAccess)
  const rights = useModulePermissions('vehicles')
  // Having access and the general right to edit is the condition for asking at all, which spares a
  // request whose answer could change nothing.
  const mayEdit = useMayEditVehicle(id, hasAccess && rights.canEdit)
  // mayEdit has three values. True allows editing, false closes the vehicle, and undefined, while
  // the answer is not known, does neither: canEdit and isClosed are then both false. Testing for
  // true and false by name keeps the third case apart.
  const canEdit = mayEdit === true
  // Undefined until the row arrives, which leaves the title empty and the note and the edit link
  // out. Null means that no row has this id, and the page then says that the vehicle was not
  // found.
  const vehicle = found.data
  return (
    <>
      <PageHeader
        title={vehicle ? nameOf(vehicle) : ''}
        note={vehicle && (vehicle.license_plate ?? t('vehicleProfile.noRegistration'))}
        back={{ to: VEHICLES, label: t('vehicleProfile.backToList') }}
      >
        {vehicle && canEdit && (
          <ButtonLink
            variant="plain"
            className="shrink-0"
            icon={Pencil}
            title={t('vehicleProfile.editVehicle')}
            to={`${vehiclePath(id)}/edit`}
          >
            <span className="max-md:sr-only">{t('vehicleProfile.editVehicle')}</span>
          </ButtonLink>
        )}
      </PageHeader>
      <Loaded from={found}>
        {(known) =>
          known ? (
            <Parts key={known.id} vehicle={known} canEdit={canEdit} isClosed={mayEdit === false} />
          ) : (
            <EmptyState title={t('vehicleProfile.vehicleNotFound')} />
          )
        }
      </Loaded>
    </>
  )
}

/**
 * Keyed by the vehicle's id where it is used, so moving to another vehicle builds it anew and no
 * state of the sections passes from one vehicle to the next.
 */
function Parts({
  vehicle,
  canEdit,
  isClosed,
}: {
  vehicle: VehicleRecord
  canEdit: boolean
  /** one of those that he may change elsewhere, but not here */
  isClosed: boolean
}) {
  const { t } = useLanguage()
  // A hook, so it has to be called here and not at the moment of deletion. The function it returns
  // marks the cached lists, the vehicle and its drivers as outdated.
  const renew = useRenewVehicles()
  return (
    <div className="grid grid-cols-1 items-start gap-x-16 gap-y-9 lg:grid-cols-[minmax(0,1fr)_21rem]">
      <div>
        <DueDates vehicle={vehicle} canEdit={canEdit} />
        <Costs vehicleId={vehicle.id} />
        {vehicle.notes && (
          <Section title={t('vehicleProfile.notes')}>
            <p className="whitespace-pre-line">{vehicle.notes}</p>
          </Section>
        )}
        <FilesSection kind="vehicle" asset={vehicle} isClosed={isClosed} />
      </div>
      <div>
        <Driver vehicle={vehicle} canEdit={canEdit} />
        <Data vehicle={vehicle} />
        {!isClosed && (
          <DeleteAsset
            module="vehicles"
            words="vehicleProfile"
            name={nameOf(vehicle)}
            onDelete={() => deleteVehicle(vehicle.id)}
            renew={renew}
            to={VEHICLES}
          />
        )}
      </div>
    </div>
  )
}

/**
 * Null comes back as null, which lets Data put its own words for a missing date after ??.
 */
const writtenDay = (day: string | null) => day && shortDay(day)
/**
 * Compares with null instead of testing for truth, so an amount of 0 is still written out. A
 * missing amount gives false, which the leasing facts turn into null.
 */
const writtenMoney = (amount: number | null) => amount !== null && formatMoney(amount)

function Data({ vehicle }: { vehicle: VehicleRecord }) {
  const { t } = useLanguage()
  // Purchase and sale facts are listed only when they have a value; otherwise false stands in
  // place of the pair. purchased_from merely decides whether its fact is listed, and the name
  // shown comes from the joined contractor_names.
  const { purchase_date, purchase_price, purchased_from, sale_date, sale_price } = vehicle
  const { leasing_company, leasing_amount, leasing_installment, current_mileage } = vehicle
  // One filled field is enough to show the section with all three facts. With only a company
  // given, both amounts are null. A 0 does not count as filled here.
  const isLeased = Boolean(leasing_company || leasing_amount || leasing_installment)
  return (
    <>
      <Section title={t('vehicleProfile.importantDates')}>
        <Facts
          facts={[
            [t('vehicleProfile.insurance'), writtenDay(vehicle.insurance_expiry_date) ?? t('vehicleProfile.noDate')],
            [
              t('vehicleProfile.technicalInspection'),
              writtenDay(vehicle.technical_inspection_date) ?? t('vehicleProfile.noDate'),
            ],
          ]}
        />
      </Section>
      <Section title={t('vehicleProfile.details')}>
        <Facts
          facts={[
            [t('vehicleProfile.status'), <VehicleStatus key="" status={vehicle.status} />],
            [t('vehicleProfile.vehicleType'), vehicle.vehicle_type],
            [t('vehicleProfile.year'), vehicle.year],
            [t('vehicleProfile.branch'), vehicle.branches?.name],
            [t('vehicleProfile.currentMileage'), current_mileage ? `${formatWhole(current_mileage)} km` : null],
            Boolean(purchase_date) && [t('vehicleProfile.purchaseDate'), writtenDay(purchase_date)],
            Boolean(purchased_from) && [t('vehicleProfile.purchasedFrom'), vehicle.contractor_names?.company_name],
            Boolean(purchase_price) && [t('vehicleProfile.purchasePrice'), writtenMoney(purchase_price)],
            Boolean(sale_date) && [t('vehicleProfile.saleDate'), writtenDay(sale_date)],
            Boolean(sale_price) && [t('vehicleProfile.salePrice'), writtenMoney(sale_price)],
          ]}
        />
      </Section>
      {isLeased && (
        <Section title={t('vehicleProfile.leasingInfo')}>
          <Facts
            facts={[
              [t('vehicleProfile.leasingCompany'), leasing_company],
              [t('vehicleProfile.leasingAmount'), writtenMoney(leasing_amount) || null],
              [t('vehicleProfile.monthlyInstallment'), writtenMoney(leasing_installment) || null],
            ]}
          />
        </Section>
      )}
    </>
  )
}
