/*
 * Lists a branch's pest-control protocols in the shared Register, which is given the columns, the
 * details, the form and the removal as props. The rows and the view come together from
 * useProtocols, and the same rows are searched for a coming visit to show above the list.
 * ProtocolForm does the entering and correcting, and Details shows a single record in full.
 */
import { getPolishToday, shortDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Badge, type Column, Facts, formatMoney, Stat } from '@/core/ui'
import { Register } from '../registers/Register'
import { useRegisterWrites } from '../registers/useRegisterWrites'
import { ProtocolForm } from './ProtocolForm'
import { protocolTypes } from './protocolForm'
import { type Protocol, protocolsKey, useProtocols } from './useProtocols'

/** The visits of the pest-control company at a branch. */
export function Protocols({ branchId }: { branchId: string }) {
  const { t } = useLanguage()
  const { view, protocols } = useProtocols(branchId)
  // The key is the one exported next to useProtocols, which ties these writes to the list read
  // above.
  const { remove } = useRegisterWrites('haccp_ddd_protocols', protocolsKey)
  const today = getPolishToday()
  // Days are compared as text, which works as long as both are written year first with leading
  // zeros. The comparison is strict: a visit due today is passed over, one due tomorrow counts.
  // The search stops at the first match in the order of the rows. Before the rows are loaded, or
  // without a match, this is undefined and the box is left out.
  const next = protocols.data?.find(({ next_service_date: day }) => day !== null && day > today)

  const columns: Column<Protocol>[] = [
    { key: 'date', head: t('common.date'), phone: 'meta', cell: ({ protocol_date }) => shortDay(protocol_date) },
    {
      key: 'contractor',
      head: t('haccp.contractor'),
      phone: 'title',
      // The name comes from the protocol itself, not from the contractor it points to, so it is
      // there even when the contractor is not.
      cell: ({ service_provider }) => service_provider,
    },
    {
      key: 'type',
      head: t('haccp.type'),
      phone: 'meta',
      cell: ({ protocol_type }) => t(protocolTypes, protocol_type),
    },
    {
      key: 'pests',
      head: t('haccp.pests'),
      phone: 'state',
      // One pest is enough for the badge. The schema drops lines without a kind before saving, so
      // a blank line in the form does not end up here as a find.
      cell: ({ pests_found }) =>
        pests_found.length > 0 ? <Badge tone="wrong">{t('haccp.detected')}</Badge> : t('haccp.none'),
    },
    {
      key: 'next',
      head: t('haccp.nextControl'),
      cell: ({ next_service_date }) => (next_service_date ? shortDay(next_service_date) : '—'),
    },
  ]
  return (
    <Register
      name={t('haccp.protocolHistory')}
      newLabel={t('haccp.newProtocol')}
      newTitle={t('haccp.dddControlProtocol')}
      editTitle={t('haccp.editRecord')}
      empty={t('haccp.noProtocols')}
      emptyText={t('haccp.enterProtocolData')}
      view={view}
      from={protocols}
      columns={columns}
      titleOf={({ service_provider }) => service_provider}
      details={(record) => <Details record={record} />}
      form={(record, onDone) => <ProtocolForm branchId={branchId} record={record} onDone={onDone} />}
      onRemove={({ id }) => remove(id)}
    >
      {next && (
        <div className="mt-4 mb-3">
          <Stat
            label={t('haccp.nextDDDControl')}
            value={shortDay(next.next_service_date!)}
            note={`${t('haccp.contractor')}: ${next.service_provider}`}
          />
        </div>
      )}
    </Register>
  )
}

/**
 * Builds the facts as pairs, with false in place of a pair that has nothing to show. Boolean() is
 * there so that an empty text, a null or a zero turns into false and does not reach the list as
 * itself; a cost of 0 is therefore not shown. The pests are the exception and always have their
 * line, since finding none is a result too.
 */
function Details({ record }: { record: Protocol }) {
  const { t } = useLanguage()
  // The areas and methods may be null, which the ?. below allows for. An agent without a
  // concentration, such as "Gel" and "", would read "Gel " and is trimmed to "Gel". Pests are
  // keyed by their place in the list because the same kind can occur twice.
  const { pests_found, areas_covered, chemicals_used, methods_used, cost } = record
  return (
    <Facts
      facts={[
        [t('common.date'), shortDay(record.protocol_date)],
        [t('haccp.type'), t(protocolTypes, record.protocol_type)],
        [
          t('haccp.pestsFound'),
          pests_found.length === 0
            ? t('haccp.noPestsFound')
            : pests_found.map(({ type, location, quantity }, place) => (
                <span key={place} className="block pb-1">
                  <Badge tone="wrong">{type}</Badge> {location} {quantity && `(${quantity})`}
                </span>
              )),
        ],
        Boolean(record.findings) && [t('haccp.findings'), record.findings],
        Boolean(record.recommendations) && [t('haccp.recommendations'), record.recommendations],
        record.next_service_date !== null && [t('haccp.nextControl'), shortDay(record.next_service_date)],
        Boolean(record.technician_name) && [t('haccp.technician'), record.technician_name],
        Boolean(record.service_provider_license) && [t('haccp.licenseNumber'), record.service_provider_license],
        Boolean(areas_covered?.length) && [t('haccp.controlAreas'), areas_covered!.join(', ')],
        chemicals_used.length > 0 && [
          t('haccp.usedAgents'),
          chemicals_used.map(({ name, concentration }) => `${name} ${concentration}`.trim()).join(', '),
        ],
        Boolean(methods_used?.length) && [t('haccp.methodsUsed'), methods_used!.join(', ')],
        Boolean(record.certificate_number) && [t('haccp.certificateNumber'), record.certificate_number],
        record.certificate_expiry !== null && [t('haccp.certificateValidity'), shortDay(record.certificate_expiry)],
        Boolean(cost) && [t('haccp.cost'), formatMoney(cost!)],
        Boolean(record.notes) && [t('common.notes'), record.notes],
      ]}
    />
  )
}
